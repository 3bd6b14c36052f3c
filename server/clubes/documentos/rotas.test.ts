import { extractText } from 'unpdf';
import { expect, onTestFinished, test } from 'vitest';
import type {
  apiDocumentosDoClube,
  apiMeusAcessosSuporte,
  apiMeusDocumentos,
  Documento,
  TipoDocumento,
} from '@/data/api';
import type { TelefoneDeTeste } from '../../cenario.apoio';
import { aoAvisar } from '../../nucleo/avisar';
import { minhasQuotas, secretaria } from '../quotas/secretaria.apoio';

type Lista = Awaited<ReturnType<typeof apiDocumentosDoClube>>;
const EXAME = { tipo: 'exame_medico', validade: '2027-07-01' };

function formulario(campos: Record<string, string>, type = 'application/pdf') {
  const form = new FormData();
  for (const [nome, valor] of Object.entries(campos)) form.append(nome, valor);
  form.append('ficheiro', new File(['{"o":"exame"}'], 'Exame da Inês.pdf', { type }));
  return form;
}

const meus = async (familia: TelefoneDeTeste) =>
  (await familia.pedir<Awaited<ReturnType<typeof apiMeusDocumentos>>>('GET', '/me/documentos')).corpo.atletas;

async function arquivo() {
  const s = await secretaria('2026-07-03T10:00:00Z');
  const [sonia, helena] = [await s.como('sonia'), await s.como('helena')];
  const ines = (await meus(helena))[0]?.atleta_id ?? '';
  const pasta = (atleta = ines) => `/entidades/${s.clube}/atletas/${atleta}/documentos`;
  return {
    ...s,
    sonia,
    helena,
    ines,
    pasta,
    enviar: (quem: TelefoneDeTeste, campos: Record<string, string> = EXAME, atleta = ines) =>
      quem.pedir<{ id: number }>('POST', pasta(atleta), formulario(campos)),
    daPasta: async (atleta = ines) =>
      (await sonia.pedir<{ documentos: Documento[] }>('GET', pasta(atleta))).corpo.documentos,
    lista: async (filtro = '') => (await s.pedir<Lista>('GET', `documentos?filtro=${filtro}`)).corpo.atletas,
    tipos: async (consulta = '') =>
      (await s.pedir<{ tipos: TipoDocumento[] }>('GET', `documentos/tipos${consulta}`)).corpo.tipos,
  };
}

const SECRETARIA = ['jorge', 'sonia', 'alice'];
const FAMILIA = [...SECRETARIA, 'helena', 'ines'];
const GESTAO = ['jorge', 'henrique', 'alice'];
/** With another club's people, a director without one, Inês's coach, another athlete and another child's guardian. */
const TODOS = [...FAMILIA, 'henrique', 'filipa', 'amelia', 'otavio', 'graca', 'ana', 'tomas', 'vasco'];

test('who gets what of a club', async () => {
  const s = await arquivo();
  await s.db.run(
    `INSERT INTO educandos (encarregado, atleta) SELECT e.id, a.id FROM contas e, contas a
     WHERE e.email LIKE 'vasco@%' AND a.email LIKE 'matilde@%'`,
  );
  const clube = `/entidades/${s.clube}`;
  const quota = `${clube}/quotas/${(await s.criar()).corpo.quota.id}`;
  const prestacao = `${clube}/prestacoes/${(await s.livro()).prestacoes[0]?.id}`;
  const foto = (await s.tipos())[2]?.id;
  const deQuem = (quem: TelefoneDeTeste, fim: string) => async () =>
    `/documentos/${(await s.enviar(quem)).corpo.id}${fim}`;
  async function validado() {
    const documento = await deQuem(s.helena, '')();
    await s.sonia.pedir('POST', `${documento}/validar`, {});
    return documento;
  }
  const membro = (papel: string) => async () => {
    await s.acao('papeis', { pessoa: 'carla', papel, tem: '1' });
    const ultimo = await s.db.first<{ id: number }>('SELECT max(id) AS id FROM papeis WHERE papel = ?', [papel]);
    return `${clube}/membros/${ultimo?.id}`;
  };
  /** A 422 has got past the rights: those rows send an empty body, and change nothing. */
  const tabela: [string, string | (() => Promise<string>), string[], unknown?][] = [
    ['POST', '/entidades', ['graca', 'ana', 'henrique', 'alice']],
    ['GET', clube, GESTAO],
    ['POST', `${clube}/validacao`, ['jorge']],
    ['POST', `${clube}/coordenadores`, ['jorge', 'alice']],
    ['POST', `${clube}/fisios`, GESTAO],
    ['POST', `${clube}/administrativos`, SECRETARIA],
    ['DELETE', membro('coordenador'), ['jorge', 'alice']],
    ['DELETE', membro('fisio'), GESTAO],
    ['DELETE', membro('administrativo'), SECRETARIA],
    ['GET', `${clube}/visao`, GESTAO],
    ['GET', `${clube}/equipas`, [...GESTAO, 'sonia']],
    ['GET', `${clube}/atletas`, [...GESTAO, 'sonia']],
    ['GET', `${clube}/quotas`, SECRETARIA],
    ['POST', `${clube}/quotas`, SECRETARIA],
    ['PATCH', quota, SECRETARIA, { ativa: true }],
    ['POST', `${quota}/gerar`, SECRETARIA],
    ['GET', `${clube}/prestacoes`, SECRETARIA],
    ['POST', `${prestacao}/pagar`, SECRETARIA],
    ['POST', `${prestacao}/isentar`, SECRETARIA],
    ['POST', `${prestacao}/anular`, SECRETARIA],
    ['POST', `${prestacao}/reabrir`, SECRETARIA],
    ['GET', `${clube}/documentos`, SECRETARIA],
    ['GET', `${clube}/documentos/tipos`, SECRETARIA],
    ['POST', `${clube}/documentos/tipos`, SECRETARIA],
    ['PATCH', `${clube}/documentos/tipos/${foto}`, SECRETARIA, { ativo: true }],
    ['GET', s.pasta(), SECRETARIA],
    ['POST', s.pasta(), FAMILIA, formulario(EXAME)],
    ['GET', deQuem(s.helena, '/ficheiro'), FAMILIA],
    ['GET', deQuem(s.sonia, '/ficheiro'), SECRETARIA],
    ['POST', deQuem(s.helena, '/validar'), SECRETARIA],
    ['POST', deQuem(s.helena, '/recusar'), SECRETARIA, { motivo: 'Ilegível' }],
    ['DELETE', deQuem(s.helena, ''), FAMILIA],
    ['DELETE', validado, SECRETARIA],
    ['DELETE', deQuem(s.sonia, ''), SECRETARIA],
  ];
  const telefones = await Promise.all(TODOS.map(async (quem) => [quem, await s.como(quem)] as const));
  for (const [metodo, onde, podem, corpo = metodo === 'POST' ? {} : undefined] of tabela) {
    for (const [quem, telefone] of telefones) {
      const caminho = typeof onde === 'string' ? onde : await onde();
      const { estado } = await telefone.pedir(metodo, caminho, corpo);
      expect(podem.includes(quem) ? [200, 204, 422] : [403], `${quem}: ${metodo} ${caminho}`).toContain(estado);
    }
  }

  const [amelia, vale] = [await s.como('amelia'), `/entidades/${await s.idDe('clubes', 'União do Vale')}`];
  expect((await amelia.pedir('PATCH', `${vale}/documentos/tipos/${foto}`, { ativo: false })).estado).toBe(404);
  const noVale = `${vale}/atletas/${s.ines}/documentos`;
  for (const quem of [amelia, s.helena]) expect((await quem.pedir('POST', noVale, formulario(EXAME))).estado).toBe(403);
  expect((await meus(await s.como('vasco'))).map(({ atleta_nome }) => atleta_nome)).toEqual(['Matilde Sequeira']);
});

test("the office can't open the papers of a child who has left, or whose name is kept from it", async () => {
  const s = await arquivo();
  await s.criar();
  const ficheiro = `/documentos/${(await s.enviar(s.helena)).corpo.id}/ficheiro`;
  const acessos = async (quem: TelefoneDeTeste) => [
    JSON.stringify((await quem.pedir('GET', `/entidades/${s.clube}/documentos`)).corpo).includes(s.ines),
    (await quem.pedir('GET', s.pasta())).estado,
    (await quem.pedir('GET', ficheiro)).estado,
    (await s.enviar(quem)).estado,
  ];
  await s.acao('papeis', { pessoa: 'carla', papel: 'administrativo', tem: '1' });
  expect(await acessos(await s.como('carla')), 'unverified').toEqual([false, 403, 403, 403]);
  expect(await acessos(s.sonia)).toEqual([true, 200, 200, 200]);

  await s.db.run('DELETE FROM membros WHERE atleta = ?', [s.ines]);
  expect(await acessos(s.sonia)).toEqual([false, 403, 403, 403]);
  expect(await acessos(s.helena)).toEqual([false, 403, 200, 403]);
  expect(await meus(s.helena), 'the debt keeps the card').toMatchObject([
    { clubes: [{ entidade_id: s.clube, tipos: [] }] },
  ]);
  await s.db.run('DELETE FROM quotas');
  expect([await meus(s.helena), await minhasQuotas(s.helena)]).toMatchObject([[{ clubes: [] }], [{ clubes: [] }]]);
});

test('an upload needs an active type, a PDF or picture, and a real expiry where the type has one', async () => {
  const s = await arquivo();
  const novo = { nome: ' Autorização de saída ', tem_validade: false, obrigatorio: true };
  await s.pedir('POST', 'documentos/tipos', novo);
  expect((await s.pedir('POST', 'documentos/tipos', novo)).estado, 'a repeat').toBe(422);
  await s.pedir('PATCH', `documentos/tipos/${(await s.tipos())[2]?.id}`, { ativo: false });
  expect(await s.tipos('?todos=1')).toMatchObject([
    { id: null, obrigatorio: true, tem_validade: true, fabrica: true },
    { chave: 'exame_medico', obrigatorio: true, tem_validade: true, fabrica: true },
    { chave: 'fotografia', obrigatorio: false, ativo: false },
    { chave: 'autorizacao_de_saida', nome: 'Autorização de saída', fabrica: false },
  ]);

  const antes = await s.daPasta();
  for (const errado of [
    formulario({ tipo: 'fotografia' }),
    formulario({ tipo: 'outro' }),
    formulario({ tipo: 'exame_medico' }),
    formulario({ ...EXAME, validade: '2027-02-30' }),
    formulario(EXAME, 'text/html'),
    EXAME,
  ]) {
    expect((await s.helena.pedir('POST', s.pasta(), errado)).estado).toBe(422);
  }
  expect(await s.daPasta()).toEqual(antes);

  const deSaida = { tipo: 'autorizacao_de_saida', validade: '2020-01-01' };
  const { id } = (await s.enviar(s.helena, deSaida)).corpo;
  await s.sonia.pedir('POST', `/documentos/${id}/validar`, { validade: deSaida.validade });
  expect((await s.daPasta())[0]).toMatchObject({ estado: 'validado', validade: null, enviado_papel: 'encarregado' });
  await s.enviar(s.sonia, deSaida);
  expect((await s.daPasta())[0]).toMatchObject({ estado: 'validado', validade: null, enviado_papel: 'clube' });
});

test('a decision reaches the filters, the coach and the family, and each side is told once', async () => {
  const s = await arquivo();
  const avisos: string[] = [];
  const noEcra: string[] = [];
  onTestFinished(
    aoAvisar(({ token }, { titulo, corpo, data }) => {
      avisos.push(`${token} ${Object.values(data).join(' ')}`);
      noEcra.push(`${titulo} ${corpo}`);
    }),
  );
  for (const quem of TODOS) {
    const { id } = await s.como(quem);
    await s.db.run(
      'INSERT INTO tokens_push (token, conta_id, login, plataforma) SELECT ?, conta_id, resumo, ? FROM logins WHERE conta_id = ? LIMIT 1',
      [quem, 'android', id],
    );
  }
  const ana = await s.como('ana');
  async function como() {
    const filtros = [];
    for (const filtro of ['em_falta', 'a_caducar', 'por_validar']) {
      if ((await s.lista(filtro)).some(({ atleta_id }) => atleta_id === s.ines)) filtros.push(filtro);
    }
    type Resumo = { atletas: { atleta_id: string; clubes: { em_falta: string[] }[] }[] };
    const { atletas } = (await ana.pedir<Resumo>('GET', '/treinador/clube-resumo')).corpo;
    const emFalta = atletas.find(({ atleta_id }) => atleta_id === s.ines)?.clubes[0]?.em_falta.length;
    const { estado, validade } = (await meus(s.helena))[0]?.clubes[0]?.tipos[1] ?? {};
    return { estado, validade, filtros, emFalta, avisos: avisos.splice(0).sort() };
  }
  const A_FAMILIA = ['helena documentos', 'ines documentos'];

  const documento = `/documentos/${(await s.enviar(await s.como('ines'))).corpo.id}`;
  const decidir = async (acao: string, corpo: object) =>
    (await s.sonia.pedir('POST', `${documento}/${acao}`, corpo)).estado;
  expect(await como()).toMatchObject({
    estado: 'por_validar',
    filtros: ['em_falta', 'por_validar'],
    emFalta: 1,
    avisos: [`jorge clube-documentos ${s.clube}`, `sonia clube-documentos ${s.clube}`],
  });

  const motivo = { motivo: 'Ilegível' };
  expect([await decidir('recusar', motivo), await decidir('recusar', motivo)]).toEqual([204, 422]);
  expect(await como()).toMatchObject({ estado: 'recusado', filtros: ['em_falta'], emFalta: 1, avisos: A_FAMILIA });

  // A colleague whose list is from before the refusal is refused. Then she has seen it and decides again, and repeats
  // that after a lost reply.
  const deCor = await s.sonia.pedir('POST', `${documento}/validar`, { estado: 'pendente' });
  expect(deCor).toMatchObject({ estado: 422, corpo: { message: expect.stringMatching(/recusado.*Ilegível/) } });
  for (const _ of [1, 2]) expect(await decidir('validar', { estado: 'recusado' })).toBe(204);
  expect(await como()).toEqual({
    estado: 'em_dia',
    validade: '2027-07-01',
    filtros: [],
    emFalta: 0,
    avisos: A_FAMILIA,
  });
  expect((await s.daPasta())[0]).toMatchObject({
    motivo: null,
    enviado_papel: 'atleta',
    nome_original: 'Exame da Inês.pdf',
  });

  expect([await decidir('recusar', motivo), await decidir('validar', { validade: '2026-07-03' })]).toEqual([422, 204]);
  expect(await como()).toMatchObject({ estado: 'a_caducar', filtros: ['a_caducar'], emFalta: 0, avisos: [] });
  const nova = (await s.enviar(s.helena)).corpo.id;
  await s.sonia.pedir('POST', `/documentos/${nova}/recusar`, motivo);
  expect(await como()).toMatchObject({ estado: 'recusado', filtros: ['a_caducar'], emFalta: 0 });
  await s.helena.pedir('DELETE', `/documentos/${nova}`);
  s.relogio.agora = '2026-07-03T23:01:00Z';
  expect(await como(), 'at local midnight').toMatchObject({ estado: 'caducado', filtros: ['em_falta'], emFalta: 1 });
  expect(noEcra.join(), 'on a locked phone').not.toContain('Inês');
});

test("the family reads on which day the service's support did what with which paper or fee", async () => {
  const s = await arquivo();
  const [ines, alice] = [await s.como('ines'), await s.como('alice')];
  const abrir = async (quem: TelefoneDeTeste, id: number) =>
    expect((await quem.pedir('GET', `/documentos/${id}/ficheiro`)).estado).toBe(200);
  const lidos = async (quem: TelefoneDeTeste) =>
    (await quem.pedir<Awaited<ReturnType<typeof apiMeusAcessosSuporte>>>('GET', '/me/support-access')).corpo.acessos;

  const [hoje, amanha] = ['2026-07-03T10:00:00.000Z', '2026-07-04T10:00:00.000Z'];
  const exame = (await s.enviar(s.helena)).corpo.id;
  for (const quem of [s.helena, s.sonia, ines]) await abrir(quem, exame);
  expect(await lidos(ines)).toEqual([]);
  await abrir(alice, exame);
  await abrir(alice, exame);
  const linha = { por: 'Alice Monteiro', motivo: 'Exame médico-desportivo, Atlético da Ribeira', em: hoje };
  expect([await lidos(ines), await lidos(s.helena), await lidos(s.sonia)]).toEqual([[linha], [linha], []]);

  await abrir(alice, (await s.enviar(s.helena)).corpo.id);
  s.relogio.agora = amanha;
  await abrir(alice, exame);
  expect((await lidos(s.helena)).map(({ em }) => em)).toEqual([amanha, hoje, hoje]);

  await s.acao('papeis', { pessoa: 'alice', papel: 'administrativo', tem: '1' });
  s.relogio.agora = '2026-07-05T10:00:00Z';
  await abrir(alice, exame);
  expect(await lidos(ines)).toHaveLength(3);

  await s.db.run('DELETE FROM acessos_de_suporte');
  await s.db.run('DELETE FROM papeis WHERE conta = ?', [alice.id]);
  await s.criar();
  const daInes = (await s.livro()).prestacoes.find(({ atleta_nome }) => atleta_nome === 'Inês Carvalhal');
  for (const quem of [s.sonia, alice]) {
    const novo = (await s.enviar(s.helena)).corpo.id;
    await quem.pedir('POST', `/documentos/${novo}/recusar`, { motivo: 'Ilegível' });
    await quem.pedir('POST', `/documentos/${novo}/validar`, {});
    await quem.pedir('DELETE', `/documentos/${novo}`);
    await s.enviar(quem);
    for (const acao of ['isentar', 'reabrir', 'isentar', 'reabrir']) {
      await quem.pedir('POST', `/entidades/${s.clube}/prestacoes/${daInes?.id}/${acao}`, {});
    }
  }
  const doExame = ['apagado', 'enviado', 'recusado', 'validado'].map(
    (feito) => `Documento ${feito}: Exame médico-desportivo, Atlético da Ribeira`,
  );
  expect((await lidos(s.helena)).map(({ motivo }) => motivo).sort()).toEqual([
    ...doExame,
    'Quota isenta: Mensalidade, Atlético da Ribeira',
    'Quota isenta: Mensalidade, Atlético da Ribeira',
    'Quota pendente: Mensalidade, Atlético da Ribeira',
    'Quota pendente: Mensalidade, Atlético da Ribeira',
  ]);
});

test('two children of one name are two to the office, in whichever team they are and whatever its lists show', async () => {
  const s = await arquivo();
  await s.criar();
  const rui = await s.como('rui');
  const nomes = async () => [
    ...new Set(
      [...(await s.livro()).prestacoes, ...(await s.lista('por_validar')), ...(await s.lista())]
        .map(({ atleta_nome }) => atleta_nome)
        .filter((nome) => nome?.startsWith('Inês Carvalhal')),
    ),
  ];
  expect(await nomes()).toEqual(['Inês Carvalhal']);
  await rui.push({ atletas: [{ id: 'outra', nome: 'Inês Carvalhal', dataNascimento: '2015-11-20' }] });
  await rui.pedir('POST', `/teams/${await s.idDe('equipas', 'Juvenis femininos')}/members`, { atleta_id: 'outra' });
  expect(await nomes()).toEqual([
    expect.stringMatching(/^Inês Carvalhal · \d\d\/\d\d\/20\d\d$/),
    'Inês Carvalhal · 20/11/2015',
  ]);
});

test('documents move with a merge', async () => {
  const s = await arquivo();
  const [ana, atletas] = [await s.como('ana'), await s.lista()];
  const [enzo, gaspar] = ['Enzo', 'Gaspar'].map(
    (nome) => atletas.find((a) => a.atleta_nome.startsWith(nome))?.atleta_id,
  );
  const { id } = (await s.enviar(s.sonia, EXAME, enzo)).corpo;
  await s.fundir(ana, enzo, gaspar);
  expect(await s.daPasta(gaspar)).toContainEqual(expect.objectContaining({ id }));
});

test("a club keeps the papers and the names that others tidy up, until the athlete's own account is deleted", async () => {
  const s = await arquivo();
  const [ana, alice, rui] = [await s.como('ana'), await s.como('alice'), await s.como('rui')];
  await s.criar();
  const guardados = async () =>
    (await s.db.first<{ n: number }>('SELECT count(*) AS n FROM documentos WHERE clube = ?', [s.clube]))?.n ?? 0;
  const doEnzo = async (filtro = '') =>
    (await s.lista(filtro)).find(({ atleta_nome }) => atleta_nome === 'Enzo Malheiro');
  const semNome = async () => (await s.livro()).prestacoes.filter(({ atleta_nome }) => !atleta_nome).length;
  const [antes, livro] = [await guardados(), await s.livro()];
  const enzo = (await doEnzo())?.atleta_id ?? '';

  await ana.pedir('DELETE', `/sync/atletas/${enzo}`);
  await alice.pedir('DELETE', `/admin/users/${rui.id}`);
  expect(await guardados()).toBe(antes);
  expect(await s.livro()).toEqual(livro);
  expect(await doEnzo()).toEqual({ atleta_id: enzo, atleta_nome: 'Enzo Malheiro', em_dia: true, tipos: [] });
  expect(await doEnzo('em_falta')).toBeUndefined();
  expect((await s.enviar(s.sonia, EXAME, enzo)).estado).toBe(403);

  const [papel] = await s.daPasta(enzo);
  const doVale = await s.como('otavio');
  expect((await doVale.pedir('GET', `/documentos/${papel?.id}/ficheiro`)).estado).toBe(403);
  expect((await s.sonia.pedir('GET', `/documentos/${papel?.id}/ficheiro`)).estado).toBe(200);
  expect((await s.sonia.pedir('DELETE', `/documentos/${papel?.id}`)).estado).toBe(204);
  expect([await s.daPasta(enzo), await doEnzo(), await guardados()]).toEqual([[], undefined, antes - 1]);

  const daInes = (await s.daPasta()).length;
  await alice.pedir('DELETE', `/admin/users/${(await s.como('ines')).id}`);
  expect([await guardados(), await semNome()]).toEqual([antes - 1 - daInes, 1]);
  expect((await s.livro()).totais).toEqual(livro.totais);
});

test('the sample club has papers in all six states, and they open', async () => {
  const s = await arquivo();
  const estados = (await s.lista()).flatMap(({ tipos }) => tipos.filter((t) => t.obrigatorio).map((t) => t.estado));
  expect(new Set(estados).size).toBe(6);
  const endereco = `${s.servidor.api('sonia.brenn')}/documentos/${(await s.daPasta())[0]?.id}/ficheiro`;
  const resposta = await fetch(endereco, { headers: { Authorization: `Bearer ${s.sonia.token}` } });
  expect(resposta.headers.get('content-type')).toBe('application/pdf');
  expect((await extractText(new Uint8Array(await resposta.arrayBuffer()))).text[0]).toContain('Inês Carvalhal');
});
