/*
 * Drives a link test in which one phone advertises under a drawn code and another joins by typing
 * it, then sends pings and compares clocks. The whole state is one object that `mudar` replaces
 * and hands to `aoMudar`, and log lines go through it too. Starting, pinging and probing run
 * through `tentar`, which drops outcomes that arrive after a stop. The open transport is shared:
 * `serHost` or `ligar` sets it, `largar` clears it, and without one a ping or a clock probe does
 * nothing.
 */
import { BleHostTransport } from '@/ble/BleHostTransport';
import type { RoomTransport } from '@/ble/deviceMessage';
import { type AparelhoBle, criarConvidadoBle } from '@/ble/ligar';
import { createNativeBlePeripheralAdapter } from '@/ble/peripheralAdapter';
import { novoCodigoBle } from '../multi/codigo';
import type { bleDiagnostico } from './bleDiagnostico.textos';

type Texto = keyof typeof bleDiagnostico;

interface LinhaDoRegisto {
  n: number;
  texto: Texto;
  valores?: Record<string, string | number>;
}

export interface Diagnostico {
  /** Once set it stays: a new test begins by opening the screen again. */
  papel: 'host' | 'guest' | null;
  codigo: string;
  situacao: 'parado' | 'aAnunciar' | 'aAnunciarEspera' | 'aProcurarHost' | 'ligadoAoHost' | 'falha';
  pings: number;
  escritas: number;
  /**
   * Null from the sending of a ping until a pong with a numeric `t` comes back.
   */
  idaEVoltaMs: number | null;
  /**
   * The host's clock minus this phone's, positive when the host is ahead.
   */
  desvioMs: number | null;
  /** Newest first. */
  registo: LinhaDoRegisto[];
}

/**
 * What a stop resets. Role, code, offset and log are left out, so they outlive it.
 */
const SEM_CONTAGENS = { situacao: 'parado', pings: 0, escritas: 0, idaEVoltaMs: null } as const;
export const INICIO: Diagnostico = { ...SEM_CONTAGENS, papel: null, codigo: '', desvioMs: null, registo: [] };

const MAXIMO_DE_LINHAS = 12;
const MINIMO_DO_CODIGO = 3;

/** The test of the link between two phones, over the transports that the drills use. */
export function criarDiagnostico(
  aparelho: AparelhoBle,
  pedirPermissoes: () => Promise<boolean>,
  aoMudar: (estado: Diagnostico) => void,
) {
  const { agora, aleatorio } = aparelho;
  let estado = INICIO;
  let transporte: RoomTransport | null = null;
  let deixarDeContar: (() => void) | undefined;
  /** Counts the stops: what was begun before one comes to nothing. */
  let vez = 0;

  function anotar(texto: Texto, valores?: LinhaDoRegisto['valores'], mudancas?: Partial<Diagnostico>): void {
    const linha = { n: (estado.registo[0]?.n ?? 0) + 1, texto, valores };
    // The line and the changes that belong to it go out in one update, so the screen gets no state
    // with only half of them.
    mudar({ ...mudancas, registo: [linha, ...estado.registo].slice(0, MAXIMO_DE_LINHAS) });
  }

  function mudar(mudancas: Partial<Diagnostico>): void {
    estado = { ...estado, ...mudancas };
    aoMudar(estado);
  }

  const falha = (erro: unknown) => ({ msg: erro instanceof Error ? erro.message : String(erro) });

  /** Runs `fazer` and hands what comes of it to `feito` or `falhou`, unless the test was stopped meanwhile. */
  async function tentar<T>(fazer: () => Promise<T>, feito: (valor: T) => unknown, falhou: (erro: unknown) => unknown) {
    // Taken before `fazer` starts, so a stop at any moment of the wait makes the numbers differ
    // and the outcome is ignored.
    const minha = vez;
    // Both handlers sit in one `then`, so an error thrown by `feito` rejects the call and doesn't
    // reach `falhou`. What a handler returns is awaited, which is how the permission step also
    // waits for the start it sets off.
    await fazer().then(
      (valor) => minha === vez && feito(valor),
      (erro) => minha === vez && falhou(erro),
    );
  }

  function comPermissoes(comecar: () => Promise<void>): Promise<void> {
    const negadas = () => anotar('permsNegadas');
    // A second press while the phone asks finds the role taken.
    return tentar(pedirPermissoes, (dadas) => (dadas ? estado.papel || comecar() : negadas()), negadas);
  }

  async function anunciar(codigo: string): Promise<void> {
    const adapter = createNativeBlePeripheralAdapter(aparelho.getOrvelBleModule);
    // Listening begins before `join`, so the first write counts too. It counts raw writes,
    // whatever they carry, apart from the pings that the transport recognises.
    deixarDeContar = adapter.onRxWrite(({ length }) =>
      anotar('rxNativo', { n: length }, { escritas: estado.escritas + 1 }),
    );
    const host = new BleHostTransport(adapter, agora);
    // Stored before `join` completes, so that a stop during the wait can close it.
    transporte = host;
    host.on('ping', (payload) => {
      anotar('pingRecebido', undefined, { pings: estado.pings + 1 });
      // The payload goes back as it came, because the guest reads its own sending time from it.
      return host.send({ event: 'pong', payload }).catch((erro) => anotar('erroHost', falha(erro)));
    });
    await host.join(codigo);
  }

  async function procurar(codigo: string): Promise<void> {
    transporte = criarConvidadoBle(undefined, aparelho);
    // Both times come from this phone's clock, so the offset between the phones doesn't touch the
    // result.
    transporte.on<{ t?: unknown } | null>('pong', (payload) =>
      anotar('pongRecebido', undefined, typeof payload?.t === 'number' ? { idaEVoltaMs: agora() - payload.t } : {}),
    );
    await transporte.join(codigo);
  }

  function largar(): void {
    // Raised before the transport closes, so that a pending join that fails because of the closing
    // is not logged as an error.
    vez += 1;
    deixarDeContar?.();
    deixarDeContar = undefined;
    // A link that won't close has nothing more to tell this screen.
    transporte?.leave().catch(() => {});
    transporte = null;
  }

  function parar(): void {
    largar();
    anotar('parado', undefined, SEM_CONTAGENS);
  }

  return {
    serHost: () =>
      comPermissoes(() => {
        const codigo = novoCodigoBle(aleatorio());
        // The role is set here before the first wait of the start, which is what makes a second
        // press find it taken.
        anotar('hostCodigo', { cod: codigo }, { papel: 'host', codigo, situacao: 'aAnunciar' });
        return tentar(
          () => anunciar(codigo),
          () => anotar('aAnunciarServico', undefined, { situacao: 'aAnunciarEspera' }),
          (erro) => {
            // A host that fails stays in 'falha', while a guest that fails goes through `parar`
            // and ends in 'parado'.
            anotar('erroHost', falha(erro), { situacao: 'falha' });
            largar();
          },
        );
      }),

    async ligar(escrito: string): Promise<void> {
      const codigo = escrito.trim();
      if (codigo.length < MINIMO_DO_CODIGO) return anotar('escreveCodigo');
      await comPermissoes(() => {
        anotar('guestProcura', { cod: codigo }, { papel: 'guest', codigo, situacao: 'aProcurarHost' });
        return tentar(
          () => procurar(codigo),
          () => anotar('ligadoSubscrito', undefined, { situacao: 'ligadoAoHost' }),
          (erro) => {
            anotar('erroGuest', falha(erro));
            parar();
          },
        );
      });
    },

    async enviarPing(): Promise<void> {
      const ligacao = transporte;
      if (!ligacao) return;
      // Cleared first, so a ping that gets no answer doesn't show the previous time.
      mudar({ idaEVoltaMs: null });
      await tentar(
        () => ligacao.send({ event: 'ping', payload: { t: agora() } }),
        () => anotar('pingEnviado'),
        (erro) => anotar('erroPing', falha(erro)),
      );
    },

    async sincronizarRelogio(): Promise<void> {
      const ligacao = transporte;
      if (!ligacao) return;
      const antes = agora();
      await tentar(
        () => ligacao.timeProbe(),
        ({ serverMs, t0 = antes }) => {
          const rtt = agora() - t0;
          // Takes the host's reading as made halfway through the round trip. With t0 = 1000, rtt =
          // 40 and serverMs = 1520, the offset is 1520 - 1020 = 500.
          anotar('relogioSync', { rtt }, { desvioMs: serverMs - (t0 + rtt / 2) });
        },
        (erro) => anotar('erroRelogio', falha(erro)),
      );
    },

    parar,
    /** Stops the test without a line in the log, for when the screen is left. */
    largar,
  };
}
