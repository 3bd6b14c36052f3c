import { useState } from 'react';
import { apiGuardarNotaFisio } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';

/** The note being written. It outlasts a record that fails to load. */
export function useNotaNova(atletaId: string, recarregar: () => Promise<void>) {
  const { t } = useI18n();
  const [nota, setNota] = useState('');
  const [resumo, setResumo] = useState('');
  const { fazer, aFazer } = useAcao(
    async ({ token }) => {
      await apiGuardarNotaFisio(token, { atletaId, nota: nota.trim(), resumo: resumo.trim() || null }).catch(
        (falha) => {
          // With only the answer lost it is there, and must be seen before it is saved again.
          void recarregar();
          throw falha;
        },
      );
      setNota('');
      setResumo('');
      await recarregar();
    },
    {
      titulo: t('fisioFicha.saveFailTitle'),
      semMensagem: t('fisioFicha.needInternet'),
      semSessao: t('fisioFicha.signIn'),
    },
  );
  const guardarNota = () => {
    if (nota.trim()) void fazer();
  };
  return { nota, setNota, resumo, setResumo, guardarNota, aGuardar: aFazer };
}
