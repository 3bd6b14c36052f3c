import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, SecondaryButton, Text } from '@/ui';
import { usePorEnviar } from './usePorEnviar';

interface Props {
  jogoId: string;
  /** Leaves out the button, where the screen's own way to the bench stands right below. */
  semBotao?: boolean;
}

/** Says on a game's other screens that records of this phone are missing there, and leads to the bench. */
export function FaltamRegistos({ jogoId, semBotao }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const n = usePorEnviar(jogoId);
  if (!n) return null;
  return (
    <Cartao tinta cor="aviso" gap={10} style={{ padding: 12 }}>
      <Text letra="nota" peso={700} cor="text">
        {t('banco.faltamAqui', { n })}
      </Text>
      {!semBotao && <SecondaryButton label={t('banco.abrir')} onPress={() => abrir('banco', { id: jogoId })} />}
    </Cartao>
  );
}
