import { Conteudo, type Origem } from '../http/rota';
import { type Html, html, pagina } from './html';

const ESTILO = html`<style>
  main{max-width:560px}h1{font-size:24px}section{margin-top:28px}section>h2{margin-top:0}.c{margin-top:10px}
  form{display:block}label{display:block;font-weight:600;margin:16px 0 6px}
  input{width:100%;min-height:52px;font-size:22px}input[name=codigo]{letter-spacing:.2em;text-transform:uppercase}
  button{width:100%;min-height:48px;margin-top:12px;font-size:16px;font-weight:600;background:var(--a);border-color:var(--a);color:var(--c)}
  .e{color:#b3261e;font-weight:600}@media(prefers-color-scheme:dark){.e{color:#ff9d94}}
  svg{display:block;width:100%;height:auto}td:last-child{text-align:right;white-space:nowrap}
</style>`;

/**
 * A public page isn't kept in a browser, runs no script and loads nothing from elsewhere, and no other site learns its
 * address.
 */
const CABECALHOS = {
  'Cache-Control': 'no-store',
  'Referrer-Policy': 'no-referrer',
  'X-Robots-Tag': 'noindex',
  'Content-Security-Policy':
    "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; base-uri 'none'; frame-ancestors 'none'",
};

/** A page that somebody opens from a letter or a message, without the app. */
export const paginaPublica = (titulo: string, corpo: Html) =>
  new Conteudo('text/html; charset=utf-8', Buffer.from(pagina(titulo, html`${ESTILO}${corpo}`)), CABECALHOS);

/** The address of a public page, under the computer's own name: a phone's would say whose it is. */
export function enderecoPublico(caminho: string, origem?: Origem): string {
  const base = new URL(origem?.api ?? 'http://localhost');
  return `${base.protocol}//localhost${base.port && `:${base.port}`}/api${caminho}`;
}
