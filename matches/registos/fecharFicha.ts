import type { DadosDaFicha } from '@/data/api';
import { apiFecharFicha, apiFicha } from '@/data/api/jogos';
import { exigirFicha } from './exigirFicha';

/**
 * Closes a sheet with the length that was typed. Where none was, with the one that the game has by then, or else with what
 * the screen showed: another coach may have put it right since.
 */
export async function fecharFicha(
  token: string,
  jogo: number | string,
  { escrita, mostrada }: { escrita?: number; mostrada: number },
): Promise<DadosDaFicha> {
  const duracao = escrita ?? exigirFicha(await apiFicha(token, jogo)).duracao ?? mostrada;
  return apiFecharFicha(token, jogo, duracao);
}
