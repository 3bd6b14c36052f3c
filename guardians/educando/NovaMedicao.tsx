import type { MedicaoEE } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, Input, Ligacao, PrimaryButton } from '@/ui';
import { CampoDeData } from '@/ui/CampoDeData';

/** A measurement as it is being typed. */
export interface Rascunho {
  tipo: MedicaoEE['tipo'];
  valor: string;
  data: string;
}

interface Props {
  rascunho: Rascunho;
  escrever: (novo: Rascunho) => void;
  guardar: () => void;
  aGuardar: boolean;
  cancelar: () => void;
}

export function NovaMedicao({ rascunho, escrever, guardar, aGuardar, cancelar }: Props) {
  const { t } = useI18n();
  const { tipo, valor, data } = rascunho;
  return (
    <Cartao title={t('eeMedicoes.novaMedicao')} gap={12}>
      <Escolha
        forma="abas"
        label={t('eeMedicoes.novaMedicao')}
        opcoes={[
          { value: 'altura', label: t('eeMedicoes.alturaCm') },
          { value: 'peso', label: t('eeMedicoes.pesoKg') },
        ]}
        value={tipo}
        onChange={(novo) => escrever({ ...rascunho, tipo: novo })}
      />
      <Input
        placeholder={t(tipo === 'altura' ? 'eeMedicoes.placeholderAltura' : 'eeMedicoes.placeholderPeso')}
        value={valor}
        onChangeText={(novo) => escrever({ ...rascunho, valor: novo })}
        inputMode="decimal"
      />
      <CampoDeData
        placeholder={t('eeMedicoes.placeholderData')}
        value={data}
        onChangeText={(nova) => escrever({ ...rascunho, data: nova })}
      />
      <PrimaryButton label={t(aGuardar ? 'eeMedicoes.guardando' : 'eeMedicoes.guardarMedicao')} onPress={guardar} />
      <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={cancelar} />
    </Cartao>
  );
}
