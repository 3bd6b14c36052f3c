import type { Db } from '@/data/db';
import type { Difusor } from '../../http/rota';
import { codigoDoCanal, salaDoCodigo, terminarSala } from '../salas';
import { criarCanais } from './canais';

const ESPERA_PELO_ANFITRIAO_MS = 30_000;

/** The rooms' channels. A room lasts while the phone that made it is in its channel. */
export function criarTempoReal(db: Db, agora: () => string, esperaMs = ESPERA_PELO_ANFITRIAO_MS) {
  /** By channel: a host can be back on a new socket before its old one is known to be dead. */
  const socketsDoAnfitriao = new Map<string, number>();
  const esperas = new Map<string, ReturnType<typeof setTimeout>>();
  /** The schedule of each room in play, for a phone that was not in the channel at the start. */
  const horarios = new Map<string, object>();
  let parado = false;

  function contar(canal: string, mais: 1 | -1): number {
    clearTimeout(esperas.get(canal));
    esperas.delete(canal);
    const quantos = (socketsDoAnfitriao.get(canal) ?? 0) + mais;
    if (quantos) socketsDoAnfitriao.set(canal, quantos);
    else socketsDoAnfitriao.delete(canal);
    return quantos;
  }

  const difundir: Difusor['difundir'] = (canal, evento, dados) => {
    if (evento === 'EventsScheduled') horarios.set(canal, dados);
    if (evento === 'RoomFinished') horarios.delete(canal);
    canais.difundir(canal, evento, dados);
  };

  const conferirSessoes: Difusor['conferirSessoes'] = async (tx) => {
    const presentes = canais.presentes();
    if (!presentes.length) return;
    const abertas = (await tx.all<{ resumo: string }>('SELECT resumo FROM sessoes')).map(({ resumo }) => resumo);
    for (const { sessoes, cortar } of presentes) {
      if (![...sessoes].every((sessao) => abertas.includes(sessao))) cortar();
    }
  };

  function terminar(canal: string): void {
    esperas.delete(canal);
    terminarSala(db, codigoDoCanal(canal), agora()).then(() => difundir(canal, 'RoomFinished', {}), console.error);
  }

  const canais = criarCanais({
    entrou(canal, { user_info }, dizer) {
      // The signature can be older than the sign-out.
      conferirSessoes(db).catch(console.error);
      if (user_info.anfitriao) contar(canal, 1);
      const horario = horarios.get(canal);
      if (horario) {
        dizer('EventsScheduled', horario);
        dizer('RoomStarted', {});
      }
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
    difundir,
    conferirSessoes,
    /** A server that stops ends no room: its phones come back to the next one. */
    parar(): void {
      parado = true;
      for (const espera of esperas.values()) clearTimeout(espera);
    },
  };
}
