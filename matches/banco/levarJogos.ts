import { podeRegistar } from '@/athletes';
import { apiListTeams, type EquipaDaLista } from '@/data/api';
import { apiJogos } from '@/data/api/jogos';
import { largarBancosSemJogo } from './largarBancos';
import { prepararProximos } from './prepararProximos';

/** Brings the next games of the teams that the account records to the phone, with who is called up by now. */
export async function levarJogos(token: string): Promise<true> {
  const { teams } = await apiListTeams(token);
  const levar = async ({ id }: EquipaDaLista) => {
    const { jogos } = await apiJogos(token, id);
    void largarBancosSemJogo(String(id), jogos);
    // So that it is tried again.
    if (!(await prepararProximos(jogos))) throw new Error();
  };
  await Promise.all(teams.filter(({ meu_papel }) => podeRegistar(meu_papel)).map(levar));
  return true;
}
