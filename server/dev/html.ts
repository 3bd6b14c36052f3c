/*
 * Builds HTML from tagged templates in which plain values are escaped by default. `html` puts each
 * value, turned to markup by `emTexto`, between the literal pieces and wraps the result in `Html`,
 * the mark by which an outer template knows not to escape it again. `pagina` sets a finished body
 * into a whole document and returns it as a string.
 */
import { linguaDaPagina } from './lingua';

/** Text that is markup already. */
export class Html {
  constructor(readonly texto: string) {}
}

const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/**
 * Lists are joined without separators, at any depth, so the result of a `map` can stand in a
 * template as it is. Null, undefined and false leave nothing, which is why `condition && html`
 * works, but 0 is printed. The text `a < b` becomes `a &lt; b`.
 */
const emTexto = (valor: unknown): string => {
  if (valor instanceof Html) return valor.texto;
  if (Array.isArray(valor)) return valor.map(emTexto).join('');
  return valor == null || valor === false ? '' : String(valor).replace(/[&<>"']/g, (c) => ESCAPES[c] as string);
};

/** A template whose values are escaped, unless they come from a template themselves. */
export const html = (partes: TemplateStringsArray, ...valores: unknown[]): Html =>
  new Html(partes.reduce((feito, parte, i) => feito + emTexto(valores[i - 1]) + parte));

/**
 * Colours go through the variables in `:root`. The dark scheme redefines only those, so a page's
 * own rules follow both schemes if they use the variables too.
 */
const ESTILO = `
:root{color-scheme:light dark;--f:#f5f4ef;--c:#fff;--t:#1c211d;--m:#667067;--l:#dcdcd3;--a:#20694a}
@media(prefers-color-scheme:dark){:root{--f:#111512;--c:#1a201c;--t:#eceee9;--m:#9ba69d;--l:#2d352f;--a:#7fd0a8}}
*{box-sizing:border-box}body{margin:0;background:var(--f);color:var(--t);font:16px/1.5 system-ui,sans-serif}
main{max-width:960px;margin:0 auto;padding:24px 16px 64px}h1{font-size:28px;margin:0 0 4px}h2{font-size:20px;margin:36px 0 10px}
h3{font-size:16px;margin:0}p{margin:4px 0}a{color:var(--a)}small,.m{color:var(--m);font-size:14px}
.g{display:grid;gap:10px;grid-template-columns:repeat(auto-fill,minmax(270px,1fr))}
.c{background:var(--c);border:1px solid var(--l);border-radius:14px;padding:14px}.b{display:flex;flex-wrap:wrap;gap:8px;margin-top:10px}
button,.l{font:inherit;font-size:14px;padding:7px 12px;border-radius:10px;border:1px solid var(--l);background:none;color:var(--t);cursor:pointer;text-decoration:none}
.l.p{background:var(--a);border-color:var(--a);color:var(--c);font-weight:600}button[aria-pressed=true]{border-color:var(--a);color:var(--a);font-weight:600}
input,select,textarea{min-width:0;max-width:100%;font:inherit;font-size:14px;padding:7px 10px;border-radius:10px;border:1px solid var(--l);background:var(--f);color:var(--t)}form{display:inline-flex;gap:8px;flex-wrap:wrap}
table{border-collapse:collapse;width:100%;font-size:14px}td,th{border-bottom:1px solid var(--l);padding:6px 8px;text-align:left;vertical-align:top}pre{white-space:pre-wrap;margin:4px 0;font:13px/1.5 ui-monospace,monospace}
nav{display:flex;gap:16px;flex-wrap:wrap;margin:12px 0}.r{overflow-x:auto}
`;

interface Aspeto {
  lingua?: string;
  /** Rules of this page's own, after those that all share. */
  estilo?: string;
}

/**
 * The styles are wrapped in `Html` because a browser doesn't decode entities inside a style
 * element: escaped quotes would break the rules. The title, being plain text, is escaped. Without
 * `lingua` the page takes the language set by `emLingua`.
 */
export const pagina = (titulo: string, corpo: Html, { lingua = linguaDaPagina(), estilo = '' }: Aspeto = {}): string =>
  html`<!doctype html><html lang="${lingua}"><head><meta charset="utf-8"><title>${titulo}</title><meta name="viewport" content="width=device-width, initial-scale=1"><style>${new Html(ESTILO + estilo)}</style></head><body><main>${corpo}</main></body></html>`
    .texto;
