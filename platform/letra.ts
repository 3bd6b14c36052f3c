import { useWindowDimensions } from 'react-native';

/** How many times their normal size the letters have, by the phone's settings. */
export const useLetra = (): number => useWindowDimensions().fontScale;

/** Only the browser's phones are set from here. */
export function mudarLetra(_letra: number): void {}
