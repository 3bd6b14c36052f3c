import { getSetting, lerAdiada, type QuemTreina, setSetting } from '@/data/store';
import { eObjeto, lerJson } from '@/data/store/linhas';
import type { Sala } from './tipos';

/** Of the last room that was played on this phone: its name, who tapped, and where the last one's reactions wait. */
const CHAVE = 'salaReacao:jogadores';

const nomeDe = ({ id, code }: Sala) => `${id} ${code}`;
const idDe = (atleta: QuemTreina | null) => atleta?.id ?? '';

async function lerNota(sala: Sala): Promise<{ quem: string[]; run: string | null }> {
  const { onde, quem, run } = lerJson(await getSetting(CHAVE), eObjeto, {});
  if (onde !== nomeDe(sala) || !Array.isArray(quem)) return { quem: [], run: null };
  return { quem: quem.map(String), run: typeof run === 'string' ? run : null };
}

export interface Passado {
  /** Where this athlete's reactions in this room wait to be stored: the app was ended during play. */
  run: string | null;
  /** How many correct reactions wait there. */
  acertos: number;
  /** Whether all that was tapped on this phone in this room before is theirs, and in no result yet. */
  proprio: boolean;
}

export async function lerPassado(sala: Sala, atleta: QuemTreina | null): Promise<Passado> {
  const { quem, run } = await lerNota(sala);
  const adiada = run ? await lerAdiada(run) : null;
  const espera = adiada && idDe(adiada.quem) === idDe(atleta) ? adiada.run : null;
  const proprio = quem.every((id) => id === idDe(atleta)) && (quem.length === 0 || !atleta || !!espera);
  return { run: espera && run, acertos: espera?.acertos ?? 0, proprio };
}

export async function anotarJogador(sala: Sala, atleta: QuemTreina | null, run: string): Promise<void> {
  const quem = new Set([...(await lerNota(sala)).quem, idDe(atleta)]);
  await setSetting(CHAVE, JSON.stringify({ onde: nomeDe(sala), quem: [...quem], run }));
}
