/** What phones tell each other. It travels as JSON. */
export interface DeviceMessage {
  event: string;
  payload: unknown;
}

/** A room of phones, over Bluetooth or over the server's channel. Made for one room and used once. */
export interface RoomTransport {
  /** Completes when the phone is in the room: a host can be reached, a guest is connected and listening. */
  join(roomCode: string): Promise<void>;
  /** Gives the function that removes the handler. The payload comes from another phone: nothing checks its type. */
  on<P = unknown>(event: string, handler: (payload: P) => unknown): () => void;
  /** Completes when the message has been handed over whole. */
  send(message: DeviceMessage): Promise<void>;
  /** The room's clock, in milliseconds since 1970. */
  timeProbe(): Promise<{ serverMs: number }>;
  leave(): Promise<void>;
}
