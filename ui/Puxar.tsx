import { useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useAspeto } from './aspeto';

/** Pull to refresh, as a list's `refreshControl`. Its spinner turns for a pull only, not for a reload by itself. */
export function Puxar({ aoPuxar, ...daLista }: { aoPuxar: () => Promise<unknown> } & Partial<RefreshControlProps>) {
  const { tokens } = useAspeto();
  const [aRodar, setARodar] = useState(false);
  const puxar = () => {
    const parar = () => setARodar(false);
    setARodar(true);
    aoPuxar().then(parar, parar);
  };
  return (
    <RefreshControl
      {...daLista}
      refreshing={aRodar}
      onRefresh={puxar}
      colors={[tokens.accent]}
      progressBackgroundColor={tokens.surface}
    />
  );
}
