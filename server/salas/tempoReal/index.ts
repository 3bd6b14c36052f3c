import type { Db } from '@/data/db';
import { codigoDoCanal, salaDoCodigo, terminarSala } from '../salas';
import { criarCanais } from './canais';

const ESPERA_PELO_ANFITRIAO_MS = 30_000;

/** The rooms' channels. A room lasts while the phone that made it is in its channel. */
export function criarTempoReal(db: Db, agora: () => string, esperaMs = ESPERA_PELO_ANFITRIAO_MS) {
  /** By channel: a host can be back on a new socket before its old one is known to be dead. */
  const socketsDoAnfitriao = new Map<string, number>();
  const esperas = new Map<string, ReturnType<typeof setTimeout>>();
  let parado = false;

  function contar(canal: string, mais: 1 | -1): number {
    clearTimeout(esperas.get(canal));
    esperas.delete(canal);
    const quantos = (socketsDoAnfitriao.get(canal) ?? 0) + mais;
    if (quantos) socketsDoAnfitriao.set(canal, quantos);
    else socketsDoAnfitriao.delete(canal);
    return quantos;
  }

  function terminar(canal: string): void {
    esperas.delete(canal);
    terminarSala(db, codigoDoCanal(canal), agora()).then(
      () => canais.difundir(canal, 'RoomFinished', {}),
      console.error,
    );
  }

  const canais = criarCanais({
    entrou(canal, { user_info }, dizer) {
      if (user_info.anfitriao) contar(canal, 1);
      salaDoCodigo(db, codigoDoCanal(canal)).then((sala) => {
        if (!sala || sala.terminada_em) dizer('RoomFinished', {});
      }, console.error);
    },
    saiu(canal, { user_info }, como) {
      if (!user_info.anfitriao || parado) return;
      const ficam = contar(canal, -1);
      if (como === 'de propósito') terminar(canal);
      else if (!ficam) esperas.set(canal, setTimeout(terminar, esperaMs, canal));
    },
  });

  return {
    ...canais,
    /** A server that stops ends no room: its phones come back to the next one. */
    parar(): void {
      parado = true;
      for (const espera of esperas.values()) clearTimeout(espera);
    },
  };
}
