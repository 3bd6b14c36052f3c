import { afterEach, beforeEach, expect, test } from 'vitest';
import type { apiChatClinico, apiFisiosEE, apiFisioVinculos, apiNotasClinicasTreinador } from '@/data/api';
import { cenario, type TelefoneDeTeste } from '../../cenario.apoio';
import { aoAvisar } from '../../nucleo/avisar';

type Quem = 'olga' | 'filipa' | 'tomas' | 'ana' | 'helena' | 'nuno';
type Conversa = Awaited<ReturnType<typeof apiChatClinico>>;

let c: Awaited<ReturnType<typeof cenario>>;
let quem: Record<Quem, TelefoneDeTeste>;
let chat: string;
beforeEach(async () => {
  c = await cenario();
  const nomes = ['olga', 'filipa', 'tomas', 'ana', 'helena', 'nuno'] as const;
  const telefones = nomes.map(async (nome) => [nome, await c.daAmostra(nome)] as const);
  quem = Object.fromEntries(await Promise.all(telefones)) as typeof quem;
  chat = `/atletas/self-${quem.tomas.id}/chat-clinico`;
});
afterEach(() => c.servidor.parar());

const ler = async (de: TelefoneDeTeste) => (await de.pedir<Conversa>('GET', chat)).corpo;
const estado = async (de: TelefoneDeTeste, metodo: string, caminho: string, corpo?: unknown) =>
  (await de.pedir(metodo, caminho, corpo)).estado;

/** Sends a message, or a file with it, and gives its id. */
async function enviar(de: TelefoneDeTeste, texto: string, mais: { tipo?: string; ficheiro?: string } = {}) {
  const { ficheiro, ...resto } = mais;
  const formulario = new FormData();
  formulario.append('texto', texto);
  if (ficheiro) formulario.append('anexo', new Blob([`dentro de ${texto}`], { type: 'image/jpeg' }), ficheiro);
  expect(await estado(de, 'POST', chat, ficheiro ? formulario : { texto, ...resto })).toBe(204);
  return (await ler(de)).mensagens.at(-1)?.id;
}

test('the two sides read the conversation and its files; for everybody else each address is 403', async () => {
  const id = await enviar(quem.olga, 'A MARCA', { ficheiro: '../../fora/exame.jpg' });
  for (const nome of ['olga', 'filipa'] as const) {
    const { sou, mensagens } = await ler(quem[nome]);
    expect(sou).toBe(nome === 'olga' ? 'ee' : 'fisio');
    expect(mensagens.map((m) => m.em)).toEqual(mensagens.map((m) => m.em).sort());
    expect(mensagens.at(-1)).toMatchObject({ id, autor: 'ee', texto: 'A MARCA' });
    expect(await estadoDoAnexo(quem[nome], id)).toEqual([200, 'dentro de A MARCA']);
  }
  for (const nome of ['tomas', 'ana', 'helena', 'nuno'] as const) {
    expect(await estado(quem[nome], 'GET', chat), nome).toBe(403);
    expect(await estado(quem[nome], 'POST', chat, { texto: 'olá' }), nome).toBe(403);
    expect((await estadoDoAnexo(quem[nome], id))[0], nome).toBe(403);
    for (const acao of ['partilhavel', 'partilhar', 'recomendacao-feita']) {
      expect(await estado(quem[nome], 'POST', `/clinical-messages/${id}/${acao}`), `${nome} ${acao}`).toBe(403);
    }
  }
});

test.each(['bloqueada = 1', "verificado = 0, graca_ate = '2020-01-01'"])(
  'a question that the physiotherapist could not read is refused, and no access is claimed: %s',
  async (estaAssim) => {
    const fisios = async () =>
      (await quem.olga.pedir<Awaited<ReturnType<typeof apiFisiosEE>>>('GET', '/guardian/fisios')).corpo.fisios;
    expect(await fisios()).toMatchObject([{ status: 'aceite', sem_acesso: false }]);
    await c.servidor.db.run(`UPDATE contas SET ${estaAssim} WHERE id = ?`, [quem.filipa.id]);
    expect(await estado(quem.olga, 'POST', chat, { texto: 'Pode jogar no sábado?' })).toBe(422);
    expect(await fisios()).toMatchObject([{ status: 'aceite', sem_acesso: true }]);
  },
);

async function estadoDoAnexo(de: TelefoneDeTeste, id: unknown): Promise<[number, string]> {
  const url = `${c.servidor.api('teste.orvel')}/clinical-messages/${id}/anexo`;
  const resposta = await fetch(url, { headers: { Authorization: `Bearer ${de.token}` } });
  return [resposta.status, await resposta.text()];
}

test('a removed physiotherapist reads nothing, and once accepted again all but what was written meanwhile; somebody new only that', async () => {
  const antes = (await ler(quem.olga)).mensagens;
  const { fisios } = (await quem.olga.pedir<Awaited<ReturnType<typeof apiFisiosEE>>>('GET', '/guardian/fisios')).corpo;
  await quem.olga.pedir('POST', `/guardian/fisios/${fisios[0]?.id}/retirar`);
  expect(await estado(quem.filipa, 'GET', chat)).toBe(403);
  expect((await estadoDoAnexo(quem.filipa, antes.find((m) => m.anexo)?.id))[0]).toBe(403);
  expect((await ler(quem.olga)).mensagens).toEqual(antes);
  expect(await estado(quem.olga, 'POST', chat, { texto: 'Está aí alguém?' })).toBe(422);

  const ligar = async (fisio: TelefoneDeTeste) => {
    const conta = await c.servidor.db.first<{ codigo: string }>('SELECT codigo FROM contas WHERE id = ?', [fisio.id]);
    await quem.olga.pedir('POST', '/guardian/fisios', { atleta_id: `self-${quem.tomas.id}`, codigo: conta?.codigo });
    expect(await estado(fisio, 'GET', chat)).toBe(403);
    const { links } = (await fisio.pedir<Awaited<ReturnType<typeof apiFisioVinculos>>>('GET', '/fisio/vinculos')).corpo;
    const pedido = links.find((l) => l.status === 'pendente' && l.atleta_nome === 'Tomás Nogueira');
    await fisio.pedir('POST', `/fisio/vinculos/${pedido?.id}/accept`);
  };
  await ligar(quem.nuno);
  await enviar(quem.olga, 'Só para o Nuno');
  await ligar(quem.filipa);
  await enviar(quem.olga, 'De volta');
  const textos = async (de: TelefoneDeTeste) => (await ler(de)).mensagens.map((m) => m.texto);
  expect(await textos(quem.filipa)).toEqual([...antes.map((m) => m.texto), 'De volta']);
  expect((await estadoDoAnexo(quem.filipa, antes.find((m) => m.anexo)?.id))[0]).toBe(200);
  expect(await textos(quem.nuno)).toEqual(['Só para o Nuno', 'De volta']);
});

test('the coach reads a message once the physiotherapist allows it and the guardian shares it', async () => {
  const doTreinador = `/atletas/self-${quem.tomas.id}/notas-clinicas`;
  const notas = async () => {
    const { corpo } = await quem.ana.pedir<Awaited<ReturnType<typeof apiNotasClinicasTreinador>>>('GET', doTreinador);
    return corpo.mensagens.map((m) => m.texto);
  };
  const id = await enviar(quem.filipa, 'Pode correr', { tipo: 'recomendacao' });
  const acao = (de: Quem, qual: string, mensagem = id) =>
    estado(quem[de], 'POST', `/clinical-messages/${mensagem}/${qual}`);

  expect(await acao('olga', 'partilhar')).toBe(422);
  // An older app's three presses: on, off and on again. Then her other phone, which still shows it off.
  for (let vez = 0; vez < 3; vez += 1) expect(await acao('filipa', 'partilhavel')).toBe(204);
  expect(await estado(quem.filipa, 'POST', `/clinical-messages/${id}/partilhavel`, { partilhavel: true })).toBe(204);
  expect(await acao('filipa', 'partilhar')).toBe(403);
  expect(await notas()).not.toContain('Pode correr');
  for (let vez = 0; vez < 2; vez += 1) {
    expect(await acao('olga', 'partilhar')).toBe(204);
    expect(await acao('olga', 'recomendacao-feita')).toBe(204);
  }
  expect(await notas()).toContain('Pode correr');
  expect(await acao('filipa', 'partilhavel')).toBe(422);
  expect((await ler(quem.olga)).mensagens.at(-1)).toMatchObject({
    tipo: 'recomendacao',
    partilhavel_treinador: true,
    partilhado: true,
    recomendacao_feita: true,
  });

  const dela = await enviar(quem.olga, 'Obrigada');
  expect(await acao('filipa', 'partilhavel', dela)).toBe(403);
  expect(await acao('olga', 'recomendacao-feita', dela)).toBe(422);
  expect(await estado(quem.olga, 'POST', chat, { texto: 'Repouso', tipo: 'recomendacao' })).toBe(403);
  expect(await estado(quem.olga, 'POST', chat, { texto: '  ' })).toBe(422);
});

test('"Ok", an answer and "Ok" are three messages and three notices, however often the last is sent', async () => {
  for (const nome of ['olga', 'filipa'] as const) {
    await quem[nome].pedir('POST', '/push/token', { token: nome, platform: 'android' });
  }
  const avisos: string[] = [];
  const parar = aoAvisar(({ token }) => avisos.push(token));
  for (const nome of ['olga', 'filipa', 'olga', 'olga'] as const) await enviar(quem[nome], 'Ok');
  parar();
  expect((await ler(quem.olga)).mensagens.slice(-3).map((m) => m.autor)).toEqual(['ee', 'fisio', 'ee']);
  expect(avisos).toEqual(['filipa', 'olga', 'filipa']);
});

test('where a child has two physiotherapists, or two guardians, each message names its writer', async () => {
  const conversa = `/atletas/self-${(await c.daAmostra('matilde')).id}/chat-clinico`;
  const paulo = await c.daAmostra('paulo');
  for (const telefone of [paulo, quem.filipa, quem.nuno]) await telefone.pedir('POST', conversa, { texto: 'Olá' });
  const { mensagens } = (await paulo.pedir<Conversa>('GET', conversa)).corpo;
  expect(mensagens.map((m) => m.de)).toEqual(['Paulo Sequeira', 'Filipa Andrade', 'Nuno Barreto']);
  expect((await ler(quem.olga)).mensagens.filter((m) => m.de)).toEqual([]);
  const aosDois = 'INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)';
  await c.servidor.db.run(aosDois, [quem.helena.id, quem.tomas.id]);
  await enviar(quem.olga, 'A mãe');
  expect((await ler(quem.helena)).mensagens.at(-1)).toMatchObject({ de: 'Olga Nogueira', texto: 'A mãe' });
});

test('a message tells the other side, in words that say nothing of it', async () => {
  for (const nome of ['olga', 'filipa', 'tomas', 'ana'] as const) {
    await quem[nome].pedir('POST', '/push/token', { token: `token-${nome}`, platform: 'android' });
  }
  const avisos: [string, string][] = [];
  const parar = aoAvisar(({ token }, aviso) => avisos.push([token, JSON.stringify(aviso)]));
  await enviar(quem.filipa, 'SEGREDO');
  await enviar(quem.olga, 'SEGREDO');
  parar();
  expect(avisos.map(([token]) => token)).toEqual(['token-olga', 'token-filipa']);
  for (const [, aviso] of avisos) {
    expect(aviso).toContain(`"atletaId":"self-${quem.tomas.id}"`);
    expect(aviso).not.toMatch(/SEGREDO|Tomás/);
  }
});
