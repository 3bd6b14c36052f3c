import type { Db, Valor } from '@/data/db';
import { type Html, html } from './html';
import { dizer } from './lingua';

/** A row of any query. */
export type Registo = Record<string, Valor>;

/** A section of the page "Decisions of others". The port is the server's, for a link to a phone. */
export type Decisao = (db: Db, porta: number) => Promise<Html>;

/** A form whose buttons each send one value beside the fixed ones. */
export function botoes(
  para: string,
  fixos: Record<string, Valor | undefined>,
  campo: string,
  valores: Record<string, string>,
  extra: Html | '' = '',
): Html {
  return html`<form method="post" action="/_dev/${para}">
    ${Object.entries(fixos).map(([nome, valor]) => html`<input type="hidden" name="${nome}" value="${valor}">`)}${extra}
    ${Object.entries(valores).map(([valor, rotulo]) => html`<button name="${campo}" value="${valor}">${rotulo}</button>`)}
  </form>`;
}

export const quadro = (titulo: string, linhas: Html[]) => html`<h2>${titulo}</h2>
  ${linhas.length ? html`<div class="r"><table>${linhas}</table></div>` : html`<p class="m">${dizer('Nada por aqui.', 'Nothing here.')}</p>`}`;
