import { StyleSheet, View } from 'react-native';
import { getAuth } from '@/data/api';
import { setSetting } from '@/data/store';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { Chip, Icon, Label, PrimaryButton, SecondaryButton, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { VerificacaoDocumento } from './Documento';
import { useEnvioDoDocumento, type useVerificacao } from './envio';
import { type Fase, TIPOS_DE_DOCUMENTO } from './fase';

interface Props {
  carga: ReturnType<typeof useVerificacao>;
  fase: Extract<Fase, { fase: 'form' }>;
}

export function VerificacaoFormulario({ carga, fase }: Props) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  const { passo } = useParametros('verificacao');
  const envio = useEnvioDoDocumento(carga);
  const { tipo, setTipo, autoriza, setAutoriza, aEnviar, submeter } = envio;
  return (
    <View style={{ gap: 18 }}>
      {passo === '1' && <UltimoPasso />}
      <Text style={{ fontSize: 14, lineHeight: 21, color: tokens.textMuted }}>{t('verificacao.lead')}</Text>
      {fase.recusada && <Recusada motivo={fase.motivo} />}
      <View>
        <Label>{t('verificacao.tipoDocumento')}</Label>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {TIPOS_DE_DOCUMENTO.map((este) => (
            <Chip key={este} label={t(`verificacao.${este}`)} active={este === tipo} onPress={() => setTipo(este)} />
          ))}
        </View>
      </View>
      <VerificacaoDocumento envio={envio} />
      <Toque
        role="checkbox"
        aria-checked={autoriza}
        onPress={() => setAutoriza(!autoriza)}
        style={{ flexDirection: 'row', gap: 12 }}
      >
        <View
          style={[
            estilos.visto,
            autoriza
              ? { backgroundColor: tokens.accent, borderColor: tokens.accent }
              : { backgroundColor: cores.campo, borderColor: tokens.textMuted },
          ]}
        >
          {autoriza && <Icon name="check" size={16} color={tokens.onAccent} strokeWidth={2.6} />}
        </View>
        <Text style={{ flex: 1, fontSize: 13, lineHeight: 19, color: tokens.text }}>
          {t('verificacao.consentimento')}
        </Text>
      </Toque>
      <PrimaryButton
        label={t(aEnviar ? 'verificacao.aEnviar' : 'verificacao.submeter')}
        onPress={() => submeter?.()}
        style={!submeter && { opacity: 0.5 }}
      />
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Icon name="lock" size={15} color={tokens.textMuted} />
        <Text style={{ flex: 1, fontSize: 12, lineHeight: 18, color: tokens.textMuted }}>
          {t('verificacao.privado')}
        </Text>
      </View>
    </View>
  );
}

/** Right after a sign-in the document can wait; this phone then stops asking by itself. */
function UltimoPasso() {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const { casa } = useNavegar();
  const { fazer: adiar } = useAcaoLocal(async () => {
    const auth = await getAuth();
    if (auth) await setSetting(`verificacao_adiada_${auth.user.id}`, '1');
    casa();
  });
  return (
    <View style={[estilos.caixa, { borderColor: tokens.accent, backgroundColor: tokens.accentSoft }]}>
      <Text role="heading" style={{ fontSize: 16, fontWeight: 800, color: tokens.text }}>
        {t('verificacao.passoTitulo')}
      </Text>
      <Text style={{ fontSize: 13, lineHeight: 20, color: tokens.textMuted }}>{t('verificacao.passoCorpo')}</Text>
      <SecondaryButton label={t('verificacao.agoraNao')} onPress={adiar} style={{ alignSelf: 'flex-start' }} />
    </View>
  );
}

function Recusada({ motivo }: { motivo: string | null }) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const partes = [t('verificacao.rejeitada'), motivo && t('verificacao.motivoRecusa', { motivo })];
  return (
    <View style={[estilos.caixa, { borderColor: `${tokens.danger}66`, backgroundColor: `${tokens.danger}14` }]}>
      <Text style={{ fontSize: 13, lineHeight: 20, color: tokens.text }}>{partes.filter(Boolean).join('\n')}</Text>
    </View>
  );
}

const estilos = StyleSheet.create({
  caixa: { gap: 10, padding: 16, borderRadius: 14, borderWidth: 1 },
  visto: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 7, borderWidth: 1.5 },
});
