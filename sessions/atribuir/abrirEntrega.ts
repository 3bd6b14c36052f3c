import { ErroBle } from '@/ble/ErroBle';
import type { AparelhoBle } from '@/ble/ligar';
import { construirAtribuicaoBle, type TreinoAEntregar } from '../entrega/atribuicaoBle';
import { iniciarEntregaHost } from '../entrega/iniciarEntregaHost';
import type { Entrega, Hello } from '../entrega/mensagens';
import type { Elegiveis } from './computarElegiveis';

interface Destinatario {
  userId: number;
  nome: string;
  /** `peloServidor`: too large for the link. `naoPreparado`: it couldn't be queued, so nothing was sent. */
  estado: 'aEnviar' | 'recebido' | 'peloServidor' | 'naoPreparado';
}

export interface EstadoDaEntrega {
  roomCode: string;
  destinatarios: readonly Destinatario[];
  /** The room didn't open; with the reason, where there are words for it. */
  falha?: { motivo: string | null };
}

/** What is delivered and to whom, as it stood when the code was drawn. */
export interface PedidoDeEntrega extends Omit<TreinoAEntregar, 'opId' | 'atletaId'> {
  sessionId: string;
  coachNome: string;
  elegiveis: Elegiveis;
}

interface Ambiente {
  aparelho: AparelhoBle;
  /** Queues the same training for the server, and gives its operation id. */
  enfileirar(treino: { atletaId: string; sessionId: string; title: string; scheduledFor: string }): Promise<string>;
  sincronizar(): void;
  aoMudar(estado: EstadoDaEntrega): void;
}

/** Opens a room in which each eligible account that shows up gets the training once. Gives what ends it. */
export function abrirEntrega(
  { elegiveis, coachNome, sessionId, ...treino }: PedidoDeEntrega,
  { aparelho, enfileirar, sincronizar, aoMudar }: Ambiente,
): () => Promise<void> {
  const roomCode = String(Math.floor(1000 + aparelho.aleatorio() * 9000));
  const reservadas = new Set<number>();
  const entregas: Entrega[] = [];
  const destinatarios = new Map<number, Destinatario>();
  let acabou = false;

  function contar(falha?: EstadoDaEntrega['falha']): void {
    if (!acabou) aoMudar({ roomCode, destinatarios: [...destinatarios.values()], falha });
  }
  function passar(userId: number | undefined, estado: Destinatario['estado']): void {
    const linha = userId === undefined ? undefined : destinatarios.get(userId);
    if (!linha || linha.estado === 'recebido') return;
    destinatarios.set(linha.userId, { ...linha, estado });
    contar();
  }

  async function onPresente({ userId }: Partial<Hello>): Promise<void> {
    const atleta = userId === undefined ? undefined : elegiveis.get(userId);
    if (userId === undefined || !atleta) return;
    // An athlete who has had the training and asks again may have refused it by mistake.
    const feita = entregas.find(({ targetUserId }) => targetUserId === userId);
    if (feita) return host.repetir(feita.opId);
    if (reservadas.has(userId)) return;
    // The account is reserved before the first wait: it may be calling from two phones.
    reservadas.add(userId);
    const { title, scheduledFor } = treino;
    const opId = await enfileirar({ atletaId: atleta.id, sessionId, title, scheduledFor }).catch(() => null);
    destinatarios.set(userId, { userId, nome: atleta.nome, estado: opId ? 'aEnviar' : 'naoPreparado' });
    contar();
    if (!opId) return void reservadas.delete(userId);
    const assignment = construirAtribuicaoBle({ ...treino, opId, atletaId: atleta.id });
    entregas.push({ targetUserId: userId, opId, coachNome, assignment });
    host.entregar([...entregas]);
    sincronizar();
  }

  const host = iniciarEntregaHost(
    {
      roomCode,
      onPresente,
      onConfirmado: (_, userId) => passar(userId, 'recebido'),
      onErro(falha) {
        if (falha.tipo === 'grandeDemais') passar(falha.entrega.targetUserId, 'peloServidor');
        else contar({ motivo: falha.erro instanceof ErroBle ? falha.erro.message : null });
      },
    },
    aparelho,
  );
  contar();

  return () => {
    acabou = true;
    return host.dispose();
  };
}
