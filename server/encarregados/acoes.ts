import type { Db } from '@/data/db';
import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer, dizerEstado } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { email, opcional, texto, umDe } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { rota, TODOS } from '../http/rota';
import { semQuemLe } from '../nucleo/concessoes';
import { escreverEmail } from '../nucleo/conta';
import { encarregadoQueLe, quemResponde } from '../nucleo/educandos';
import { nomePublico } from '../nucleo/nomePublico';
import { type Consentimento, consentimentoDe, esquecerEndereco, responderAoPedido } from './consentimento';
import { A_APP } from './convites';

const cartaDoCodigo = (atleta: string, { id, codigo }: Pick<Consentimento, 'id' | 'codigo'>) =>
  [
    // The name may end in the full stop of an initial.
    `Autorizaste a conta de ${atleta.replace(/\.$/, '')}.`,
    `O código desta carta serve uma vez. Se houver outro encarregado de educação, o código novo está na página da autorização: /_dev/decisoes#autorizacao-${id}`,
    `Para acompanhares ${atleta}, entra n${A_APP} com a tua conta de encarregado de educação, ou cria uma, e escreve lá este código: ${codigo}`,
  ].join('\n');

export const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/consentimentos',
    quem: TODOS,
    entrada: {
      atleta: texto(),
      genero: umDe('dados', 'ranking'),
      estado: umDe('pendente', 'aceite', 'recusado', 'desconhecido'),
      // The address whose letter led here, where the request went to several.
      de: opcional(email),
    },
    async faz(momento) {
      const { db, corpo, agora } = momento;
      const atleta = await pessoa(db, corpo.atleta);
      const pedido = await consentimentoDe(db, atleta.id, corpo.genero);
      if (!pedido) throw naoEncontrado(`${atleta.nome} ainda não pediu esta autorização.`);
      const de = corpo.de ?? pedido.email;
      if (corpo.estado === 'desconhecido') {
        for (const email of await semQuemLe(momento, atleta.id, de)) {
          await esquecerEndereco(db, email, atleta.id);
        }
        return {};
      }
      if (corpo.estado === 'pendente') {
        const porResponder = "estado = 'pendente', respondido_em = NULL, endereco_respondeu = 0";
        await db.run(`UPDATE consentimentos SET ${porResponder} WHERE id = ?`, [pedido.id]);
        return {};
      }
      // After "I don't know this child" only a yes counts, which takes that answer back.
      if (pedido.estado === 'desconhecido' && corpo.estado !== 'aceite') return {};
      await responderAoPedido(momento, atleta, pedido, { de, estado: corpo.estado });
      const autorizou = corpo.genero === 'dados' && corpo.estado === 'aceite' && pedido.estado !== 'aceite';
      if (autorizou && !(await encarregadoQueLe(db, atleta.id, de))) {
        const carta = cartaDoCodigo(nomePublico(atleta.nome), pedido);
        await escreverEmail(db, de, 'O código do teu educando', carta, agora);
      }
      return { codigo: pedido.codigo };
    },
  }),
];

/** Those to whom a request's letter went, until one of them has answered. */
async function quemPodeResponder(db: Db, k: Registo): Promise<string[]> {
  const atleta = { id: Number(k.conta), nascimento: k.nascimento as string | null };
  const indicado = { email: String(k.email), nome: null };
  const respondem = k.estado === 'pendente' ? await quemResponde(db, atleta, indicado, new Date().toISOString()) : [];
  return respondem.length ? respondem.map(({ email }) => email) : [indicado.email];
}

const respostasPossiveis = () => ({
  aceite: dizer('Autorizar', 'Allow'),
  recusado: dizer('Recusar', 'Refuse'),
  desconhecido: dizer('Não conheço esta criança', "I don't know this child"),
});

export const decisoes: Decisao[] = [
  async (db) => {
    const autorizacoes = await db.all<Registo>(
      `SELECT k.*, c.nome AS nome_atleta, c.nascimento FROM consentimentos k JOIN contas c ON c.id = k.conta
     ORDER BY k.estado = 'pendente' DESC, k.em DESC`,
    );
    const linhas = autorizacoes.map(async (k) => {
      const respostas = (await quemPodeResponder(db, k)).map(
        (de) => html`<small>${de}</small>
          ${botoes('consentimentos', { atleta: k.conta, genero: k.genero, de }, 'estado', respostasPossiveis())}`,
      );
      return html`<tr id="autorizacao-${k.id}"><td>${k.nome_atleta}</td>
          <td>${k.genero === 'dados' ? dizer('dados de treino', 'training data') : dizer('fotografia na classificação', 'photo in the ranking')}: ${dizerEstado(k.estado)}
            ${k.estado === 'aceite' && k.genero === 'dados' && html`<br>${dizer('código para a encarregada ou o encarregado', 'code for the guardian')}: <strong>${k.codigo}</strong>`}</td>
          <td>${respostas}</td></tr>`;
    });
    return quadro(dizer('Autorizações dos encarregados', "Guardians' consents"), await Promise.all(linhas));
  },
];
