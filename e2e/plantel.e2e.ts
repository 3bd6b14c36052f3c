import type { EquipaComMembros, EquipaDaLista, LigacaoDoTreinador } from '@/data/api';
import { escalaoFor } from '@/data/escaloes';
import type { RespostaDoPull } from '@/data/tipos';
import { decidir, retaguarda } from './retaguarda.apoio';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

const linhas = ({ page }: Telefone) => page.getByTestId('atleta-do-plantel').filter({ visible: true });
const linha = (telefone: Telefone, nome: string) => linhas(telefone).filter({ hasText: nome });
const cartao = ({ page }: Telefone, nome: string) => page.getByTestId('ligacao').filter({ hasText: nome });
const responder = (telefone: Telefone, name: string) => telefone.alerta.getByRole('button', { name }).click();

/** A long press on the name, which ends once the question has come. */
async function premir(telefone: Telefone, nome: string): Promise<void> {
  await linha(telefone, nome).getByText(nome).hover();
  await telefone.page.mouse.down();
  await expect(telefone.alerta).toBeVisible();
  await telefone.page.mouse.up();
}

async function adicionar(telefone: Telefone, nome: string): Promise<void> {
  await telefone.campo('Nome').fill(nome);
  await telefone.botao('Adicionar').click();
  await expect(linha(telefone, nome)).toBeVisible();
}

async function equipaDaAna(servico: Servico, nome: string): Promise<EquipaComMembros> {
  const { pedir } = await servico.como('ana');
  const { teams } = await pedir<{ teams: EquipaDaLista[] }>('GET', '/teams');
  return (await pedir<{ team: EquipaComMembros }>('GET', `/teams/${teams.find((e) => e.name === nome)?.id}`)).team;
}

test('a squad made without network is the same on the second phone', async ({ telefone, servico, outroTelefone }) => {
  const email = await servico.novaPessoa('nova', 'treinador');
  telefone.edicao = 'brenn';
  await telefone.abrirComo(email, '/atletas');
  await expect(telefone.texto('Ainda não há atletas')).toBeVisible();
  await telefone.rede({ semRede: true });
  await telefone.botao('Adicionar').click();
  await telefone.ok('Escreve o nome do atleta.');

  await adicionar(telefone, 'Zita');
  await telefone.opcao('Feminino').click();
  await telefone.opcao('Defesa').click();
  await telefone.separador('Equipas').click();
  await telefone.separador('Plantel').click();
  await adicionar(telefone, 'bia');
  // The next child keeps the position, and not the sex.
  await expect(telefone.opcao('Defesa')).toBeChecked();
  await expect(telefone.opcao('Feminino')).not.toBeChecked();
  await expect(linhas(telefone)).toHaveText([/^bia.*Defesa\s· 01\/01\/\d{4}Editar$/, /^Zita.*Guarda-redes.*Atual/]);

  // A form that gives no sex leaves the stored one.
  await telefone.botao('Editar bia').click();
  await telefone.campo('Nome').fill(' Beatriz ');
  await telefone.opcao('Feminino').click();
  await expect(telefone.opcao('Feminino')).not.toBeChecked();
  await telefone.botao('Guardar').click();
  await telefone.botao('Editar Beatriz').click();
  await expect(telefone.opcao('Feminino')).toBeChecked();

  // The current athlete goes while she is in the form, and the next one made takes her place.
  await telefone.botao('Editar Zita').click();
  await premir(telefone, 'Zita');
  await expect(telefone.alerta).toContainText('Perdem-se também as avaliações');
  await responder(telefone, 'Remover');
  await expect(telefone.titulo('Novo atleta')).toBeVisible();
  await adicionar(telefone, 'Ângela');
  await expect(linha(telefone, 'Ângela')).toContainText('Atual');

  await telefone.rede();
  await telefone.reabrir();
  await expect
    .poll(() =>
      telefone.pedidos('/sync/push').some((p) => p.estado === 200 && JSON.stringify(p.corpo).includes('Ângela')),
    )
    .toBe(true);
  const segundo = await outroTelefone('brenn');
  await segundo.abrirComo(email, '/atletas');
  await expect(linhas(segundo)).toHaveText([/^Ângela/, /^Beatriz.*Defesa/]);
  await linha(segundo, 'Ângela').getByText('Ângela').click();
  await expect(segundo.page).toHaveURL(/\/atleta\?atletaId=/);
});

test('nobody is born tomorrow', async ({ telefone, page }) => {
  await page.clock.setFixedTime(new Date(2026, 0, 1, 12));
  await telefone.abrir('/atletas');
  await telefone.campo('Nome').fill('Zita');
  // From the form's first date, ten years ago, to today.
  for (let i = 0; i < 10; i++) await telefone.botao('Ano: mais um').click();
  await telefone.botao('Dia: mais um').click();
  await telefone.botao('Adicionar').click();
  await telefone.ok('Este dia ainda não chegou.');
  await telefone.botao('Dia: menos um').click();
  await telefone.botao('Adicionar').click();
  await expect(linha(telefone, 'Zita')).toContainText('01/01/2026');
});

test('a name corrected while the family corrects the birth date: both stay', async ({ telefone, servico }) => {
  const ines = await servico.como('ines');
  const id = `self-${ines.id}`;
  await telefone.abrirComo('ana', '/atletas');
  await telefone.botao('Editar Inês Carvalhal').click();
  await telefone.campo('Nome').fill('Inês Reis');
  const atletas = [{ ...(await servico.linha('atletas', id)), dataNascimento: '2012-02-23' }];
  await ines.pedir('POST', '/sync/push', { atletas });
  await telefone.sincronizar();
  await expect(telefone.page.getByRole('group', { name: 'Dia' }).filter({ visible: true })).toContainText('23');
  await expect(telefone.campo('Nome')).toHaveValue('Inês Reis');
  await telefone.botao('Guardar').click();
  await expect(linha(telefone, 'Inês Reis')).toContainText('23/02/2012');
  await expect.poll(() => servico.linha('atletas', id)).toMatchObject({ ...atletas[0], nome: 'Inês Reis' });
});

test('on 1 August everybody stands in the new age group, and nobody was saved again', async ({ telefone, servico }) => {
  const agosto = new Date(new Date().getFullYear() + 2, 7, 1, 12);
  await telefone.relogio(agosto.getTime() - Date.now());
  await telefone.abrirComo('ana', '/atletas');
  const ana = await servico.como('ana');
  const { atletas = [] } = await ana.pedir<RespostaDoPull>('GET', '/sync/pull');
  expect(atletas.length).toBeGreaterThan(5);
  for (const { nome, dataNascimento } of atletas) {
    await expect(linha(telefone, String(nome))).toContainText(escalaoFor(String(dataNascimento), agosto));
  }
  expect(telefone.pedidos('/sync/push').flatMap(({ corpo }) => corpo?.atletas)).toEqual([]);
});

test('a squad opens on its athletes, and whoever adds some opens the form once', async ({ telefone }) => {
  await telefone.abrirComo('ana', '/atletas');
  const nome = telefone.campo('Nome');
  const formulario = telefone.botao('Novo atleta');
  await expect(linhas(telefone).nth(4)).toBeInViewport({ ratio: 1 });
  await expect(nome).toHaveCount(0);
  await formulario.dblclick();
  await nome.fill('Abel');
  await formulario.click();
  await expect(nome).toHaveCount(0);
  await formulario.click();
  await expect(nome).toHaveValue('Abel');
  await telefone.botao('Adicionar').click();
  await expect(linha(telefone, 'Abel')).toBeVisible();
  await adicionar(telefone, 'Abílio');
  await expect(nome).toHaveValue('');

  await nome.fill('Ad');
  await telefone.botao('Editar Abel').click();
  await expect(nome).toHaveValue('Abel');
  await telefone.botao('Editar atleta').click();
  await telefone.botao('Editar atleta · Abel').click();
  await telefone.botao('Cancelar').click();
  await expect(nome).toHaveValue('Ad');
});

const MESES = ['jan', 'fev', 'mar', 'abr', 'mai', 'jun', 'jul', 'ago', 'set', 'out', 'nov', 'dez'];

/** Brings one part of the birth date from one place in `valores` to another as a thumb does, and counts its touches. */
async function acertar({ page, botao }: Telefone, parte: string, valores: string[], de: number, para: number) {
  const seta = (sentido: number) => botao(`${parte}: ${sentido > 0 ? 'mais' : 'menos'} um`);
  const coluna = page.getByRole('group', { name: parte });
  if (Math.abs(para - de) <= 3) {
    for (let onde = de; onde !== para; onde += Math.sign(para - de)) await seta(para - de).click();
    return Math.abs(para - de);
  }
  const valor = valores[para] ?? '';
  // The finger lifts in the page itself: by the time that a busy computer has told the test, the arrow is steps
  // further.
  await coluna.evaluate((no, valor) => {
    const olhar = new MutationObserver(() => {
      if (!no.textContent?.includes(valor)) return;
      olhar.disconnect();
      no.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }));
    });
    olhar.observe(no, { subtree: true, childList: true, characterData: true });
  }, valor);
  await seta(para - de).hover();
  await page.mouse.down();
  await expect(coluna).toContainText(valor);
  await page.mouse.up();
  return 1;
}

test('a child is typed with 8 touches, and a team of 22 filled with 24 at five a second', async ({
  telefone,
  servico,
  page,
}) => {
  const email = await servico.novaPessoa('nova', 'treinador');
  await telefone.abrirComo(email, '/atletas');
  await telefone.campo('Nome').click();
  const dois = (n: number) => String(n).padStart(2, '0');
  const dias = Array.from({ length: 31 }, (_, i) => dois(i + 1));
  const anos = Array.from({ length: 10 }, (_, i) => String(new Date().getFullYear() - 14 + i));
  const nomes = Array.from({ length: 22 }, (_, i) => `Jogador ${String.fromCharCode(65 + i)}`);
  const datas = [
    [3, 4, 19],
    [3, 10, 2],
    [2, 1, 27],
    [3, 7, 13],
    [3, 8, 6],
  ] as const;
  const escritas: string[] = [];
  let toques = 1;
  let [ano, mes, dia]: readonly [number, number, number] = [4, 0, 0];
  for (const [i, nome] of nomes.entries()) {
    await page.keyboard.type(nome);
    const data = datas[i];
    if (data) {
      toques += await acertar(telefone, 'Ano', anos, ano, data[0]);
      toques += await acertar(telefone, 'Mês', MESES, mes, data[1]);
      toques += await acertar(telefone, 'Dia', dias, dia, data[2]);
      [ano, mes, dia] = data;
      await telefone.opcao('Masculino').click();
      toques += 2;
    }
    // The finger bounces.
    await telefone.botao('Adicionar').dblclick();
    await expect(telefone.texto(`Ficou no plantel: ${nome}`)).toBeVisible();
    escritas.push(`${nome} ${anos[ano]}-${dois(mes + 1)}-${dias[dia]} ${data ? 'M' : null}`);
  }
  expect(toques / datas.length).toBeLessThanOrEqual(8);
  await expect(telefone.alerta).toBeHidden();
  const gravadas = async () =>
    (await servico.linhas('atletas'))
      .filter(({ nome }) => nome.startsWith('Jogador'))
      .map(({ nome, dataNascimento, sexo }) => `${nome} ${dataNascimento} ${sexo}`)
      .sort();
  await expect.poll(gravadas).toEqual(escritas);

  await telefone.separador('Equipas').click();
  await telefone.botao('Nova equipa').click();
  await page.getByPlaceholder('Nome da equipa').fill('Infantis');
  await telefone.botao('Adicionar').click();
  await telefone.botao(/^Infantis/).click();
  await page.setViewportSize({ width: 390, height: 2600 });
  await telefone.botao('+ Adicionar').click();
  await expect(telefone.botao(/^Jogador /)).toHaveCount(22);
  // Aimed at once, so that whatever moves under the finger makes a tap miss.
  const lugares = await Promise.all(nomes.map((nome) => telefone.botao(nome).boundingBox()));
  for (const lugar of lugares) {
    await page.mouse.click((lugar?.x ?? 0) + 100, (lugar?.y ?? 0) + 20);
    await page.waitForTimeout(200);
  }
  await telefone.botao('Fechar').click();
  await expect(telefone.titulo('Atletas · 22')).toBeVisible();
  await expect
    .poll(
      async () =>
        (
          await servico.db.all('SELECT 1 FROM membros m JOIN equipas e ON e.id = m.equipa WHERE e.nome = ?', [
            'Infantis',
          ])
        ).length,
    )
    .toBe(22);
  await telefone.botao(/^Jogador C/).click();
  await expect(telefone.titulo('Jogador C')).toBeVisible();
});

test('without network, after a restart, restrictions stand in squad and file with the day they were told', async ({
  telefone,
  servico,
  page,
}) => {
  await servico.pedir('POST', '/_dev/ligacoes', { treinador: 'ana', atleta: 'leonor', estado: 'aceite' });
  await telefone.abrirComo('ana', '/atletas');
  await expect(linha(telefone, 'Leonor Salgado')).toContainText('ligado');
  await telefone.reabrir();
  await expect(linha(telefone, 'Tomás Nogueira')).toContainText(/Treino condicionado(?!\s·)/);
  const dia = await page.evaluate(() => new Date().toLocaleDateString('en-GB'));
  await telefone.rede({ semRede: true });
  await telefone.relogio(3 * 24 * 3600_000);
  await telefone.reabrir();
  await expect(linha(telefone, 'Tomás Nogueira')).toContainText(`Treino condicionado · ${dia}`);

  const abrirFicha = (nome: string) => linha(telefone, nome).getByText(nome).click();
  await abrirFicha('Tomás Nogueira');
  await expect(telefone.titulo('Treino condicionado')).toBeVisible();
  await expect(telefone.texto('Sem saltos nem mergulhos')).toBeVisible();
  const porConfirmar = page.getByText(dia, { exact: true });
  await expect(porConfirmar).toBeVisible();
  await telefone.rede();
  await expect(porConfirmar).toBeHidden();
  await telefone.rede({ semRede: true });
  await telefone.voltar();
  await abrirFicha('Leonor Salgado');
  await expect(telefone.texto(`Sem restrições registadas a ${dia}`)).toBeVisible();
  await telefone.voltar();
  await abrirFicha('Enzo Malheiro');
  await expect(telefone.titulo('Enzo Malheiro')).toBeVisible();
  await expect(telefone.texto(/restrições/)).toHaveCount(0);
});

test('rows tell who is linked or restricted, and one that is only read takes no change', async ({ telefone, page }) => {
  await telefone.abrirComo('ana', '/atletas');
  await expect(linha(telefone, 'Tomás Nogueira')).toContainText(/ligado.*Treino condicionado/);
  await expect(linha(telefone, 'Enzo Malheiro')).toContainText('sem conta');
  await expect(telefone.opcao('Defesa')).toHaveCount(0);

  await expect(linha(telefone, 'Matilde Sequeira')).not.toContainText('Editar');
  await linha(telefone, 'Matilde Sequeira').getByText('Matilde Sequeira').click({ delay: 900 });
  await expect(telefone.alerta).toBeHidden();
  await expect(page).toHaveURL(/atletas$/);

  await telefone.botao('Editar Tomás Nogueira').click();
  await expect(telefone.campo('Nome')).toBeInViewport();

  await telefone.botao(/^Atletas ligados/).click();
  await expect(cartao(telefone, 'Tomás Nogueira')).toContainText('Já criei este atleta');
  await expect(cartao(telefone, 'Matilde Sequeira')).not.toContainText('Já criei este atleta');
});

test("a request that the coach's other phone has answered leaves this one with the refusal", async ({
  telefone,
  servico,
}) => {
  await telefone.abrirComo('ana', '/atletas-ligados');
  await expect(telefone.titulo('Pedidos · 1')).toBeVisible();
  // The first sync loads the screen anew: later it would take the request away.
  await telefone.recebeu();
  const ana = await servico.como('ana');
  const { links } = await ana.pedir<{ links: LigacaoDoTreinador[] }>('GET', '/coach-links');
  await ana.pedir('POST', `/coach-links/${links.find(({ status }) => status === 'pendente')?.id}/reject`);
  await telefone.botao('Aceitar').click();
  await telefone.ok('Este pedido já não está à espera.');
  await expect(telefone.texto('Sem pedidos pendentes.')).toBeVisible();
});

test('a shared code brings a request to the open screen, and a notice leads to it', async ({
  telefone,
  page,
  outroTelefone,
}) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await telefone.abrirComo('ana', '/atletas');
  await expect.poll(() => telefone.pedidos('/push/token').length).toBeGreaterThan(0);
  await telefone.botao(/^Atletas ligados/).click();
  await telefone.botao('Copiar código').click();
  await telefone.ok('Código copiado');
  const codigo = await page.evaluate(() => navigator.clipboard.readText());
  await telefone.botao('Partilhar').click();
  await expect(page.getByRole('dialog', { name: 'Partilhar' })).toContainText(`com o código ${codigo}. Abre a app`);
  await telefone.botao('Enviar').click();

  await cartao(telefone, 'Leonor Salgado').getByRole('button', { name: 'Rejeitar' }).click();
  await expect(telefone.texto('Sem pedidos pendentes.')).toBeVisible();
  const leonor = await outroTelefone();
  await leonor.abrirComo('leonor', '/perfil');
  await leonor.campo('Código do treinador').fill(codigo);
  await leonor.botao('Enviar pedido').click();
  await expect(telefone.titulo('Pedidos · 1')).toBeVisible();

  await telefone.voltar();
  await expect(page).toHaveURL(/atletas$/);
  await page.getByRole('dialog', { name: 'Novo pedido de ligação' }).getByRole('button', { name: 'Abrir' }).click();
  await expect(telefone.botao('Aceitar')).toBeVisible();
  await telefone.rede({ semRede: true });
  await telefone.botao('Aceitar').click();
  await telefone.ok('Não foi possível');
  await telefone.rede();
  await telefone.botao('Aceitar').click();
  await expect(telefone.titulo('Ligados · 4')).toBeVisible();
  await telefone.voltar();
  await expect(linha(telefone, 'Leonor Salgado')).toContainText('ligado');
});

test('a merge leaves one Leonor, also of a profile that the server had not heard of', async ({ telefone, servico }) => {
  const leonor = await servico.como('leonor');
  const resultados = async () => (await leonor.pedir<RespostaDoPull>('GET', '/sync/pull')).resultados?.length ?? 0;
  const antes = await resultados();
  await telefone.abrirComo('ana', '/atletas');
  await expect(linha(telefone, 'Leonor S.')).toBeVisible();
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/sync' }] });
  await telefone.botao('Novo atleta').click();
  await adicionar(telefone, 'Nonô');
  await telefone.botao(/^Atletas ligados/).click();
  await telefone.botao('Aceitar').click();

  const fundir = async (nome: RegExp) => {
    await telefone.botao(nome).click();
    await expect(telefone.alerta).toContainText('Fundir perfis?');
    const [, quantos] = /(\d+) treino/.exec(await telefone.alerta.innerText()) ?? [];
    await responder(telefone, 'Fundir');
    return Number(quantos);
  };
  const abrirPainel = () =>
    cartao(telefone, 'Leonor Salgado').getByRole('button', { name: 'Já criei este atleta' }).click();
  await abrirPainel();
  await fundir(/^Nonô/);
  await telefone.ok('Não foi possível fundir');
  await telefone.rede();
  await fundir(/^Nonô/);
  await telefone.ok('As datas de nascimento são diferentes');
  // The date is corrected on her tablet.
  const ana = await servico.como('ana');
  const { atletas = [] } = await ana.pedir<RespostaDoPull>('GET', '/sync/pull');
  const [nono, dela] = ['Nonô', 'Leonor Salgado'].map((nome) => atletas.find((a) => a.nome === nome));
  await ana.pedir('POST', '/sync/push', { atletas: [{ ...nono, dataNascimento: dela?.dataNascimento }] });
  await fundir(/^Nonô/);
  await telefone.ok('"Nonô" foi consolidado na conta de Leonor Salgado.');
  await abrirPainel();
  await expect(telefone.botao(/^Leonor S\./)).toBeVisible();
  await expect(telefone.botao(/^Nonô/)).toHaveCount(0);
  const daDupla = await fundir(/^Leonor S\./);
  await telefone.ok('Perfis fundidos');

  await telefone.voltar();
  await expect(linhas(telefone).filter({ hasText: /Leonor|Nonô/ })).toHaveText([/^Leonor Salgado/]);
  expect(daDupla).toBeGreaterThan(0);
  expect(await resultados()).toBe(antes + daDupla);
  const { members } = await equipaDaAna(servico, 'Guarda-redes seniores');
  expect(members.map((m) => m.atleta.nome).filter((nome) => nome.startsWith('Leonor'))).toEqual(['Leonor Salgado']);

  // It was the other Leonor: the service's support takes that merge back.
  const noApoio = await retaguarda(telefone);
  await decidir(await noApoio('Leonor S. em Leonor Salgado', 'Desfazer'), 'Desfazer');
  await telefone.sincronizar();
  await expect(linhas(telefone).filter({ hasText: /Leonor|Nonô/ })).toHaveText([/^Leonor S\./, /^Leonor Salgado/]);
  expect(await resultados()).toBe(antes);
});

test("a child's open file says so when her other phone removes him", async ({ telefone, outroTelefone }) => {
  await telefone.abrirComo('ana', '/atletas');
  await linha(telefone, 'Gaspar').getByText('Gaspar').click();
  await expect(telefone.botao('Usar nos drills')).toBeVisible();
  const segundo = await outroTelefone();
  await segundo.abrirComo('ana', '/atletas');
  await premir(segundo, 'Gaspar');
  await responder(segundo, 'Remover');
  await expect(linha(segundo, 'Gaspar')).toHaveCount(0);
  await segundo.sincronizar();
  await expect(async () => {
    await telefone.sincronizar();
    await expect(telefone.texto('já não está no teu plantel')).toBeVisible({ timeout: 1000 });
  }).toPass();
});

const INES = 'Inês Carvalhal';
const FORMACAO = 'Guarda-redes da formação';
type Terminar = (ana: Telefone, outroTelefone: () => Promise<Telefone>) => Promise<void>;

/**
 * The ways in which Ana and Inês part. Each begins and ends on Ana's squad screen, which has asked for a sync by then.
 */
const FINS: Record<string, Terminar> = {
  async 'in her profile'(ana, outroTelefone) {
    const ines = await outroTelefone();
    await ines.abrirComo('ines', '/perfil');
    await ines.botao(/^Desligar Ana/).click();
    await responder(ines, 'Desligar');
    await expect(ines.botao(/^Desligar Ana/)).toBeHidden();
    await ana.botao(/^Atletas ligados/).click();
    await expect(ana.titulo('Ligados · 2')).toBeVisible();
    await ana.voltar();
  },
  async 'among the linked athletes'(ana) {
    await ana.botao(/^Atletas ligados/).click();
    await cartao(ana, INES).getByRole('button', { name: 'Remover' }).click();
    await responder(ana, 'Remover');
    await expect(ana.titulo('Ligados · 2')).toBeVisible();
    await ana.voltar();
  },
  async 'in the squad, without network'(ana) {
    await ana.rede({ semRede: true });
    await premir(ana, INES);
    await expect(ana.alerta).toContainText('Os dados dele são apagados do teu dispositivo');
    await responder(ana, 'Remover');
  },
};

for (const [onde, terminar] of Object.entries(FINS)) {
  test(`a link ended ${onde} leaves Inês nowhere on Ana's phone`, async ({ telefone, servico, outroTelefone }) => {
    const noEcra = (texto: string) => telefone.texto(texto).filter({ visible: true });
    const abrirEquipa = async () => {
      await telefone.separador('Equipas').click();
      await telefone.botao(new RegExp(FORMACAO)).click();
      await expect(noEcra('Enzo Malheiro').first()).toBeVisible();
    };
    await telefone.abrirComo('ana', '/atletas');
    await expect(linha(telefone, INES)).toBeVisible();
    await abrirEquipa();
    await expect(noEcra(INES).first()).toBeVisible();
    await telefone.voltar();
    await telefone.separador('Plantel').click();
    await telefone.botao(`Editar ${INES}`).click();

    await terminar(telefone, outroTelefone);
    await expect(linha(telefone, 'Enzo Malheiro')).toBeVisible();
    await expect(linha(telefone, INES)).toHaveCount(0);
    await expect(telefone.campo('Nome')).toHaveValue('');

    await telefone.rede({ semRede: true });
    await abrirEquipa();
    await expect(noEcra(INES)).toHaveCount(0);
    await telefone.reabrir();
    await expect(noEcra('Enzo Malheiro').first()).toBeVisible();
    await expect(noEcra(INES)).toHaveCount(0);

    await telefone.rede();
    await telefone.reabrir();
    const membros = async () => (await equipaDaAna(servico, FORMACAO)).members.map((m) => m.atleta.nome);
    await expect.poll(membros).not.toContain(INES);
  });
}
