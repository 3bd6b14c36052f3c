import type { AmbienteDaSala } from '../multi/ambiente';
import { criarGinasioVazio } from '../multi/ginasio.apoio';
import { type EscolhasDaRun, type EscolhasDaSala, RUN_INICIAL, SALA_INICIAL } from './regras';
import type { Luz } from './tipos';

/**
 * A pitch whose phones play Flash, with an athlete who taps the one that lights. With `comCanal` they hear the server's
 * own channels.
 */
export async function criarCampo({ comCanal = false } = {}) {
  const ginasio = await criarGinasioVazio({ comCanal });

  async function jogador(nome: string, { conta, ...diferente }: Partial<AmbienteDaSala> & { conta?: number } = {}) {
    const telefone = await ginasio.novoTelefone(nome, conta);
    const { atleta, fazer, agora } = telefone;
    const { criarMotorDoFlash } = await import('./motorDoFlash');
    const motor = criarMotorDoFlash({ ...telefone.ambiente, ...diferente });

    /** The athlete sees a light 20 ms after it came, and takes `reacaoMs` from there; with null nobody taps. */
    const atletaEmCampo = { reacaoMs: 400 as number | null };
    const luzes: Luz[] = [];
    motor.ouvir(() => {
      const { luz } = motor.ler();
      if (!luz || luz === luzes.at(-1)) return;
      luzes.push(luz);
      const visto = agora() + 20;
      const { reacaoMs } = atletaEmCampo;
      setTimeout(() => motor.apareceu(luz, visto), 20);
      // The app hears of the finger later than it lands.
      if (reacaoMs !== null) setTimeout(() => motor.tocou(visto + reacaoMs), 25 + reacaoMs);
    });

    return Object.assign(atletaEmCampo, {
      ...telefone,
      motor,
      luzes,
      criar: (escolhas: Partial<EscolhasDaSala> = {}) => fazer(() => motor.criar({ ...SALA_INICIAL, ...escolhas })),
      entrar: (codigo = '', escolhas: Partial<EscolhasDaSala> = {}) =>
        fazer(() => motor.entrar({ ...SALA_INICIAL, ...escolhas }, codigo)),
      iniciar: (escolhas: Partial<EscolhasDaRun> = {}) =>
        fazer(() => motor.iniciarRun({ ...RUN_INICIAL, atleta, ...escolhas })),
    });
  }

  return { ...ginasio, jogador };
}
export type Campo = Awaited<ReturnType<typeof criarCampo>>;
