import type { Diagrama } from '@/catalogue/diagrama';
import { ApiError, loginMorto, semAcesso } from '@/data/api';
import type { DesenhoPorGravar } from '@/data/store';
import { mensagemDe } from './mensagemDe';
import type { procurarDesenho } from './procurarDesenho';
import type { CopiaGuardada } from './repositorio';

/** After this long without an answer, the phone's copy or the built-in drawing stands in. */
const ESPERA_MS = 1000;

/** Returns what cancels it. */
export type DaquiA = (ms: number, fazer: () => void) => () => void;

/** The board that waits for a drawing. */
interface Quem {
  /** Whether it has a drawing that the coach may be changing: then only the server's own answer still counts. */
  jaTem(): boolean;
  /** `deQuando` is null for the server's answer; `guardado` is what was drawn here before the app was ended. */
  chegou(achado: CopiaGuardada | null, deQuando: string | null, guardado: DesenhoPorGravar | null): void;
  /** The built-in drawing, to be looked at until the load ends. */
  provisorio(desenho: Diagrama): void;
  /** The load has failed, maybe after the phone's own copy had opened instead. */
  falhou(erro: string): void;
}

/** Loads a drawing from the server, and has the phone's own copies stand in while that takes long or fails. */
export function criarLeitura(
  procura: ReturnType<typeof procurarDesenho>,
  lerRascunho: () => Promise<DesenhoPorGravar | null>,
  daquiA: DaquiA,
  quem: Quem,
) {
  /** Drops the load under way: whatever it still brings counts no more. */
  let largar = () => {};

  async function ler(): Promise<void> {
    largar();
    let largada = false;
    const aindaFalta = () => !largada && !quem.jaTem();

    async function doTelefone(): Promise<void> {
      const [lido, guardado] = await Promise.all([procura.noTelefone(), lerRascunho()]);
      if (lido && aindaFalta()) quem.chegou(lido.achado, lido.deQuando, guardado);
    }
    async function daPlataforma(): Promise<void> {
      if (quem.jaTem()) return;
      // A stand-in that fails as well is passed over: what the coach needs to hear is how the load itself ends.
      const desenho = await procura.naPlataforma().catch(() => null);
      if (desenho && aindaFalta()) quem.provisorio(desenho);
    }

    const pararRelogio = daquiA(ESPERA_MS, () => doTelefone().then(daPlataforma));
    largar = () => {
      largada = true;
      pararRelogio();
    };
    try {
      const achado = await procura.noServidor();
      const guardado = await lerRascunho();
      if (!largada) quem.chegou(achado, null, guardado);
    } catch (erro) {
      // What the server refuses, or this version can't read, an older copy doesn't replace.
      if (erro instanceof ApiError && !semAcesso(erro) && !loginMorto(erro)) await doTelefone();
      if (largada) return;
      quem.falhou(mensagemDe(erro));
      await daPlataforma();
    } finally {
      pararRelogio();
    }
  }

  return { ler, largar: () => largar() };
}
