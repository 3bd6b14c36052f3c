import { afterEach, beforeEach, expect, test } from 'vitest';
import type { CargaSemanal, NotaDoDiario, SinaisDoClube } from '@/data/api';
import { addDays } from '@/data/dias';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import { analiseTecnicaLigada } from '../nucleo/analiseTecnicaLigada';

let c: Awaited<ReturnType<typeof cenario>>;
let ana: TelefoneDeTeste;
let tomas: TelefoneDeTeste;
let dele: string;

const ler = async <T>(quem: TelefoneDeTeste, caminho: string) => (await quem.pedir<T>('GET', caminho)).corpo;
const ligar = (treinador: TelefoneDeTeste, estado: string, so_leitura = '0') =>
  c.acao('ligacoes', { treinador: String(treinador.id), atleta: 'tomas', estado, so_leitura });
async function treinadorDeTomas(nome: string, so_leitura = '0') {
  const treinador = await c.pessoa(nome, 'treinador_gr');
  await ligar(treinador, 'aceite', so_leitura);
  return treinador;
}

beforeEach(async () => {
  c = await cenario();
  ana = await c.daAmostra('ana');
  tomas = await c.daAmostra('tomas');
  dele = `self-${tomas.id}`;
});
afterEach(() => c.servidor.parar());

test("who gets what of an athlete's file", async () => {
  const quem = {
    treinadora: ana,
    soLeitura: await treinadorDeTomas('leitor', '1'),
    antigo: await treinadorDeTomas('antigo'),
    adjunto: await c.pessoa('adjunto', 'treinador_gr'),
    encarregada: await c.daAmostra('helena'),
    atleta: tomas,
    fisio: await c.daAmostra('filipa'),
    estranho: await c.daAmostra('rui'),
  };
  await ligar(quem.antigo, 'terminada');
  const { db } = c.servidor;
  await db.run('INSERT INTO adjuntos (equipa, conta) SELECT equipa, ? FROM membros WHERE atleta = ?', [
    quem.adjunto.id,
    dele,
  ]);
  await db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [quem.encarregada.id, tomas.id]);

  const QUEM_LE = ['treinadora', 'soLeitura', 'encarregada', 'atleta'];
  const direitos = {
    [`/atletas/${dele}/carga`]: QUEM_LE,
    [`/atletas/${dele}/proactive-workouts`]: QUEM_LE,
    [`/atletas/${dele}/estado-clinico`]: ['treinadora', 'encarregada', 'atleta', 'fisio'],
    [`/atletas/${dele}/notas-clinicas`]: ['treinadora'],
    [`/atletas/${dele}/fisio-planos`]: ['treinadora'],
    [`/atletas/${dele}/notas`]: ['treinadora'],
    [`/escolar/${dele}?resumo=1`]: ['treinadora'],
    '/escolar': ['treinadora'],
    '/treinador/clube-resumo': ['treinadora', 'soLeitura'],
  };
  const recebem: Record<string, string[]> = {};
  for (const caminho of Object.keys(direitos)) {
    recebem[caminho] = [];
    for (const [nome, telefone] of Object.entries(quem)) {
      const { estado, corpo } = await telefone.pedir('GET', caminho);
      expect([200, 403]).toContain(estado);
      // Any coach may ask for the list of their own athletes: what counts is whether this athlete is in it.
      const eDele = caminho.includes(dele) || JSON.stringify(corpo).includes(`"${dele}"`);
      if (estado === 200 && eDele) recebem[caminho].push(nome);
    }
  }
  expect(recebem).toEqual(direitos);

  const decide = await c.daAmostra('olga').then(async (olga) => {
    const { consentimentos } = await ler<{ consentimentos: { pode_revogar: boolean }[] }>(olga, '/me/consentimentos');
    return consentimentos[0]?.pode_revogar ? olga : tomas;
  });
  expect((await decide.pedir('POST', `/consentimentos/${dele}/escolar/revogar`, {})).estado).toBe(204);
  expect((await ana.pedir('GET', `/escolar/${dele}?resumo=1`)).estado).toBe(403);
  expect(await ler(ana, '/escolar')).toEqual({ atletas: [] });
  expect(await ler(ana, '/escolar?resumo=1')).toEqual({ n: 0, alertas: 0, resumos: [] });
});

test('an athlete gets their own plans in force, with how to do them', async () => {
  expect(await ler(tomas, '/me/fisio-planos')).toMatchObject({
    planos: [{ titulo: 'Recuperação do joelho', itens: [{ execucao: expect.stringContaining('Costas') }, {}, {}] }],
  });
  for (const outro of [await c.daAmostra('ines'), await c.pessoa('semperfil', 'atleta')]) {
    expect(await ler(outro, '/me/fisio-planos')).toEqual({ planos: [] });
  }
  expect((await ana.pedir('GET', '/me/fisio-planos')).estado).toBe(403);
});

test('the coach gets no archived plan, no execution, no unshared message and no amount', async () => {
  const { planos } = await ler<{ planos: { titulo: string; itens: object[] }[] }>(ana, `/atletas/${dele}/fisio-planos`);
  expect(planos.map(({ titulo }) => titulo)).toEqual(['Recuperação do joelho']);
  expect(planos[0]?.itens[1]).toEqual({ nome: 'Ponte de glúteos', series: 3, repeticoes: '12' });

  expect(await ler(ana, `/atletas/${dele}/notas-clinicas`)).toMatchObject({
    mensagens: [
      { de: 'Filipa Andrade', anexo: { nome: 'relatorio-joelho.pdf' }, em: expect.stringContaining('T') },
      { tipo: 'recomendacao', anexo: null },
    ],
  });

  const { atletas } = await ler<{ atletas: { atleta_id: string; clubes: SinaisDoClube[] }[] }>(
    ana,
    '/treinador/clube-resumo',
  );
  const clubes = atletas.flatMap((a) =>
    a.clubes.map(({ entidade_id, ...clube }) => ({ atleta: a.atleta_id, ...clube })),
  );
  expect(clubes).toContainEqual({
    atleta: dele,
    nome: 'União do Vale',
    documentos_em_dia: false,
    em_falta: ['Documento de identificação'],
    a_caducar: [{ nome: 'Exame médico-desportivo' }],
    quotas_em_dia: true,
  });
  const emAtraso = clubes.filter(({ quotas_em_dia }) => quotas_em_dia === false);
  expect(emAtraso).toMatchObject([{ nome: 'Atlético da Ribeira', em_falta: ['Exame médico-desportivo'] }]);
});

test('the latest clinical state holds, and is orphaned when its physiotherapist goes', async () => {
  const atual = async () => (await ler<{ atual: object }>(ana, `/atletas/${dele}/estado-clinico`)).atual;
  await c.acao('estados-clinicos', { fisio: 'filipa', atleta: 'tomas', estado: 'parado', nota: ' Duas semanas ' });
  expect(await atual()).toEqual({
    estado: 'parado',
    label: 'Sem treinar',
    nota: 'Duas semanas',
    fisio_nome: 'Filipa Andrade',
    orfao: false,
  });

  await c.servidor.db.run("UPDATE vinculos SET estado = 'rejeitado' WHERE atleta = ?", [tomas.id]);
  await expect(c.acao('estados-clinicos', { fisio: 'filipa', atleta: 'tomas', estado: 'alta' })).rejects.toThrow(
    'não acompanha',
  );
  expect(await atual()).toMatchObject({ estado: 'parado', fisio_nome: 'Filipa Andrade', orfao: true });
  await c.acao('contas', { pessoa: 'filipa', faz: 'apagar' });
  expect(await atual()).toMatchObject({ estado: 'parado', fisio_nome: 'Filipa Andrade', orfao: true });
});

test('the load counts a plan each week to that in which it is archived, and a match once it has minutes', async () => {
  const hoje = new Date().toISOString().slice(0, 10);
  const semana = async (ha: number) =>
    (await ler<{ carga: CargaSemanal }>(ana, `/atletas/${dele}/carga?dia=${addDays(hoje, -7 * ha)}`)).carga;
  const semanas = await Promise.all([7, 6, 5, 4, 3, 2, 1, 0].map(semana));
  expect(semanas.map(({ fisio }) => fisio.au)).toEqual([0, 24, 24, 24, 24, 0, 108, 108]);
  expect(semanas.map(({ jogos }) => jogos.minutos)).toEqual([0, 0, 45, 45, 15, 90, 60, 0]);
  expect((await semana(2)).pico).toBe(true);

  await c.servidor.db.run('UPDATE jogos SET data = ? WHERE data > ?', [hoje, hoje]);
  const deHoje = 'atleta = ? AND jogo IN (SELECT id FROM jogos WHERE data = ?)';
  await c.servidor.db.run(`UPDATE convocados SET minutos = 10 WHERE ${deHoje}`, [dele, hoje]);
  expect(await ler(ana, `/atletas/${dele}/carga`)).toMatchObject({ carga: { jogos: { minutos: 10, au: 80 } } });
  expect((await ana.pedir('GET', `/atletas/${dele}/carga?dia=2025-02-30`)).estado).toBe(422);
});

test("a diary is its writer's alone, and a team note goes from one diary only", async () => {
  const outro = await treinadorDeTomas('outro');
  await outro.push({ atletas: [{ id: 'seu', nome: 'Seu' }] });
  const escrever = (texto: string, atleta_ids: string[], rever = false) =>
    outro.pedir('POST', '/notas', { texto, atleta_ids, rever });
  const diario = async (atleta: string) =>
    (await ler<{ notas: NotaDoDiario[] }>(outro, `/atletas/${atleta}/notas`)).notas;
  await escrever('rever', [dele], true);
  await escrever('equipa', [dele, 'seu']);
  await escrever('última', [dele]);
  const notas = await diario(dele);
  expect(notas.map(({ texto }) => texto)).toEqual(['rever', 'última', 'equipa']);

  const apagar = async (quem: TelefoneDeTeste, nota = notas[2]) =>
    (await quem.pedir('DELETE', `/notas/${nota?.id}`)).estado;
  expect([await apagar(ana), await apagar(tomas), await apagar(outro), await apagar(outro)]).toEqual([
    403, 403, 204, 404,
  ]);
  expect(await diario('seu')).toMatchObject([{ texto: 'equipa' }]);
  await ligar(outro, 'aceite', '1');
  expect(await apagar(outro, notas[0])).toBe(403);
});

test('only the coach who made a child invites the guardian, whose no outlasts a merge', async () => {
  await ana.push({ atletas: [{ id: 'pequeno', nome: 'Zé Pequeno' }] });
  const convidar = async (quem: TelefoneDeTeste, atleta_id: string, guardian_email = 'mae@teste.test') =>
    (await quem.pedir('POST', '/consents/managed', { atleta_id, guardian_email })).estado;
  const recusas = {
    estranho: await convidar(await c.daAmostra('rui'), 'pequeno'),
    soLeitura: await convidar(await treinadorDeTomas('leitor', '1'), dele),
    atleta: await convidar(tomas, dele),
    comConta: await convidar(ana, dele),
    desconhecido: await convidar(ana, 'ninguem'),
    endereco: await convidar(ana, 'pequeno', 'mae@'),
  };
  expect(recusas).toEqual({
    estranho: 403,
    soLeitura: 403,
    atleta: 403,
    comConta: 422,
    desconhecido: 422,
    endereco: 422,
  });
  expect(await convidar(ana, 'pequeno')).toBe(204);
  const { db } = c.servidor;
  expect(await db.all("SELECT assunto FROM emails WHERE para = 'mae@teste.test'")).toEqual([
    { assunto: 'Ana F., sobre os treinos de Zé P.' },
  ]);

  expect(await analiseTecnicaLigada(db, 'pequeno')).toBe(true);
  await c.acao('analise-tecnica', { atleta: 'pequeno', ligada: '0' });
  await ana.pedir('POST', `/atletas/pequeno/merge-into/${dele}`);
  expect(await analiseTecnicaLigada(db, dele)).toBe(false);
});
