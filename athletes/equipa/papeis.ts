import { cacheGet, cacheSet } from '@/data/store';

/** Somebody's role on a team or a match, as the server says it. None is the team's own coach. */
export type Papel = string | null | undefined;

/**
 * Makes a test of what a role may do. The team's own coach passes each, other roles only where they are named: they
 * form no ladder, and an unknown one passes none.
 */
const treinadorOu =
  (...outros: string[]) =>
  (papel: Papel): boolean =>
    ['treinador', ...outros].includes(papel ?? 'treinador');

export const podeEditarEquipa = treinadorOu();
export const podeOperar = treinadorOu('adjunto', 'administrativo', 'clube');
export const podeConvocar = treinadorOu('adjunto', 'administrativo');
export const podeRegistar = treinadorOu('adjunto');
export const podeApagarJogo = treinadorOu('administrativo', 'clube');

/** The key of the mark beside a team's name; the coach's own teams have none. */
export const marcaDoPapel = (papel: Papel) =>
  papel === 'adjunto' || papel === 'administrativo' || papel === 'clube' ? (`pessoal.${papel}` as const) : null;

export const CODIGO_MINIMO = 4;
export const CODIGO_MAXIMO = 12;

/** A coach's personal code, as somebody typed or pasted it. */
export const limparCodigo = (texto: string): string => texto.replace(/\s/g, '').toUpperCase().slice(0, CODIGO_MAXIMO);

type Assunto = 'team' | 'jogo';
const chave = (assunto: Assunto, id: string | number) => `papel:${assunto}:${id}`;

/** Keeps the server's last word on a role, so that a screen offers the same actions without network. */
export async function guardarPapel(assunto: Assunto, id: string | number, papel: Papel): Promise<void> {
  // A failure to store the role does no harm: the next reply tells it again.
  if (papel) await cacheSet(chave(assunto, id), papel).catch(() => {});
}

export const lerPapel = (assunto: Assunto, id: string | number): Promise<string | null> =>
  cacheGet<string>(chave(assunto, id)).catch(() => null);
