import { temNomeDoEndereco } from '@/data/nomeDoEndereco';
import type { ColunaDoSync, ListaDoSync, ListasDoSync, Metrica, TabelaDoSync } from '@/data/tipos';
import { MENOR_REACAO_MS } from '@/drills/motor/medicao';
import {
  type Campo,
  escritoEm,
  logico,
  mapa,
  numero,
  objeto,
  ouNulo,
  registo,
  tentar,
  textoCortado,
} from '../http/entrada';
import type { Autor } from '../http/rota';
import { analiseTecnicaLigada } from '../nucleo/analiseTecnicaLigada';
import { anotarChegada, fundir } from '../nucleo/apagarOuFundir';
import { idDeHoje } from '../nucleo/atletaConhecido';
import { linhaPorChegar } from '../nucleo/atletaDaConta';
import { encarregadosDe } from '../nucleo/educandos';
import { anunciar, apagar, devolver, espacoDe, gravar, type Linha, lerLinha, perfilDe } from '../nucleo/linhas';
import { anotarCorrecao, porNascer } from './nascimento';
import { CAMPOS_DAS_PRESENCAS, receberPresencas } from './presencas';

/**
 * A text may have any value: an older app may send one that is no longer in use, and its row must not be lost for it.
 */
type Aceite<T> = T extends string ? string : T extends object ? object : T;
type Campos = {
  [L in ListaDoSync]: { [C in ColunaDoSync<L>]-?: Campo<Aceite<ListasDoSync[L][number][C]> | null> };
};

/** Several fields of one kind, by their names. Each may also be null or absent. */
const cada =
  <T>(de: Campo<T>) =>
  <N extends string>(...nomes: N[]) =>
    Object.fromEntries(nomes.map((nome) => [nome, ouNulo(de)])) as Record<N, Campo<T | null>>;
const curto = textoCortado(2000);
const textos = cada(curto);
const textosLongos = cada(textoCortado(20_000));
const numeros = cada(numero());
const json = <T>(de: Campo<T>) => ouNulo(escritoEm(100_000, de));
const metrica: Campo<Metrica> = registo({ ...numeros('valor', 'std'), ...textos('classe') });

/** What the server keeps of each row. A wrong type costs the row; a long text is cut, and goes back as it was kept. */
const CAMPOS: Campos = {
  atletas: {
    ...textos('id', 'nome', 'dataNascimento', 'escalao', 'posicao', 'sexo', 'createdAt'),
    ...numeros('user_id'),
  },
  resultados: {
    ...textos('id', 'atletaId', 'atletaNome', 'drill', 'levelId', 'modo', 'targetMode', 'assignment_id', 'createdAt'),
    ...numeros('speed', 'sequencial', 'duracaoMs', 'pontos', 'acertos', 'erros', 'falsosPositivos'),
  },
  exercicios: {
    ...textos('id', 'origem', 'nome', 'categoria', 'subcategoria', 'proposalStatus', 'copiaDe', 'publico'),
    ...textos('fase', 'escalaoMin', 'escalaoMax', 'material', 'createdAt'),
    ...textosLongos('descricao'),
    ...numeros('oculto', 'duracaoMin', 'intensidade'),
  },
  mesociclos: {
    ...textos('id', 'nome', 'inicio', 'fim', 'foco', 'createdAt'),
  },
  sessionPlans: {
    ...textos('id', 'nome', 'escalao', 'fase', 'origin', 'targetType', 'targetRef', 'createdBy', 'createdAt'),
  },
  sessionPlanItems: {
    ...textos('id', 'planId', 'exerciseId', 'createdAt'),
    ...textosLongos('notes'),
    ...numeros('ordem', 'sets', 'restSec', 'durationSec'),
    autonomo: ouNulo(logico),
    params: json(objeto),
  },
  sessionInstances: {
    ...textos('id', 'planId', 'targetType', 'targetRef', 'date', 'status', 'createdAt'),
    ...CAMPOS_DAS_PRESENCAS,
  },
  sessionInstanceItems: {
    ...textos('id', 'instanceId', 'exerciseId', 'exerciseNome', 'exerciseCategoria', 'done', 'resultRef', 'createdAt'),
    ...textosLongos('notes', 'notasExec'),
    ...numeros('ordem', 'sets', 'restSec', 'durationSec', 'cargaKg'),
    params: json(objeto),
  },
  poseAnalises: {
    ...textos('id', 'atletaId', 'atletaNome', 'instanceItemId', 'vista', 'avaliacao', 'status', 'createdAt'),
    ...textosLongos('faltas'),
    metricas: json(mapa(metrica)),
  },
  measurements: {
    ...textos('id', 'atleta_id', 'tipo', 'medido_em', 'createdAt'),
    ...numeros('valor'),
  },
};

/** Columns that follow from another of their row, and go with it. */
const SEGUE: { [L in ListaDoSync]?: Partial<Record<ColunaDoSync<L>, ColunaDoSync<L>>> } = {
  atletas: { escalao: 'dataNascimento' },
};

/** What may change in a row on its own. */
export const COLUNAS = Object.fromEntries(
  Object.entries(CAMPOS).map(([lista, campos]) => [
    lista,
    Object.keys(campos).filter((coluna) => coluna !== 'id' && !(coluna in (SEGUE[lista as ListaDoSync] ?? {}))),
  ]),
) as Record<ListaDoSync, string[]>;

/** The record to which an item belongs. */
const PAIS: Partial<Record<ListaDoSync, { tabela: TabelaDoSync; campo: string }>> = {
  sessionPlanItems: { tabela: 'session_plans', campo: 'planId' },
  sessionInstanceItems: { tabela: 'session_instances', campo: 'instanceId' },
};

type Dados = Record<string, unknown> & { id: string };
const texto = (valor: unknown) => (typeof valor === 'string' ? valor : '');

/** A row without a usable id can't even be answered. */
export const temId = (linha: Record<string, unknown>): linha is Dados =>
  typeof linha.id === 'string' && linha.id !== '' && linha.id.length <= 100;

const peloMenos = (valor: unknown, min: number) => Number.isFinite(valor) && (valor as number) >= min;

/**
 * Whether a result can be true: text, or a time that nobody can have, would lead a ranking that everybody reads. The
 * drill with moving targets (`pose`) also takes points off, so its results may be below zero.
 */
function podeTerAcontecido({ drill, pontos, duracaoMs }: Dados): boolean {
  const menor = { pose: -Infinity, reacao: MENOR_REACAO_MS, 'reacao-sala': MENOR_REACAO_MS }[texto(drill)] ?? 0;
  return peloMenos(pontos, menor) && peloMenos(duracaoMs ?? 0, 0);
}

/** An athlete's history: a linked coach adds to it, and changes or deletes nothing that stands there. */
const SO_DO_DONO: readonly TabelaDoSync[] = ['resultados', 'athlete_measurements'];

/** True when the account may change a shared row: it owns it, or it trains the linked athlete. */
export async function podeEscrever({ db, conta }: Autor, linha: Linha): Promise<boolean> {
  if (linha.dono === conta.id) return true;
  if (SO_DO_DONO.includes(linha.tabela)) return false;
  const acesso = 'SELECT 1 FROM acessos WHERE conta = ? AND atleta = ? AND so_leitura = 0';
  return !!(await db.first(acesso, [conta.id, linha.atleta]));
}

/** Whether an id is that of another account's own profile. It can be guessed, also before that account exists. */
const deOutraConta = ({ conta }: Autor, atleta: string) => /^self-/.test(atleta) && atleta !== `self-${conta.id}`;

async function receberAtleta(autor: Autor, dados: Dados, antes: Linha | null): Promise<boolean> {
  const { db, conta, agora, login } = autor;
  const peloProprio = dados.user_id === conta.id;
  // An athlete's own account reads the papers and the debts, so no other type of account can claim a profile as its
  // own.
  const seu = peloProprio && conta.tipo === 'atleta';
  if (antes ? !(await podeEscrever(autor, antes)) : dados.user_id != null && !peloProprio) return false;
  if (!antes && deOutraConta(autor, dados.id)) return false;
  if (antes) await anotarCorrecao(autor, antes, dados);
  const dono = antes?.dono ?? conta.id;
  const user_id = antes?.user_id ?? (seu && dono === conta.id ? conta.id : null);
  const linha: Linha = {
    tabela: 'atletas',
    espaco: 0,
    id: dados.id,
    dono,
    atleta: dados.id,
    pai: null,
    user_id,
    // Everybody around an athlete reads the name as a text.
    dados: JSON.stringify({ ...dados, nome: dados.nome ?? '', user_id }),
    apagada: 0,
  };
  const chegou = user_id === conta.id && !antes?.user_id;
  // Whoever has said by now who they are is no longer called by their address.
  if (user_id === conta.id && texto(dados.nome) && temNomeDoEndereco(conta)) {
    await db.run('UPDATE contas SET nome = ? WHERE id = ?', [texto(dados.nome), conta.id]);
  }
  const perfil = chegou && (await perfilDe(db, conta.id));
  await gravar(db, linha, agora, user_id === (dados.user_id ?? null) ? login : null);
  // Two phones that both made the own profile without network made one athlete twice.
  if (perfil && perfil.id !== linha.id) await fundir(autor, linha, perfil);
  // A profile that the account took over has an id of its own. What guardians recorded before it came stands under the
  // expected id, and moves to it.
  const esperada = linhaPorChegar(conta);
  if (chegou && !perfil && linha.id !== esperada.id && (await encarregadosDe(db, conta.id)).length) {
    await fundir(autor, esperada, linha);
  }
  return true;
}

async function receberDoAtleta(
  autor: Autor,
  tabela: TabelaDoSync,
  campo: 'atletaId' | 'atleta_id',
  dados: Dados,
  antes: Linha | null,
): Promise<boolean> {
  const { db, conta, agora, login } = autor;
  if (antes && !(await podeEscrever(autor, antes))) return false;
  const indicado = texto(dados[campo]);
  const atleta = await idDeHoje(db, indicado);
  const deQuem = await lerLinha(db, 'atletas', 0, atleta);
  if (deQuem ? !(await podeEscrever(autor, deQuem)) : deOutraConta(autor, atleta)) return false;
  const dono = deQuem?.dono ?? antes?.dono ?? conta.id;
  // A coach writes in an athlete's history, but doesn't take anything out of it.
  if (antes && antes.dono !== dono && antes.dono !== conta.id) return false;
  const novos = JSON.stringify({ ...dados, [campo]: atleta });
  const linha = { tabela, espaco: 0, id: dados.id, dono, atleta, pai: null, user_id: null, dados: novos, apagada: 0 };
  await gravar(db, linha, agora, atleta === indicado ? login : null);
  if (!antes && atleta !== indicado) await anotarChegada(db, indicado, linha, campo);
  return true;
}

/** An analysis belongs to its athlete, like a result, while the guardian allows it; one without stays with its maker. */
async function receberAnalise(autor: Autor, dados: Dados, antes: Linha | null): Promise<boolean> {
  const { db, conta, agora, login } = autor;
  const tabela = 'pose_analyses';
  if (antes?.atleta && !(await analiseTecnicaLigada(db, antes.atleta))) return false;
  if (dados.atletaId) {
    const atleta = await lerLinha(db, 'atletas', 0, await idDeHoje(db, texto(dados.atletaId)));
    if (!atleta || atleta.apagada || !(await analiseTecnicaLigada(db, atleta.id))) return false;
    return receberDoAtleta(autor, tabela, 'atletaId', dados, antes);
  }
  if (antes && (antes.atleta || antes.dono !== conta.id)) return false;
  const semAtleta = { dono: conta.id, atleta: null, pai: null, user_id: null, apagada: 0 };
  await gravar(db, { tabela, espaco: 0, id: dados.id, ...semAtleta, dados: JSON.stringify(dados) }, agora, login);
  return true;
}

/** Only the service approves or refuses a proposal, and a changed one is looked at again. */
function comEstadoDaProposta(dados: Dados, antes: Linha | null): Dados {
  const guardado = antes && JSON.parse(antes.dados);
  const decidido = guardado && ['approved', 'rejected'].includes(guardado.proposalStatus);
  if (!decidido) return { ...dados, proposalStatus: dados.proposalStatus === 'none' ? 'none' : 'pending' };
  // The decision may have set the audience; a phone that hasn't heard of it still sends the former one.
  const porComparar = guardado.proposalStatus === dados.proposalStatus ? [] : ['publico'];
  const mudou = Object.keys(CAMPOS.exercicios).some(
    (c) => ![...porComparar, 'proposalStatus'].includes(c) && JSON.stringify(dados[c]) !== JSON.stringify(guardado[c]),
  );
  return mudou
    ? { ...dados, proposalStatus: 'pending' }
    : { ...dados, proposalStatus: guardado.proposalStatus, publico: guardado.publico };
}

async function receberDoDono(
  { db, conta, agora, login }: Autor,
  lista: ListaDoSync,
  tabela: TabelaDoSync,
  dados: Dados,
  antes: Linha | null,
): Promise<boolean> {
  const novos = lista === 'exercicios' ? comEstadoDaProposta(dados, antes) : dados;
  const doPai = PAIS[lista];
  const pai = doPai ? texto(dados[doPai.campo]) : null;
  const linha: Linha = {
    tabela,
    espaco: conta.id,
    id: dados.id,
    dono: conta.id,
    atleta: null,
    pai,
    user_id: null,
    dados: JSON.stringify(novos),
    apagada: 0,
  };
  const mudado = JSON.stringify(novos) !== JSON.stringify(dados);
  // An item that arrives after its plan or session was deleted goes with it.
  if (doPai && pai && (await lerLinha(db, doPai.tabela, conta.id, pai))?.apagada) await apagar(db, linha, agora);
  else await gravar(db, linha, agora, login);
  // The phone is told of what the server keeps otherwise, also when the server's row stays as it was: it may have left
  // out the pull that brought it.
  if (mudado) await anunciar(db, conta.id, linha, agora);
  return true;
}

async function receberLinha(
  autor: Autor,
  lista: ListaDoSync,
  tabela: TabelaDoSync,
  dados: Dados,
  antes: Linha | null,
): Promise<boolean> {
  switch (lista) {
    case 'atletas':
      return receberAtleta(autor, dados, antes);
    case 'resultados':
      return podeTerAcontecido(dados) && receberDoAtleta(autor, tabela, 'atletaId', dados, antes);
    case 'measurements':
      return receberDoAtleta(autor, tabela, 'atleta_id', dados, antes);
    case 'poseAnalises':
      return receberAnalise(autor, dados, antes);
    default:
      return receberDoDono(autor, lista, tabela, dados, antes);
  }
}

/** Whether a row is kept just as the phone has it; what follows from other columns the phone knows itself. */
const ficaIgual = (lista: ListaDoSync, dados: Dados, recebida: Record<string, unknown>) =>
  Object.keys(dados).every(
    (c) => c in (SEGUE[lista] ?? {}) || JSON.stringify(dados[c]) === JSON.stringify(recebida[c] ?? null),
  );

/** A row with these columns as they came, and the others as they stand here. One that isn't here comes whole. */
function comOQueFica(
  autor: Autor,
  lista: ListaDoSync,
  recebida: Dados,
  antes: Linha | null,
  contam: readonly string[],
): Record<string, unknown> {
  if (!antes || antes.apagada) {
    const deNinguem = lista === 'atletas' && porNascer(autor, recebida);
    return deNinguem ? { ...recebida, dataNascimento: null, escalao: null } : recebida;
  }
  const daqui = JSON.parse(antes.dados);
  const segue: Record<string, string> = SEGUE[lista] ?? {};
  const veioDe = (coluna: string) => (contam.includes(segue[coluna] ?? coluna) ? recebida : daqui);
  const junta = Object.fromEntries(Object.keys(CAMPOS[lista]).map((coluna) => [coluna, veioDe(coluna)[coluna]]));
  // Two phones have each moved one end of a block past the other: it keeps the dates that came first.
  if (lista !== 'mesociclos' || texto(junta.inicio) <= texto(junta.fim)) return junta;
  return { ...junta, ...Object.fromEntries(PONTAS.map((ponta) => [ponta, daqui[ponta]])) };
}

/** The first and the last day of a season's block. */
const PONTAS = ['inicio', 'fim'];

/**
 * Takes one pushed row, or leaves it. Where the phone's row then differs from the server's, the next pull corrects it.
 * Of a row that is here already only the columns in `contam` are taken. Gives the columns that could not stand beside
 * what others have written.
 */
export async function receber(
  autor: Autor,
  lista: ListaDoSync,
  tabela: TabelaDoSync,
  recebida: Record<string, unknown>,
  contam: readonly string[] = COLUNAS[lista],
): Promise<string[]> {
  const { db, conta, agora } = autor;
  if (!temId(recebida)) return [];
  const { id } = recebida;
  const espaco = espacoDe(tabela, conta.id);
  const antes = await lerLinha(db, tabela, espaco, id);
  let linha = comOQueFica(autor, lista, recebida, antes, contam);
  if (lista === 'sessionInstances') {
    const daqui = antes && !antes.apagada ? JSON.parse(antes.dados) : null;
    linha = { ...linha, ...(await receberPresencas(db, recebida, daqui, contam)) };
  }
  const dados = tentar(registo(CAMPOS[lista]), linha) as Dados | undefined;
  const aceite = dados && !antes?.apagada && (await receberLinha(autor, lista, tabela, dados, antes));
  if (!aceite || !ficaIgual(lista, dados, recebida)) await devolver(db, conta.id, { tabela, espaco, id }, agora);
  if (!aceite || lista !== 'mesociclos') return [];
  return PONTAS.filter((ponta) => contam.includes(ponta) && dados[ponta] !== recebida[ponta]);
}
