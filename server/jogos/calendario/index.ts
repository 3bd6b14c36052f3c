import type {
  apiCalendarioImportar,
  apiCalendarioJogosDoClube,
  apiCalendarioPreVisualizarTexto,
  JogoDoCalendario,
} from '@/data/api';
import { equipaDoPedido, VER_EQUIPA } from '../../equipas/papeis';
import { ficheiro, inteiro, type Lido, lista, opcional, texto } from '../../http/entrada';
import { Recusa } from '../../http/recusa';
import { type Pedido, rota } from '../../http/rota';
import type { Familia } from '../../nucleo/familia';
import { inserir } from '../../nucleo/inserir';
import { atualizarJogo } from '../atualizarJogo';
import { jogosDaEquipa } from '../registos';
import { EXEMPLOS } from './exemplo';
import { abrirLeitura, guardarLeitura, tabelas } from './leituras';
import { lerCalendario } from './lerCalendario';
import { textoDoPdf } from './textoDoPdf';

const SEM_JOGOS =
  'Não encontrei nenhum jogo. Cada um tem a sua linha: número; AAAA-MM-DD; HH:MM; clube da casa; visitante; campo.';

const ESCOLHA = { token: texto({ max: 100 }), clube_externo_id: texto({ max: 500 }) };

/** The chosen club's games as its own side sees them, each with the id that an earlier import gave it. */
async function clubeEscolhido(pedido: Pedido<Record<string, string>, Lido<typeof ESCOLHA>>) {
  const { token, clube_externo_id: chave } = pedido.corpo;
  const { id: equipa } = await equipaDoPedido(pedido);
  const calendario = await abrirLeitura(pedido, equipa, token);
  const nomes = new Map(Object.entries(calendario.clubes));
  const nome = nomes.get(chave);
  if (!nome) throw new Recusa(422, 'Esse clube não está neste calendário.');

  const importados = await pedido.db.all<{ numero: number; id: number }>(
    'SELECT numero, id FROM jogos WHERE equipa = ? AND competicao IS ? AND epoca IS ? AND numero IS NOT NULL',
    [equipa, calendario.competicao, calendario.epoca],
  );
  const ids = new Map(importados.map(({ numero, id }) => [numero, id]));
  const guardados = new Map((await jogosDaEquipa(pedido.db, equipa)).map((jogo) => [jogo.id, jogo]));
  const jogos = calendario.jogos.flatMap(({ casa, fora, ...jogo }) => {
    if (casa !== chave && fora !== chave) return [];
    const em_casa = casa === chave;
    const guardado = guardados.get(ids.get(jogo.numero) ?? 0);
    // What the calendar leaves open stays as the coach has filled it in, until the game moves away from it.
    const hora = jogo.hora ?? (guardado?.data === jogo.data ? guardado.hora : null);
    const recinto = jogo.recinto ?? (guardado?.em_casa === em_casa ? guardado.recinto : null);
    return { ...jogo, hora, recinto, em_casa, adversario: nomes.get(em_casa ? fora : casa) ?? '', guardado };
  });
  return { equipa, calendario, chave, nome, jogos };
}

type DoCalendario = Awaited<ReturnType<typeof clubeEscolhido>>['jogos'][number];

const MUDAM = ['data', 'hora', 'em_casa', 'recinto'] as const;

/** A game of the calendar, and what an import would change. One whose sheet is closed was played as it is here. */
function paraConfirmar({ guardado, recinto, ...jogo }: DoCalendario): JogoDoCalendario {
  const mudam = guardado?.ficha_fechada_em
    ? []
    : MUDAM.filter((c) => guardado && guardado[c] !== { ...jogo, recinto }[c]);
  if (!guardado || !mudam.length) return { ...jogo, ja_importado: !!guardado };
  const antes = Object.fromEntries(mudam.map((campo) => [campo, guardado[campo]]));
  return { ...jogo, recinto, antes, ja_importado: false };
}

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
        const { db, corpo } = pedido;
        const { id: equipa } = await equipaDoPedido(pedido);
        const escrito = corpo.ficheiro ? await textoDoPdf(Buffer.from(corpo.ficheiro.base64, 'base64')) : corpo.texto;
        const calendario = lerCalendario(escrito ?? '');
        const { jogos, ...lido } = calendario;
        if (!jogos.length) throw new Recusa(422, SEM_JOGOS);

        const antes = await db.first<{ chave: string }>('SELECT chave FROM emparelhamentos WHERE equipa = ?', [equipa]);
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
        const { jogos } = await clubeEscolhido(pedido);
        return { jogos: jogos.map(paraConfirmar) };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/teams/:equipa/calendario/importar',
      quem: VER_EQUIPA,
      entrada: { ...ESCOLHA, excluir: lista(inteiro, 10_000) },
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

        const marcados = jogos.filter(({ numero }) => !corpo.excluir.includes(numero));
        for (const { guardado, numero, ...jogo } of marcados) {
          if (!guardado) {
            const origem = { equipa, competicao, epoca, numero };
            await inserir(db, 'jogos', { ...origem, ...jogo, escalao, em_casa: Number(jogo.em_casa) });
          } else {
            // A calendar that names no age group leaves the one that the coach chose.
            await atualizarJogo(pedido, guardado, { ...jogo, escalao: escalao ?? undefined });
          }
        }
        const criados = marcados.filter(({ guardado }) => !guardado).length;
        return { criados, atualizados: marcados.length - criados };
      },
    }),
  ],
};
