import type { AmbienteDaSala } from '../multi/ambiente';
import { criarGinasioVazio } from '../multi/ginasio.apoio';
import { ESCOLHAS_INICIAIS, type Escolhas } from './regras';

/**
 * A gym whose phones play the reaction room, each with an athlete who taps what lights. With `comCanal` they hear the
 * server's own channel; without it a test says what arrives.
 */
export async function criarGinasio({ comCanal = false } = {}) {
  const ginasio = await criarGinasioVazio({ comCanal });
  type Telefone = Omit<Awaited<ReturnType<typeof ginasio.novoTelefone>>, 'reabrir'>;

  async function jogar(telefone: Telefone, diferente: Partial<AmbienteDaSala>) {
    const { atleta, fazer, agora: monotonic } = telefone;
    const { criarMotorDaSala } = await import('./motorDaSala');
    const motor = criarMotorDaSala({ ...telefone.ambiente, ...diferente });

    /** When each stimulus lit, by the right time. The athlete sees it 20 ms later, and takes `reacaoMs` from there. */
    const luzes: { sequence: number; em: number }[] = [];
    const atletaEmCampo = { reacaoMs: 200 as number | null };
    motor.ouvir(() => {
      const { estimulo } = motor.ler();
      if (!estimulo || estimulo.sequence === luzes.at(-1)?.sequence) return;
      const visto = monotonic() + 20;
      luzes.push({ sequence: estimulo.sequence, em: monotonic() });
      const { reacaoMs } = atletaEmCampo;
      setTimeout(() => motor.apareceu(estimulo, visto), 20);
      // The app hears of the finger later than it lands.
      if (reacaoMs !== null) setTimeout(() => motor.tocou(visto + reacaoMs), 50 + reacaoMs);
    });

    const com = (escolhas: Partial<Escolhas>) => ({ ...ESCOLHAS_INICIAIS, atleta, ...escolhas });
    return Object.assign(atletaEmCampo, {
      ...telefone,
      motor,
      luzes,
      criar: (escolhas: Partial<Escolhas>) => fazer(() => motor.criar(com(escolhas))),
      entrar: (codigo = '', escolhas: Partial<Escolhas> = {}) => fazer(() => motor.entrar(com(escolhas), codigo)),
    });
  }

  async function jogador(nome: string, diferente: Partial<AmbienteDaSala> = {}) {
    const { reabrir, ...telefone } = await ginasio.novoTelefone(nome);
    return Object.assign(await jogar(telefone, diferente), {
      reabrir: async () => jogar(await reabrir(), diferente),
    });
  }

  return { ...ginasio, jogador };
}
export type Ginasio = Awaited<ReturnType<typeof criarGinasio>>;
