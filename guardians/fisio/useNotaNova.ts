import { apiGuardarNotaFisio } from '@/data/api/fisio';
import type { Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { type Tocados, useFormulario } from '@/shell/useFormulario';
import type { RascunhoAEnviar } from '@/shell/useRascunho';
import { useTentativa } from '@/shell/useTentativa';

const EM_BRANCO = { nota: '', resumo: '' };
export type NotaEscrita = Tocados<typeof EM_BRANCO>;

/** The note being written. It outlasts a record that fails to load. */
export function useNotaNova(
  atletaId: string,
  rascunho: RascunhoAEnviar<NotaEscrita>,
  { conferirSeFalhar, recarregar }: Recarga,
) {
  const { t } = useI18n();
  const formulario = useFormulario(EM_BRANCO, rascunho);
  const { nota, resumo } = formulario.campos;
  const tentativa = useTentativa(!formulario.alterado, rascunho.envio);
  const { fazer, aFazer } = useAcao(
    async ({ token }) => {
      await conferirSeFalhar(
        apiGuardarNotaFisio(token, {
          atletaId,
          nota: nota.trim(),
          resumo: resumo.trim() || null,
          client_op_id: tentativa.aEnviar(),
        }),
      );
      formulario.limpar();
      await recarregar();
    },
    {
      titulo: t('fisioFicha.saveFailTitle'),
      semMensagem: t('fisioFicha.needInternet'),
      semLogin: t('fisioFicha.signIn'),
    },
  );
  const guardarNota = () => {
    if (nota.trim()) void fazer();
  };
  return { formulario, guardarNota, aGuardar: aFazer };
}
