/** A file on the phone, as it is sent: its name and type are those of the form, not of the disk. */
export interface Ficheiro {
  uri: string;
  nome: string;
  tipo: string;
}

/** One part of a form: a text, or a file. */
export type Parte = readonly [campo: string, valor: string | Ficheiro];

export interface RespostaEmTexto {
  status: number;
  texto: string;
}
