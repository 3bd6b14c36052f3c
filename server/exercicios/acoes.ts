import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { pessoa } from '../dev/pessoa';
import { objeto, opcional, texto, umDe } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { rota, TODOS } from '../http/rota';
import { decidirProposta } from './decidirProposta';
import { alteracoesDoCatalogo } from './rotas';

export const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/exercicios',
    quem: TODOS,
    entrada: { de: texto(), id: texto(), estado: umDe('approved', 'rejected') },
    async faz({ db, corpo, agora }) {
      const autor = await pessoa(db, corpo.de);
      if (await decidirProposta(db, autor.id, corpo.id, corpo.estado, agora)) return;
      throw naoEncontrado(`${autor.nome} não tem este exercício.`);
    },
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
  rota({
    metodo: 'POST',
    caminho: '/_dev/propostas/:id',
    quem: TODOS,
    entrada: { estado: umDe('approved', 'rejected') },
    async faz({ db, params, corpo, agora }) {
      const proposta = await db.first<{ de: number; dados: string }>('SELECT * FROM propostas WHERE id = ?', [
        params.id,
      ]);
      if (!proposta) throw naoEncontrado('Esta proposta não existe.');
      await db.run('UPDATE propostas SET estado = ? WHERE id = ?', [corpo.estado, params.id]);
      if (corpo.estado === 'rejected') return;
      const id = `proposta-${params.id}`;
      const dados = JSON.stringify({ id, ...JSON.parse(proposta.dados), oculto: false });
      // It never was on its author's phone, so it is nobody's own.
      await db.run('INSERT OR REPLACE INTO biblioteca (id, de, dados, mudou) VALUES (?, NULL, ?, ?)', [
        id,
        dados,
        agora,
      ]);
    },
  }),
];

export const decisoes: Decisao[] = [
  async (db) => {
    const exercicios = await db.all<Registo>(
      `SELECT l.id, l.dono, c.nome AS autor, json_extract(l.dados, '$.nome') AS nome,
       json_extract(l.dados, '$.proposalStatus') AS estado FROM linhas l JOIN contas c ON c.id = l.dono
     WHERE l.tabela = 'exercicios' AND l.apagada = 0 AND estado <> 'none' ORDER BY estado = 'pending' DESC, nome`,
    );
    const propostas = await db.all<Registo>(
      `SELECT p.id, p.estado, c.nome AS autor, json_extract(p.dados, '$.nome') AS nome
     FROM propostas p JOIN contas c ON c.id = p.de ORDER BY p.estado = 'pending' DESC, p.id DESC`,
    );
    return quadro(
      'Exercícios propostos',
      [
        ...exercicios.map((e) => ({ e, para: 'exercicios', fixos: { de: e.dono, id: e.id } as Registo })),
        ...propostas.map((e) => ({ e, para: `propostas/${e.id}`, fixos: {} as Registo })),
      ].map(
        ({ e, para, fixos }) => html`<tr><td>${e.nome}<br><small>${e.autor}</small></td><td>${e.estado}</td>
          <td>${botoes(para, fixos, 'estado', { approved: 'Aprovar', rejected: 'Recusar' })}</td></tr>`,
      ),
    );
  },
  async (db) => {
    const alteracoes = await alteracoesDoCatalogo(db);
    return html`<h2>Catálogo</h2><p class="m">Esconde ou muda um exercício de todos os telefones.</p>
    <form method="post" action="/_dev/catalogo"><input name="exercicio_id" placeholder="id do exercício" aria-label="id do exercício" required>
      <input name="nome" placeholder="novo nome (opcional)" aria-label="Novo nome"><button name="oculto" value="0">Mostrar assim</button><button name="oculto" value="1">Esconder</button></form>
    ${quadro(
      'Alterações em vigor',
      alteracoes.map(
        (a) => html`<tr><td>${a.exercicio_id}</td><td>${a.oculto ? 'escondido' : JSON.stringify(a.campos)}</td>
          <td>${botoes('catalogo', { exercicio_id: a.exercicio_id }, 'oculto', { '0': 'Repor' })}</td></tr>`,
      ),
    )}`;
  },
];
