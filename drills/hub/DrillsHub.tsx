import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { BackHeader, type IconName, Label, NavCard, Pilha, Screen, Text } from '@/ui';

const DRILLS = [
  { icone: 'target', nome: 'alvo', rota: 'drills/pose-spike' },
  { icone: 'bolt', nome: 'reacao', rota: 'drills/reacao-simples' },
  { icone: 'device', nome: 'gng', rota: 'drills/go-no-go' },
  { icone: 'grid', nome: 'simon', rota: 'drills/simon' },
  { icone: 'users', nome: 'sala', rota: 'drills/sala-reacao' },
  { icone: 'flame', nome: 'flash', rota: 'drills/flash' },
] as const satisfies Entrada[];

const CLASSIFICACOES = [
  { icone: 'trophy', nome: 'top100', rota: 'rankings' },
  { icone: 'rosette', nome: 'global', rota: 'global' },
] as const satisfies Entrada[];

interface Entrada {
  icone: IconName;
  nome: string;
  rota: string;
}

/** The menu of the drills; coaches and club directors also find the rankings. */
export function DrillsHub() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const tipo = useLogin()?.user.tipo;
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
      <Text letra="nota" style={{ marginBottom: 16 }}>
        {t('drillsIndex.lead')}
      </Text>
      <Pilha gap={10}>{DRILLS.map(cartao)}</Pilha>
      {(tipo === 'treinador' || tipo === 'dirigente') && (
        <Pilha gap={10} style={{ marginTop: 24 }}>
          <Label style={{ marginBottom: 0 }}>{t('drillsIndex.classificacoes')}</Label>
          {CLASSIFICACOES.map(cartao)}
        </Pilha>
      )}
    </Screen>
  );
}
