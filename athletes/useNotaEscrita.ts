import { apiCriarNota } from '@/data/api';
import { type Tocados, useFormulario } from '@/shell/useFormulario';
import type { RascunhoAEnviar } from '@/shell/useRascunho';
import { useTentativa } from '@/shell/useTentativa';

const EM_BRANCO = {
  texto: '',
  rever: false,
  /** Of a note to a team: who was there, as chosen by hand. Null for everybody. */
  presentes: null as readonly string[] | null,
};
export type RascunhoDaNota = RascunhoAEnviar<Tocados<typeof EM_BRANCO>>;

/**
 * A note for the diary, being written. The diary is on the server, and notes are made on a pitch without network: what
 * was typed waits on the phone until it is saved or emptied, however the coach leaves.
 */
export function useNotaEscrita(rascunho: RascunhoDaNota) {
  const { campos, mudar } = useFormulario(EM_BRANCO, rascunho);
  const { texto, rever, presentes } = campos;
  const tentativa = useTentativa(!texto, rascunho.envio);
  return {
    texto,
    rever,
    presentes,
    mudar,
    async enviar(token: string, para: { atleta_ids: string[]; session_label?: string }): Promise<void> {
      await apiCriarNota(token, { ...para, texto: texto.trim(), rever, client_op_id: tentativa.aEnviar() });
      tentativa.acabar();
      // What was typed while a slow network took the note isn't thrown away.
      mudar(({ texto: agora }) => ({
        texto: agora.startsWith(texto) ? agora.slice(texto.length).trimStart() : agora,
        rever: false,
        presentes: null,
      }));
    },
  };
}
