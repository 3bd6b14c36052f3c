/**
 * Holds the texts for Bluetooth failures, in Portuguese and English, under the keys that `ErroBle`
 * is thrown with, such as `semAnfitriao`. The names in braces must match the values passed with
 * the key: `encodeFrames` gives `count` and `max`, and 256 chunks read as "(256 > 255 chunks)".
 * Tests expect parts of the Portuguese wording, so a change there must be made in both places.
 */
export const errosBle = {
  naoEncontrada: { pt: 'Sala não encontrada por BLE', en: 'Room not found over BLE' },
  naoLigado: { pt: 'não ligado', en: 'not connected' },
  semResposta: { pt: 'timeProbe BLE: sem resposta do host', en: 'timeProbe BLE: no answer from the host' },
  grandeDemais: {
    pt: 'Mensagem demasiado grande para o MTU ({count} > {max} chunks)',
    en: 'Message too large for the MTU ({count} > {max} chunks)',
  },
  semAnfitriao: {
    pt: 'Esta versão da app não consegue criar salas por Bluetooth. Pode entrar na sala de outro telemóvel.',
    en: 'This version of the app cannot host over Bluetooth. It can join the room of another phone.',
  },
  desligado: {
    pt: 'O Bluetooth está desligado. Liga-o e tenta outra vez.',
    en: 'Bluetooth is off. Turn it on and try again.',
  },
  ligacaoFalhou: {
    pt: 'A ligação por Bluetooth falhou. Aproxima os telemóveis e tenta outra vez.',
    en: 'The Bluetooth connection failed. Bring the phones closer and try again.',
  },
  semLocalizacao: {
    pt: 'Neste telemóvel o Bluetooth só encontra salas com a localização ligada. Liga-a e tenta outra vez.',
    en: 'On this phone Bluetooth only finds rooms while location is on. Turn it on and try again.',
  },
} as const;
