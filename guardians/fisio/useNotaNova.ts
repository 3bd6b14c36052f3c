import { useState } from 'react';
import { apiGuardarNotaFisio } from '@/data/api';
import type { Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';

/** The note being written. It outlasts a record that fails to load. */
export function useNotaNova(atletaId: string, { conferirSeFalhar, recarregar }: Recarga) {
  const { t } = useI18n();
  const [nota, setNota] = useState('');
  const [resumo, setResumo] = useState('');
  const { fazer, aFazer } = useAcao(
    async ({ token }) => {
      await conferirSeFalhar(
        apiGuardarNotaFisio(token, { atletaId, nota: nota.trim(), resumo: resumo.trim() || null }),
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
