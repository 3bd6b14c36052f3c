import type { Db } from '@/data/db';
import { alteracoesDoCatalogo } from '../exercicios/rotas';
import { ROTAS } from '../familias';
import { TODOS } from '../http/rota';
import type { Telefones } from '../http/telefones';
import { type Html, html, pagina } from './html';

type Linha = Record<string, string | number | null>;

const VOLTAR = html`<nav><a href="/">Telefones</a><a href="/_dev/decisoes">Decisões dos outros</a><a href="/_dev/correio">Correio</a><a href="/_dev/pedidos">Pedidos à API</a><a href="/_dev/direitos">Direitos</a></nav>`;

/** A form whose buttons each send one value beside the fixed ones. */
function botoes(
  para: string,
  fixos: Linha,
  campo: string,
  valores: Record<string, string>,
  extra: Html | '' = '',
): Html {
  return html`<form method="post" action="/_dev/${para}">
    ${Object.entries(fixos).map(([nome, valor]) => html`<input type="hidden" name="${nome}" value="${valor}">`)}${extra}
    ${Object.entries(valores).map(([valor, rotulo]) => html`<button name="${campo}" value="${valor}">${rotulo}</button>`)}
  </form>`;
}

const tabela = (titulo: string, linhas: Html[]) => html`<h2>${titulo}</h2>
  ${linhas.length ? html`<div class="r"><table>${linhas}</table></div>` : html`<p class="m">Nada por aqui.</p>`}`;

export async function paginaDeDecisoes(db: Db): Promise<string> {
  const verificacoes = await db.all<Linha>(
    `SELECT c.id, c.nome, c.verificado, v.estado, v.tipo_documento, v.documento IS NOT NULL AS tem FROM contas c
     LEFT JOIN verificacoes v ON v.id = (SELECT MAX(id) FROM verificacoes WHERE conta_id = c.id)
     WHERE c.perfil IN ('treinador_gr', 'treinador', 'fisio', 'profissional_saude') ORDER BY v.estado = 'pendente' DESC, c.nome`,
  );
  const ligacoes = await db.all<Linha>(
    `SELECT g.treinador, g.atleta, g.estado, g.so_leitura, t.nome AS nome_treinador, a.nome AS nome_atleta FROM ligacoes g
     JOIN contas t ON t.id = g.treinador JOIN contas a ON a.id = g.atleta ORDER BY g.estado = 'pendente' DESC, g.em DESC`,
  );
  const autorizacoes = await db.all<Linha>(
    `SELECT k.*, c.nome AS nome_atleta FROM consentimentos k JOIN contas c ON c.id = k.conta
     ORDER BY k.estado = 'pendente' DESC, k.em DESC`,
  );
  const exercicios = await db.all<Linha>(
    `SELECT l.id, l.dono, c.nome AS autor, json_extract(l.dados, '$.nome') AS nome,
       json_extract(l.dados, '$.proposalStatus') AS estado FROM linhas l JOIN contas c ON c.id = l.dono
     WHERE l.tabela = 'exercicios' AND l.apagada = 0 AND estado <> 'none' ORDER BY estado = 'pending' DESC, nome`,
  );
  const propostas = await db.all<Linha>(
    `SELECT p.id, p.estado, c.nome AS autor, json_extract(p.dados, '$.nome') AS nome
     FROM propostas p JOIN contas c ON c.id = p.de ORDER BY p.estado = 'pending' DESC, p.id DESC`,
  );
  const contas = await db.all<Linha>('SELECT id, nome, email, perfil, codigo FROM contas ORDER BY nome');
  const alteracoes = await alteracoesDoCatalogo(db);
  const motivo = html`<input name="motivo" placeholder="Motivo da recusa" aria-label="Motivo da recusa">`;
  return pagina(
    'Decisões dos outros',
    html`<h1>Decisões dos outros</h1>${VOLTAR}
    ${tabela(
      'Verificação profissional',
      verificacoes.map(
        (
          v,
        ) => html`<tr><td>${v.nome}</td><td>${v.verificado ? 'verificada' : (v.estado ?? 'sem documento')}${v.tem ? html` · <a href="/_dev/documento?de=${v.id}">ver documento</a>` : ''}</td>
          <td>${botoes('verificacoes', { pessoa: v.id as number }, 'estado', { aprovada: 'Aprovar', rejeitada: 'Recusar' }, motivo)}</td></tr>`,
      ),
    )}
    ${tabela(
      'Autorizações dos encarregados',
      autorizacoes.map(
        (k) => html`<tr><td>${k.nome_atleta}<br><small>${k.email}</small></td>
          <td>${k.genero === 'dados' ? 'dados de treino' : 'fotografia na classificação'}: ${k.estado}
            ${k.estado === 'aceite' && k.genero === 'dados' && html`<br>código para a encarregada ou o encarregado: <strong>${k.codigo}</strong>`}</td>
          <td>${botoes('consentimentos', { atleta: k.conta as number, genero: k.genero as string }, 'estado', { aceite: 'Autorizar', recusado: 'Recusar' })}</td></tr>`,
      ),
    )}
    ${tabela(
      'Ligações entre treinador e atleta',
      ligacoes.map(
        (
          g,
        ) => html`<tr><td>${g.nome_treinador} e ${g.nome_atleta}</td><td>${g.estado}${g.so_leitura ? ', só leitura' : ''}</td>
          <td>${botoes('ligacoes', { treinador: g.treinador as number, atleta: g.atleta as number, so_leitura: g.so_leitura as number }, 'estado', { aceite: 'Aceitar', rejeitado: 'Recusar', terminada: 'Terminar' })}</td></tr>`,
      ),
    )}
    ${tabela(
      'Exercícios propostos',
      [
        ...exercicios.map((e) => ({ e, para: 'exercicios', fixos: { de: e.dono, id: e.id } as Linha })),
        ...propostas.map((e) => ({ e, para: `propostas/${e.id}`, fixos: {} as Linha })),
      ].map(
        ({ e, para, fixos }) => html`<tr><td>${e.nome}<br><small>${e.autor}</small></td><td>${e.estado}</td>
          <td>${botoes(para, fixos, 'estado', { approved: 'Aprovar', rejected: 'Recusar' })}</td></tr>`,
      ),
    )}
    <h2>Catálogo</h2><p class="m">Esconde ou muda um exercício de todos os telefones.</p>
    <form method="post" action="/_dev/catalogo"><input name="exercicio_id" placeholder="id do exercício" aria-label="id do exercício" required>
      <input name="nome" placeholder="novo nome (opcional)" aria-label="Novo nome"><button name="oculto" value="0">Mostrar assim</button><button name="oculto" value="1">Esconder</button></form>
    ${tabela(
      'Alterações em vigor',
      alteracoes.map(
        (a) => html`<tr><td>${a.exercicio_id}</td><td>${a.oculto ? 'escondido' : JSON.stringify(a.campos)}</td>
          <td>${botoes('catalogo', { exercicio_id: a.exercicio_id }, 'oculto', { '0': 'Repor' })}</td></tr>`,
      ),
    )}
    ${tabela(
      'Contas',
      contas.map(
        (
          c,
        ) => html`<tr><td>${c.nome}<br><small>${c.email}</small></td><td>${c.perfil}<br>código <strong>${c.codigo}</strong></td>
          <td>${botoes('contas', { pessoa: c.id as number }, 'faz', { terminar: 'Terminar sessões', apagar: 'Apagar conta' })}</td></tr>`,
      ),
    )}`,
  );
}

export async function paginaDoCorreio(db: Db): Promise<string> {
  const emails = await db.all<Linha>('SELECT * FROM emails ORDER BY id DESC LIMIT 200');
  const linhas = emails.map(
    (e) => html`<tr><td>${e.para}<br><small>${String(e.em).slice(0, 16).replace('T', ' ')}</small></td>
      <td><strong>${e.assunto}</strong><br>${e.texto}</td></tr>`,
  );
  return pagina('Correio', html`<h1>Correio</h1>${VOLTAR}${tabela('O que o serviço enviaria', linhas)}`);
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
  const linhas = [...ROTAS].sort((a, b) => a.caminho.localeCompare(b.caminho));
  return pagina(
    'Direitos',
    html`<h1>Direitos</h1>${VOLTAR}<div class="r"><table><tr><th>Pedido</th><th>Quem pode</th></tr>
    ${linhas.map((r) => html`<tr><td>${r.metodo} ${r.caminho}</td><td>${r.quem === TODOS ? 'toda a gente, sem sessão' : r.quem.nome}</td></tr>`)}</table></div>`,
  );
}
