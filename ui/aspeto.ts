import { PRODUTO } from '@/data/produto';
import { darkTokens, lightTokens, type Theme, type ThemeTokens, tokensFor } from '@/shell/cores';
import { useTheme } from '@/shell/tema';
import { type Cor, corDe, corDeTexto } from './cor';
import { PALETAS } from './paletas.dados';
import { SUP, supDe } from './sup';

const escuras = (sup: typeof SUP) => ({
  cartao: sup.cartaoA(0.7),
  campo: sup.fundoA(0.6),
  borda: sup.borda,
  bordaVoltar: sup.line,
  apagado: sup.faint,
  disco: sup.surface,
  etiqueta: 'rgba(151,167,156,0.10)',
  puxador: '#6E8078',
  alerta: sup.surface,
  janela: sup.cartaoA(1),
  neutro: sup.fundoA(0.5),
  segmento: sup.fundoA(0.5),
  perigo: 'rgba(176,82,76,0.12)',
  bordaPerigo: 'rgba(176,82,76,0.55)',
});

const BEGES = {
  campo: '#F4F2EC',
  neutro: '#F4F2EC',
  segmento: '#F1EEE6',
  disco: '#EAE7DD',
  borda: '#D8D3C4',
  bordaVoltar: '#E2DED2',
};

/** On another edition's bluish white the beiges would look soiled. */
const emVezDosBeges = ({ bg, line }: ThemeTokens): typeof BEGES => ({
  campo: bg,
  neutro: bg,
  segmento: bg,
  disco: bg,
  borda: line,
  bordaVoltar: line,
});

const CLAROS = tokensFor('light', PRODUTO.id);

/** The surfaces of the kit: mostly fixed colours in the light theme, the edition's palette in the dark one. */
const SUPERFICIES = {
  light: {
    ...(CLAROS === lightTokens ? BEGES : emVezDosBeges(CLAROS)),
    cartao: '#FFFFFF',
    apagado: '#B0B8AA',
    etiqueta: 'rgba(138,150,142,0.14)',
    puxador: '#FFFFFF',
    alerta: '#FFFFFF',
    janela: '#FFFFFF',
    perigo: 'rgba(180,35,31,0.08)',
    bordaPerigo: 'rgba(180,35,31,0.40)',
  },
  dark: escuras(SUP),
} satisfies Record<Theme, Record<string, string>>;

/** The dark surfaces that go with `darkTokens`, which `TemaEscuro` gives to every edition. */
const FIXAS = escuras(supDe(PALETAS.orvel_quane));

export function useAspeto() {
  const { tokens, theme, letra } = useTheme();
  return {
    tokens,
    theme,
    letra,
    cores: tokens === darkTokens ? FIXAS : SUPERFICIES[theme],
    pintar: (cor: Cor) => corDe(cor, tokens),
    corDoTexto: (cor: Cor) => corDeTexto(cor, tokens),
  };
}
