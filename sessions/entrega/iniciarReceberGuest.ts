import { ErroBle } from '@/ble/ErroBle';
import { type AparelhoBle, criarConvidadoBle, type EstadoDaLigacao } from '@/ble/ligar';
import type { Assignment } from '@/data/tipos';
import { t } from '@/shell/traducao';
import { lerEntrega } from './atribuicaoBle';
import { type Ack, ASSIGN_ACK, ASSIGN_DELIVER, ASSIGN_HELLO, entregaParaMim, type Hello } from './mensagens';

/** How long, and how often, a phone that leaves still tries to say that it received. */
const DESPEDIDA = { ms: 1500, tentativas: 5 };

/** How long after the greeting nothing more is expected: a coach's phone sends at once what there is for an athlete. */
const SEM_ENTREGA_MS = 20_000;

interface Opcoes {
  roomCode: string;
  deviceId: string;
  meuUserId: number;
  /** Once for each training addressed to this account. */
  onRecebido: (assignment: Assignment, coachNome: string) => unknown;
  onEstado?: (estado: EstadoDaLigacao) => void;
  /** The coach's phone has heard of this one long ago, and sends nothing: the training may be for others. */
  onSemEntrega?: () => void;
  /**
   * Waiting is of no use, for the reason in `message`; another try needs a new guest. Never after `onRecebido`, which
   * may still follow it: a Hello that seemed to fail can have arrived.
   */
  onErro?: (erro: Error) => void;
}

export interface ReceberGuest {
  /** From the call on nothing is told. Completes when the phone has left the room; never rejects. */
  dispose(): Promise<void>;
}

/** The athlete's side of a delivery. Throws at once when the phone can't give a Bluetooth manager. */
export function iniciarReceberGuest(
  { roomCode, deviceId, meuUserId: userId, onRecebido, onEstado, onSemEntrega, onErro }: Opcoes,
  aparelho?: AparelhoBle,
): ReceberGuest {
  const recebidas = new Set<string>();
  /** Received, and no acknowledgement is known to have gone out. */
  const porConfirmar = new Set<string>();
  let saida: Promise<void> | null = null;
  let espera: ReturnType<typeof setTimeout> | undefined;

  function falhar(erro: Error): void {
    if (!saida && !recebidas.size) onErro?.(erro);
  }
  const transporte = criarConvidadoBle((estado) => {
    if (!saida) onEstado?.(estado);
    if (estado === 'perdido') falhar(new Error(t('entrega.ligacaoPerdida')));
  }, aparelho);

  let saudacao = Promise.resolve();
  const saudar = () => {
    saudacao = transporte.send({ event: ASSIGN_HELLO, payload: { deviceId, userId, nome: '' } satisfies Hello });
    return saudacao;
  };

  // An acknowledgement that fails is made good when the host repeats the delivery. The host takes none from a phone whose
  // greeting it missed.
  const confirmar = (opId: string) =>
    saudacao
      .catch(saudar)
      .then(() => transporte.send({ event: ASSIGN_ACK, payload: { opId, deviceId, userId } satisfies Ack }))
      .then(
        () => void porConfirmar.delete(opId),
        () => {},
      );

  transporte.on(ASSIGN_DELIVER, (payload) => {
    const entrega = lerEntrega(payload);
    if (saida || !entrega || !entregaParaMim(entrega, userId)) return;
    const { opId, assignment, coachNome } = entrega;
    void confirmar(opId);
    if (recebidas.has(opId)) return;
    recebidas.add(opId);
    porConfirmar.add(opId);
    return onRecebido(assignment, coachNome);
  });

  const apresentar = () =>
    saudar().then(
      () => {
        espera = setTimeout(() => saida || recebidas.size || onSemEntrega?.(), SEM_ENTREGA_MS);
      },
      () => falhar(new Error(t('entrega.semApresentacao'))),
    );
  void transporte
    .join(roomCode)
    .then(apresentar, (erro) => falhar(erro instanceof ErroBle ? erro : new Error(t('entrega.semLigacao'))));

  /**
   * Acknowledges once more before leaving: an athlete who answers before the next repetition would otherwise stay
   * "sending…" on the coach's phone.
   */
  const despedir = () =>
    new Promise<void>((resolve) => {
      const limite = setTimeout(resolve, DESPEDIDA.ms);
      void (async () => {
        for (let n = 0; n < DESPEDIDA.tentativas && porConfirmar.size; n++) {
          await Promise.all([...porConfirmar].map(confirmar));
        }
        clearTimeout(limite);
        resolve();
      })();
    });

  return {
    dispose() {
      clearTimeout(espera);
      // A link that can't be closed is gone already.
      const sair = () => transporte.leave().catch(() => {});
      saida ??= porConfirmar.size ? despedir().then(sair) : sair();
      return saida;
    },
  };
}
