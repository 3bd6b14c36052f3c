/*
 * Sets the link between a coach and an athlete to a chosen state during development, and lists the
 * links with buttons for changing them. The route in `acoes` writes the row; `decisoes` reads the
 * rows and builds a table whose buttons carry the pair and its current `so_leitura`, so that
 * choosing a new state keeps that setting.
 */
import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer, dizerEstado } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { opcional, texto, umDe } from '../http/entrada';
import { rota, TODOS } from '../http/rota';
import { terminarLigacao } from '../nucleo/ligacoes';

export const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/ligacoes',
    quem: TODOS,
    entrada: {
      treinador: texto(),
      atleta: texto(),
      estado: umDe('pendente', 'aceite', 'rejeitado', 'terminada'),
      so_leitura: opcional(umDe('0', '1')),
    },
    async faz({ db, corpo, agora }) {
      const treinador = await pessoa(db, corpo.treinador);
      const atleta = await pessoa(db, corpo.atleta);
      // Runs before the row is written, so the statement below has the last word on `estado`,
      // whatever ending the link did to it.
      if (corpo.estado !== 'aceite')
        await terminarLigacao({ db, agora }, { treinador: treinador.id, atleta: atleta.id });
      // A pair has one row, so a second request changes it instead of adding another, and sets
      // `retirada` back to 0. Leaving out `so_leitura` counts as 0 and lifts an earlier read-only
      // setting.
      await db.run(
        `INSERT INTO ligacoes (treinador, atleta, estado, so_leitura, em) VALUES (?, ?, ?, ?, ?)
         ON CONFLICT (treinador, atleta) DO UPDATE SET estado = excluded.estado, so_leitura = excluded.so_leitura,
         em = excluded.em, retirada = 0`,
        [treinador.id, atleta.id, corpo.estado, Number(corpo.so_leitura ?? 0), agora],
      );
    },
  }),
];

export const decisoes: Decisao[] = [
  async (db) => {
    // A comparison yields 1 or 0 in SQLite, so sorting by it downwards puts pending links first,
    // and within each group the latest change leads. A link shows up only while both accounts
    // exist.
    const ligacoes = await db.all<Registo>(
      `SELECT g.treinador, g.atleta, g.estado, g.so_leitura, t.nome AS nome_treinador, a.nome AS nome_atleta FROM ligacoes g
     JOIN contas t ON t.id = g.treinador JOIN contas a ON a.id = g.atleta ORDER BY g.estado = 'pendente' DESC, g.em DESC`,
    );
    return quadro(
      dizer('Ligações entre treinador e atleta', 'Links between coach and athlete'),
      ligacoes.map(
        (
          g,
        ) => html`<tr><td>${g.nome_treinador} ${dizer('e', 'and')} ${g.nome_atleta}</td><td>${dizerEstado(g.estado)}${g.so_leitura ? dizer(', só leitura', ', read only') : ''}</td>
          <td>${botoes('ligacoes', { treinador: g.treinador, atleta: g.atleta, so_leitura: g.so_leitura }, 'estado', { aceite: dizer('Aceitar', 'Accept'), rejeitado: dizer('Recusar', 'Refuse'), terminada: dizer('Terminar', 'End') })}</td></tr>`,
      ),
    );
  },
];
