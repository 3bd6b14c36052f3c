import { apiAssessProtocols, apiTeamBenchmark, type TeamBenchmark } from '@/data/api';
import { atletasSoLeitura, listAtletas, resolverServerTeamId } from '@/data/store';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { buscarEquipas, lerEquipas } from '../equipa/leituras';
import { lerPapel, podeRegistar } from '../equipa/papeis';

/** What there is to choose from: the protocols and, unless the team is given, the teams that the server has. */
export async function lerEscolhas(token: string, comEquipas: boolean) {
  const [{ protocols }] = await Promise.all([apiAssessProtocols(token), comEquipas && buscarEquipas(token)]);
  const equipas = (comEquipas && (await lerEquipas())) || [];
  return { protocolos: protocols ?? {}, equipas: equipas.filter(({ teamId }) => teamId !== null) };
}

export interface AtletaNaEquipa {
  atletaId: string;
  name: string;
  teamId: number;
  progress: TeamBenchmark['athletes'][number]['progress'];
  soLer: boolean;
}

/**
 * The account's role on a team. The screen before this one has just stored it, with the list of teams or with the team
 * itself.
 */
async function papelNaEquipa(teamId: number, daLista: boolean) {
  const naLista = (await lerEquipas())?.find((equipa) => equipa.teamId === teamId)?.papel;
  return daLista ? naLista : ((await lerPapel('team', teamId)) ?? naLista);
}

/** A team on one protocol, by either of its references; null while the team is only on this phone. */
export async function lerBenchmark(
  token: string,
  { equipa, daLista, protocolo }: { equipa: string; daLista: boolean; protocolo: string },
): Promise<AtletaNaEquipa[] | null> {
  const teamId = await resolverServerTeamId(equipa);
  if (teamId === null) return null;
  const [{ athletes }, papel, soLeitura, nomeDe] = await Promise.all([
    apiTeamBenchmark(token, teamId, protocolo),
    papelNaEquipa(teamId, daLista),
    atletasSoLeitura(),
    listAtletas().then(nomesDistintos),
  ]);
  return athletes.map(({ athlete: { id, name }, progress }) => ({
    atletaId: id,
    name: nomeDe({ id, nome: name ?? id }),
    teamId,
    progress,
    soLer: soLeitura.has(id) || !podeRegistar(papel),
  }));
}
