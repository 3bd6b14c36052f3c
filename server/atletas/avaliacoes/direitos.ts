import { membrosDe } from '../../equipas/membros';
import { equipasDe } from '../../equipas/papeis';
import { naoEncontrado, semDireito } from '../../http/recusa';
import type { Autor, Direito } from '../../http/rota';
import { ehTreinadorDe, LER_O_TREINO } from '../../nucleo/direitos';

/** The teams in which the caller sees the athlete: `equipa`, or any of theirs. */
async function ondeOVe(autor: Autor, atleta: string, equipa?: number) {
  const equipas = [];
  for (const sua of await equipasDe(autor.db, autor.conta, equipa)) {
    if ((await membrosDe(autor, sua.id)).some((m) => m.atleta_id === atleta)) equipas.push(sua);
  }
  return equipas;
}

export const LER_AVALIACOES: Direito = {
  nome: `${LER_O_TREINO.nome}; adjuntos e direção de uma equipa em que vejam o atleta`,
  pode: async (pedido) =>
    (await LER_O_TREINO.pode(pedido)) ||
    (await ondeOVe(pedido, pedido.params.atletaId ?? '')).some(({ papel }) => papel === 'adjunto' || papel === 'clube'),
};

/** A head coach who may only read an athlete can't get round that by naming an assistant. */
async function avaliaComoAdjunto(autor: Autor, atleta: string, equipa?: number): Promise<boolean> {
  const soLeem = await autor.db.all<{ treinador: number }>(
    `SELECT g.treinador FROM ligacoes g JOIN linhas l ON l.user_id = g.atleta
     WHERE l.tabela = 'atletas' AND l.espaco = 0 AND l.id = ? AND g.so_leitura`,
    [atleta],
  );
  return (await ondeOVe(autor, atleta, equipa)).some(
    ({ papel, treinador }) => papel === 'adjunto' && !soLeem.some((g) => g.treinador === treinador),
  );
}

/** An assistant records only in the name of a team. */
export const podeAvaliar = async (autor: Autor, atleta: string, equipa: number | null): Promise<boolean> =>
  (await ehTreinadorDe(autor, atleta)) || (equipa !== null && avaliaComoAdjunto(autor, atleta, equipa));

/** Today's coach answers for every result, also for those of a coach who has left. */
export const CORRIGIR_AVALIACAO: Direito = {
  nome: 'o treinador do atleta, e o adjunto que fez o registo enquanto puder avaliar o atleta',
  async pode(pedido) {
    const registo = await pedido.db.first<{ autor: number | null; atleta: string }>(
      'SELECT autor, atleta FROM avaliacoes WHERE id = ?',
      [pedido.params.id ?? ''],
    );
    if (!registo) throw naoEncontrado('Este registo já não existe.');
    if (await ehTreinadorDe(pedido, registo.atleta)) return true;
    if (registo.autor !== pedido.conta.id) {
      throw semDireito('Só quem fez este registo, ou o treinador do atleta, o pode corrigir ou apagar.');
    }
    return avaliaComoAdjunto(pedido, registo.atleta);
  },
};
