import type { Db } from '@/data/db';
import { FAMILIAS } from '../familias';
import { TODOS } from '../http/rota';
import type { Telefones } from '../http/telefones';
import { quadro, type Registo } from './formularios';
import { html, pagina } from './html';
import { BASTIDORES } from './inicio.textos';

export const VOLTAR = html`<nav><a href="/">Início</a>${BASTIDORES.map(
  ({ caminho, nome }) => html`<a href="${caminho}">${nome.pt}</a>`,
)}</nav>`;

export async function paginaDeDecisoes(db: Db, porta: number): Promise<string> {
  const seccoes = await Promise.all(FAMILIAS.decisoes.map((decisao) => decisao(db, porta)));
  return pagina('Decisões dos outros', html`<h1>Decisões dos outros</h1>${VOLTAR}${seccoes}`);
}

/** A letter line by line; the addresses in it lead there. */
const carta = (texto: unknown) =>
  String(texto)
    .split('\n')
    .map(
      (linha) =>
        html`<br>${linha.split(/(\/_dev\/[\w#-]+|https?:\/\/\S+)/).map((parte, i) => (i % 2 ? html`<a href="${parte}">${parte}</a>` : parte))}`,
    );

export async function paginaDoCorreio(db: Db): Promise<string> {
  const emails = await db.all<Registo>('SELECT * FROM emails ORDER BY id DESC LIMIT 200');
  const linhas = emails.map(
    (e) => html`<tr><td>${e.para}<br><small>${String(e.em).slice(0, 16).replace('T', ' ')}</small></td>
      <td><strong>${e.assunto}</strong>${carta(e.texto)}</td></tr>`,
  );
  return pagina('Correio', html`<h1>Correio</h1>${VOLTAR}${quadro('O que o serviço enviaria', linhas)}`);
}

export function paginaDosPedidos(telefones: Telefones): string {
  const linhas = [...telefones.registo()].reverse().slice(0, 300);
  return pagina(
    'Pedidos à API',
    html`<h1>Pedidos à API</h1>${VOLTAR}<div class="r"><table><tr><th>Telefone</th><th>Pedido</th><th>Resposta</th><th>ms</th></tr>
    ${linhas.map(
      (l) => html`<tr><td>${l.telefone}</td><td>${l.metodo} ${l.caminho}<details><summary class="m">conteúdo</summary>
        <pre>${JSON.stringify({ enviado: l.corpo, recebido: l.resposta }, null, 2)}</pre></details></td>
        <td>${l.estado || 'nenhuma'}</td><td>${l.ms}</td></tr>`,
    )}</table></div>`,
  );
}

/** Who may call what, read from the declarations themselves. */
export function paginaDosDireitos(): string {
  const linhas = [...FAMILIAS.rotas].sort((a, b) => a.caminho.localeCompare(b.caminho));
  return pagina(
    'Direitos',
    html`<h1>Direitos</h1>${VOLTAR}<div class="r"><table><tr><th>Pedido</th><th>Quem pode</th></tr>
    ${linhas.map((r) => html`<tr><td>${r.metodo} ${r.caminho}</td><td>${r.quem === TODOS ? 'toda a gente, sem sessão' : r.quem.nome}</td></tr>`)}</table></div>`,
  );
}
