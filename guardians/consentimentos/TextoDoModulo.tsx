import type { ConsentimentoModulo } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Icon, Text } from '@/ui';
import { Toque } from '@/ui/Toque';

interface Props {
  texto: NonNullable<ConsentimentoModulo['texto']>;
  aberto: boolean;
  aoAbrir: (aberto: boolean) => void;
}

/** What one agrees to, folded away until it is opened. */
export function TextoDoModulo({ texto, aberto, aoAbrir }: Props) {
  const { t } = useI18n();
  return (
    <>
      <Toque
        aria-expanded={aberto}
        onPress={() => aoAbrir(!aberto)}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 }}
      >
        <Icon name={aberto ? 'chevron-up' : 'chevron-down'} size={16} cor="accent" />
        <Text letra="nota" peso={600} cor="accent" style={{ flexShrink: 1 }}>
          {aberto ? t('escolar.esconderTexto') : t('escolar.lerTexto', { v: texto.versao })}
        </Text>
      </Toque>
      {aberto && (
        <Cartao gap={6} style={{ padding: 12 }}>
          <Text letra="forte">{texto.titulo}</Text>
          <Text letra="nota" cor="text">
            {texto.corpo}
          </Text>
        </Cartao>
      )}
    </>
  );
}
