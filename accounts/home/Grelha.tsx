import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { type Chave, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import type { Rota, Rotas } from '@/shell/rotas';
import { type IconName, NavCard } from '@/ui';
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

export function useCartoes() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return ({ icon, titulo, rota, badge }: Atalho): CartaoDaGrelha => ({
    icon,
    badge,
    title: t(titulo),
    subtitle: t(`${titulo}Sub`),
    onPress: () => abrir(rota),
  });
}

export type CartaoDaGrelha = Omit<ComponentProps<typeof NavCard>, 'wide'>;

/** Cards two by two; a last one alone takes the whole width. Titles in one grid are distinct. */
export function GrelhaDeCartoes({ cartoes }: { cartoes: readonly CartaoDaGrelha[] }) {
  return aosPares(cartoes).map((par) =>
    par.length === 1 ? (
      par.map((cartao) => <NavCard key={cartao.title} wide {...cartao} />)
    ) : (
      <View key={par[0]?.title} style={{ flexDirection: 'row', gap: 12 }}>
        {par.map((cartao) => (
          <NavCard key={cartao.title} {...cartao} />
        ))}
      </View>
    ),
  );
}
