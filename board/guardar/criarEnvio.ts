import { type Diagrama, serializar } from '@/catalogue/diagrama';
import { faltaRede, loginMorto } from '@/data/api';
import type { DesenhoPorGravar } from '@/data/store';
import { mensagemDe } from './mensagemDe';
import { ConflitoDiagrama, type CopiaGuardada, type RepositorioDeDiagramas } from './repositorio';

/** How often a save goes again over a copy that this board itself left on the server. */
const REPETICOES = 3;

/** How a save ended. */
export type Gravacao =
  | { tipo: 'gravado' }
  | { tipo: 'conflito'; atual: CopiaGuardada }
  | { tipo: 'falhou'; erro: string; semLogin: boolean; emEspera: boolean };

/** Saves a drawing, and knows what the server has of it and what still waits to go there. */
export function criarEnvio(ex: string, repositorio: Pick<RepositorioDeDiagramas, 'guardar'>) {
  /** The server's drawing as last loaded or saved, and its stamp. */
  let base: { texto: string | null; carimbo: string | null } = { texto: null, carimbo: null };
  /** What "Gravar" left to the next sync run. */
  let pedido: string | null = null;
  /** What this phone has sent: found on the server, it is no change from elsewhere. */
  const enviados = new Set<string>();
  /** The last save failed, and may have arrived all the same. */
  let emDuvida = false;

  async function enviar(documento: Diagrama, repeticoes = REPETICOES): Promise<void> {
    const texto = serializar(documento);
    enviados.add(texto);
    try {
      const { updatedAt } = await repositorio.guardar(ex, documento, base.carimbo);
      base = { texto, carimbo: updatedAt };
      pedido = null;
      enviados.clear();
    } catch (erro) {
      const nosso = erro instanceof ConflitoDiagrama && (enviados.has(erro.texto) || erro.texto === base.texto);
      if (!nosso || repeticoes === 0) throw erro;
      // An earlier save arrived and its reply didn't: nobody else's work is there.
      base.carimbo = erro.atual.updatedAt;
      await enviar(documento, repeticoes - 1);
    }
  }

  return {
    pedido: () => pedido,
    porConfirmar: () => emDuvida || !!pedido,
    /** Whether the coach has drawn more than the server has, or will get from the next sync run. */
    difere: (texto: string) => base.texto !== null && texto !== (pedido ?? base.texto),
    /** What the phone keeps of a drawing until it is saved. */
    porGravar: (texto: string): DesenhoPorGravar => ({
      diagrama: texto,
      de: base.texto,
      esperado: base.carimbo,
      pedido,
      enviados: [...enviados],
    }),

    /** The board goes on from this copy of the server's, and nothing waits. */
    partirDe(texto: string, carimbo: string | null): void {
      base = { texto, carimbo };
      pedido = null;
      emDuvida = false;
    },
    /** Takes up what was drawn here over an earlier copy. False when the server's has changed elsewhere since. */
    retomar(daqui: DesenhoPorGravar, texto: string, carimbo: string | null): boolean {
      for (const enviado of [daqui.pedido, ...(daqui.enviados ?? [])]) if (enviado) enviados.add(enviado);
      const continua = daqui.esperado === carimbo || daqui.de === texto || enviados.has(texto);
      base = continua ? { texto, carimbo } : { texto: daqui.de, carimbo: daqui.esperado };
      // A sync run may have taken the waiting drawing along since: then nothing waits any more.
      pedido = daqui.pedido === texto ? null : daqui.pedido;
      return continua;
    },

    /**
     * What waits is always the latest that the coach wants kept. Tell the phone before the save: a sync run under way
     * would send the earlier drawing after this one, and take this one for its own earlier try.
     */
    darLugarA(documento: Diagrama): void {
      const texto = serializar(documento);
      enviados.add(texto);
      if (pedido) pedido = texto;
    },
    async gravar(documento: Diagrama): Promise<Gravacao> {
      try {
        await enviar(documento);
        emDuvida = false;
        return { tipo: 'gravado' };
      } catch (erro) {
        emDuvida = true;
        if (erro instanceof ConflitoDiagrama) return { tipo: 'conflito', atual: erro.atual };
        const emEspera = faltaRede(erro);
        if (emEspera) pedido = serializar(documento);
        return { tipo: 'falhou', erro: mensagemDe(erro), semLogin: loginMorto(erro), emEspera };
      }
    },
  };
}

export type Envio = ReturnType<typeof criarEnvio>;
