import { StyleSheet, View } from 'react-native';
import { idadeAnos } from '@/data/idade';
import { useI18n } from '@/shell/i18n';
import { PrimaryButton, SecondaryButton, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { dataLocal } from '@/ui/datas';
import type { EstadoDoOnboarding } from './estado';
import type { Candidato } from './inicio';
import { OnboardingPasso } from './Passo';

interface Props {
  estado: EstadoDoOnboarding;
  candidatos: Candidato[];
}

/** Somebody who used the app before signing up finds the earlier profile again. */
export function OnboardingAdocao({ estado, candidatos }: Props) {
  const { t } = useI18n();
  const um = candidatos.length === 1;
  return (
    <OnboardingPasso
      icon="history"
      titulo={t('onboarding.adocaoTitulo')}
      texto={t(um ? 'onboarding.adocaoSubOne' : 'onboarding.adocaoSubMany')}
      botoes={<SecondaryButton label={t('onboarding.criarNovo')} onPress={estado.criarNovo} />}
    >
      {candidatos.map((candidato) => (
        <Cartao key={candidato.id} candidato={candidato} onAdotar={() => estado.adotar(candidato)} />
      ))}
    </OnboardingPasso>
  );
}

const dataCurta = (momento: string) => dataLocal(momento).split('-').reverse().join('/');

function Cartao({ candidato, onAdotar }: { candidato: Candidato; onAdotar: () => void }) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  const { nome, dataNascimento, treinos, createdAt } = candidato;
  const idade = idadeAnos(dataNascimento ?? '');
  const sobre = [
    idade >= 0 && t('onboarding.candAnos', { n: idade }),
    t(treinos === 1 ? 'onboarding.candTreino' : 'onboarding.candTreinos', { n: treinos }),
    t('onboarding.candCriado', { data: dataCurta(createdAt) }),
  ];
  return (
    <View style={[estilos.cartao, { backgroundColor: cores.cartao, borderColor: tokens.line }]}>
      <Text style={{ fontSize: 16, fontWeight: 700, color: tokens.text }}>{nome || t('onboarding.semNome')}</Text>
      <Text style={{ fontSize: 13, lineHeight: 19, color: tokens.textMuted, marginBottom: 10 }}>
        {sobre.filter(Boolean).join(' · ')}
      </Text>
      <PrimaryButton label={t('onboarding.adotar')} onPress={onAdotar} />
    </View>
  );
}

const estilos = StyleSheet.create({
  cartao: { gap: 4, padding: 16, borderRadius: 16, borderWidth: StyleSheet.hairlineWidth },
});
