import { StyleSheet, View } from 'react-native';
import { localeAtivo, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { useTheme } from '@/shell/tema';
import { Icon, SecondaryButton, Text } from '@/ui';
import { Faixa, TextoDaCaixa } from '../home/Caixa';
import { useVerificacao } from './envio';
import { diaPorExtenso, faixaDaVerificacao } from './faixa';

const CORES = { fechado: '#EF6A66', aviso: '#E0A73E', info: null } as const;

/** What the professional verification asks of the account. */
export function VerificacaoBanner() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const daSessao = useSessao()?.user.verificacao;
  const faixa = faixaDaVerificacao(useVerificacao().dados?.verificacao ?? daSessao);
  if (!faixa) return null;

  const { tom, titulo, corpo, accao, motivo } = faixa;
  const realce = CORES[tom];
  const data = faixa.data ? diaPorExtenso(faixa.data, localeAtivo()) : '';
  return (
    <Faixa borda={realce ? `${realce}66` : tokens.line} fundo={realce ? `${realce}14` : 'transparent'}>
      <View style={estilos.titulo}>
        <Icon name={tom === 'info' ? 'info-circle' : 'shield-check'} size={18} color={realce ?? tokens.textMuted} />
        <Text style={{ flex: 1, fontSize: 14, fontWeight: 800, color: realce ?? tokens.text }}>
          {t(titulo, { data })}
        </Text>
      </View>
      <TextoDaCaixa>{t(corpo, { data })}</TextoDaCaixa>
      {motivo && <TextoDaCaixa>{t('verificacao.motivoRecusa', { motivo })}</TextoDaCaixa>}
      {accao && (
        <SecondaryButton
          label={t('verificacao.faixaEnviar')}
          onPress={() => abrir('verificacao')}
          style={{ alignSelf: 'flex-start', marginTop: 2 }}
        />
      )}
    </Faixa>
  );
}

const estilos = StyleSheet.create({
  titulo: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
