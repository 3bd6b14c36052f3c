import { useFocusEffect } from 'expo-router';
import { View } from 'react-native';
import { idadeAnos } from '@/data/idade';
import { getMyAtleta, listMedicoes } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { ensureMedicaoNotif, estadoLembrete } from '@/shell/avisos';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { Icon, Text } from '@/ui';
import { VEREDICTO_COR } from '@/ui/constantes';
import { Faixa, TextoDaCaixa } from '../home/Caixa';

const COR = VEREDICTO_COR.aceitavel;

async function porMedir({ user }: Auth): Promise<'first' | 'again' | null> {
  const atleta = await getMyAtleta(user.id);
  if (!atleta?.dataNascimento) return null;
  const [ultima] = await listMedicoes(atleta.id);
  const { atrasado } = estadoLembrete(ultima?.medido_em, idadeAnos(atleta.dataNascimento));
  if (!atrasado) return null;
  return ultima ? 'again' : 'first';
}

function agendarAviso(): void {
  void ensureMedicaoNotif();
}

/** Reminds athletes to measure height and weight, here and by a notice that follows the latest measurement. */
export function MedicaoLembrete() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const { dados: texto } = useCarregar(['por-medir'], porMedir);
  useFocusEffect(agendarAviso);
  if (!texto) return null;
  return (
    <Faixa
      borda={COR}
      fundo={`${COR}1A`}
      onPress={() => abrir('perfil')}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}
    >
      <Icon name="ruler-2" size={20} color={COR} />
      <View style={{ flex: 1, gap: 2 }}>
        <Text style={{ fontSize: 14, fontWeight: 700, color: tokens.text }}>{t('medicaoLembrete.title')}</Text>
        <TextoDaCaixa>{t(`medicaoLembrete.${texto}`)}</TextoDaCaixa>
      </View>
      <Icon name="chevron-right" size={16} color={tokens.textMuted} />
    </Faixa>
  );
}
