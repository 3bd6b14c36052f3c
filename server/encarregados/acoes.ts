import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { pessoa } from '../dev/pessoa';
import { texto, umDe } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { rota, TODOS } from '../http/rota';
import { responderPor, semQuemLe } from '../nucleo/concessoes';
import { escreverEmail } from '../nucleo/conta';
import { encarregadosDe, quemResponde } from '../nucleo/educandos';
import { nomeNaCarta } from '../nucleo/nomePublico';
import { type Consentimento, consentimentoDe, esquecerEndereco } from './consentimento';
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
    },
    async faz(momento) {
      const { db, corpo, agora } = momento;
      const atleta = await pessoa(db, corpo.atleta);
      const pedido = await consentimentoDe(db, atleta.id, corpo.genero);
      if (!pedido) throw naoEncontrado(`${atleta.nome} ainda não pediu esta autorização.`);
      if (corpo.estado === 'desconhecido') {
        for (const email of await semQuemLe(momento, atleta.id, pedido.email)) {
          await esquecerEndereco(db, email, atleta.id);
        }
        return {};
      }
      // Whoever didn't know the child can only have meant yes.
      if (pedido.estado === 'desconhecido' && corpo.estado !== 'aceite') return {};
      // A letter may be older than the link to a guardian, whose say it then is; a yes can always be taken back.
      const retira = pedido.estado === 'aceite' && corpo.estado === 'recusado';
      if (corpo.estado !== 'pendente' && !retira) {
        const respondem = await quemResponde(db, atleta, pedido, agora);
        if (!respondem.some(({ email }) => email === pedido.email)) {
          throw new Recusa(422, `${pedido.email} já não responde por ${atleta.nome}.`);
        }
      }
      const respondeu = corpo.estado !== 'pendente';
      await db.run('UPDATE consentimentos SET estado = ?, respondido_em = ?, endereco_respondeu = ? WHERE id = ?', [
        corpo.estado,
        respondeu ? agora : null,
        Number(respondeu),
        pedido.id,
      ]);
      if (corpo.genero === 'dados' && corpo.estado === 'aceite') await responderPor(momento, atleta.id, pedido.email);
      const autorizou = corpo.genero === 'dados' && corpo.estado === 'aceite' && pedido.estado !== 'aceite';
      const jaLigado = (await encarregadosDe(db, atleta.id)).some(({ email }) => email === pedido.email);
      if (autorizou && !jaLigado) {
        const carta = cartaDoCodigo(nomeNaCarta(atleta.nome), pedido);
        await escreverEmail(db, pedido.email, 'O código do teu educando', carta, agora);
      }
      return { codigo: pedido.codigo };
    },
  }),
];

export const decisoes: Decisao[] = [
  async (db) => {
    const autorizacoes = await db.all<Registo>(
      `SELECT k.*, c.nome AS nome_atleta FROM consentimentos k JOIN contas c ON c.id = k.conta
     ORDER BY k.estado = 'pendente' DESC, k.em DESC`,
    );
    return quadro(
      'Autorizações dos encarregados',
      autorizacoes.map(
        (k) => html`<tr id="autorizacao-${k.id}"><td>${k.nome_atleta}<br><small>${k.email}</small></td>
          <td>${k.genero === 'dados' ? 'dados de treino' : 'fotografia na classificação'}: ${k.estado}
            ${k.estado === 'aceite' && k.genero === 'dados' && html`<br>código para a encarregada ou o encarregado: <strong>${k.codigo}</strong>`}</td>
          <td>${botoes('consentimentos', { atleta: k.conta, genero: k.genero }, 'estado', { aceite: 'Autorizar', recusado: 'Recusar', desconhecido: 'Não conheço esta criança' })}</td></tr>`,
      ),
    );
  },
];
