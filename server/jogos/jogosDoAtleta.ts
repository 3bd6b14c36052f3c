import type {
  apiConvocatoriaDoEducando,
  apiJogosDoEducando,
  apiMeusJogos,
  apiMinhasConvocatorias,
  JogoDoAtleta,
} from '@/data/api';
import type { Db } from '@/data/db';
import { addDays } from '@/data/dias';
import type { Fonte } from '../atletas/carga/cargaDaSemana';
import { numero } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { type Autor, type Pedido, rota } from '../http/rota';
import { diaLocal } from '../nucleo/diaLocal';
import { so } from '../nucleo/direitos';
import { exigirEducando } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { perfilDe } from '../nucleo/linhas';
import type { Momento } from '../nucleo/tabela';
import { estatisticasDe, parteJogada } from './calcularFicha';
import { contarJogo } from './ficha';
import { COM_LIGACAO } from './registos';

export async function comoOAtletaVe(db: Db, jogo_id: number, atleta_id: string): Promise<JogoDoAtleta> {
  const { jogo, regras, linhas, eventos, jogaram } = await contarJogo(db, jogo_id);
  const linha = linhas.find((l) => l.atleta_id === atleta_id);
  if (!linha) throw naoEncontrado('Este atleta não está na convocatória.');
  const fechada = jogo.ficha_fechada_em;
  const intervalos = fechada ? jogaram.get(atleta_id)?.intervalos : [];
  return {
    jogo_id,
    data: jogo.data,
    hora: jogo.hora,
    em_casa: jogo.em_casa,
    adversario: jogo.adversario,
    competicao: jogo.competicao,
    recinto: jogo.recinto,
    golos_casa: jogo.golos_casa,
    golos_fora: jogo.golos_fora,
    concentracao: jogo.concentracao,
    resposta_ate: jogo.resposta_ate,
    atleta_id,
    estado: linha.estado,
    resposta: linha.resposta,
    resposta_motivo: linha.resposta_motivo,
    resposta_papel: linha.resposta_papel,
    titular: linha.titular,
    minutos: linha.minutos,
    golos_sofridos: linha.golos_sofridos,
    parte: parteJogada(linha.minutos, regras.duracao, intervalos),
    estatisticas: fechada ? estatisticasDe(atleta_id, eventos) : null,
  };
}

/**
 * The games in which an athlete has a line, from some days back and all to come, newest first. Once the team is deleted
 * or the link has ended, only those that were played remain: nobody could read an answer, or take the call-up back.
 */
async function jogosDoAtleta({ db, agora }: Momento, atleta: string, dias: number): Promise<JogoDoAtleta[]> {
  const hoje = diaLocal(agora);
  const jogos = await db.all<{ id: number }>(
    `SELECT j.id FROM convocados c JOIN jogos j ON j.id = c.jogo JOIN equipas e ON e.id = j.equipa
     JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = c.atleta
     WHERE c.atleta = ? AND j.data >= ? AND ((e.apagada = 0 AND ${COM_LIGACAO}) OR j.data < ? OR c.minutos IS NOT NULL)
     ORDER BY j.data DESC, j.hora DESC, j.id DESC`,
    [atleta, addDays(hoje, -dias), hoje],
  );
  return Promise.all(jogos.map(({ id }) => comoOAtletaVe(db, id, atleta)));
}

/** Soonest first; today's game stays until its sheet is closed. */
const proximasConvocatorias = async (momento: Momento, atleta: string) =>
  (await jogosDoAtleta(momento, atleta, 0))
    .filter(({ estado, estatisticas }) => estado === 'convocado' && !estatisticas)
    .reverse();

/** A match counts once it has minutes, also on its own day. */
export const cargaDosJogos: Fonte = ({ db }, atleta) =>
  db.all(
    `SELECT j.data AS dia, 'jogos' AS genero, c.minutos, 'jogo' AS esforco FROM convocados c
     JOIN jogos j ON j.id = c.jogo WHERE c.atleta = ? AND c.estado = 'convocado' AND c.minutos > 0`,
    [atleta],
  );

type Consulta = Pick<Pedido, 'db' | 'conta' | 'consulta'>;
const diasPedidos = ({ consulta }: Consulta, omissao: number) =>
  numero({ min: 0, max: 36_500 }).ler(Number(consulta.get('dias') || omissao), 'dias');
/** An athlete whose profile hasn't arrived has no games. */
const oProprio = async ({ db, conta }: Consulta) => (await perfilDe(db, conta.id))?.id ?? '';
const oEducando = async (pedido: Autor & Consulta) =>
  (await exigirEducando(pedido, pedido.consulta.get('atleta_id'))).linha.id;

/** An athlete's games, for the athlete and the guardians. */
export const JOGOS_DO_ATLETA: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/me/jogos',
      quem: so('atleta'),
      faz: async (pedido): ReturnType<typeof apiMeusJogos> => ({
        jogos: await jogosDoAtleta(pedido, await oProprio(pedido), diasPedidos(pedido, 120)),
      }),
    }),
    rota({
      metodo: 'GET',
      caminho: '/guardian/jogos',
      quem: so('encarregado'),
      faz: async (pedido): ReturnType<typeof apiJogosDoEducando> => ({
        jogos: await jogosDoAtleta(pedido, await oEducando(pedido), diasPedidos(pedido, 365)),
      }),
    }),
    rota({
      metodo: 'GET',
      caminho: '/me/convocatorias',
      quem: so('atleta'),
      async faz(pedido): ReturnType<typeof apiMinhasConvocatorias> {
        const jogos = await proximasConvocatorias(pedido, await oProprio(pedido));
        return { convocatorias: jogos.map((jogo) => ({ jogo })) };
      },
    }),
    rota({
      metodo: 'GET',
      caminho: '/guardian/convocatoria',
      quem: so('encarregado'),
      async faz(pedido): ReturnType<typeof apiConvocatoriaDoEducando> {
        const [convocatoria = null] = await proximasConvocatorias(pedido, await oEducando(pedido));
        return { convocatoria };
      },
    }),
  ],
};
