import { useState } from 'react';
import { useWindowDimensions } from 'react-native';

/**
 * The room that the board has. Where a keyboard makes the window shorter, the board keeps its height under it: typing
 * in a sheet neither frames the pitch anew nor passes for a turn of the phone.
 */
export function useJanela(comFolha: boolean) {
  const { width, height } = useWindowDimensions();
  const [janela, setJanela] = useState({ largura: width, altura: height, aVista: height });
  const { largura, altura, aVista } = janela;
  if (width !== largura || height !== aVista) {
    const eOTeclado = comFolha && width === largura && height < altura;
    setJanela({ largura: width, altura: eOTeclado ? altura : height, aVista: height });
  }
  return { largura, altura, deitado: largura > altura, comTeclado: aVista < altura };
}
