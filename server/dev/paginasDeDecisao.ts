import type { Db } from '@/data/db';
import { FAMILIAS } from '../familias';
import { TODOS } from '../http/rota';
import type { Telefones } from '../http/telefones';
import { quadro, type Registo } from './formularios';
import { html, pagina } from './html';
import { BASTIDORES } from './inicio.textos';
import { dizer, linguaDaPagina } from './lingua';

export const voltar = () =>
  html`<nav><a href="/">${dizer('Início', 'Start')}</a>${BASTIDORES.map(
    ({ caminho, nome }) => html`<a href="${caminho}">${nome[linguaDaPagina()]}</a>`,
  )}</nav>`;

export async function paginaDeDecisoes(db: Db, porta: number): Promise<string> {
  const seccoes = await Promise.all(FAMILIAS.decisoes.map((decisao) => decisao(db, porta)));
  const titulo = dizer('Decisões dos outros', 'Decisions of others');
  return pagina(titulo, html`<h1>${titulo}</h1>${voltar()}${seccoes}`);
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
  const titulo = dizer('Correio', 'Mail');
  return pagina(
    titulo,
    html`<h1>${titulo}</h1>${voltar()}${quadro(dizer('O que o serviço enviaria', 'What the service would send'), linhas)}`,
  );
}

export function paginaDosPedidos(telefones: Telefones): string {
  const linhas = [...telefones.registo()].reverse().slice(0, 300);
  const titulo = dizer('Pedidos à API', 'API requests');
  return pagina(
    titulo,
    html`<h1>${titulo}</h1>${voltar()}<div class="r"><table><tr><th>${dizer('Telefone', 'Phone')}</th><th>${dizer('Pedido', 'Request')}</th><th>${dizer('Resposta', 'Answer')}</th><th>ms</th></tr>
    ${linhas.map(
      (
        l,
      ) => html`<tr><td>${l.telefone}</td><td>${l.metodo} ${l.caminho}<details><summary class="m">${dizer('conteúdo', 'content')}</summary>
        <pre>${JSON.stringify({ [dizer('enviado', 'sent')]: l.corpo, [dizer('recebido', 'received')]: l.resposta }, null, 2)}</pre></details></td>
        <td>${l.estado || dizer('nenhuma', 'none')}</td><td>${l.ms}</td></tr>`,
    )}</table></div>`,
  );
}

/** Who may call what, read from the declarations themselves. */
export function paginaDosDireitos(): string {
  const linhas = [...FAMILIAS.rotas].sort((a, b) => a.caminho.localeCompare(b.caminho));
  const titulo = dizer('Direitos', 'Rights');
  return pagina(
    titulo,
    html`<h1>${titulo}</h1>${voltar()}<div class="r"><table><tr><th>${dizer('Pedido', 'Request')}</th><th>${dizer('Quem pode', 'Who may')}</th></tr>
    ${linhas.map((r) => html`<tr><td>${r.metodo} ${r.caminho}</td><td>${r.quem === TODOS ? dizer('toda a gente, sem sessão', 'everybody, also signed out') : r.quem.nome}</td></tr>`)}</table></div>`,
  );
}
