import { useState } from 'react';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useAbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { BackHeader, Escolha, Screen } from '@/ui';
import { Documentos } from '../documentos/Documentos';
import { useDesfecho } from '../useDesfecho';
import { Quotas } from './Quotas';

const ABAS = ['quotas', 'documentos'] as const;

/** A club's office. The notices and the opened files are the screen's and outlive a change of tab; all else is a tab's own. */
export function Secretaria() {
  const { t } = useI18n();
  const { entidadeId, nome } = useParametros('secretaria');
  const [aba, setAba] = useState<(typeof ABAS)[number]>('quotas');
  const desfecho = useDesfecho();
  const abrirFicheiro = useAbrirFicheiro();
  const clube = Number(entidadeId);
  return (
    <Screen scroll={false}>
      <BackHeader title={nome ? `${t('secretaria.title')} · ${nome}` : t('secretaria.title')} />
      <Escolha
        forma="abas"
        label={t('secretaria.title')}
        opcoes={ABAS.map((value) => ({ value, label: t(`secretaria.${value}`) }))}
        value={aba}
        onChange={setAba}
        style={{ marginBottom: 12 }}
      />
      {aba === 'quotas' ? (
        <Quotas key={clube} clube={clube} desfecho={desfecho} />
      ) : (
        <Documentos key={clube} clube={clube} desfecho={desfecho} abrirFicheiro={abrirFicheiro} />
      )}
    </Screen>
  );
}
