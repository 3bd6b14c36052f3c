import type {
  apiCalendarioImportar,
  apiCalendarioJogosDoClube,
  apiCalendarioPreVisualizarTexto,
  DadosDoJogo,
  JogoDoCalendario,
} from '@/data/api';
import type { Db } from '@/data/db';
import { equipaDoPedido, VER_EQUIPA } from '../../equipas/papeis';
import { ficheiro, inteiro, type Lido, lista, opcional, texto } from '../../http/entrada';
import { Recusa } from '../../http/recusa';
import { type Pedido, rota } from '../../http/rota';
import { diaLocal } from '../../nucleo/diaLocal';
import type { Familia } from '../../nucleo/familia';
import { inserir } from '../../nucleo/inserir';
import { atualizarJogo } from '../atualizarJogo';
import { jogosDaEquipa } from '../registos';
import { EXEMPLOS } from './exemplo';
import { abrirLeitura, guardarLeitura, tabelas } from './leituras';
import { type Calendario, lerCalendario } from './lerCalendario';
import { FEITO, type Importado, procurarEm } from './procurarEm';
import { textoDoPdf } from './textoDoPdf';
import { titulosEmFalta } from './titulosEmFalta';

const SEM_JOGOS =
  'Não encontrei nenhum jogo. Cada um tem a sua linha: número; AAAA-MM-DD; HH:MM; clube da casa; visitante; campo.';

const ESCOLHA = { token: texto({ max: 100 }), clube_externo_id: texto({ max: 500 }) };

const MUDAM = ['data', 'hora', 'em_casa', 'recinto'] as const;

const mudancas = (guardado: DadosDoJogo, jogo: Pick<DadosDoJogo, (typeof MUDAM)[number]>) =>
  MUDAM.filter((campo) => guardado[campo] !== jogo[campo]);

/**
 * The chosen club's games as its own side sees them, each with the one that an earlier import made of it. Where the
 * calendar has something new since (`mudou`), `jogo` is the game here with that alone laid over it. Else it is all that
 * the calendar says, for whoever ticks the game by hand.
 */
async function clubeEscolhido(pedido: Pedido<Record<string, string>, Lido<typeof ESCOLHA>>) {
  const { token, clube_externo_id: chave } = pedido.corpo;
  const { id: equipa } = await equipaDoPedido(pedido);
  const calendario = await abrirLeitura(pedido, equipa, token);
  const nomes = new Map(Object.entries(calendario.clubes));
  const nome = nomes.get(chave);
  if (!nome) throw new Recusa(422, 'Esse clube não está neste calendário.');

  const importados = await pedido.db.all<Importado>(
    `SELECT numero, id, adversario, em_casa, data_no_calendario AS data, hora_no_calendario AS hora, data AS aqui, ${FEITO} FROM jogos
     WHERE equipa = ? AND competicao IS ? AND epoca IS ? AND numero IS NOT NULL ORDER BY id`,
    [equipa, calendario.competicao, calendario.epoca],
  );
  const guardados = new Map((await jogosDaEquipa(pedido.db, equipa)).map((jogo) => [jogo.id, jogo]));
  const nossas = calendario.jogos.filter(({ casa, fora }) => casa === chave || fora === chave);
  const importadoDe = procurarEm(importados, calendario, chave, diaLocal(pedido.agora));
  const jogos = nossas.map((linha) => {
    const { casa, fora, ...lido } = linha;
    const em_casa = casa === chave;
    const importado = importadoDe(linha);
    const guardado = guardados.get(importado?.id ?? 0);
    // What the calendar leaves open stays as the coach has filled it in, until the game moves away from it.
    const hora = lido.hora ?? (guardado?.data === lido.data ? guardado.hora : null);
    const recinto = lido.recinto ?? (guardado?.em_casa === em_casa ? guardado.recinto : null);
    const jornada = lido.jornada ?? guardado?.jornada ?? null;
    const jogo = { ...lido, jornada, hora, recinto, em_casa, adversario: nomes.get(em_casa ? fora : casa) ?? '' };
    if (!guardado) return { jogo, guardado, mudou: true };

    // A new time is for the calendar's day, and says nothing about another one to which the coach has moved the game.
    const novaHora = importado?.hora !== lido.hora && guardado.data === lido.data;
    const novoMomento = importado?.data !== lido.data || novaHora;
    const soOQueMudou = novoMomento ? jogo : { ...jogo, data: guardado.data, hora: guardado.hora };
    const mudou = mudancas(guardado, soOQueMudou).length > 0;
    return { jogo: mudou ? soOQueMudou : jogo, guardado, mudou };
  });
  return { equipa, calendario, chave, nome, jogos };
}

type DoCalendario = Awaited<ReturnType<typeof clubeEscolhido>>['jogos'][number];

/** A game of the calendar, and what an import would change. One whose sheet is closed was played as it is here. */
function paraConfirmar({ jogo: { recinto, ...jogo }, guardado, mudou }: DoCalendario): JogoDoCalendario {
  const mudam = !guardado || guardado.ficha_fechada_em ? [] : mudancas(guardado, { ...jogo, recinto });
  if (!guardado || !mudam.length) return { ...jogo, ja_importado: !!guardado };
  const antes = Object.fromEntries(mudam.map((campo) => [campo, guardado[campo]]));
  return { ...jogo, recinto, antes, ja_importado: !mudou };
}

/** Notes the calendar's day and time beside each game that stands here as it does there. */
const anotarIguais = (db: Db, equipa: number, { competicao, epoca, jogos }: Calendario) =>
  db.run(
    `UPDATE jogos AS j SET data_no_calendario = c.value ->> 'data', hora_no_calendario = c.value ->> 'hora'
     FROM json_each(?) c WHERE j.equipa = ? AND j.competicao IS ? AND j.epoca IS ? AND j.numero = c.value ->> 'numero'
       AND j.data = c.value ->> 'data' AND j.hora IS coalesce(c.value ->> 'hora', j.hora)`,
    [JSON.stringify(jogos), equipa, competicao, epoca],
  );

/** An association's calendar becomes a team's games: it is read, the club is chosen, its games are confirmed. */
export const CALENDARIO: Familia = {
  tabelas,
  acoes: EXEMPLOS,
  rotas: [
    rota({
      metodo: 'POST',
      caminho: '/teams/:equipa/calendario/pre-visualizar',
      quem: VER_EQUIPA,
      entrada: { texto: opcional(texto({ max: 500_000 })), ficheiro: opcional(ficheiro('application/pdf')) },
      async faz(pedido): ReturnType<typeof apiCalendarioPreVisualizarTexto> {
        const { db, corpo, agora } = pedido;
        const { id: equipa } = await equipaDoPedido(pedido);
        const escrito = corpo.ficheiro ? await textoDoPdf(Buffer.from(corpo.ficheiro.base64, 'base64')) : corpo.texto;
        const calendario = lerCalendario(escrito ?? '');
        if (!calendario.jogos.length) throw new Recusa(422, SEM_JOGOS);

        const antes = await db.first<{ chave: string }>('SELECT chave FROM emparelhamentos WHERE equipa = ?', [equipa]);
        if (antes && (!calendario.competicao || !calendario.epoca)) {
          Object.assign(calendario, await titulosEmFalta(db, equipa, calendario, antes.chave, diaLocal(agora)));
        }
        const { jogos, ...lido } = calendario;
        const token = await guardarLeitura(pedido, equipa, calendario);
        return { ...lido, token, total_jogos: jogos.length, clube_sugerido: antes?.chave ?? null };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/teams/:equipa/calendario/clube',
      quem: VER_EQUIPA,
      entrada: ESCOLHA,
      async faz(pedido): ReturnType<typeof apiCalendarioJogosDoClube> {
        const { equipa, calendario, jogos } = await clubeEscolhido(pedido);
        // Already now: a coach who finds nothing ticked leaves without importing.
        await anotarIguais(pedido.db, equipa, calendario);
        return { jogos: jogos.map(paraConfirmar) };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/teams/:equipa/calendario/importar',
      quem: VER_EQUIPA,
      entrada: { ...ESCOLHA, excluir: lista(inteiro, 10_000), a_mao: opcional(lista(inteiro, 10_000)) },
      async faz(pedido): ReturnType<typeof apiCalendarioImportar> {
        const { db, corpo, agora } = pedido;
        const { equipa, calendario, chave, nome, jogos } = await clubeEscolhido(pedido);
        const { competicao, epoca, escalao } = calendario;
        await db.run('REPLACE INTO emparelhamentos (equipa, chave, nome, importado_em) VALUES (?, ?, ?, ?)', [
          equipa,
          chave,
          nome,
          agora,
        ]);

        const marcados = jogos.filter(({ jogo }) => !corpo.excluir.includes(jogo.numero));
        for (const { guardado, jogo, mudou } of marcados) {
          const { numero, ...resto } = jogo;
          // Of a game that was new on the coach's screen nothing may be new any more: another coach has imported it
          // meanwhile, or the reply to this import was lost. By now it may be postponed. Older apps don't tell the two apart.
          if (!mudou && corpo.a_mao && !corpo.a_mao.includes(numero)) continue;
          if (guardado) {
            // The age group is the coach's, once there is one.
            await atualizarJogo(pedido, guardado, { ...resto, escalao: guardado.escalao ?? escalao });
          } else {
            const origem = { equipa, competicao, epoca, numero };
            await inserir(db, 'jogos', { ...origem, ...resto, escalao, em_casa: Number(jogo.em_casa) });
          }
        }
        await anotarIguais(db, equipa, calendario);
        const criados = marcados.filter(({ guardado }) => !guardado).length;
        return { criados, atualizados: marcados.length - criados };
      },
    }),
  ],
};
