import { getSetting, type QuemTreina, setSetting } from '@/data/store';
import { eObjeto, lerJson } from '@/data/store/linhas';
import type { Sala } from './tipos';

/** Of the last room that was played on this phone: its name, and who tapped. */
const CHAVE = 'salaReacao:jogadores';

const nomeDe = ({ id, code }: Sala) => `${id} ${code}`;
const idDe = (atleta: QuemTreina | null) => atleta?.id ?? '';

async function lerJogadores(sala: Sala): Promise<string[]> {
  const { onde, quem } = lerJson(await getSetting(CHAVE), eObjeto, {});
  return onde === nomeDe(sala) && Array.isArray(quem) ? quem.map(String) : [];
}

/** Whether somebody else has tapped in this room on this phone, also before a restart. */
export const outroJogou = async (sala: Sala, atleta: QuemTreina | null): Promise<boolean> =>
  (await lerJogadores(sala)).some((id) => id !== idDe(atleta));

export async function anotarJogador(sala: Sala, atleta: QuemTreina | null): Promise<void> {
  const quem = new Set([...(await lerJogadores(sala)), idDe(atleta)]);
  await setSetting(CHAVE, JSON.stringify({ onde: nomeDe(sala), quem: [...quem] }));
}
