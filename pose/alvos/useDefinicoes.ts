import { useState } from 'react';
import { getSetting, setSetting } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import type { Track } from '../camara/pontos';

/** What the phone remembers of the drill, under these names. */
export interface Definicoes {
  som: boolean;
  trackPoint: Track;
  darkZones: boolean;
  assistenteEnquadramento: boolean;
}

export type Definir = <C extends keyof Definicoes>(chave: C, valor: Definicoes[C]) => void;

const INICIAIS: Definicoes = { som: true, trackPoint: 'wrist', darkZones: false, assistenteEnquadramento: true };

async function lerDefinicoes(): Promise<Definicoes> {
  const ligada = async (chave: Exclude<keyof Definicoes, 'trackPoint'>) => {
    const valor = await getSetting(chave);
    return valor === null ? INICIAIS[chave] : valor === '1';
  };
  const [som, darkZones, assistenteEnquadramento, ponto] = await Promise.all([
    ligada('som'),
    ligada('darkZones'),
    ligada('assistenteEnquadramento'),
    getSetting('trackPoint'),
  ]);
  return { som, darkZones, assistenteEnquadramento, trackPoint: ponto === 'hand' ? 'hand' : 'wrist' };
}

/** A change holds at once. Settings that can't be read or written keep nobody from playing. */
export function useDefinicoes(): { definicoes: Definicoes; definir: Definir; aLer: boolean } {
  const { dados, estado } = useCarregarLocal(['definicoesDosAlvos'], lerDefinicoes, { esquecer: true });
  const [mudadas, setMudadas] = useState<Partial<Definicoes>>({});
  const definir: Definir = (chave, valor) => {
    setMudadas((antes) => ({ ...antes, [chave]: valor }));
    setSetting(chave, typeof valor === 'string' ? valor : String(Number(valor))).catch(() => {});
  };
  return { definicoes: { ...INICIAIS, ...dados, ...mudadas }, definir, aLer: estado === 'carregar' };
}
