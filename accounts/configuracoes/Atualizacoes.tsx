import { useState } from 'react';
import {
  atualizacaoEmUso,
  descarregarVersaoNova,
  haAtualizacoes,
  haVersaoNova,
  recarregarApp,
} from '@/platform/atualizacoes';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Linha } from '@/ui';
import { Grupo } from './Grupo';

type Passo = 'updatesUnavailable' | 'checking' | 'upToDate' | 'newVersionDownloading';

/** New code for the app: looks for it, fetches it, and starts it once the person has read so. */
export function Atualizacoes() {
  const { t } = useI18n();
  const [passo, setPasso] = useState<Passo>();
  const procurar = useAcaoLocal(
    async () => {
      if (!haAtualizacoes) return setPasso('updatesUnavailable');
      setPasso('checking');
      if (!(await haVersaoNova())) return setPasso('upToDate');
      setPasso('newVersionDownloading');
      await descarregarVersaoNova();
      appAlert(t('configuracoes.updateTitle'), t('configuracoes.updateDownloaded'), [
        { text: t('common.ok'), onPress: () => void recarregarApp() },
      ]);
    },
    { emLinha: true, semMensagem: t('configuracoes.checkFail') },
  );
  const versao = atualizacaoEmUso ? `OTA ${atualizacaoEmUso.slice(0, 6)}` : t('configuracoes.embeddedVersion');
  const estado = procurar.erro ?? (passo ? t(`configuracoes.${passo}`) : versao);
  return (
    <Grupo title={t('configuracoes.updates')}>
      <Linha icon="download" title={t('configuracoes.checkUpdates')} subtitle={estado} onPress={procurar.fazer} />
    </Grupo>
  );
}
