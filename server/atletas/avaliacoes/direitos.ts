import type { PapelNaEquipa } from '@/data/api';
import { membrosDe } from '../../equipas/membros';
import { equipasDe } from '../../equipas/papeis';
import { naoEncontrado, semDireito } from '../../http/recusa';
import type { Autor, Direito } from '../../http/rota';
import { ehTreinadorDe, LER_ATLETA } from '../../nucleo/direitos';

/** Whether the caller sees the athlete in a team on which they have one of these roles: in `equipa`, or in any. */
async function veNaEquipa(autor: Autor, atleta: string, papeis: PapelNaEquipa[], equipa?: number): Promise<boolean> {
  for (const { id, papel } of await equipasDe(autor.db, autor.conta, equipa)) {
    if (papeis.includes(papel) && (await membrosDe(autor, id)).some((m) => m.atleta_id === atleta)) return true;
  }
  return false;
}

export const LER_AVALIACOES: Direito = {
  nome: `${LER_ATLETA.nome}; adjuntos e direção de uma equipa em que vejam o atleta`,
  pode: async (pedido) =>
    (await LER_ATLETA.pode(pedido)) || veNaEquipa(pedido, pedido.params.atletaId ?? '', ['adjunto', 'clube']),
};

/** An assistant records only in the name of a team. */
export const podeAvaliar = async (autor: Autor, atleta: string, equipa: number | null): Promise<boolean> =>
  (await ehTreinadorDe(autor, atleta)) || (equipa !== null && veNaEquipa(autor, atleta, ['adjunto'], equipa));

export const QUEM_A_REGISTOU: Direito = {
  nome: 'quem fez o registo, enquanto puder avaliar o atleta',
  async pode(pedido) {
    const registo = await pedido.db.first<{ autor: number; atleta: string }>(
      'SELECT autor, atleta FROM avaliacoes WHERE id = ?',
      [pedido.params.id ?? ''],
    );
    if (!registo) throw naoEncontrado('Este registo já não existe.');
    if (registo.autor !== pedido.conta.id) throw semDireito('Só quem fez este registo o pode corrigir ou apagar.');
    return (await ehTreinadorDe(pedido, registo.atleta)) || veNaEquipa(pedido, registo.atleta, ['adjunto']);
  },
};
