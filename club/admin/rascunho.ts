import { createContext, useContext } from 'react';

type Escrito = readonly [texto: string, mudar: (texto: string) => void];

/**
 * What is being typed in the form of one row, held by the screen: a long list drops a row that is scrolled away. Only
 * the form reads it, so a letter doesn't draw the list anew.
 */
export const Rascunho = createContext<Escrito>(['', () => {}]);
export const useRascunho = () => useContext(Rascunho);
