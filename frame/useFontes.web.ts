import { Asset } from 'expo-asset';
import { useEffect } from 'react';

const FONTES = {
  Inter_400Regular: require('@/assets/fonts/Inter_400Regular.ttf'),
  Inter_500Medium: require('@/assets/fonts/Inter_500Medium.ttf'),
  Inter_600SemiBold: require('@/assets/fonts/Inter_600SemiBold.ttf'),
  Inter_700Bold: require('@/assets/fonts/Inter_700Bold.ttf'),
  Sora_700Bold: require('@/assets/fonts/Sora_700Bold.ttf'),
  Sora_800ExtraBold: require('@/assets/fonts/Sora_800ExtraBold.ttf'),
};

/** Texts draw at once and take the fonts when they are there. All are fetched: a later screen may open without network. */
export function useFontes(): void {
  useEffect(() => {
    for (const [nome, ficheiro] of Object.entries(FONTES)) {
      const letra = new FontFace(nome, `url(${Asset.fromModule(ficheiro).uri})`, { display: 'swap' });
      document.fonts.add(letra);
      letra.load().catch(() => {}); // Without the file the system's own font stays.
    }
  }, []);
}
