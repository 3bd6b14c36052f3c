/*
 * Checks who gets the field exercises and what can be done with them. One test watches the scripts
 * that a phone requests and reads the same files from the build, to tell when the code holding
 * these exercises is fetched. The other uses three entries of the real catalogue: one to read,
 * copy and play without network, one that the server renames and one that it hides. Both change
 * the catalogue through the server's `/_dev/catalogo` and expect the phone to follow.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { EXERCICIOS_DE_CAMPO, type ExercicioDeCampo } from '@/catalogue/field/exerciciosDeCampo';
import { expect, type Telefone, test } from './teste.apoio';

/**
 * Taken from the catalogue by position, so the tests don't depend on the names or ids of
 * particular exercises. The cast vouches for three entries.
 */
const [lido, mudado, escondido] = EXERCICIOS_DE_CAMPO as [ExercicioDeCampo, ExercicioDeCampo, ExercicioDeCampo];
/** An id as a built script holds it; a name's accents may be written otherwise there. */
const O_PRIMEIRO = new RegExp(`['"]${lido.id}['"]`);
const NADA = 'Nenhum exercício corresponde aos filtros.';

const cartao = (telefone: Telefone, nome: string) => telefone.botao(new RegExp(`^${nome}`));
const desenhar = (telefone: Telefone, nome: string) => telefone.botao(`Desenhar ${nome} na prancheta`);
const procurar = (telefone: Telefone, texto: string) => telefone.page.getByRole('searchbox').fill(texto);
const contagem = (telefone: Telefone) => telefone.texto(/^\d+ de \d+ exercícios$/);
const recebeuAlteracoes = (telefone: Telefone) =>
  expect.poll(() => telefone.pedidos('/catalogo/alteracoes').some(({ estado }) => estado === 200)).toBe(true);

/** Which of the scripts that the phone has asked for so far hold field exercises. */
function vigiarScripts({ page }: Telefone) {
  const pedidos = new Set<string>();
  page.on('request', (pedido) => {
    const { protocol, pathname } = new URL(pedido.url());
    // Scripts from `blob:` or `data:` addresses have no file in the build that could be read
    // later.
    if (protocol === 'http:' && pedido.resourceType() === 'script') pedidos.add(pathname);
  });
  // Read from the build: a page that is left takes its answers along.
  const ler = (caminho: string) => readFileSync(join(process.env.APP_DIR ?? 'dist', caminho), 'utf8');
  // Evaluated anew at each call, over everything requested since the watching began; a script
  // requested twice counts once, as the paths are a set.
  return () => [...pedidos].filter((caminho) => O_PRIMEIRO.test(ler(caminho)));
}

test('no goalkeepers’ phone fetches the field exercises, and a field coach’s only does for the library', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  // Renames an exercise that both coaches have, so that one search and one drawing serve for
  // either of them.
  await servico.pedir('POST', '/_dev/catalogo', { exercicio_id: 'base-aq-1', nome: 'Tudo a mexer' });
  const deCampo = await outroTelefone('brenn');
  const casos = [
    { este: telefone, quem: 'ana', quantos: 0 },
    { este: deCampo, quem: 'rui', quantos: 1 },
  ];
  for (const { este, quem, quantos } of casos) {
    // Must come before the app is opened, or the scripts of the first load would go unnoticed.
    const comCampo = vigiarScripts(este);
    await este.abrirComo(quem);
    await recebeuAlteracoes(este);
    // Even the field coach has fetched nothing yet, although the catalogue's changes have already
    // arrived.
    expect(comCampo()).toEqual([]);

    await este.abrir('/exercicios');
    await procurar(este, 'tudo a mexer');
    await desenhar(este, 'Tudo a mexer').click();
    await expect(este.botao('Passo 2')).toBeVisible();
    expect(comCampo()).toHaveLength(quantos);
  }
});

test('a field coach finds, reads, plays and copies the field exercises, as the server last changed them', async ({
  telefone,
  outroTelefone,
  page,
  servico,
}) => {
  telefone.edicao = 'brenn';
  await telefone.abrirComo('rui', '/exercicios');
  await expect(contagem(telefone)).toBeVisible();
  // From here until the network returns, reading, copying and playing rest on what the phone has
  // already loaded.
  await telefone.rede({ semRede: true });
  await procurar(telefone, lido.nome);
  await cartao(telefone, lido.nome).click();
  await expect(page.getByLabel('Descrição')).toHaveValue(/\.\nPontos-chave: .+\.\nVariante: /);
  await page.getByLabel('Nome', { exact: true }).fill('O meu aquecimento');
  await telefone.botao('Guardar como cópia minha').click();
  await procurar(telefone, 'o meu');
  await expect(cartao(telefone, 'O meu aquecimento')).toBeVisible();

  await procurar(telefone, lido.nome);
  await desenhar(telefone, lido.nome).click();
  await telefone.botao('Reproduzir os passos').click();
  await expect(telefone.botao('Passo 2')).toHaveAttribute('aria-pressed', 'true');

  await servico.pedir('POST', '/_dev/catalogo', { exercicio_id: mudado.id, nome: 'Com outro nome' });
  await servico.pedir('POST', '/_dev/catalogo', { exercicio_id: escondido.id, oculto: '1' });
  await telefone.rede();
  await telefone.abrir('/exercicios');
  await procurar(telefone, 'com outro nome');
  await expect(cartao(telefone, 'Com outro nome')).toBeVisible();
  await procurar(telefone, escondido.nome);
  await expect(telefone.texto(NADA)).toBeVisible();

  await telefone.opcao('GR').click();
  await procurar(telefone, lido.nome);
  await expect(telefone.texto(NADA)).toBeVisible();

  // Same edition, another coach: the exercise stays hidden because of who is signed in, not
  // because of the edition.
  const ana = await outroTelefone('brenn');
  await ana.abrirComo('ana', '/exercicios');
  await expect(contagem(ana)).toBeVisible();
  await procurar(ana, lido.nome);
  await expect(ana.texto(NADA)).toBeVisible();
});
