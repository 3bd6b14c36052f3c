import { useState } from 'react';
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native';

/**
 * The room that the board has. Where a keyboard makes the window shorter, the board keeps its height under it: typing
 * in a sheet neither frames the pitch anew nor passes for a turn of the phone.
 */
export function useJanela(comFolha: boolean) {
  const { width, height } = useWindowDimensions();
  const [janela, setJanela] = useState({ width, height });
  function medir({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const eOTeclado = comFolha && layout.width === janela.width && layout.height < janela.height;
    // A browser measures a screen that lies under another as nothing.
    if (!eOTeclado && layout.width > 0) setJanela({ width: layout.width, height: layout.height });
  }
  return { largura: janela.width, altura: janela.height, deitado: janela.width > janela.height, medir };
}
