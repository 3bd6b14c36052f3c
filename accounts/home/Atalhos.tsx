import { type Chave, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import type { Rota, Rotas } from '@/shell/rotas';
import { Fila, type IconName, NavCard } from '@/ui';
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

/** Cards two by two, where a last one alone takes the whole width; with `largos` each of them does. */
export function Atalhos({ atalhos, largos }: { atalhos: readonly Atalho[]; largos?: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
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
  if (largos) return atalhos.map((atalho) => cartao(atalho, true));
  return aosPares(atalhos).map((par) =>
    par.length === 1 ? (
      par.map((atalho) => cartao(atalho, true))
    ) : (
      <Fila key={par[0]?.rota} gap={12} style={{ alignItems: 'stretch' }}>
        {par.map((atalho) => cartao(atalho, false))}
      </Fila>
    ),
  );
}
