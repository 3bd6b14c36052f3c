import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { useTheme } from '@/shell/tema';
import { BackHeader, type IconName, Label, NavCard, Screen, Text } from '@/ui';

const DRILLS = [
  { icone: 'target', nome: 'alvo', rota: 'drills/pose-spike' },
  { icone: 'bolt', nome: 'reacao', rota: 'drills/reacao-simples' },
  { icone: 'device', nome: 'gng', rota: 'drills/go-no-go' },
  { icone: 'grid', nome: 'simon', rota: 'drills/simon' },
  { icone: 'users', nome: 'sala', rota: 'drills/sala-reacao' },
  { icone: 'flame', nome: 'flash', rota: 'drills/flash' },
] as const satisfies Cartao[];

const CLASSIFICACOES = [
  { icone: 'trophy', nome: 'top100', rota: 'rankings' },
  { icone: 'rosette', nome: 'global', rota: 'global' },
] as const satisfies Cartao[];

interface Cartao {
  icone: IconName;
  nome: string;
  rota: string;
}

/** The menu of the drills; coaches and club directors also find the rankings. */
export function DrillsHub() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const tipo = useSessao()?.user.tipo;
  const cartao = ({ icone, nome, rota }: (typeof DRILLS | typeof CLASSIFICACOES)[number]) => (
    <NavCard
      key={rota}
      wide
      icon={icone}
      title={t(`drillsIndex.${nome}Title`)}
      subtitle={t(`drillsIndex.${nome}Sub`)}
      onPress={() => abrir(rota)}
    />
  );
  return (
    <Screen>
      <BackHeader title={t('drillsIndex.title')} />
      <Text style={{ fontSize: 13, lineHeight: 19, marginBottom: 16, color: tokens.textMuted }}>
        {t('drillsIndex.lead')}
      </Text>
      <View style={{ gap: 10 }}>{DRILLS.map(cartao)}</View>
      {(tipo === 'treinador' || tipo === 'dirigente') && (
        <View style={{ gap: 10, marginTop: 24 }}>
          <Label style={{ marginBottom: 0 }}>{t('drillsIndex.classificacoes')}</Label>
          {CLASSIFICACOES.map(cartao)}
        </View>
      )}
    </Screen>
  );
}
