import Svg, { Path } from 'react-native-svg';
import type { FerramentaDeTelestracao } from '@/data/api';
import { ICONES } from '@/ui/icones.dados';

const CAMINHOS = {
  seta: ICONES['arrow-right'],
  linha: ICONES.activity,
  lupa: ICONES.search,
  medida: ICONES['ruler-2'],
  circulo: 'M5 12a7 7 0 1 0 14 0a7 7 0 1 0 -14 0',
  texto: 'M5 7v-2h14v2M12 5v14M9 19h6',
  zona: 'M3 7h11v10h-11zM14 12l7 -5v10z',
  comparar: 'M3 5h7v14h-7zM14 5h7v14h-7z',
  mais: 'M4 12a1 1 0 1 0 2 0a1 1 0 1 0 -2 0M11 12a1 1 0 1 0 2 0a1 1 0 1 0 -2 0M18 12a1 1 0 1 0 2 0a1 1 0 1 0 -2 0',
};

export function Glifo({ de, cor }: { de: FerramentaDeTelestracao | 'mais'; cor: string }) {
  return (
    <Svg width={17} height={17} viewBox="0 0 24 24" fill="none" aria-hidden>
      <Path d={CAMINHOS[de]} stroke={cor} strokeWidth={1.9} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  );
}
