import { botoes, type Decisao, quadro } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { objeto, opcional, texto, umDe } from '../http/entrada';
import { rota, TODOS } from '../http/rota';
import { decidirProposta, lerPropostas } from './decidirProposta';
import { alteracoesDoCatalogo } from './rotas';

export const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/exercicios',
    quem: TODOS,
    entrada: { id: texto(), estado: umDe('approved', 'rejected') },
    faz: (pedido) => decidirProposta(pedido, pedido.corpo.id, pedido.corpo),
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/catalogo',
    quem: TODOS,
    entrada: {
      exercicio_id: texto({ min: 1 }),
      nome: opcional(texto()),
      campos: opcional(objeto),
      publico: opcional(umDe('', 'gr', 'campo', 'ambos')),
      oculto: opcional(umDe('0', '1')),
    },
    async faz({ db, corpo, agora }) {
      const { exercicio_id, nome, publico, oculto } = corpo;
      const campos = { ...corpo.campos, ...(nome && { nome }) };
      const partilhado = await db.first<{ dados: string }>('SELECT dados FROM biblioteca WHERE id = ?', [exercicio_id]);
      if (partilhado) {
        const dados = {
          ...JSON.parse(partilhado.dados),
          ...campos,
          ...(publico && { publico }),
          oculto: oculto === '1',
        };
        await db.run('UPDATE biblioteca SET dados = ?, mudou = ? WHERE id = ?', [
          JSON.stringify(dados),
          agora,
          exercicio_id,
        ]);
      } else if (!Object.keys(campos).length && !publico && oculto !== '1') {
        await db.run('DELETE FROM catalogo WHERE exercicio = ?', [exercicio_id]);
      } else {
        await db.run('INSERT OR REPLACE INTO catalogo (exercicio, campos, publico, oculto) VALUES (?, ?, ?, ?)', [
          exercicio_id,
          JSON.stringify(campos),
          publico || null,
          Number(oculto ?? 0),
        ]);
      }
    },
  }),
];

export const decisoes: Decisao[] = [
  async (db) => {
    const propostas = await lerPropostas(db);
    const pendentes = propostas.filter((p) => p.estado === 'pending');
    return quadro(
      dizer('Exercícios propostos', 'Proposed exercises'),
      [...pendentes, ...propostas.filter((p) => !pendentes.includes(p))].map(
        ({ id, nome, autor, estado }) => html`<tr><td>${nome}<br><small>${autor}</small></td><td>${estado}</td>
          <td>${botoes('exercicios', { id }, 'estado', { approved: dizer('Aprovar', 'Approve'), rejected: dizer('Recusar', 'Refuse') })}</td></tr>`,
      ),
    );
  },
  async (db) => {
    const alteracoes = await alteracoesDoCatalogo(db);
    return html`<h2>${dizer('Catálogo', 'Catalogue')}</h2><p class="m">${dizer('Esconde ou muda um exercício de todos os telefones.', 'Hides or changes an exercise on all phones.')}</p>
    <form method="post" action="/_dev/catalogo"><input name="exercicio_id" placeholder="${dizer('id do exercício', 'id of the exercise')}" aria-label="${dizer('id do exercício', 'id of the exercise')}" required>
      <input name="nome" placeholder="${dizer('novo nome (opcional)', 'new name (optional)')}" aria-label="${dizer('Novo nome', 'New name')}"><button name="oculto" value="0">${dizer('Mostrar assim', 'Show like this')}</button><button name="oculto" value="1">${dizer('Esconder', 'Hide')}</button></form>
    ${quadro(
      dizer('Alterações em vigor', 'Changes in force'),
      alteracoes.map(
        (
          a,
        ) => html`<tr><td>${a.exercicio_id}</td><td>${a.oculto ? dizer('escondido', 'hidden') : JSON.stringify(a.campos)}</td>
          <td>${botoes('catalogo', { exercicio_id: a.exercicio_id }, 'oculto', { '0': dizer('Repor', 'Undo') })}</td></tr>`,
      ),
    )}`;
  },
];
