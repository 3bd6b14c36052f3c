import { StyleSheet } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Text, Toque } from '@/ui';

/** The same teal in every edition. */
const FAIXA = {
  padding: 13,
  borderRadius: 11,
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: '#14B8A6',
  backgroundColor: 'rgba(20,184,166,0.14)',
};

/** Offers the approved exercises that the phone doesn't have yet. */
export function FaixaDeNovos({ aFazer, onPress }: { aFazer: boolean; onPress: () => void }) {
  const { t } = useI18n();
  return (
    <Toque disabled={aFazer} onPress={() => onPress()} style={FAIXA}>
      <Text letra="nota" peso={700} cor="#14B8A6" centro>
        {t(aFazer ? 'exercicios.updatingLibrary' : 'exercicios.libraryBanner')}
      </Text>
    </Toque>
  );
}
