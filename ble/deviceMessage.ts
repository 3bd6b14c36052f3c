/** What phones tell each other. It travels as JSON. */
export interface DeviceMessage {
  event: string;
  payload: unknown;
}

/** An answer to a time probe. */
export interface TimeReading {
  /** The room's clock, in milliseconds since 1970. */
  serverMs: number;
  /** When the question left, on this phone's wall clock, where that may be well after it was asked. */
  t0?: number;
}

/** A room of phones, over Bluetooth or over the server's channel. Made for one room and used once. */
export interface RoomTransport {
  /** Completes when the phone is in the room: a host can be reached, a guest is connected and listening. */
  join(roomCode: string): Promise<void>;
  /**
   * Gives the function that removes the handler. The payload comes from another phone: nothing checks its type. A
   * Bluetooth host also hears which radio wrote it, where the phone can tell.
   */
  on<P = unknown>(event: string, handler: (payload: P, remetente?: string) => unknown): () => void;
  /** Completes when the message has been handed over whole. */
  send(message: DeviceMessage): Promise<void>;
  timeProbe(): Promise<TimeReading>;
  leave(): Promise<void>;
}
