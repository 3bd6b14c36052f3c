import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Label } from '@/ui';
import { DRILLS } from '../catalogo';
import { Chips } from './Chips';
import type { Escolha } from './escolha';

interface Props {
  textos: 'rankings' | 'global';
  escolha: Escolha;
  mudar: (escolha: Escolha) => void;
  children?: ReactNode;
}

/** Chooses the drill and the level of a ranking. A press on a drill always begins at its first level. */
export function FiltroDeDrill({ textos, escolha, mudar, children }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  return (
    <View style={{ marginBottom: 12 }}>
      <Label>{t(`${textos}.filterDrill`)}</Label>
      <Chips
        items={DRILLS.map((drill) => drill.short)}
        activeIndex={DRILLS.indexOf(escolha.drill)}
        onSelect={(i) => mudar({ ...escolha, drill: DRILLS[i] ?? escolha.drill, nivel: 0 })}
      />
      <View style={{ height: 1, marginVertical: 10, backgroundColor: tokens.line }} />
      <Label>{t(`${textos}.filterLevel`)}</Label>
      <Chips
        items={escolha.drill.levels.map((nivel) => nivel.label)}
        activeIndex={escolha.nivel}
        onSelect={(nivel) => mudar({ ...escolha, nivel })}
      />
      {children}
    </View>
  );
}
