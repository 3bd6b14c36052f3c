import type { Db } from '@/data/db';
import type { StimulusEvent } from '@/drills/sala/buildOfflineSchedule';
import type { Difusor } from '../../http/rota';
import { codigoDoCanal, resultadosDe, salaDoCodigo, terminarSala } from '../salas';
import { acertarHorario, type Mudanca, telefonesDe } from '../vezes';
import { type Avisar, criarCanais } from './canais';

const ESPERA_PELO_ANFITRIAO_MS = 30_000;

/** The rooms' channels. A room lasts while the phone that made it is in its channel. */
export function criarTempoReal(
  db: Db,
  agora: () => string,
  esperaMs = ESPERA_PELO_ANFITRIAO_MS,
  avisar: Avisar = (_evento, dados) => dados,
) {
  /**
   * How many sockets the host has in each channel: a host can be back on a new one before the old one is known to be
   * dead.
   */
  const socketsDoAnfitriao = new Map<string, number>();
  const esperas = new Map<string, ReturnType<typeof setTimeout>>();
  /** The schedule of each room in play, for a phone that was not in the channel at the start. */
  const horarios = new Map<string, { events: readonly StimulusEvent[] }>();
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
    if (evento === 'EventsScheduled') horarios.set(canal, dados as { events: StimulusEvent[] });
    if (evento === 'RoomFinished') horarios.delete(canal);
    canais.difundir(canal, evento, dados);
  };

  const conferirSessoes: Difusor['conferirSessoes'] = async (tx) => {
    const presentes = canais.presentes();
    if (!presentes.length) return;
    const abertas = (await tx.all<{ resumo: string }>('SELECT resumo FROM logins')).map(({ resumo }) => resumo);
    for (const { logins, cortar } of presentes) {
      if (![...logins].every((login) => abertas.includes(login))) cortar();
    }
  };

  function terminar(canal: string): void {
    esperas.delete(canal);
    terminarSala(db, codigoDoCanal(canal), agora()).then(() => difundir(canal, 'RoomFinished', {}), console.error);
  }

  /** Somebody came in or left during play: the coming turns go to whoever is there. */
  async function darVezes(canal: string, mudanca: Mudanca): Promise<void> {
    const sala = await salaDoCodigo(db, codigoDoCanal(canal));
    if (!sala) return;
    const telefones = await telefonesDe(db, sala);
    const horario = horarios.get(canal)?.events ?? [];
    const emJogo = { sala, telefones, noCanal: canais.contas(canal), horario };
    const events = acertarHorario(emJogo, mudanca, agora());
    if (events) difundir(canal, 'EventsScheduled', { events });
  }

  /** What a phone that comes in late or again has missed. */
  async function porEmDia(canal: string, dizer: (evento: string, dados: object) => void): Promise<void> {
    const sala = await salaDoCodigo(db, codigoDoCanal(canal));
    if (sala?.modo === 'sala') for (const resultado of await resultadosDe(db, sala)) dizer('ResultRecorded', resultado);
    if (!sala || sala.terminada_em) dizer('RoomFinished', {});
  }

  const canais = criarCanais(avisar, {
    entrou(canal, { user_id, user_info }, dizer) {
      // A signature can be older than the phone's sign-out, so the sign-ins are checked again.
      conferirSessoes(db).catch(console.error);
      if (user_info.anfitriao) contar(canal, 1);
      const horario = horarios.get(canal);
      if (horario) {
        dizer('EventsScheduled', horario);
        dizer('RoomStarted', {});
      }
      porEmDia(canal, dizer).catch(console.error);
      if (horario) darVezes(canal, { conta: Number(user_id), como: 'entrou' }).catch(console.error);
    },
    saiu(canal, { user_id, user_info }, como) {
      if (parado) return;
      if (!user_info.anfitriao) {
        const conta = Number(user_id);
        // An account leaves the game with its last phone, and not for a link that broke: that phone plays on.
        const deVez = como === 'de propósito' && !canais.contas(canal).includes(conta);
        if (deVez && horarios.has(canal)) darVezes(canal, { conta, como: 'saiu' }).catch(console.error);
        return;
      }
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
