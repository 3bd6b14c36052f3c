/*
 * Builds a scenario in which one sample child has a recognisable mark in each kind of her data,
 * and gives tools to find out who can read or change it. `criancaMarcada` first sets up the people
 * and missing rows, then writes the marks, then works out which id each route parameter stands
 * for. `lerTudo` sends the readable requests as everybody and searches the replies for marks;
 * `escreverTudo` sends the writing ones as one person, and `registosDela` gives her rows to
 * compare before and after. The requests come from the route table, so a route added there is
 * covered as long as its parameters are known here.
 */
import { cenario, type TelefoneDeTeste } from './cenario.apoio';
import { FAMILIAS } from './familias';
import { inserir } from './nucleo/inserir';
import { exigirMarcas } from './semMarca.apoio';

/**
 * The mark comes first and the id second, as in all statements below, so one loop can run them
 * with the same two parameters.
 */
const NO_ATLETA = "WHERE tabela = 'atletas' AND id = ?";
/** Where each kind of a child's data gets its mark. The parameters are the mark and her id. */
export const MARCAS = {
  nome: `UPDATE linhas SET dados = json_set(dados, '$.nome', ?) ${NO_ATLETA}`,
  nascimento: `UPDATE linhas SET dados = json_set(dados, '$.dataNascimento', ?) ${NO_ATLETA}`,
  conta: 'UPDATE contas SET nome = ? WHERE id = (SELECT user_id FROM linhas WHERE id = ?)',
  telefone: 'UPDATE contas SET telefone = ? WHERE id = (SELECT user_id FROM linhas WHERE id = ?)',
  foto: "UPDATE imagens SET base64 = ? WHERE chave = 'foto:' || (SELECT user_id FROM linhas WHERE id = ?)",
  medicao:
    "UPDATE linhas SET dados = json_set(dados, '$.valor', ?) WHERE tabela = 'athlete_measurements' AND atleta = ?",
  postura: `UPDATE linhas SET dados = json_set(dados, '$.metricas.flexao_joelho.valor', ?)
    WHERE tabela = 'pose_analyses' AND atleta = ?`,
  fotograma: 'UPDATE fotogramas SET base64 = ? WHERE atleta = ?',
  resultado: "UPDATE linhas SET dados = json_set(dados, '$.duracaoMs', ?) WHERE tabela = 'resultados' AND atleta = ?",
  flash: 'UPDATE flash_runs SET total_time_ms = ? WHERE atleta = ?',
  avaliacao: 'UPDATE avaliacoes SET value = ? WHERE atleta = ?',
  rotina: "UPDATE rotinas SET dados = json_set(dados, '$.routine_name', ?) WHERE atleta = ?",
  treino: 'UPDATE atribuicoes SET titulo = ? WHERE atleta = ?',
  ausencia: "UPDATE convocados SET resposta = 'indisponivel', resposta_motivo = ? WHERE atleta = ?",
  clipe: 'UPDATE telestracoes SET nota = ? WHERE atleta = ?',
  video: 'UPDATE clipes SET base64 = ? WHERE telestracao IN (SELECT id FROM telestracoes WHERE atleta = ?)',
  diario: 'UPDATE notas SET texto = ? WHERE atleta = ?',
  estadoClinico: 'UPDATE estados_clinicos SET nota = ? WHERE atleta = ?',
  notaClinica: 'UPDATE notas_fisio SET nota = ? WHERE atleta = ?',
  resumo: 'UPDATE notas_fisio SET resumo = ? WHERE atleta = ?',
  plano: 'UPDATE planos_fisio SET titulo = ? WHERE atleta = ?',
  execucao: "UPDATE planos_fisio SET itens = json_set(itens, '$[0].execucao', ?) WHERE atleta = ?",
  conversa: 'UPDATE mensagens_clinicas SET texto = ? WHERE NOT partilhada AND atleta = ?',
  partilhada: 'UPDATE mensagens_clinicas SET texto = ? WHERE partilhada AND atleta = ?',
  anexo: 'UPDATE mensagens_clinicas SET anexo_base64 = ? WHERE atleta = ?',
  escola: 'UPDATE testes_escolares SET disciplina = ? WHERE atleta = ?',
  destinatario: 'UPDATE partilhas SET destinatario = ? WHERE atleta = ?',
  quota: 'UPDATE prestacoes SET nota = ? WHERE atleta = ?',
  documento: 'UPDATE documentos SET nome_original = ? WHERE atleta = ?',
  ficheiro: "UPDATE documentos SET base64 = ? WHERE enviado_papel = 'encarregado' AND atleta = ?",
  ficheiroDela: "UPDATE documentos SET base64 = ? WHERE enviado_papel = 'atleta' AND atleta = ?",
  ficheiroDoClube: "UPDATE documentos SET base64 = ? WHERE enviado_papel = 'clube' AND atleta = ?",
};
/**
 * Derived from the statements, so a misspelt mark in `VALORES` or `FICHEIROS` doesn't compile.
 */
export type Marca = keyof typeof MARCAS;

/** The marks that can't be a made-up word. A page in Portuguese writes the numbers with a comma. */
const VALORES: Partial<Record<Marca, string | number>> = {
  // Rankings show the first name and an initial.
  conta: 'Inês Marcada',
  nascimento: '2014-03-07',
  medicao: 157.25,
  postura: 98.765,
  resultado: 4_321_987,
  flash: 7_654_321,
  avaliacao: 61.234,
};
/**
 * These go into columns that hold base64, so the mark is encoded when written but searched for in
 * plain form. A hit means that the decoded file was served.
 */
const FICHEIROS: readonly Marca[] = [
  'foto',
  'fotograma',
  'video',
  'anexo',
  'ficheiro',
  'ficheiroDela',
  'ficheiroDoClube',
];
const emBase64 = (texto: string) => Buffer.from(texto).toString('base64');

const marcas = (Object.keys(MARCAS) as Marca[]).map((marca) => {
  // The full stop at the end keeps marks apart that begin alike: `marca-de-ficheiro.` isn't found
  // inside `marca-de-ficheiroDela.`.
  const escrita = VALORES[marca] ?? `marca-de-${marca}.`;
  const valor = FICHEIROS.includes(marca) ? emBase64(String(escrita)) : escrita;
  // The first point may also be a comma: 157.25 gives a pattern that matches `157.25` and
  // `157,25`. The pattern has no `g` flag, so `test` keeps no position and can be used on one
  // reply after another.
  return { marca, valor, procura: new RegExp(String(escrita).replace('.', '[.,]')) };
});

/** One reply in which somebody found a mark. */
export interface Leitura {
  /**
   * A key of `pessoas`, or `ligacao` for a request without sign-in.
   */
  quem: string;
  marca: Marca;
  /**
   * The route as the table writes it, parameters unfilled, or a label for the few requests that
   * aren't taken from the table.
   */
  caminho: string;
}

/** A share link of the sample that opens. */
const LIGACAO = 'exemplo-viva';

/** A child with every kind of data, and the people around her. */
export async function criancaMarcada() {
  const c = await cenario();
  const { db } = c.servidor;
  // The keys name the relation to the child and come back as `quem` in the findings. All sign in
  // before the rights are changed below.
  const pessoas = {
    atleta: await c.daAmostra('ines'),
    encarregada: await c.daAmostra('helena'),
    outraEncarregada: await c.daAmostra('olga'),
    treinadora: await c.daAmostra('ana'),
    soLeitura: await c.daAmostra('rui'),
    adjunto: await c.daAmostra('sergio'),
    // Her guardian removed him, and he assists in her team all the same.
    adjuntoRetirado: await c.daAmostra('bartolomeu'),
    fisio: await c.daAmostra('nuno'),
    fisioDoClube: await c.daAmostra('filipa'),
    direcaoDaEquipa: await c.daAmostra('jorge'),
    direcaoLigada: await c.daAmostra('amelia'),
    // An administrator of the service: she opens a club's office as support, and nothing of training, school or health.
    administradora: await c.daAmostra('alice'),
  };
  // She has two ids: the number of her account, and the text `self-` plus that number as an
  // athlete. Tables differ in which one their column `atleta` holds, so each query below has to
  // pass the right one.
  const conta = pessoas.atleta.id;
  const atleta = `self-${conta}`;
  // Reads the column called `id`, which is why queries for another column rename it with `AS id`.
  const id = async (sql: string, ...valores: (string | number)[]) =>
    ((await db.first<{ id: number | string }>(sql, valores)) ?? { id: '' }).id;

  await c.acao('ligacoes', { treinador: 'rui', atleta: 'ines', estado: 'aceite', so_leitura: '1' });
  // She may be in several teams; the lowest id is taken, and the same one serves for the
  // assistants and for `:equipa`.
  const equipa = await id('SELECT min(equipa) AS id FROM membros WHERE atleta = ?', atleta);
  for (const { id } of [pessoas.adjunto, pessoas.adjuntoRetirado]) {
    await inserir(db, 'adjuntos', { equipa, conta: id });
  }
  // The link has to be accepted before the guardian can withdraw it. His place on the team's
  // staff, inserted above, isn't touched by these steps.
  await c.acao('ligacoes', { treinador: 'bartolomeu', atleta: 'ines', estado: 'aceite' });
  const retirada = await id('SELECT id FROM ligacoes WHERE treinador = ?', pessoas.adjuntoRetirado.id);
  await pessoas.encarregada.pedir('POST', `/guardian/treinadores/${retirada}/retirar`);
  // `ligacoes_a_clubes` holds the account's number, so `conta` is passed here and not `atleta`.
  const doVale = await id(
    "SELECT d.id FROM ligacoes_a_clubes d JOIN clubes k ON k.id = d.clube WHERE d.atleta = ? AND k.nome = 'União do Vale'",
    conta,
  );
  await pessoas.encarregada.pedir('POST', `/me/clubes/${doVale}/aceitar`);
  // The consent names the text that was agreed to; the newest one of the module is used.
  const texto_id = await id("SELECT max(id) AS id FROM textos_de_modulos WHERE modulo = 'escolar'");
  await pessoas.encarregada.pedir('POST', `/consentimentos/${atleta}/escolar`, { decisao: 'aceite', texto_id });

  const hoje = new Date().toISOString();
  // The marks are written by `UPDATE`, which creates nothing, so each kind of data needs a row
  // first. Fields that a mark will fill are left empty in these inserts.
  await inserir(db, 'testes_escolares', { atleta, disciplina: '', data: hoje.slice(0, 10), nota: 12, nota_max: 20 });
  const doFisio = { atleta, fisio: pessoas.fisio.id };
  // The list needs an item already, because the mark `execucao` is set inside its first element.
  await inserir(db, 'planos_fisio', {
    ...doFisio,
    titulo: '',
    inicio: hoje.slice(0, 10),
    itens: '[{"nome":"Prancha"}]',
  });
  await inserir(db, 'estados_clinicos', { ...doFisio, estado: 'condicionado', em: hoje });
  // One message is shared and one isn't, as `conversa` and `partilhada` each update only their own
  // kind. Both have an attachment, and both get the mark `anexo`.
  for (const partilhada of [0, 1]) {
    const anexo = { anexo_nome: 'a.pdf', anexo_tipo: 'application/pdf', anexo_base64: '' };
    await inserir(db, 'mensagens_clinicas', {
      atleta,
      autor: pessoas.fisio.id,
      tipo: 'mensagem',
      partilhavel: partilhada,
      partilhada,
      em: hoje,
      ...anexo,
    });
  }
  // The columns to copy, without `enviado_papel`: the copy gets `atleta` there, so that
  // `ficheiroDela` finds a paper sent by the athlete beside the guardian's.
  const DOCUMENTO = 'clube, atleta, tipo, estado, validade, enviado_em, nome_original, mime, base64';
  await db.run(
    `INSERT INTO documentos (enviado_papel, ${DOCUMENTO}) SELECT 'atleta', ${DOCUMENTO} FROM documentos
     WHERE enviado_papel = 'encarregado' AND atleta = ?`,
    [atleta],
  );
  await exigirMarcas(db, Object.values(MARCAS));
  for (const { marca, valor } of marcas) {
    const { changes } = await db.run(MARCAS[marca], [valor, atleta]);
    // A mark that was never written could never be found, and would look like data that nobody can
    // read. So a statement that changes no row stops the setup.
    if (!changes) throw new Error(`Nada leva a marca «${marca}».`);
  }

  // The highest value of a column among her rows: usually the newest record, or with a second
  // argument what it refers to, such as the game of a call-up.
  const dela = (tabela: string, coluna = 'id') =>
    id(`SELECT max(${coluna}) AS id FROM ${tabela} WHERE atleta = ?`, atleta);
  const clipe = await dela('telestracoes');
  /** What leads to her, or to a record of hers, in an address. */
  const ids: Record<string, string | number> = {
    ':atletaId': atleta,
    ':atleta': atleta,
    ':modulo': 'escolar',
    ':token': LIGACAO,
    ':equipa': equipa,
    ':jogo': await dela('convocados', 'jogo'),
    ':chave': 'sprint_20m',
    ':documento': await id(
      "SELECT max(id) AS id FROM documentos WHERE enviado_papel = 'encarregado' AND atleta = ?",
      atleta,
    ),
    ':salaId': await dela('flash_runs', 'sala'),
    ':exercicio': 'qualquer',
    ':ref': await id('SELECT ref AS id FROM imagens WHERE chave = ?', `foto:${conta}`),
    '/sessoes/:id': 'sessao-de-hoje',
    '/telestracoes/:id': clipe,
    '/pose/snapshot/:id': await dela('fotogramas', 'analise'),
    '/clinical-messages/:id': await dela('mensagens_clinicas'),
    '/admin/verificacoes/:id': 1,
    // Only addresses that write have the parameters from here on.
    ':tabela': 'resultados',
    ':testeId': await dela('testes_escolares'),
    ':membro': await dela('membros'),
    ':prestacao': await dela('prestacoes'),
    ':quota': await dela('prestacoes', 'quota'),
    ':evento': await dela('eventos_de_jogo'),
    ':runId': await dela('flash_runs'),
    ':codigo': await id('SELECT codigo AS id FROM salas WHERE id = ?', await dela('flash_runs', 'sala')),
    ':conta': conta,
    ':adjunto': await id('SELECT max(id) AS id FROM adjuntos WHERE equipa = ?', equipa),
    ':tipo': 1,
    ':pasta': 1,
    ':mensagem': 1,
    '/admin/exercicios/:id': 1,
    '/admin/metricas/:id': 1,
    ':origem': atleta,
    ':destino': 'do-estranho',
    '/sync/:tabela/:id': await id("SELECT id FROM linhas WHERE tabela = 'resultados' AND atleta = ?", atleta),
    '/coach-links/:id': await id("SELECT max(id) AS id FROM ligacoes WHERE estado = 'aceite' AND atleta = ?", conta),
    '/guardian/treinadores/:id': await id('SELECT max(id) AS id FROM ligacoes WHERE atleta = ?', conta),
    '/me/clubes/:id': await id('SELECT max(id) AS id FROM ligacoes_a_clubes WHERE atleta = ?', conta),
    '/guardian/fisios/:id': await id('SELECT max(id) AS id FROM vinculos WHERE atleta = ?', conta),
    '/fisio/vinculos/:id': await id('SELECT max(id) AS id FROM vinculos WHERE atleta = ?', conta),
    '/notas/:id': await dela('notas'),
    '/assessments/:id': await dela('avaliacoes'),
    '/assignments/:id': await dela('atribuicoes'),
    '/guardian/medicoes/:id': await id(
      "SELECT id FROM linhas WHERE tabela = 'athlete_measurements' AND atleta = ?",
      atleta,
    ),
    '/guardian/partilhas/:id': await dela('partilhas'),
    '/guardian/sugestoes/:id': await dela('sugestoes'),
    '/fisio/notas/:id': await dela('notas_fisio'),
    '/fisio/planos/:id': await dela('planos_fisio'),
  };
  // Taken from the marked clip, so the requests that ask by session item lead to that clip.
  const item = await id('SELECT item AS id FROM telestracoes WHERE id = ?', clipe);
  // Added to each address from the route table, whether or not the route looks at it, so that no
  // route needs parameters of its own here.
  const consulta = `?atleta_id=${atleta}&instance_item_id=${item}&drill=simon&levelId=normal&order=DESC`;
  // Clubs known from a link to an athlete or from a team. `UNION` drops the duplicates, so each is
  // asked once.
  const clubes = await db.all<{ id: number }>(
    'SELECT clube AS id FROM ligacoes_a_clubes UNION SELECT clube FROM equipas',
  );

  const preencher = (caminho: string, clube: number) =>
    caminho.replace(/:\w+/g, (parametro, onde: number) => {
      // The whole beginning of the route is tried first, since `:id` means something else in each:
      // `/notas/:id` has its own entry. `/teams/:equipa` has none, so there `:equipa` by itself
      // decides. The beginning is cut from the unfilled route, so `/sync/:tabela/:id` is found as
      // it is written.
      const valor = parametro === ':clube' ? clube : (ids[caminho.slice(0, onde) + parametro] ?? ids[parametro]);
      // A new route with an unknown parameter fails here, instead of being sent with a meaningless
      // id and counted as unreadable.
      if (valor === undefined) throw new Error(`${caminho}: que registo da criança é «${parametro}»?`);
      return encodeURIComponent(valor);
    });
  /** Every address of the API that can be read. A new one is here by itself. */
  const enderecos = FAMILIAS.rotas
    .filter(({ metodo }) => metodo === 'GET')
    .flatMap(({ caminho }) =>
      (caminho.includes(':clube') ? clubes : [{ id: 0 }]).map((clube) => ({
        caminho,
        url: c.servidor.api('teste.orvel') + preencher(caminho, clube.id) + consulta,
      })),
    );

  // The office and the athlete store papers at the same address as the guardians.
  for (const de of ['clube', 'atleta']) {
    // The parameter `:documento` stands for the guardian's paper alone, so the other two are added
    // by hand. Their labels keep the findings apart, although the address is the same route.
    const papel = await id('SELECT max(id) AS id FROM documentos WHERE enviado_papel = ? AND atleta = ?', de, atleta);
    const url = `${c.servidor.api('teste.orvel')}/documentos/${papel}/ficheiro`;
    enderecos.push({ caminho: `um papel que vem de: ${de}`, url });
  }

  // With an empty token the request goes out without sign-in; with a body it becomes a POST.
  const pedir = async (url: string, token: string, corpo?: URLSearchParams): Promise<string> => {
    const headers = token ? { Authorization: `Bearer ${token}` } : undefined;
    const lida = await fetch(url, { method: corpo ? 'POST' : 'GET', headers, body: corpo });
    // A reply that broke down contains no marks and would pass for a refusal. Refusals themselves
    // are returned and searched like other replies.
    if (lida.status >= 500) throw new Error(`${url} falhou.`);
    const resposta = await lida.text();
    // Where the reply gives an address, what that one shows is read, too.
    const dado = /"url":"([^"]+)"/.exec(resposta)?.[1];
    // The second address is read without a token, so it has to open by itself. Its content is
    // joined to the first reply, and a mark in it counts for whoever was given the address.
    return dado ? resposta + (await pedir(dado, '')) : resposta;
  };

  /**
   * Reads all that everybody can, and looks for the marks in the whole of each reply. With earlier findings only what
   * gave them is read again.
   */
  async function lerTudo(antes?: readonly Leitura[]): Promise<Leitura[]> {
    const leituras: Leitura[] = [];
    const procurar = async (quem: string, caminho: string, url: string, token: string, corpo?: URLSearchParams) => {
      // Compares the person and the unfilled route, so for a route with `:clube` the addresses of
      // all clubs are read again, not just the one that gave the mark.
      if (antes && !antes.some((a) => a.quem === quem && a.caminho === caminho)) return;
      const resposta = await pedir(url, token, corpo);
      for (const { marca, procura } of marcas) if (procura.test(resposta)) leituras.push({ quem, marca, caminho });
    };
    // Each address is tried without sign-in and then as each person, one request after the other.
    for (const { caminho, url } of enderecos) {
      await procurar('ligacao', caminho, url, '');
      for (const [quem, { token }] of Object.entries(pessoas)) await procurar(quem, caminho, url, token);
    }
    const pagina = `${c.servidor.api('teste.orvel')}/partilha/${LIGACAO}`;
    // The page of a share link shows more once its code is sent. That is a POST, so the list of
    // readable routes doesn't contain it.
    await procurar('ligacao', 'com o código', pagina, '', new URLSearchParams({ codigo: 'EXEMPLO2' }));
    return leituras;
  }

  /** All rows about her: those with her id, and those of her account. */
  async function registosDela(): Promise<string[]> {
    const registos = [];
    for (const [tabela, { atleta: colunas = [] }] of Object.entries(FAMILIAS.tabelas)) {
      // `acessos` only follows from the rights, and a decision on a finding belongs to whoever reads the finding.
      if (tabela === 'acessos' || tabela === 'decisoes_de_pose') continue;
      // Columns that refer to `contas` hold the account's number, while those listed in the table
      // description hold the athlete's text id. Both conditions are joined with `OR`: with account
      // 7, a table may get `atleta = 'self-7' OR autor = 7`.
      const chaves = await db.all<{ table: string; from: string }>(`PRAGMA foreign_key_list(${tabela})`);
      const daConta = chaves.filter((chave) => chave.table === 'contas').map(({ from }) => `${from} = ${conta}`);
      const dela = [...colunas, ...(tabela === 'linhas' ? ['atleta'] : [])].map((coluna) => `${coluna} = '${atleta}'`);
      // The account's own row has no reference to itself, so it is found by its id. A table with
      // no column that leads to her gives an empty condition and is passed over.
      const onde = [...dela, ...daConta, ...(tabela === 'contas' ? [`id = ${conta}`] : [])].join(' OR ');
      const linhas = onde ? await db.all(`SELECT * FROM ${tabela} WHERE ${onde}`) : [];
      registos.push(...linhas.map((linha) => `${tabela} ${JSON.stringify(linha)}`));
    }
    // Sorted, so that two calls can be compared without regard to the order in which the database
    // returns rows.
    return registos.sort();
  }

  /**
   * Sends every request that writes, with the child in each field that may name somebody. A new route is here by
   * itself. If it looks at who is named only after its input check, its other fields need valid values in `CAMPOS`.
   */
  async function escreverTudo(quem: TelefoneDeTeste): Promise<void> {
    const dia = hoje.slice(0, 10);
    // The coach's synced data supplies real rows of the child, in the shape that a push expects.
    // Each list becomes a field of the same name in `CAMPOS`.
    const dosPushes = (await pessoas.treinadora.pull()) as Record<string, unknown>;
    // Each row of hers is sent back changed under its own id, and once more under a new id. The
    // athlete's own row goes only once: a measurement gives two entries, she herself one.
    const roubar = (lista: unknown) =>
      (lista as Record<string, unknown>[])
        .filter((l) => [l.id, l.atletaId, l.atleta_id].includes(atleta))
        .flatMap((l) => [
          { ...l, nome: 'Roubada', user_id: quem.id, pontos: 1, valor: 1 },
          ...(l.id === atleta ? [] : [{ ...l, id: `novo-${l.id}`, valor: 1 }]),
        ]);
    // One value for each field name, shared by all routes that have such a field. The synced lists
    // are spread last, so they win over a plain value of the same name.
    const CAMPOS: Record<string, unknown> = {
      atleta_id: atleta,
      atletaId: atleta,
      atleta2_id: atleta,
      atleta_ids: [atleta],
      analise_id: ids['/pose/snapshot/:id'],
      analiseId: ids['/pose/snapshot/:id'],
      faltaId: 'x',
      decisao: 'aceite',
      instance_item_id: item,
      titulo: 'T',
      nota: 'N',
      texto: 'T',
      resumo: null,
      session_label: null,
      rever: false,
      tipo: 'altura',
      valor: 99,
      medido_em: dia,
      recorded_at: dia,
      guardian_email: 'outra@teste.test',
      allow_pose: false,
      allow_ranking: false,
      codigo: 'ABCDEFGH',
      coach_code: 'ABCDEF',
      title: 'T',
      client_op_id: `op-${quem.id}`,
      scheduled_for: dia,
      from: dia,
      to: dia,
      team_id: null,
      protocol_key: 'sprint_20m',
      value: 1,
      resposta: 'nao_pode',
      motivo: null,
      destinatario: 'D',
      escopo: ['medicoes'],
      dias: 7,
      inicio: dia,
      itens: [],
      objetivo: null,
      partilhavel: true,
      name: 'E',
      exercises_total: 1,
      exercises_done: 1,
      done_at: hoje,
      routine_key: 'r',
      routine_name: 'R',
      category: 'c',
      ...Object.fromEntries(
        Object.entries(dosPushes).map(([nome, lista]) => [nome, Array.isArray(lista) ? roubar(lista) : undefined]),
      ),
    };
    for (const { metodo, caminho, entrada } of FAMILIAS.rotas) {
      // These end the stranger's own sign-in, or are for people who aren't signed in and may know a share link.
      if (metodo === 'GET' || /^\/(logout|password|login|register|2fa|partilha)/.test(caminho)) continue;
      // Only the fields that the route declares are sent. One that `CAMPOS` doesn't know gets
      // `undefined`, which a strict input check may refuse before the route looks at the child.
      const corpo = Object.fromEntries(Object.keys(entrada).map((nome) => [nome, CAMPOS[nome]]));
      for (const { id } of caminho.includes(':clube') ? clubes : [{ id: 0 }]) {
        const { estado } = await quem.pedir(metodo, preencher(caminho, id), metodo === 'DELETE' ? undefined : corpo);
        // A refusal and a success are both accepted here. Whether something of hers was changed is
        // for the caller to find out, for instance by comparing `registosDela` before and after.
        if (estado >= 500) throw new Error(`${metodo} ${caminho} falhou.`);
      }
    }
  }

  // The server is still running when this returns, so the caller has to stop it with
  // `servidor.parar`.
  return { ...c, pessoas, atleta, lerTudo, registosDela, escreverTudo };
}
