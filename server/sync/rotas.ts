import type { apiPull, apiPush } from '@/data/api';
import { type ListaDoSync, TABELA_DA_LISTA, type TabelaDoSync } from '@/data/tipos';
import { apagarAnalise } from '../analises/apagarAnalise';
import { lista, objeto, opcional } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { CONTA, rota } from '../http/rota';
import { acertarAcessos, retida } from '../nucleo/acessos';
import { apagarAtleta } from '../nucleo/apagarOuFundir';
import { terminarLigacao } from '../nucleo/ligacoes';
import { apagar, devolver, espacoDe, type Linha, lerLinha } from '../nucleo/linhas';
import { copiarItensEmFalta } from '../treinos/itens';
import { anotarEnvio, colunasQueContam, comecarEnvio, envio, mudancas, type Trazidas } from './envios';
import { saberNascimento } from './nascimento';
import { podeEscrever, receber, temId } from './receber';

const LISTAS = Object.entries(TABELA_DA_LISTA) as [ListaDoSync, TabelaDoSync][];
const LISTA_DA_TABELA = Object.fromEntries(LISTAS.map(([l, t]) => [t, l])) as Record<TabelaDoSync, ListaDoSync>;
const linhasDe = opcional(lista(objeto, 200_000));

export const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/sync/push',
    quem: CONTA,
    entrada: {
      envio,
      mudancas,
      atletas: linhasDe,
      resultados: linhasDe,
      exercicios: linhasDe,
      mesociclos: linhasDe,
      sessionPlans: linhasDe,
      sessionPlanItems: linhasDe,
      sessionInstances: linhasDe,
      sessionInstanceItems: linhasDe,
      poseAnalises: linhasDe,
      measurements: linhasDe,
    },
    async faz(pedido): ReturnType<typeof apiPush> {
      const { db, conta, corpo, agora, acrescentos = true } = pedido;
      const trazidas: Trazidas = corpo.envio ? await comecarEnvio(pedido, corpo.envio) : new Map();
      const mudadas = new Map(Object.entries(corpo.mudancas ?? {}));
      const vindas = LISTAS.flatMap(([nome, tabela]) =>
        (corpo[nome] ?? []).filter(temId).map((linha) => {
          const contam = colunasQueContam(pedido, nome, linha, mudadas.get(linha.id), trazidas);
          return { nome, tabela, linha, contam };
        }),
      );
      const comNascimento = vindas.filter(
        ({ nome, contam }) => nome === 'atletas' && contam.includes('dataNascimento'),
      );
      await saberNascimento(
        pedido,
        comNascimento.map(({ linha }) => linha),
      );
      // Nothing of this push is kept, so it isn't noted either: its rows have to count when they come again.
      if (await retida(db, conta.id)) return { serverTime: agora, pending: true };
      await acertarAcessos(db, conta, agora);
      const datasRecusadas: string[] = [];
      for (const { nome, tabela, linha, contam } of vindas) {
        const recusadas = await receber(pedido, nome, tabela, linha, contam);
        if (!recusadas.length) continue;
        datasRecusadas.push(linha.id);
        // The refused columns aren't noted as brought: if this reply is lost, the phone sends them again, and hears of
        // it then.
        for (const coluna of recusadas) delete trazidas.get(`${nome}/${linha.id}`)?.[coluna];
      }
      if (!acrescentos) {
        // Nobody deletes an exercise of a plan there: those that come with the plan are all that it has.
        const saem = await db.all<Linha>(
          `SELECT * FROM linhas WHERE tabela = 'session_plan_items' AND espaco = ? AND apagada = 0
           AND pai IN (SELECT value ->> 'id' FROM json_each(?)) AND id NOT IN (SELECT value ->> 'id' FROM json_each(?))`,
          [conta.id, JSON.stringify(corpo.sessionPlans ?? []), JSON.stringify(corpo.sessionPlanItems ?? [])],
        );
        for (const item of saem) await apagar(db, item, agora);
      }
      if (corpo.envio && vindas.length) await anotarEnvio(pedido, corpo.envio, trazidas);
      if (corpo.sessionPlans?.length) await copiarItensEmFalta(db, conta.id);
      return { serverTime: agora, pending: false, datasRecusadas };
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/sync/:tabela/:id',
    quem: CONTA,
    async faz(pedido) {
      const { db, conta, agora, params } = pedido;
      const tabela = params.tabela as TabelaDoSync;
      if (!LISTA_DA_TABELA[tabela]) throw naoEncontrado();
      await acertarAcessos(db, conta, agora);
      const espaco = espacoDe(tabela, conta.id);
      const linha = await lerLinha(db, tabela, espaco, params.id);
      if (!linha) {
        if (/^self-/.test(params.id)) throw naoEncontrado();
        // The row may still arrive, in a push that this request has overtaken: marked as deleted, it stays out.
        const nunca = { tabela, espaco, id: params.id, dono: conta.id, atleta: null, pai: null, user_id: null };
        return apagar(db, { ...nunca, dados: '{}', apagada: 1 }, agora);
      }
      if (tabela === 'atletas' && linha.user_id) {
        // Nobody deletes a person with an account this way: a coach stops following, and the own profile comes back.
        await terminarLigacao(pedido, { treinador: conta.id, atleta: linha.user_id });
        await acertarAcessos(db, conta, agora);
        return devolver(db, conta.id, linha, agora);
      }
      if (!(await podeEscrever(pedido, linha))) return devolver(db, conta.id, linha, agora);
      if (tabela === 'pose_analyses') return apagarAnalise(pedido, linha);
      return tabela === 'atletas' ? apagarAtleta(pedido, linha) : apagar(db, linha, agora);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/sync/pull',
    quem: CONTA,
    async faz({ db, conta, agora, consulta, login, acrescentos = true }): ReturnType<typeof apiPull> {
      await acertarAcessos(db, conta, agora);
      await db.run('INSERT OR REPLACE INTO ultimo_pull (id, em) VALUES (1, ?)', [agora]);
      const pedido = Date.parse(consulta.get('since') ?? '');
      const desde = Number.isNaN(pedido) ? '' : new Date(pedido).toISOString();
      const linhas = await db.all<{ tabela: TabelaDoSync; dados: string }>(
        `SELECT v.tabela, l.dados FROM vistas v JOIN linhas l ON l.tabela = v.tabela AND l.espaco = v.espaco AND l.id = v.id
         WHERE v.conta = ? AND v.mudou >= ? AND v.apagada = 0 AND (? OR v.login IS NOT ?) ORDER BY v.mudou`,
        // That a phone's own rows don't come back is an addition too.
        [conta.id, desde, Number(!desde || !acrescentos), login],
      );
      const listas = Object.fromEntries(LISTAS.map(([nome]) => [nome, [] as Record<string, unknown>[]]));
      for (const { tabela, dados } of linhas) listas[LISTA_DA_TABELA[tabela]]?.push(paraOTelefone(tabela, dados));
      const atletas = await db.all<{ id: string; nivel: string }>(
        `SELECT v.id, n.nivel FROM vistas v JOIN niveis n ON n.atleta = v.id
         WHERE v.conta = ? AND v.tabela = 'atletas' AND v.apagada = 0`,
        [conta.id],
      );
      const fundidos = await db.all<{ origem: string; destino: string }>(
        `SELECT f.origem, f.destino FROM vistas v JOIN fusoes f ON f.origem = v.id
         WHERE v.conta = ? AND v.tabela = 'atletas' AND v.mudou >= ? AND v.apagada = 1`,
        [conta.id, desde],
      );
      const soLeitura = await db.all<{ atleta: string }>(
        'SELECT atleta FROM acessos WHERE conta = ? AND so_leitura = 1',
        [conta.id],
      );
      return {
        serverTime: agora,
        ...listas,
        deletions: await db.all(
          'SELECT tabela AS collection, id FROM vistas WHERE conta = ? AND mudou >= ? AND apagada = 1 ORDER BY mudou',
          [conta.id, desde],
        ),
        fundidos: Object.fromEntries(fundidos.map((f) => [f.origem, f.destino])),
        soLeitura: soLeitura.map((a) => a.atleta),
        niveis: Object.fromEntries(atletas.map((a) => [a.id, a.nivel])),
      };
    },
  }),
];

/** Exercises go up and come down with different names for two of their columns. */
function paraOTelefone(tabela: TabelaDoSync, dados: string): Record<string, unknown> {
  const linha = JSON.parse(dados);
  if (tabela !== 'exercicios') return linha;
  const { proposalStatus, copiaDe, oculto, ...resto } = linha;
  return { ...resto, proposal_status: proposalStatus, copia_de: copiaDe, oculto: !!oculto };
}
