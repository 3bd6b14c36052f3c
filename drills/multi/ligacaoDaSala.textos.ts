/*
 * Holds the Portuguese and English wording for a room's link: its loss, a room that stays silent,
 * a code of the other kind, and the questions before a phone ends or leaves a room.
 * `criarSaudacao` shows `semResposta` once its fifth greeting has gone unanswered.
 */
import type { Textos } from '@/shell/textos';

/**
 * `satisfies` checks each entry against `Textos`, while `as const` keeps the exact keys and
 * strings as types. Keys are looked up by path, as in `t('ligacaoDaSala.semResposta')`, so a
 * renamed key must change there too.
 */
export const ligacaoDaSala = {
  aReligar: { pt: 'Ligação perdida — a tentar religar.', en: 'Connection lost — trying to reconnect.' },
  perdida: {
    pt: 'Sem ligação à sala. Sai e volta a entrar.',
    en: 'No connection to the room. Leave and join again.',
  },
  semResposta: {
    pt: 'A sala não responde. Confirma que o código é deste drill, sai e volta a entrar.',
    en: "The room doesn't answer. Check that the code is for this drill, leave and join again.",
  },
  porBluetooth: {
    pt: 'Sala por Bluetooth (código de 4 algarismos): para entrar, escolhe «Offline (Bluetooth)».',
    en: 'Bluetooth room (4-digit code): to join, choose “Offline (Bluetooth)”.',
  },
  peloServidor: {
    pt: 'As salas por Bluetooth têm um código de 4 algarismos. Para entrar com este, escolhe «Online».',
    en: 'Bluetooth rooms have a 4-digit code. To join with this one, choose “Online”.',
  },
  terminarTitulo: { pt: 'Terminar a sala para todos?', en: 'End the room for everybody?' },
  terminarCorpo: {
    pt: 'Os outros telemóveis saem também, e para voltar é preciso um código novo.',
    en: 'The other phones leave too, and coming back takes a new code.',
  },
  terminar: { pt: 'Terminar', en: 'End' },
  sairTitulo: { pt: 'Sair do treino?', en: 'Leave the training?' },
  sairCorpo: {
    pt: 'Os outros continuam. Os tempos que já fizeste ficam guardados.',
    en: 'The others go on. The times that you have already made are kept.',
  },
  sair: { pt: 'Sair', en: 'Leave' },
  codigo: { pt: 'Código: {codigo}', en: 'Code: {codigo}' },
} as const satisfies Textos;
