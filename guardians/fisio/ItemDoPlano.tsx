import type { ItemPlanoFisio } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, Campo, Escolha, Fila, Pilha, Separador, Text } from '@/ui';
import { lerQuantidade } from './regras';

const INTENSIDADES = [
  { value: 'baixa', texto: 'fisioPlanos.intLow' },
  { value: 'media', texto: 'fisioPlanos.intMed' },
  { value: 'alta', texto: 'fisioPlanos.intHigh' },
] as const;

interface Props {
  item: ItemPlanoFisio;
  mudar: (campos: Partial<ItemPlanoFisio>) => void;
  tirar: () => void;
}

/** One exercise of the plan being written: how much of it, and how to do it. */
export function ItemDoPlano({ item, mudar, tirar }: Props) {
  const { t } = useI18n();
  const { nome, series, repeticoes, minutos, intensidade, execucao } = item;
  return (
    <Pilha gap={10} role="group" aria-label={nome}>
      <Separador />
      <Fila>
        <Text letra="forte" style={{ flex: 1 }}>
          {nome}
        </Text>
        <BotaoDeIcone icon="x" label={`${t('common.delete')}: ${nome}`} onPress={tirar} />
      </Fila>
      <Fila gap={10} style={{ alignItems: 'flex-end' }}>
        <Campo
          label={t('fisioPlanos.series')}
          placeholder="3"
          keyboardType="number-pad"
          maxLength={3}
          value={series?.toString() ?? ''}
          onChangeText={(texto) => mudar({ series: lerQuantidade(texto) })}
          style={{ flex: 1 }}
        />
        <Campo
          label={t('fisioPlanos.reps')}
          placeholder={t('fisioPlanos.repsPlaceholder')}
          maxLength={100}
          value={repeticoes ?? ''}
          onChangeText={(texto) => mudar({ repeticoes: texto })}
          style={{ flex: 2 }}
        />
      </Fila>
      <Fila gap={10} quebra style={{ alignItems: 'flex-end' }}>
        <Campo
          label={t('fisioPlanos.timeMin')}
          placeholder="8"
          keyboardType="number-pad"
          maxLength={3}
          value={minutos?.toString() ?? ''}
          onChangeText={(texto) => mudar({ minutos: lerQuantidade(texto) })}
          style={{ flexGrow: 1, flexBasis: 80 }}
        />
        <Escolha
          legenda
          suave
          forma="segmentos"
          label={t('fisioPlanos.intensity')}
          opcoes={INTENSIDADES.map(({ value, texto }) => ({ value, label: t(texto) }))}
          value={intensidade}
          onChange={(valor) => mudar({ intensidade: valor })}
          style={{ flexGrow: 2, flexBasis: 190 }}
        />
      </Fila>
      <Text letra="detalhe">{t('fisioPlanos.timeNote')}</Text>
      <Campo
        multiline
        label={t('fisioPlanos.executionLabel')}
        maxLength={5000}
        placeholder={t('fisioPlanos.executionPlaceholder')}
        value={execucao ?? ''}
        onChangeText={(texto) => mudar({ execucao: texto })}
      />
    </Pilha>
  );
}
