import { type DadosDaFicha, getAuth, jaNaoExiste } from '@/data/api';
import { apiApagarEvento, apiAtualizarJogo, apiCriarEvento, apiEditarEvento, apiFicha } from '@/data/api/jogos';
import type { Db } from '@/data/db';
import { aoSairemAtletas, aoSairemDoBanco, getDb, guardarBanco, lerBanco } from '@/data/store';
import { eFicha } from '../registos/eFicha';
import { fecharFicha } from '../registos/fecharFicha';
import { novoCop } from '../registos/novoCop';
import { type BancoDoJogo, criarBanco } from './criarBanco';
import type { ServidorDoBanco } from './criarEnvio';
import { BANCO_VAZIO } from './criarVista';
import { estaDesfeita, eventoDe, type OperacaoDaFila } from './fila';

async function enviar(token: string, jogoId: string, operacao: OperacaoDaFila): Promise<DadosDaFicha> {
  switch (operacao.op) {
    case 'criar':
      return apiCriarEvento(token, jogoId, { ...operacao.dados, desfeito: estaDesfeita(operacao) || undefined });
    case 'apagar':
      return apiApagarEvento(token, jogoId, operacao.eventoId);
    case 'duracao': {
      // While this length waited, another phone may have set one and closed the sheet by it: that one stays.
      const ficha = await apiFicha(token, jogoId);
      if (ficha?.duracao) return ficha;
      await apiAtualizarJogo(token, jogoId, { duracao_min: operacao.minutos });
      return apiFicha(token, jogoId);
    }
    case 'assistir': {
      const ficha = await apiFicha(token, jogoId);
      const golo = eFicha(ficha) && eventoDe(ficha.eventos, operacao.golo);
      // Another coach may have undone the goal, or told who assisted.
      if (!golo || golo.atleta2_id) return ficha;
      const { id, tipo, minuto, atleta_id, de_penalti } = golo;
      const dados = { tipo, minuto, atleta_id, atleta2_id: operacao.atleta2_id, de_penalti };
      return apiEditarEvento(token, jogoId, id, dados).catch((erro: unknown) => {
        // A goal that is gone must not end the queue as a deleted match does: loading the sheet tells the two apart.
        if (jaNaoExiste(erro)) return apiFicha(token, jogoId);
        throw erro;
      });
    }
  }
}

async function servidorDe(db: Db, jogoId: string): Promise<ServidorDoBanco | null> {
  const auth = await getAuth();
  // A login begins only once its account's own file is open, so with another file it is somebody else's.
  if (!auth || (await getDb()) !== db) return null;
  const { token } = auth;
  return {
    ficha: () => apiFicha(token, jogoId),
    enviar: (operacao) => enviar(token, jogoId, operacao),
    fechar: (mostrada, escrita) => fecharFicha(token, jogoId, { escrita, mostrada }),
  };
}

async function ler(db: Db, jogoId: string): Promise<BancoDoJogo> {
  const guardado = await lerBanco(db, jogoId);
  return criarBanco(
    { ...BANCO_VAZIO, ...guardado, ficha: eFicha(guardado.ficha) ? guardado.ficha : null },
    {
      // This connection takes its writes in turn, and is closed when another account's file opens.
      guardar: (estado) => guardarBanco(db, jogoId, estado),
      servidor: () => servidorDe(db, jogoId),
      agora: () => Date.now(),
      novoCop,
      daquiA(ms, fazer) {
        const espera = setTimeout(fazer, ms);
        return () => clearTimeout(espera);
      },
    },
  );
}

let lidos: { db: Db; bancos: Map<string, Promise<BancoDoJogo>> } | undefined;

function esquecerEm(jogoId: string, ids: readonly string[]): void {
  const lido = lidos?.bancos.get(jogoId);
  // A bench that could not be read holds no name.
  lido?.then((banco) => banco.esquecer(ids)).catch(() => {});
}
aoSairemDoBanco(esquecerEm);
aoSairemAtletas((ids) => {
  for (const jogoId of lidos?.bancos.keys() ?? []) esquecerEm(jogoId, ids);
});

/** The same bench for everybody who asks, for as long as the same account's records are open. */
export async function bancoDoJogo(jogoId: string): Promise<BancoDoJogo> {
  const db = await getDb();
  if (lidos?.db !== db) lidos = { db, bancos: new Map() };
  const { bancos } = lidos;
  const banco = bancos.get(jogoId) ?? ler(db, jogoId);
  bancos.set(jogoId, banco);
  banco.catch(() => bancos.delete(jogoId));
  return banco;
}
