import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { BackHeader, Icon, type IconName, Screen, Text } from '@/ui';
import { Espera } from '../Espera';
import { useVerificacao } from './envio';
import { VerificacaoFormulario } from './Formulario';
import { faseDaVerificacao } from './fase';

/** Where coaches and health professionals prove their profession with a document. */
export function Verificacao() {
  const { t } = useI18n();
  const carga = useVerificacao();
  const atual = faseDaVerificacao(carga.dados);
  return (
    <Screen>
      <BackHeader title={t('verificacao.title')} />
      {carga.estado === 'carregar' ? (
        <Espera />
      ) : atual.fase === 'verificado' ? (
        <Estado icon="rosette" cor={VERDE} titulo={t('verificacao.perfilVerificado')}>
          {t('verificacao.perfilVerificadoSub')}
        </Estado>
      ) : atual.fase === 'pendente' ? (
        <Estado icon="clock" cor={AMBAR} titulo={t('verificacao.emAnalise')}>
          {t('verificacao.emAnaliseSub')}
        </Estado>
      ) : (
        <VerificacaoFormulario carga={carga} fase={atual} />
      )}
    </Screen>
  );
}

const VERDE = '#46BE71';
const AMBAR = '#E0A73E';

function Estado({ icon, cor, titulo, children }: { icon: IconName; cor: string; titulo: string; children: string }) {
  const { tokens } = useTheme();
  return (
    <View style={[estilos.estado, { borderColor: `${cor}66`, backgroundColor: `${cor}14` }]}>
      <Icon name={icon} size={32} color={cor} />
      <Text role="heading" style={{ fontSize: 18, fontWeight: 800, color: tokens.text }}>
        {titulo}
      </Text>
      <Text style={{ fontSize: 14, lineHeight: 21, textAlign: 'center', color: tokens.textMuted }}>{children}</Text>
    </View>
  );
}

const estilos = StyleSheet.create({
  estado: { alignItems: 'center', gap: 10, padding: 24, borderRadius: 16, borderWidth: 1 },
});
