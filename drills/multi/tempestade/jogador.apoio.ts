import { vi } from 'vitest';
import type { RadioDeTeste } from '@/ble/radio.apoio';
import type { Mundo } from '@/data/sync/tempestade/mundo.apoio';
import type { Tempo } from '@/data/sync/tempestade/rede.apoio';
import type { Canal } from './canal.apoio';
import type { Livro } from './livro.apoio';

export interface Cena extends Mundo {
  radio: RadioDeTeste;
  canal: Canal;
  livro: Livro;
  /** The room that is played now, counted from 1. */
  sala: number;
  /** Nothing goes wrong by itself, and nobody overlooks a light. */
  calma: boolean;
}

const ATE_AO_FRAME_MS = 20;

/** A phone with both drills, and whoever holds it: taps what lights, and tells the book. */
export async function criarJogador(nome: string, contas: readonly number[], cena: Cena) {
  const { relogio, servico, rede, radio, canal, acaso, livro } = cena;
  const telefone = await cena.telefone(nome);
  const faz = (passo: () => unknown) => void relogio.em(0, passo, telefone.processo);
  let toques = 0;
  let ultimaRede: Partial<Tempo> = {};
  /** What to tell the book once the host must have the taps that this phone made as a Bluetooth guest. */
  let porEntregar: (() => void)[] = [];

  /** The drills of the app that has just started, with the real transports. */
  async function abrirDrills() {
    const { processo, app } = telefone;
    const ouvintesDaRede = new Set<(comRede: boolean) => void>();
    vi.doMock('@/platform/rede', () => ({
      aoMudarRede(ouvir: (comRede: boolean) => void) {
        ouvintesDaRede.add(ouvir);
        faz(() => ouvintesDaRede.has(ouvir) && ouvir(rede.temRede(processo)));
        return () => ouvintesDaRede.delete(ouvir);
      },
    }));
    (await import('@/platform/aoVoltarARede')).aoVoltarARede(app.sync.syncNow);
    const ambiente = {
      ...(await import('../ambiente')).ESTE_TELEFONE,
      aparelho: radio.telefone(nome, { correr: faz }),
      monotonic: () => Date.now() - processo.desvio,
      pedirPermissoesBle: async () => true,
      tempoReal: canal.definicoes(nome, processo),
    };
    const sala = (await import('../../sala/motorDaSala')).criarMotorDaSala(ambiente);
    const flash = (await import('../../flash/motorDoFlash')).criarMotorDoFlash(ambiente);
    const { getDeviceId } = await import('../../ligacao/getDeviceId');

    /** Sees each new light, and mostly taps it while it is on. */
    function reagir<L>(acesa: () => L | null, apareceu: (luz: L, em: number) => void, tocar: typeof tocarNaSala) {
      let vista: L | null = null;
      return () => {
        const luz = acesa();
        if (!luz || luz === vista) return;
        vista = luz;
        toques += 1;
        const [visto, ms] = [ambiente.monotonic() + ATE_AO_FRAME_MS, 150 + (toques % 400)];
        setTimeout(() => apareceu(luz, visto), ATE_AO_FRAME_MS);
        if (cena.calma || acaso.sim(0.95))
          setTimeout(() => acesa() === luz && tocar(visto + ms, ms), ATE_AO_FRAME_MS + ms + 10);
      };
    }
    function tocarNaSala(instante: number, ms: number): void {
      const { anfitriao, sala: onde } = sala.ler();
      const dever = livro.tocou(cena.sala, nome, ms);
      // Online the queue has the tap already, and a host records its own. A Bluetooth guest's may still be on its way.
      if (onde?.id || anfitriao) dever();
      else porEntregar.push(dever);
      sala.tocou(instante);
    }
    sala.ouvir(reagir(() => sala.ler().estimulo, sala.apareceu, tocarNaSala));
    flash.ouvir(
      reagir(
        () => flash.ler().luz,
        flash.apareceu,
        (instante) => flash.tocou(instante),
      ),
    );

    sala.ouvir(() => {
      const { fase, anfitriao, sala: onde, classificacao } = sala.ler();
      if (fase === 'idle') porEntregar = [];
      else if (anfitriao && onde?.id === 0) livro.mostrou(cena.sala, classificacao);
    });
    let ultimaRun: unknown;
    flash.ouvir(() => {
      const { runs, sala: onde } = flash.ler();
      const run = runs.at(-1);
      if (run && run !== ultimaRun) livro.terminou(cena.sala, run, !!onde?.id);
      ultimaRun = run;
    });
    return { ...app, sala, flash, getDeviceId, ouvintesDaRede, aparelho: ambiente.aparelho };
  }

  const jogador = {
    nome,
    contas,
    app: await abrirDrills(),
    /** Begins something on this phone, and doesn't wait for it. */
    faz,
    /** Does something on this phone, while time passes. */
    fazer: <T>(passos: () => Promise<T>) => relogio.fazer(telefone.processo, passos),

    entrarNaConta: (conta: number) =>
      jogador.fazer(async () => {
        const { login, sync, getDeviceId } = jogador.app;
        await login.comecarLogin(await servico.entrar(conta));
        livro.telefone(await getDeviceId(), nome);
        sync.syncNow();
      }),

    /** The link of this guest has stood for long enough: the host must have all its taps. */
    entregou(): void {
      for (const dever of porEntregar.splice(0)) dever();
    },

    cortarCanal: () => canal.cortar(telefone.processo),

    /** The phone hears the right time from its network. */
    acertarRelogio(): void {
      telefone.processo.desvio = acaso.entre(-1000, 1000);
    },

    /** Changes its network. The phone notices when it has gone or come back. */
    mudarRede(tempo: Partial<Tempo> = {}): void {
      const { app } = jogador;
      const tinhaRede = rede.temRede(telefone.processo);
      rede.definir(telefone.processo, tempo);
      ultimaRede = tempo;
      const comRede = rede.temRede(telefone.processo);
      if (comRede === tinhaRede) return;
      if (!comRede) jogador.cortarCanal();
      for (const ouvir of app.ouvintesDaRede) faz(() => app.ouvintesDaRede.has(ouvir) && ouvir(comRede));
    },

    /** Ends the app in the middle of whatever it does, and opens it again. */
    async reiniciar(): Promise<void> {
      await telefone.matar();
      jogador.cortarCanal();
      jogador.app.aparelho.matar();
      porEntregar = [];
      await telefone.ligar();
      rede.definir(telefone.processo, ultimaRede);
      jogador.app = await abrirDrills();
    },
  };
  return jogador;
}
export type Jogador = Awaited<ReturnType<typeof criarJogador>>;
