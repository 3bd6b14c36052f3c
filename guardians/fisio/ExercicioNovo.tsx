import { useI18n } from '@/shell/i18n';
import { Cartao, Input, Ligacao, SecondaryButton, Text } from '@/ui';
import type { Rascunho } from './useRascunho';

/** An exercise that neither the library nor the physiotherapist has yet. */
export function ExercicioNovo({
  rascunho: { ambito, exercicio, setExercicio, criarExercicio },
}: {
  rascunho: Rascunho;
}) {
  const { t } = useI18n();
  const cat = t(`fisioPlanos.ambito_${ambito}`).toLowerCase();
  return (
    <Cartao title={t('fisioPlanos.newExerciseOf', { cat })} gap={10}>
      <Input
        placeholder={t('fisioPlanos.exNamePlaceholder')}
        maxLength={200}
        value={exercicio.nome}
        onChangeText={(nome) => setExercicio({ ...exercicio, nome })}
      />
      <Input
        multiline
        placeholder={t('fisioPlanos.exDescPlaceholder')}
        maxLength={5000}
        value={exercicio.descricao}
        onChangeText={(descricao) => setExercicio({ ...exercicio, descricao })}
        style={{ minHeight: 74, textAlignVertical: 'top' }}
      />
      <Text letra="detalhe">{t('fisioPlanos.reviewNote')}</Text>
      <SecondaryButton label={t('fisioPlanos.createAndAdd')} onPress={criarExercicio} />
      <Ligacao
        centro
        cor="textMuted"
        label={t('common.cancel')}
        onPress={() => setExercicio({ ...exercicio, aberto: false })}
      />
    </Cartao>
  );
}
