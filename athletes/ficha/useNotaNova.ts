import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { consultas } from '@/shell/login';
import { type RascunhoDaNota, useNotaEscrita } from '../useNotaEscrita';

/** The note being written. It lives longer than the diary's list on the screen, so it reloads that by its query key. */
export function useNotaNova(atletaId: string, rascunho: RascunhoDaNota) {
  const { t } = useI18n();
  const { texto, rever, mudar, enviar } = useNotaEscrita(rascunho);
  const gravar = useAcao(
    async ({ token, user }) => {
      const recarregar = () => consultas.invalidateQueries({ queryKey: [user.id, 'diario', atletaId] });
      await enviar(token, { atleta_ids: [atletaId] }).catch((falha) => {
        // If only the answer was lost, the note is there, and the coach must see that before saving it again.
        void recarregar();
        throw falha;
      });
      await recarregar();
    },
    { titulo: t('atleta.saveFailTitle'), semLogin: false },
  );
  const gravarNotaDiario = () => {
    if (texto.trim()) void gravar.fazer();
  };
  return { texto, rever, mudar, aGuardar: gravar.aFazer, gravarNotaDiario };
}
