import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { PRODUTO } from '@/data/produto';
import type { Sexo } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Label, PrimaryButton, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { DatePicker } from '@/ui/DatePicker';
import { OnboardingCampo } from './Campo';
import type { EstadoDoOnboarding } from './estado';
import { OnboardingPasso } from './Passo';

/** Name, birth date and sex of the athlete who signed in. */
export function OnboardingPerfil({ estado }: { estado: EstadoDoOnboarding }) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const { campos, mudar, aFazer, criarPerfil } = estado;
  return (
    <OnboardingPasso
      icon="user"
      titulo={t('onboarding.perfilTitulo')}
      texto={t('onboarding.perfilSub')}
      botoes={<PrimaryButton label={t(aFazer ? 'onboarding.aCriar' : 'onboarding.continuar')} onPress={criarPerfil} />}
    >
      <OnboardingCampo
        label={t('onboarding.labelNome')}
        placeholder={t('onboarding.phNome')}
        value={campos.nome}
        onChangeText={(nome) => mudar({ nome })}
        autoCapitalize="words"
        autoComplete="name"
      />
      <View>
        <Label>{t('onboarding.labelDob')}</Label>
        <DatePicker value={campos.dataNascimento} onChange={(dataNascimento) => mudar({ dataNascimento })} />
      </View>
      <EscolhaDoSexo escolhido={campos.sexo} onEscolher={(sexo) => mudar({ sexo })} />
      {PRODUTO.posicaoDoAtleta === 'GR' && (
        <Text style={{ fontSize: 13, color: tokens.textMuted }}>{t('onboarding.posicaoHint')}</Text>
      )}
    </OnboardingPasso>
  );
}

const SEXOS = { M: 'onboarding.masculino', F: 'onboarding.feminino' } as const satisfies Record<Sexo, string>;

function EscolhaDoSexo({ escolhido, onEscolher }: { escolhido: Sexo | null; onEscolher: (sexo: Sexo) => void }) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  const legenda = useId();
  return (
    <View role="radiogroup" aria-labelledby={legenda}>
      <Label id={legenda}>{t('onboarding.labelSexo')}</Label>
      <View style={{ flexDirection: 'row', gap: 10 }}>
        {(Object.keys(SEXOS) as Sexo[]).map((sexo) => {
          const ativo = sexo === escolhido;
          const cor = ativo
            ? { backgroundColor: tokens.accentSoft, borderColor: tokens.accent }
            : { backgroundColor: cores.campo, borderColor: cores.borda };
          return (
            <Toque
              key={sexo}
              role="radio"
              aria-checked={ativo}
              onPress={() => onEscolher(sexo)}
              style={[estilos.sexo, cor]}
            >
              <Text style={{ fontSize: 14, fontWeight: 600, color: ativo ? tokens.accent : tokens.text }}>
                {t(SEXOS[sexo])}
              </Text>
            </Toque>
          );
        })}
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  sexo: { flex: 1, alignItems: 'center', paddingVertical: 13, borderRadius: 10, borderWidth: 1 },
});
