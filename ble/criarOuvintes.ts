import type { RoomTransport } from './deviceMessage';

type Handler = (payload: never, remetente?: string) => unknown;

/** Calls somebody else's function. Its failure, at once or later, is logged and stops nothing. */
export function chamarAParte(fazer: () => unknown): void {
  (async () => fazer())().catch((erro) => console.error(erro));
}

/** The handlers of a transport, by event. */
export function criarOuvintes(): Pick<RoomTransport, 'on'> & {
  emit(event: string, payload: unknown, remetente?: string): void;
} {
  const handlers = new Map<string, Set<Handler>>();
  return {
    on(event, handler) {
      const doEvento = handlers.get(event) ?? new Set();
      handlers.set(event, doEvento.add(handler));
      return () => void doEvento.delete(handler);
    },
    emit(event, payload, remetente) {
      const doEvento = handlers.get(event);
      // A handler may replace others: a removed one isn't called any more, a new one waits for the next message.
      for (const handler of [...(doEvento ?? [])]) {
        if (doEvento?.has(handler)) chamarAParte(() => handler(payload as never, remetente));
      }
    },
  };
}
