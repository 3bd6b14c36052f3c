import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { opcional, texto, umDe } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { Conteudo, rota, TODOS } from '../http/rota';
import { CLUBE_DA_CASA } from './amostra';
import { type Clube, lerClube } from './direitos';
import { decidirClube } from './propostas';
import { recusarProva, validarClube } from './validacao';

export const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/papeis',
    quem: TODOS,
    entrada: {
      pessoa: texto(),
      papel: umDe('dirigente', 'coordenador', 'administrativo', 'fisio'),
      tem: umDe('0', '1'),
    },
    async faz({ db, corpo }) {
      const { id } = await pessoa(db, corpo.pessoa);
      const sql =
        corpo.tem === '1'
          ? 'INSERT OR IGNORE INTO papeis (clube, conta, papel) SELECT id, ?, ? FROM clubes WHERE nome = ? ORDER BY id LIMIT 1'
          : 'DELETE FROM papeis WHERE conta = ? AND papel = ? AND clube IN (SELECT id FROM clubes WHERE nome = ?)';
      await db.run(sql, [id, corpo.papel, CLUBE_DA_CASA]);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/_dev/clubes/:clube/documento',
    quem: TODOS,
    async faz({ db, params }) {
      const prova = await db.first<{ tipo: string; base64: string }>(
        'SELECT tipo, base64 FROM provas_de_clube WHERE clube = ?',
        [params.clube],
      );
      if (!prova) throw naoEncontrado('Não há documento.');
      return new Conteudo(prova.tipo, Buffer.from(prova.base64, 'base64'));
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/clubes/:clube/validacao',
    quem: TODOS,
    entrada: { estado: umDe('validada', 'recusada'), motivo: opcional(texto({ max: 500 })) },
    async faz(pedido) {
      const { db, params, corpo } = pedido;
      const clube = await lerClube(db, params.clube);
      if (corpo.estado === 'validada') await validarClube(pedido, clube);
      else await recusarProva(pedido, clube, corpo.motivo?.trim() ?? '');
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/clubes/:clube/proposta',
    quem: TODOS,
    entrada: { estado: umDe('approved', 'rejected'), nota: opcional(texto({ max: 500 })) },
    faz: (pedido) => decidirClube(pedido, pedido.params.clube, pedido.corpo.estado, pedido.corpo.nota?.trim()),
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/clubes/:clube/troca',
    quem: TODOS,
    entrada: { pendente: umDe('0', '1') },
    async faz({ db, params, corpo }) {
      const { id } = await lerClube(db, params.clube);
      await db.run('UPDATE clubes SET troca_de_dirigente = ? WHERE id = ?', [Number(corpo.pendente), id]);
    },
  }),
];

const estados = () => ({
  por_validar: dizer('por validar', 'to be validated'),
  pendente: dizer('documento em análise', 'document under review'),
  recusada: dizer('documento recusado', 'document refused'),
  validada: dizer('validado', 'validated'),
});

/** The sample administrator's phone, on a club's page. */
const comoSuporte = (porta: number, clube: number) =>
  `http://alice.brenn.localhost:${porta}/_dev/entrar?como=alice#/subscricao?entidadeId=${clube}`;

function linhaDoClube(clube: Clube & { dirigente: string | null }, porta: number) {
  const { id, nome, nif, dirigente, validacao, motivo, troca_de_dirigente } = clube;
  // Enter in the field presses the form's first button, so refusing has a form of its own.
  const porque = html`<input name="motivo" required placeholder="${dizer('Motivo da recusa', 'Reason for refusing')}" aria-label="${dizer('Motivo da recusa', 'Reason for refusing')}">`;
  const decidir = html`<p><a href="/_dev/clubes/${id}/documento">${dizer('ver documento', 'see the document')}</a></p>
    ${botoes(`clubes/${id}/validacao`, {}, 'estado', { validada: dizer('Validar', 'Validate') })}
    ${botoes(`clubes/${id}/validacao`, {}, 'estado', { recusada: dizer('Recusar', 'Refuse') }, porque)}`;
  const troca: Record<string, string> = troca_de_dirigente
    ? { 0: dizer('Tirar a troca de dirigente', 'Drop the change of director') }
    : { 1: dizer('Marcar troca de dirigente', 'Mark a change of director') };
  return html`<tr><td>${nome}<br><small>${dirigente ?? dizer('sem dirigente', 'no director')}${nif && ` · NIF ${nif}`}</small><br>
      <a href="${comoSuporte(porta, id)}">${dizer('Abrir como suporte', 'Open as support')}</a></td>
    <td>${estados()[validacao]}${motivo && `: ${motivo}`}${validacao === 'pendente' && decidir}</td>
    <td>${botoes(`clubes/${id}/troca`, {}, 'pendente', troca)}</td></tr>`;
}

function linhaDaProposta({ id, nome, tipo, autor }: Registo) {
  const nota = html`<input name="nota" placeholder="${dizer('Nota', 'Note')}" aria-label="${dizer('Nota', 'Note')}">`;
  return html`<tr><td>${nome} · ${tipo}<br><small>${autor}</small></td>
    <td>${botoes(`clubes/${id}/proposta`, {}, 'estado', { approved: dizer('Aprovar', 'Approve') })}
      ${botoes(`clubes/${id}/proposta`, {}, 'estado', { rejected: dizer('Devolver', 'Send back') }, nota)}</td></tr>`;
}

export const decisoes: Decisao[] = [
  async (db) => {
    const propostos = await db.all<Registo>(
      `SELECT k.id, k.nome, k.tipo, c.nome AS autor FROM clubes k LEFT JOIN contas c ON c.id = k.de
       WHERE k.estado = 'pending' ORDER BY k.proposto_em, k.id`,
    );
    return quadro(dizer('Clubes propostos', 'Proposed clubs'), propostos.map(linhaDaProposta));
  },
  async (db, porta) => {
    const clubes = await db.all<Clube & { dirigente: string | null }>(
      `SELECT k.*, (SELECT c.nome FROM papeis p JOIN contas c ON c.id = p.conta
                    WHERE p.clube = k.id AND p.papel = 'dirigente') AS dirigente
       FROM clubes k WHERE estado = 'registado' OR validacao = 'validada' ORDER BY validacao = 'pendente' DESC, nome`,
    );
    return quadro(
      dizer('Clubes', 'Clubs'),
      clubes.map((clube) => linhaDoClube(clube, porta)),
    );
  },
];
