/**
 * Who came to a session. Its record has a column for those present and one for the kinds of absence, but it changes by
 * athlete: two phones mark different ones at the same time.
 */
export interface Presencas {
  presencas?: readonly string[] | null;
  ausencias?: Readonly<Record<string, string>> | null;
}

/** What somebody notes of a session's attendance. */
export interface Marcas {
  /** By athlete, "presente" or the kind of absence; null for one who isn't marked any more. */
  marcas?: Readonly<Record<string, string | null>>;
  /** The athletes who were there, unless they are marked otherwise. */
  plantel?: readonly string[];
}

const PRESENTE = 'presente';
const COLUNAS = ['presencas', 'ausencias'];

/** Whoever stands in both columns was present. */
const porAtleta = ({ presencas, ausencias }: Presencas) =>
  new Map([...Object.entries(ausencias ?? {}), ...(presencas ?? []).map((id) => [id, PRESENTE] as const)]);

const emColunas = (estados: ReadonlyMap<string, string>) => ({
  presencas: [...estados].flatMap(([id, estado]) => (estado === PRESENTE ? id : [])),
  ausencias: Object.fromEntries([...estados].filter(([, estado]) => estado !== PRESENTE)),
});

export const marcados = (registo: Presencas): string[] => [...porAtleta(registo).keys()];

export function marcar(registo: Presencas, { marcas = {}, plantel = [] }: Marcas) {
  const estados = porAtleta(registo);
  for (const [id, estado] of Object.entries(marcas)) {
    estados.delete(id);
    if (estado) estados.set(id, estado);
  }
  for (const id of plantel) if (!estados.has(id)) estados.set(id, PRESENTE);
  return emColunas(estados);
}

/** After a merge of two athletes: who was there under one of the names was there. */
export function trocarAtleta({ presencas, ausencias }: Presencas, de: string, para: string) {
  const trocar = (id: string) => (id === de ? para : id);
  const faltas = Object.entries(ausencias ?? {}).map(([id, falta]) => [trocar(id), falta]);
  return emColunas(porAtleta({ presencas: presencas?.map(trocar), ausencias: Object.fromEntries(faltas) }));
}

/**
 * The names that a push carries beside those of the two columns: `presencas.` with the id of each athlete who was
 * marked, and `plantel` after a whole squad was written, of whom those count whom nobody else has marked. Older servers
 * take the columns whole, and older phones name nothing else.
 */
export const PLANTEL = 'plantel';
export const marcaDe = (atleta: string): string => `presencas.${atleta}`;
const marcadoEm = (nome: string) => (nome.startsWith(marcaDe('')) ? nome.slice(marcaDe('').length) : undefined);

export const eColunaDePresencas = (nome: string): boolean => COLUNAS.includes(nome);
export const eMarca = (nome: string): boolean => nome === PLANTEL || marcadoEm(nome) !== undefined;

/** What such a name stands for in a row: one athlete's mark, or for all other names the whole attendance. */
export function valorDaMarca(registo: Presencas, nome: string): unknown {
  const atleta = marcadoEm(nome);
  return atleta === undefined ? emColunas(porAtleta(registo)) : porAtleta(registo).get(atleta);
}

/** `daqui` with what a phone has changed: the athletes whom it names, and those whom nobody had marked here. */
export function juntarPresencas(daqui: Presencas, vindas: Presencas, nomes: readonly string[]) {
  const deQuem = (coluna: string) => (nomes.includes(coluna) ? vindas : daqui);
  const antes = porAtleta(daqui);
  const agora = porAtleta(vindas);
  const estados = porAtleta({ presencas: deQuem('presencas').presencas, ausencias: deQuem('ausencias').ausencias });
  // One whole column may leave out somebody who has moved to the other meanwhile.
  for (const [id, estado] of antes) if (!estados.has(id) && agora.has(id)) estados.set(id, estado);
  for (const nome of nomes) {
    const id = marcadoEm(nome);
    if (id === undefined) continue;
    const estado = agora.get(id);
    estados.delete(id);
    if (estado) estados.set(id, estado);
  }
  if (nomes.includes(PLANTEL)) for (const [id, estado] of agora) if (!estados.has(id)) estados.set(id, estado);
  return emColunas(estados);
}
