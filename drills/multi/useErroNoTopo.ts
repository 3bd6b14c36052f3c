import { useRef } from 'react';
import type { ScrollView } from 'react-native';

/** For a page whose buttons are at its foot while a failure is told at its head: the page's ref, and the way up. */
export function useErroNoTopo() {
  const pagina = useRef<ScrollView>(null);
  return [pagina, () => pagina.current?.scrollTo({ y: 0 })] as const;
}
