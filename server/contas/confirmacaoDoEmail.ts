import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { escreverCarta } from '../encarregados/escreverCarta';
import { texto } from '../http/entrada';
import { CONTA, rota, TODOS } from '../http/rota';
import { linkPorEmail } from '../nucleo/conta';
import type { Familia } from '../nucleo/familia';
import { confirmarEmail, enderecoPorEmail } from './porEmail';

const ASSUNTO = 'Confirma o teu email';
const CARTAS = {
  confirmar: [ASSUNTO, 'Se foste tu que criaste uma conta com este email, confirma aqui'],
  palavraPasse: ['A tua palavra-passe', 'Define aqui a palavra-passe da tua conta'],
} as const;

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/email/confirmacao',
    quem: CONTA,
    async faz(pedido) {
      const { conta } = pedido;
      const para = linkPorEmail(conta);
      if (!para) return;
      const endereco = await enderecoPorEmail(pedido, conta.id, para);
      const [assunto, texto] = CARTAS[para];
      // This goes through the daily limit on letters: anybody can sign up with somebody else's address.
      await escreverCarta(pedido, conta.email, assunto, `${texto}: ${endereco}`);
    },
  }),
];

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/confirmacoes',
    quem: TODOS,
    entrada: { pessoa: texto() },
    async faz({ db, corpo }) {
      const { id } = await pessoa(db, corpo.pessoa);
      await confirmarEmail(db, id);
    },
  }),
];

const decisoes: Decisao[] = [
  async (db) => {
    const contas = await db.all<Registo>(
      `SELECT id, nome, email, EXISTS (SELECT 1 FROM emails WHERE para = c.email AND assunto = ?) AS pediu
       FROM contas c WHERE NOT email_confirmado ORDER BY pediu DESC, nome`,
      [ASSUNTO],
    );
    const linha = ({ id, nome, email, pediu }: Registo) => html`<tr><td>${nome}<br><small>${email}</small></td>
      <td>${pediu ? dizer('pediu o link', 'asked for the link') : dizer('ainda não pediu o link', "hasn't asked for the link yet")}</td>
      <td>${botoes('confirmacoes', {}, 'pessoa', { [String(id)]: dizer('Confirmar o email', 'Confirm the address') })}</td></tr>`;
    return quadro(dizer('Emails por confirmar', 'Addresses to be confirmed'), contas.map(linha));
  },
];

/** Confirming that an account's address is its owner's. The server's own page can do it too. */
export const CONFIRMACAO_DO_EMAIL: Familia = { rotas, acoes, decisoes };
