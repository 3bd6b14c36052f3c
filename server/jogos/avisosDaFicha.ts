import { criarCampo } from '@/matches/registos/emCampo';
import { MODO_DE, porMinuto } from '@/matches/registos/eventos';
import { type JogoACalcular, titularesDe } from './calcularFicha';
import type { RegrasDoJogo } from './regrasDoEscalao';

/** How far beyond its length a match ordinarily goes, in minutes. */
const DESCONTOS = 15;

/** What can't have happened as it was recorded. It is kept all the same: a refusal would lose it on the bench. */
export function avisosDaFicha(
  { linhas, eventos }: Pick<JogoACalcular, 'linhas' | 'eventos'>,
  { duracao, limite_substituicoes: limite, regresso_permitido }: RegrasDoJogo,
  nomeDe: (atleta: string) => string,
): string[] {
  const titulares = titularesDe(linhas);
  const campo = criarCampo(titulares);
  const avisos = new Set<string>();
  let substituicoes = 0;

  for (const evento of porMinuto(eventos)) {
    const { tipo, minuto, atleta_id, atleta2_id } = evento;
    const avisar = (texto: string) => avisos.add(`Aos ${minuto}': ${texto}.`);
    if (duracao !== null && minuto > duracao + DESCONTOS) avisar(`o jogo só tem ${duracao} minutos`);

    // A card can be shown on the bench, and without a line-up nobody knows who was playing.
    const emJogo = MODO_DE[tipo] === 'cartao' || !titulares.length ? [] : [atleta_id, tipo === 'golo' && atleta2_id];
    for (const id of emJogo) if (id && !campo.emCampo.has(id)) avisar(`${nomeDe(id)} não estava em campo`);

    if (tipo === 'substituicao' && atleta2_id) {
      const entra = nomeDe(atleta2_id);
      substituicoes++;
      if (limite !== null && substituicoes > limite) {
        avisar(`é a ${substituicoes}.ª substituição, e este escalão só permite ${limite}`);
      }
      if (campo.emCampo.has(atleta2_id)) avisar(`${entra} entra, mas já estava em campo`);
      else if (campo.expulsos.has(atleta2_id)) avisar(`${entra} entra depois de uma expulsão`);
      else if (!regresso_permitido && campo.substituidos.has(atleta2_id)) {
        avisar(`${entra} volta a entrar, o que este escalão não permite`);
      }
    }
    campo.jogar(evento);
  }
  return [...avisos];
}
