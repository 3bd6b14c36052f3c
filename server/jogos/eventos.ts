import type {
  apiApagarEvento,
  apiCriarEvento,
  apiEditarEvento,
  DadosDoEvento,
  EventoGuardado,
  TipoDeEvento,
} from '@/data/api';
import type { Db } from '@/data/db';
import { ditoPorOutro } from '@/matches/registos/ditoPorOutro';
import { encaixar } from '@/matches/registos/encaixar';
import { contagemDeGolos, dadosDoEvento, eventoCompleto, MODO_DE } from '@/matches/registos/eventos';
import { DURACAO } from '@/matches/registos/jogo';
import { inteiro, type Lido, logico, ouNulo, texto, umDe } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import { titularesDe } from './calcularFicha';
import { entre, idDeAtleta } from './campos';
import { jogoDoPedido, REGISTAR_JOGO } from './direitos';
import { fichaDe, refazerMinutos, refazerResultado } from './ficha';
import { eventosDe, linhasDe, mudarEvento } from './registos';

const campos = {
  tipo: umDe(...(Object.keys(MODO_DE) as TipoDeEvento[])),
  minuto: entre(0, DURACAO.max, `O minuto tem de estar entre 0 e ${DURACAO.max}.`),
  atleta_id: ouNulo(idDeAtleta),
  atleta2_id: ouNulo(idDeAtleta),
  de_penalti: ouNulo(logico),
};

type Colunas = Awaited<ReturnType<typeof colunasDe>>;
type Novo = Colunas & { momento: number | null };

/**
 * The columns of an event. A record that is refused is lost on the bench, so only one that can't be counted is refused.
 */
async function colunasDe(db: Db, jogo: number, corpo: Lido<typeof campos>, antes?: EventoGuardado) {
  const formulario = {
    tipo: corpo.tipo,
    minuto: String(corpo.minuto),
    atleta: corpo.atleta_id ?? '',
    atleta2: corpo.atleta2_id ?? '',
    penalti: !!corpo.de_penalti,
  };
  if (!eventoCompleto(formulario)) throw new Recusa(422, 'Falta um atleta neste registo.');
  const { tipo, minuto, atleta_id, atleta2_id, de_penalti } = dadosDoEvento(formulario);
  if (atleta_id && atleta_id === atleta2_id) {
    throw new Recusa(
      422,
      tipo === 'golo' ? 'Ninguém assiste o seu próprio golo.' : 'Ninguém entra para o seu próprio lugar.',
    );
  }

  // An event that names a deleted athlete can still be corrected.
  const aceites = [...(await linhasDe(db, jogo)).map((l) => l.atleta_id), antes?.atleta_id, antes?.atleta2_id];
  async function doJogo(pedido: string | null): Promise<string | null> {
    if (!pedido) return null;
    // The athlete may have been merged into another while the record waited.
    const fusao = await db.first<{ destino: string }>('SELECT destino FROM fusoes WHERE origem = ?', [pedido]);
    const atleta = fusao?.destino ?? pedido;
    if (!aceites.includes(atleta))
      throw new Recusa(422, `O registo dos ${minuto}' é de um atleta que não foi convocado.`);
    return atleta;
  }
  return {
    tipo,
    minuto,
    atleta: await doJogo(atleta_id),
    atleta2: await doJogo(atleta2_id),
    de_penalti: Number(de_penalti),
  };
}

/**
 * The minute at which a record of the bench is stored, once the records that can only have followed it have moved up.
 */
async function encaixarNoJogo(db: Db, jogo: number, { atleta, atleta2, tipo, minuto }: Colunas): Promise<number> {
  const novo = { id: null, tipo, minuto, atleta_id: atleta, atleta2_id: atleta2 };
  const mudados = encaixar<DadosDoEvento & { id: number | null }>(
    titularesDe(await linhasDe(db, jogo)),
    await eventosDe(db, jogo),
    novo,
    true,
  );
  for (const [{ id }, minuto] of mudados) if (id !== null) await mudarEvento(db, id, { minuto });
  return mudados.get(novo) ?? minuto;
}

/** Only a goal changes the score, so that a score that was typed after the game survives a card. */
async function refazer(db: Db, jogo: number, ...mudados: { tipo: TipoDeEvento }[]): Promise<void> {
  const { nossos, deles } = contagemDeGolos(mudados);
  if (nossos || deles) await refazerResultado(db, jogo);
  await refazerMinutos(db, jogo);
}

async function registar({ db, login }: Autor, jogo: number, client_op_id: string, colunas: Novo): Promise<void> {
  await inserir(db, 'eventos_de_jogo', { jogo, client_op_id, login, ...colunas });
  await refazer(db, jogo, colunas);
}

/**
 * Stores a record of the bench. An event that another phone has told already isn't counted again. What is typed on the
 * sheet doesn't come here: whoever types it sees all that is there.
 */
async function registarDoBanco(autor: Autor, jogo: number, client_op_id: string, colunas: Novo, sabe: number | null) {
  const { db, login } = autor;
  const { tipo, minuto, atleta, atleta2, momento } = colunas;
  const dito = { tipo, minuto, atleta_id: atleta, atleta2_id: atleta2, momento, sabe };
  const feito = ditoPorOutro(await eventosDe(db, jogo, login), dito);
  if (!feito) {
    return registar(autor, jogo, client_op_id, { ...colunas, minuto: await encaixarNoJogo(db, jogo, colunas) });
  }
  await inserir(db, 'eventos_de_jogo', {
    jogo,
    client_op_id,
    tipo,
    minuto,
    login,
    repete: feito.id,
    apagado: 1,
  });
  // Only one of the two coaches may have seen who assisted.
  if (!feito.atleta2_id) await mudarEvento(db, feito.id, { atleta2 });
}

/**
 * Notes a record that its coach undid before any answer came. He knew of nobody else's, so the same told by another
 * coach stands. An event that his first try made is the phone's to delete.
 */
async function naoDizer(
  { db, login }: Autor,
  jogo: number,
  dito: { client_op_id: string; tipo: TipoDeEvento; minuto: number },
) {
  const { client_op_id, tipo, minuto } = dito;
  await db.run(
    `INSERT INTO eventos_de_jogo (jogo, client_op_id, tipo, minuto, login, apagado) VALUES (?, ?, ?, ?, ?, 1)
     ON CONFLICT (jogo, client_op_id) DO UPDATE SET repete = NULL`,
    [jogo, client_op_id, tipo, minuto, login],
  );
}

async function eventoDoPedido(pedido: Autor & { params: { jogo: string; evento: string } }) {
  const { jogo } = await jogoDoPedido(pedido);
  const evento = (await eventosDe(pedido.db, jogo.id)).find(({ id }) => String(id) === pedido.params.evento);
  if (!evento) throw naoEncontrado('Este registo já não existe.');
  return { jogo: jogo.id, evento };
}

/** What happens in a match. Each change answers the whole sheet. */
export const EVENTOS: Familia = {
  rotas: [
    rota({
      metodo: 'POST',
      caminho: '/jogos/:jogo/eventos',
      quem: REGISTAR_JOGO,
      entrada: {
        ...campos,
        client_op_id: texto({ min: 1, max: 100 }),
        momento: ouNulo(inteiro),
        sabe: ouNulo(inteiro),
        desfeito: ouNulo(logico),
      },
      async faz(pedido): ReturnType<typeof apiCriarEvento> {
        const { db, corpo } = pedido;
        const { client_op_id, sabe } = corpo;
        const jogo = (await jogoDoPedido(pedido)).jogo.id;
        // Not `umaVez`: a repeat gets the sheet as it is now.
        const sql = 'SELECT 1 FROM eventos_de_jogo WHERE jogo = ? AND client_op_id = ?';
        if (corpo.desfeito) {
          await naoDizer(pedido, jogo, corpo);
        } else if (!(await db.first(sql, [jogo, client_op_id]))) {
          const colunas = { ...(await colunasDe(db, jogo, corpo)), momento: corpo.momento };
          await (corpo.de_penalti === null ? registarDoBanco : registar)(pedido, jogo, client_op_id, colunas, sabe);
        }
        return fichaDe(pedido, jogo);
      },
    }),
    rota({
      metodo: 'PATCH',
      caminho: '/jogos/:jogo/eventos/:evento',
      quem: REGISTAR_JOGO,
      entrada: campos,
      async faz(pedido): ReturnType<typeof apiEditarEvento> {
        const { db, corpo } = pedido;
        const { jogo, evento } = await eventoDoPedido(pedido);
        await mudarEvento(db, evento.id, await colunasDe(db, jogo, corpo, evento));
        await refazer(db, jogo, evento, corpo);
        return fichaDe(pedido, jogo);
      },
    }),
    rota({
      metodo: 'DELETE',
      caminho: '/jogos/:jogo/eventos/:evento',
      quem: REGISTAR_JOGO,
      async faz(pedido): ReturnType<typeof apiApagarEvento> {
        const { jogo, evento } = await eventoDoPedido(pedido);
        await mudarEvento(pedido.db, evento.id, { apagado: true, atleta: null, atleta2: null });
        await refazer(pedido.db, jogo, evento);
        return fichaDe(pedido, jogo);
      },
    }),
  ],
};
