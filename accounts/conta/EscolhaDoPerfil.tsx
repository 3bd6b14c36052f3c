import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Chip, Label, Text } from '@/ui';
import { notaDoRegisto, OPCOES_REGISTO, type OpcaoRegisto } from '../perfis';

interface Props {
  escolhida: OpcaoRegisto;
  onEscolher: (opcao: OpcaoRegisto) => void;
}

/** What somebody can sign up as in this edition, and what the choice means. */
export function ContaPerfis({ escolhida, onEscolher }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  return (
    <View>
      <Label>{t('conta.perfilLabel')}</Label>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {OPCOES_REGISTO.map((opcao) => (
          <Chip
            key={opcao.id}
            label={opcao.label}
            active={opcao.id === escolhida.id}
            onPress={() => onEscolher(opcao)}
          />
        ))}
      </View>
      <Text style={{ fontSize: 12, lineHeight: 18, fontStyle: 'italic', color: tokens.textMuted, marginTop: 8 }}>
        {t(notaDoRegisto(escolhida))}
      </Text>
    </View>
  );
}
