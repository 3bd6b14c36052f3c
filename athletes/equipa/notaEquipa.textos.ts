/*
 * Holds the wording, in Portuguese and English, of the form with which a coach puts one note into
 * the diaries of several athletes. The entries cover the form itself, the refusals before saving
 * and the outcome after it; those that end in Title and Body make up one message between them. The
 * code computes nothing: whoever shows a text picks the language and fills in the count.
 */
import type { Textos } from '@/shell/textos';

/**
 * `as const` keeps the exact keys and strings, while `satisfies` checks their shape against
 * `Textos` without widening them. `{n}` marks the place of the number, so a reworded text needs it
 * in both languages; `guardadaOne` is phrased for 1 athlete, `guardadaMany` for more.
 */
export const notaEquipa = {
  addNote: { pt: '+ Nota à equipa', en: '+ Team note' },
  title: { pt: 'Nota à equipa', en: 'Team note' },
  privado: {
    pt: 'Privada tua. Fica igual no diário de cada atleta presente; o atleta, o EE e outro treinador não a veem.',
    en: "Private to you. It goes identically into each present athlete's diary; the athlete, the parent or guardian and other coaches don't see it.",
  },
  placeholder: {
    pt: 'O que correu bem, o que repetir, o que confirmar da próxima…',
    en: 'What went well, what to repeat, what to confirm next time…',
  },
  presentes: { pt: 'PRESENTES', en: 'PRESENT' },
  marcarTodos: { pt: 'Marcar todos', en: 'Select all' },
  desmarcarTodos: { pt: 'Desmarcar todos', en: 'Deselect all' },
  dica: {
    pt: 'Para algo específico de um atleta, escreve no diário dele na ficha.',
    en: 'For something specific to one athlete, write in their diary on their record.',
  },
  rever: { pt: 'Marcar como «a rever»', en: 'Mark as ‘to review’' },
  guardar: { pt: 'Guardar nota', en: 'Save note' },
  aGuardar: { pt: 'A guardar…', en: 'Saving…' },
  faltaNotaTitle: { pt: 'Falta a nota', en: 'Note missing' },
  faltaNotaBody: { pt: 'Escreve o que queres registar.', en: 'Write what you want to record.' },
  semAtletasTitle: { pt: 'Sem atletas', en: 'No athletes' },
  semAtletasBody: { pt: 'Escolhe pelo menos um atleta presente.', en: 'Choose at least one present athlete.' },
  semLoginTitle: { pt: 'Sem sessão', en: 'Not signed in' },
  semLoginBody: { pt: 'Inicia sessão para guardar a nota.', en: 'Sign in to save the note.' },
  guardadaTitle: { pt: 'Guardada', en: 'Saved' },
  guardadaOne: { pt: 'A nota ficou no diário de {n} atleta.', en: "The note is now in {n} athlete's diary." },
  guardadaMany: { pt: 'A nota ficou no diário de {n} atletas.', en: "The note is now in {n} athletes' diaries." },
  naoDeu: { pt: 'Não deu', en: "Didn't work" },
  erroGuardar: { pt: 'Não foi possível guardar a nota.', en: "Couldn't save the note." },
} as const satisfies Textos;
