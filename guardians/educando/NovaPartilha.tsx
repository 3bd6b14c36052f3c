import type { EscopoDaPartilha } from '@/data/api';
import { MAXIMO_DO_DESTINATARIO } from '@/data/api/maximos';
import { useI18n } from '@/shell/i18n';
import { Campo, Cartao, Escolha, Interruptor, Ligacao, PrimaryButton, Text } from '@/ui';

export interface Escolhas {
  /** In the order of choosing. */
  escopo: readonly EscopoDaPartilha[];
  dias: number;
  destinatario: string;
}

const DADOS = [
  ['crescimento', 'eePartilhas.dadoCrescimentoTitulo', 'eePartilhas.dadoCrescimentoTxt'],
  ['postura', 'eePartilhas.dadoPosturaTitulo', 'eePartilhas.dadoPosturaTxt'],
] as const;
const PRAZOS = [7, 14, 30];

interface Props {
  escolhas: Escolhas;
  escolher: (novas: Escolhas) => void;
  criar: () => void;
  aCriar: boolean;
  cancelar: () => void;
}

/** What a new link shows, to whom and for how long. */
export function NovaPartilha({ escolhas, escolher, criar, aCriar, cancelar }: Props) {
  const { t } = useI18n();
  const { escopo, dias, destinatario } = escolhas;
  return (
    <Cartao title={t('eePartilhas.oQueVai')} gap={14}>
      <Text letra="nota">{t('eePartilhas.oQueVaiTxt')}</Text>
      {DADOS.map(([dado, titulo, texto]) => (
        <Interruptor
          key={dado}
          title={t(titulo)}
          subtitle={t(texto)}
          value={escopo.includes(dado)}
          onValueChange={(vai) =>
            escolher({ ...escolhas, escopo: vai ? [...escopo, dado] : escopo.filter((outro) => outro !== dado) })
          }
        />
      ))}
      <Campo
        label={t('eePartilhas.paraQuem')}
        placeholder={t('eePartilhas.destinatarioPlaceholder')}
        maxLength={MAXIMO_DO_DESTINATARIO}
        value={destinatario}
        onChangeText={(novo) => escolher({ ...escolhas, destinatario: novo })}
      />
      <Escolha
        legenda
        forma="abas"
        label={t('eePartilhas.duranteQuanto')}
        opcoes={PRAZOS.map((n) => ({ value: n, label: t('eePartilhas.dias', { n }) }))}
        value={dias}
        onChange={(novos) => escolher({ ...escolhas, dias: novos })}
      />
      <Text letra="detalhe">{t('eePartilhas.prazoAviso')}</Text>
      <PrimaryButton label={t(aCriar ? 'eePartilhas.criando' : 'eePartilhas.criarLigacao')} onPress={criar} />
      <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={cancelar} />
    </Cartao>
  );
}
