import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, Input, Label, Ligacao, Linha, Pilha, PrimaryButton, Text } from '@/ui';
import { AZUL_VERDE } from '../cores';
import { Recado } from '../Recado';
import { ExercicioNovo } from './ExercicioNovo';
import { ItemDoPlano } from './ItemDoPlano';
import { AMBITOS, type Sugestao, sugestoes } from './regras';
import type { PlanoNovoAberto } from './usePlanoNovo';

interface Props {
  novo: PlanoNovoAberto;
  proprios: readonly Sugestao[];
  catalogo: readonly Sugestao[];
}

/** The form of a new plan: its name, its exercises, and those that can be added. */
export function PlanoNovo({ novo, proprios, catalogo }: Props) {
  const { t } = useI18n();
  const { ambito, setAmbito } = novo;
  const { campos: plano, mudar } = novo.formulario;
  return (
    <Cartao title={t('fisioPlanos.newPlan')} gap={12}>
      <Input
        placeholder={t('fisioPlanos.titlePlaceholder')}
        maxLength={200}
        value={plano.titulo}
        onChangeText={(titulo) => mudar({ titulo })}
      />
      <Input
        placeholder={t('fisioPlanos.objectivePlaceholder')}
        maxLength={500}
        value={plano.objetivo}
        onChangeText={(objetivo) => mudar({ objetivo })}
      />
      <Escolha
        legenda
        label={t('fisioPlanos.catLabel')}
        opcoes={AMBITOS.map((value) => ({ value, label: t(`fisioPlanos.ambito_${value}`) }))}
        value={ambito}
        onChange={setAmbito}
      />
      {plano.itens.length > 0 && (
        <Pilha gap={14}>
          <Label style={{ marginBottom: 0 }}>{t('fisioPlanos.inPlan', { n: plano.itens.length })}</Label>
          {plano.itens.map((item) => (
            <ItemDoPlano
              key={item.chave}
              item={item}
              mudar={(campos) => novo.mudarItem(item.chave, campos)}
              tirar={() => novo.tirarItem(item.chave)}
            />
          ))}
          <Recado icon="eye" cor={AZUL_VERDE}>
            {t('fisioPlanos.coachSees1')}
            <Text peso={700}>{t('fisioPlanos.executionWord')}</Text>
            {t('fisioPlanos.coachSees2')}
          </Recado>
        </Pilha>
      )}
      <Pilha gap={0}>
        <Label style={{ marginBottom: 0 }}>{t('fisioPlanos.addExercise')}</Label>
        {sugestoes(ambito, proprios, catalogo, plano.itens).map((sugestao) => (
          <Linha key={sugestao.id} simples icon="plus" title={sugestao.nome} onPress={() => novo.juntar(sugestao)} />
        ))}
      </Pilha>
      {novo.aCriar ? (
        <ExercicioNovo novo={novo} />
      ) : (
        <Ligacao label={t('fisioPlanos.cantFind')} onPress={() => novo.setACriar(true)} />
      )}
      <PrimaryButton
        label={t(novo.aPrescrever ? 'fisioPlanos.saving' : 'fisioPlanos.prescribe')}
        onPress={() => novo.prescrever()}
      />
      <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={novo.cancelar} />
    </Cartao>
  );
}
