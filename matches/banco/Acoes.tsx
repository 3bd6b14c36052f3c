import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Fila, Text, Toque } from '@/ui';

const ACOES = [
  { acao: 'golo', fundo: 'rgba(168,204,48,.18)', borda: '#5E8F14', dark: '#B9DA4A', light: '#4E7A10' },
  { acao: 'sofrido', fundo: 'rgba(242,106,27,.14)', borda: '#C9500E', dark: '#FF9A5C', light: '#A8400A' },
  { acao: 'cartao', fundo: 'rgba(242,213,60,.14)', borda: '#9C8A1F', dark: '#F2D53C', light: '#7A6710' },
  { acao: 'substituicao', fundo: 'rgba(31,165,188,.22)', borda: '#1FA5BC', dark: '#82D7E7', light: '#0D667B' },
] as const;
export type Acao = (typeof ACOES)[number]['acao'];

/** Between the two rows. */
export const ENTRE_ACOES = 10;

/** The four big buttons; the one whose panel is open has a thick border. */
export function Acoes({ aberta, onPress }: { aberta: Acao | undefined; onPress: (acao: Acao) => void }) {
  const { t } = useI18n();
  const { theme } = useTheme();
  return (
    <Fila quebra gap={ENTRE_ACOES}>
      {ACOES.map(({ acao, fundo, borda, ...letras }) => (
        <Toque
          key={acao}
          aria-expanded={acao === 'sofrido' ? undefined : acao === aberta}
          opacidade={0.6}
          onPress={() => onPress(acao)}
          style={{
            flexGrow: 1,
            flexBasis: '45%',
            minHeight: 72,
            justifyContent: 'center',
            borderRadius: 16,
            // The open button's thicker border takes its room from the padding, so that the word keeps its own.
            borderWidth: acao === aberta ? 4 : 1.5,
            paddingHorizontal: acao === aberta ? 1 : 3.5,
            borderColor: borda,
            backgroundColor: fundo,
          }}
        >
          <Text letra="destaque" cor={letras[theme]} centro maxFontSizeMultiplier={1.1} style={{ fontSize: 17 }}>
            {t(`banco.${acao}`)}
          </Text>
        </Toque>
      ))}
    </Fila>
  );
}
