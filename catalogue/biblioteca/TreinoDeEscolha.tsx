import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Chip } from '@/ui/etiquetas';
import { Text } from '@/ui/Text';
import { definirTreinoDe, useCatalogoVisivel } from '../visibilidade';

/** Lets a coach of both kinds say whom they train now; nothing for anybody else. */
export function TreinoDeEscolha() {
  const { escolhe, treinoDe } = useCatalogoVisivel();
  const { tokens } = useTheme();
  const { t } = useI18n();
  if (!escolhe) return null;
  return (
    <View role="radiogroup" aria-label={t('exercicios.treinoDe')} style={estilos.linha}>
      <Text style={[estilos.legenda, { color: tokens.textMuted }]}>{t('exercicios.treinoDe')}</Text>
      <Chip
        label={t('exercicios.treinoCampo')}
        active={treinoDe === 'campo'}
        onPress={() => definirTreinoDe('campo')}
      />
      <Chip label={t('exercicios.treinoGr')} active={treinoDe === 'gr'} onPress={() => definirTreinoDe('gr')} />
    </View>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8 },
  legenda: { fontSize: 10, fontWeight: 600, letterSpacing: 1, textTransform: 'uppercase' },
});
