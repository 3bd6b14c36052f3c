import { useWindowDimensions } from 'react-native';
import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { type Chave, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import type { Rota, Rotas } from '@/shell/rotas';
import { useTheme } from '@/shell/tema';
import { Fila, type IconName, NavCard } from '@/ui';
import { cabeNoCartao } from '@/ui/cartoes';
import { useMargens } from '@/ui/Screen';
import { aosPares } from './regras';

type DaHome = Extract<Chave, `home.${string}` | `diaDeJogo.home${string}`>;
type ComSubtitulo<K extends string = DaHome> = K extends DaHome ? (`${K}Sub` extends Chave ? K : never) : never;
type SemParametros = { [R in Rota]: Record<never, string> extends Rotas[R] ? R : never }[Rota];

/** A card that opens a screen as it is; the key of its subtitle is that of the title with "Sub" after it. */
export interface Atalho {
  icon: IconName;
  titulo: ComSubtitulo;
  rota: SemParametros;
  badge?: number;
}

const ENTRE = 12;
/** The widest that the browser draws the app, however wide its window. */
const LARGURA_MAXIMA = 480;

/** Whether a row takes two cards without breaking a word of any title. */
function useCabemAosPares(titulos: readonly string[]): boolean {
  const { letra } = useTheme();
  const { width } = useWindowDimensions();
  const { paddingHorizontal } = useMargens();
  const largura = (Math.min(width, LARGURA_MAXIMA) - 2 * paddingHorizontal - ENTRE) / 2;
  return titulos.every((titulo) => cabeNoCartao(titulo, largura, letra));
}

/**
 * Cards two by two, where a last one alone takes the whole width; with `largos`, or with letters too large for pairs,
 * each of them does.
 */
export function Atalhos({ atalhos, largos }: { atalhos: readonly Atalho[]; largos?: boolean }) {
  const { t } = useI18n();
  const cabem = useCabemAosPares(atalhos.map(({ titulo }) => t(titulo)));
  const { abrir } = useNavegar();
  useEcrasAPostos(atalhos.map(({ rota }) => rota));
  const cartao = ({ titulo, rota, ...resto }: Atalho, wide: boolean) => (
    <NavCard
      key={rota}
      {...resto}
      wide={wide}
      title={t(titulo)}
      subtitle={t(`${titulo}Sub`)}
      onPress={() => abrir(rota)}
    />
  );
  if (largos || !cabem) return atalhos.map((atalho) => cartao(atalho, true));
  return aosPares(atalhos).map((par) =>
    par.length === 1 ? (
      par.map((atalho) => cartao(atalho, true))
    ) : (
      <Fila key={par[0]?.rota} gap={ENTRE} style={{ alignItems: 'stretch' }}>
        {par.map((atalho) => cartao(atalho, false))}
      </Fila>
    ),
  );
}
