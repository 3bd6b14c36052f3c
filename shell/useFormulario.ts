import { useRef, useState } from 'react';

/** Each field that the person has changed: what it showed before the first change, and what it shows now. */
export type Tocados<C extends object> = { [K in keyof C]?: { de: C[K]; para: C[K] } };

const mesmo = (um: unknown, outro: unknown) => um === outro || JSON.stringify(um) === JSON.stringify(outro);

/** A field that is put back to what it showed counts as never changed. */
export function tocar<C extends object>(antes: Tocados<C>, guardado: C, novos: Partial<C>): Tocados<C> {
  const tocados = { ...antes };
  for (const campo of Object.keys(novos) as (keyof C)[]) {
    const de = (antes[campo] ?? { de: guardado[campo] }).de;
    const para = novos[campo] as C[typeof campo];
    if (mesmo(de, para)) delete tocados[campo];
    else tocados[campo] = { de, para };
  }
  return tocados;
}

/** What a save has to write: nothing that already stands in the record. */
export function mudadosDe<C extends object>(tocados: Tocados<C>, guardado: Partial<C>): Partial<C> {
  const mudados: Partial<C> = {};
  for (const campo of Object.keys(tocados) as (keyof C)[]) {
    const tocado = tocados[campo];
    if (tocado && !mesmo(tocado.para, guardado[campo])) mudados[campo] = tocado.para;
  }
  return mudados;
}

/** What still counts as changed once `guardados` are stored: what was typed since, which now starts from them. */
export function assentar<C extends object>(antes: Tocados<C>, guardados: Partial<C>): Tocados<C> {
  const tocados = { ...antes };
  for (const campo of Object.keys(guardados) as (keyof C)[]) {
    const [tocado, de] = [antes[campo], guardados[campo] as C[typeof campo]];
    if (!tocado) continue;
    if (mesmo(tocado.para, de)) delete tocados[campo];
    else tocados[campo] = { de, para: tocado.para };
  }
  return tocados;
}

/** A typed text as it is stored: null when it was emptied, and undefined, which changes nothing, when it wasn't touched. */
export const textoAGuardar = (escrito: string | undefined): string | null | undefined =>
  escrito === undefined ? undefined : escrito.trim() || null;

interface Opcoes<C extends object> {
  /** What had been typed before the app was ended. */
  inicio?: Tocados<C> | null | (() => Tocados<C> | null);
  /** Gets what the person has changed, with each change: null once nothing is left of it. */
  guardar?: (tocados: Tocados<C> | null) => void;
}

/**
 * A form over a stored record, which others change too. It holds what the person has changed and nothing else: the other
 * fields follow the record, so hand over `guardado` as it is now at each render. A save sends `mudados` alone; a call
 * that takes several fields together gets the untouched ones from the record as it is at that moment. With `useRascunho`
 * as its options it begins where the app was ended.
 */
export function useFormulario<C extends object>(guardado: C, { inicio, guardar }: Opcoes<C> = {}) {
  const [tocados, setTocados] = useState<Tocados<C>>(() => (typeof inicio === 'function' ? inicio() : inicio) ?? {});
  // Two changes may come before the form is drawn again.
  const atuais = useRef(tocados);
  const por = (novos: Tocados<C>) => {
    atuais.current = novos;
    setTocados(novos);
    guardar?.(Object.keys(novos).length ? novos : null);
  };
  const mudados = mudadosDe(tocados, guardado);
  return {
    /** What the fields show. */
    campos: { ...guardado, ...mudados },
    mudados,
    tocados,
    alterado: Object.keys(mudados).length > 0,
    /** Takes the new values, or how they follow from what the fields show at that moment. */
    mudar: (novos: Partial<C> | ((campos: C) => Partial<C>)) => {
      const campos = { ...guardado, ...mudadosDe(atuais.current, guardado) };
      por(tocar(atuais.current, guardado, typeof novos === 'function' ? novos(campos) : novos));
    },
    /** `tocados` as they are at that moment, for what goes on after an answer. */
    agora: () => atuais.current,
    /** After a save that leaves the form open: only what was typed while it ran counts as changed. */
    assentar: (guardados: Partial<C>) => por(assentar(atuais.current, guardados)),
    /** Once saved, or given up: every field shows the record again. */
    limpar: () => por({}),
  };
}

/**
 * For the form of one row, to be handed to it as its options: the screen holds what is being typed, since a long list
 * drops a row that is scrolled away. `guardar(null)` when another row's form opens.
 */
export function useEscritoNaLinha<C extends object>() {
  const [escrito] = useState(() => {
    let tocados: Tocados<C> | null = null;
    return {
      inicio: () => tocados,
      guardar: (novos: Tocados<C> | null) => {
        tocados = novos;
      },
    };
  });
  return escrito;
}
export type EscritoNaLinha<C extends object> = ReturnType<typeof useEscritoNaLinha<C>>;
