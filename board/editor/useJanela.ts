import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';

/** The time that a keyboard gets to leave after its sheet has closed. */
const RECOLHA_MS = 600;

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

  const comTeclado = aVista < altura;
  useEffect(() => {
    if (comFolha || !comTeclado) return;
    // It was no keyboard: the window itself was made shorter.
    const espera = setTimeout(() => setJanela((antes) => ({ ...antes, altura: antes.aVista })), RECOLHA_MS);
    return () => clearTimeout(espera);
  }, [comFolha, comTeclado]);
  return { largura, altura, deitado: largura > altura, comTeclado };
}
