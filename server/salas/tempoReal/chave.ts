/** Names this server's channel in the address of a socket. Every build of the app carries it: it is no secret. */
export const CHAVE_DO_TEMPO_REAL = 'de5e'.repeat(10);
