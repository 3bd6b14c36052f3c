import { useI18n } from '@/shell/i18n';
import { Cartao, Input, Ligacao, SecondaryButton, Text } from '@/ui';
import type { PlanoNovoAberto } from './usePlanoNovo';

/** An exercise that neither the library nor the physiotherapist has yet. */
export function ExercicioNovo({ novo }: { novo: PlanoNovoAberto }) {
  const { t } = useI18n();
  const { ambito, setACriar, criarExercicio } = novo;
  const { campos, mudar } = novo.formulario;
  const { exercicio } = campos;
  const cat = t(`fisioPlanos.ambito_${ambito}`).toLowerCase();
  return (
    <Cartao title={t('fisioPlanos.newExerciseOf', { cat })} gap={10}>
      <Input
        placeholder={t('fisioPlanos.exNamePlaceholder')}
        maxLength={200}
        value={exercicio.nome}
        onChangeText={(nome) => mudar({ exercicio: { ...exercicio, nome } })}
      />
      <Input
        multiline
        placeholder={t('fisioPlanos.exDescPlaceholder')}
        maxLength={5000}
        value={exercicio.descricao}
        onChangeText={(descricao) => mudar({ exercicio: { ...exercicio, descricao } })}
        style={{ minHeight: 74, textAlignVertical: 'top' }}
      />
      <Text letra="detalhe">{t('fisioPlanos.reviewNote')}</Text>
      <SecondaryButton label={t('fisioPlanos.createAndAdd')} onPress={criarExercicio} />
      <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={() => setACriar(false)} />
    </Cartao>
  );
}
