import type { apiMeusPlanosFisio, apiPlanosFisioDoAtleta, ItemPlanoFisio, PlanoFisio } from '@/data/api';
import type { Db } from '@/data/db';
import { addDays, startOfWeek } from '@/data/dias';
import type { Amostra } from '../amostra/amostra';
import type { Entrada, Fonte } from '../atletas/carga/cargaDaSemana';
import { type Autor, rota } from '../http/rota';
import { atletaDaConta } from '../nucleo/atletaDaConta';
import type { Conta } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import { SEU_TREINADOR, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import { perfilDe } from '../nucleo/linhas';
import { ficaONumero } from '../nucleo/oQueFica';
import type { Tabelas } from '../nucleo/tabela';

const tabelas: Tabelas = {
  /** What a physiotherapist prescribed; `itens` is a JSON list of `ItemPlanoFisio`. */
  planos_fisio: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      fisio INTEGER NOT NULL,
      titulo TEXT NOT NULL, objetivo TEXT, inicio TEXT NOT NULL, itens TEXT NOT NULL, arquivado_em TEXT`,
    indices: ['atleta'],
    atleta: ['atleta'],
    // A prescription doesn't outlast whoever answers for it; the load that it was stays.
    aoApagarConta: ({ db, agora }, { id }) =>
      db.run('UPDATE planos_fisio SET arquivado_em = ? WHERE fisio = ? AND arquivado_em IS NULL', [agora, id]),
    fica: ficaONumero('fisio'),
  },
};

type Plano = PlanoFisio & { fisio: number; inicio: string; arquivado_em: string | null };

/** Every physiotherapist's plans for an athlete, newest first. */
export async function planosDe(db: Db, atleta: string): Promise<Plano[]> {
  const planos = await db.all<Omit<Plano, 'itens'> & { itens: string }>(
    `SELECT id, fisio, titulo, objetivo, inicio, itens, arquivado_em FROM planos_fisio
     WHERE atleta = ? ORDER BY inicio DESC, id DESC`,
    [atleta],
  );
  return planos.map((plano) => ({ ...plano, itens: JSON.parse(plano.itens) }));
}

/**
 * Brings back the plans that a physiotherapist's removal archived. In a later week they begin anew, since nobody followed
 * them meanwhile, and the weekly load counts every week of a plan.
 */
export async function devolverPlanos(
  { db, agora }: Pick<Autor, 'db' | 'agora'>,
  fisio: number,
  atleta: Pick<Conta, 'id'>,
  retirado_em: string,
): Promise<void> {
  const { id } = (await atletaDaConta(db, atleta.id)) ?? {};
  const hoje = diaLocal(agora);
  const quais = 'WHERE fisio = ? AND atleta = ? AND arquivado_em = ?';
  const valores = [fisio, id ?? '', retirado_em];
  if (startOfWeek(hoje) === startOfWeek(diaLocal(retirado_em))) {
    await db.run(`UPDATE planos_fisio SET arquivado_em = NULL ${quais}`, valores);
    return;
  }
  await db.run(
    `INSERT INTO planos_fisio (atleta, fisio, titulo, objetivo, itens, inicio)
     SELECT atleta, fisio, titulo, objetivo, itens, max(inicio, ?) FROM planos_fisio ${quais}`,
    [hoje, ...valores],
  );
}

/** The plans that aren't archived, newest first. They hold `execucao`, which no coach may get. */
const planosEmVigor = async (db: Db, atleta: string): Promise<PlanoFisio[]> =>
  (await planosDe(db, atleta))
    .filter((plano) => !plano.arquivado_em)
    .map(({ id, titulo, objetivo, itens }) => ({ id, titulo, objetivo, itens }));

/**
 * Whether the same physiotherapist prescribed another plan after this one, in the week in which this one was archived.
 * Those that end together, with the account or the link, took nobody's place.
 */
const substituido = (plano: Plano, semana: string, todos: readonly Plano[]) =>
  todos.some(
    ({ fisio, id, inicio, arquivado_em }) =>
      fisio === plano.fisio && id > plano.id && startOfWeek(inicio) === semana && arquivado_em !== plano.arquivado_em,
  );

/**
 * Each item counts once a week, from the week in which its plan starts to that in which it was archived: what was
 * archived on Sunday evening was done. Only a plan that another one took the place of isn't counted beside it.
 */
export const cargaDaFisio: Fonte = async ({ db, agora }, atleta) => {
  // A phone east of here is in the next week before the server is.
  const amanha = addDays(agora.slice(0, 10), 1);
  const entradas: Entrada[] = [];
  const planos = await planosDe(db, atleta);
  for (const plano of planos) {
    const { inicio, arquivado_em, itens } = plano;
    const ultima = arquivado_em && startOfWeek(diaLocal(arquivado_em));
    const fim = ultima ? addDays(ultima, substituido(plano, ultima, planos) ? -1 : 0) : amanha;
    for (let dia = startOfWeek(inicio); dia <= fim; dia = addDays(dia, 7)) {
      for (const { minutos, intensidade } of itens) {
        entradas.push({ dia, genero: 'fisio', minutos: minutos ?? 0, esforco: intensidade });
      }
    }
  }
  return entradas;
};

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/me/fisio-planos',
    quem: so('atleta'),
    async faz({ db, conta }): ReturnType<typeof apiMeusPlanosFisio> {
      const perfil = await perfilDe(db, conta.id);
      return { planos: perfil ? await planosEmVigor(db, perfil.id) : [] };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/fisio-planos',
    quem: SEU_TREINADOR,
    faz: async ({ db, params }): ReturnType<typeof apiPlanosFisioDoAtleta> => ({
      planos: (await planosEmVigor(db, params.atletaId)).map((plano) => ({
        ...plano,
        itens: plano.itens.map(({ nome, series, repeticoes }) => ({ nome, series, repeticoes })),
      })),
    }),
  }),
];

const JOELHO: ItemPlanoFisio[] = [
  {
    nome: 'Agachamento isométrico na parede',
    categoria: 'forca',
    series: 4,
    repeticoes: '30 s',
    execucao: 'Costas na parede e joelhos a 60 graus. Para se a dor passar de 3 em 10.',
    minutos: 10,
    intensidade: 'media',
  },
  {
    nome: 'Ponte de glúteos',
    categoria: 'forca',
    series: 3,
    repeticoes: '12',
    execucao: 'Sobe devagar e segura dois segundos em cima.',
    minutos: 8,
    intensidade: 'media',
  },
  {
    nome: 'Alongamento do quadricípite',
    categoria: 'mobilidade',
    series: 2,
    repeticoes: '40 s por lado',
    execucao: null,
    minutos: 6,
    intensidade: 'baixa',
  },
];
const OMBRO: ItemPlanoFisio[] = [
  {
    nome: 'Rotação externa com elástico',
    categoria: 'forca',
    series: 3,
    repeticoes: '15',
    execucao: 'Cotovelo junto ao corpo.',
    minutos: 8,
    intensidade: 'baixa',
  },
];

async function amostra(a: Amostra): Promise<void> {
  const planos = [
    { titulo: 'Ombro direito', objetivo: null, inicio: a.dia(-42), itens: OMBRO, arquivado_em: a.instante(-21) },
    {
      titulo: 'Recuperação do joelho',
      objetivo: 'Voltar a saltar sem dor',
      inicio: a.dia(-7),
      itens: JOELHO,
      arquivado_em: null,
    },
  ];
  for (const plano of planos) {
    const deQuem = { atleta: a.atleta('tomas'), fisio: a.conta('filipa').id };
    await inserir(a.db, 'planos_fisio', { ...deQuem, ...plano, itens: JSON.stringify(plano.itens) });
  }
}

export const PLANOS: Familia = { tabelas, rotas, amostra };
