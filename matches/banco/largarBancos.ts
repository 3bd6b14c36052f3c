import type { DadosDoJogo } from '@/data/api';
import { bancoDoJogo } from './bancoDoJogo';
import { jogosComBanco } from './jogosComBanco';

// Neither function here ever rejects: a bench that stays is taken up again when the team's games next load.

/** The game was deleted, so its bench is no longer offered without network. */
export const largarBanco = (jogoId: number): Promise<void> =>
  bancoDoJogo(String(jogoId))
    .then((banco) => banco.largarFicha())
    .catch(() => {});

/** Drops the benches of games that others deleted: those missing from `jogos`, which are all that the team has. */
export const largarBancosSemJogo = (equipaId: string, jogos: readonly Pick<DadosDoJogo, 'id'>[]): Promise<unknown> =>
  jogosComBanco(equipaId)
    .then((guardados) => guardados.filter(({ id }) => !jogos.some((jogo) => jogo.id === id)))
    .then((apagados) => Promise.all(apagados.map(({ id }) => largarBanco(id))))
    .catch(() => {});
