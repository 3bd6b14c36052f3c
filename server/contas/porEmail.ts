import { APOIO } from '@/data/apoio';
import type { Db } from '@/data/db';
import { html } from '../dev/html';
import { enderecoPublico, paginaPublica } from '../dev/paginaPublica';
import type { Campo } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { type Origem, type Pedido, rota, TODOS } from '../http/rota';
import { novoToken, resumo } from '../http/segredos';
import type { Conta } from '../nucleo/conta';
import type { Familia } from '../nucleo/familia';
import { nomePublico } from '../nucleo/nomePublico';
import type { Tabelas } from '../nucleo/tabela';
import { mudarPalavraPasse } from './palavraPasse';

const CAMINHO = '/email';
const SETE_DIAS_MS = 7 * 86_400_000;

/** What somebody who reads the account's mail may do there: say that they made the account, or set a password. */
type Para = 'confirmar' | 'palavraPasse';

const tabelas: Tabelas = {
  chaves_por_email: {
    colunas: `
      resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, para TEXT NOT NULL,
      ate TEXT NOT NULL`,
    caduca: 'ate < ?',
  },
};

export const confirmarEmail = (db: Db, conta: number) =>
  db.run('UPDATE contas SET email_confirmado = 1 WHERE id = ?', [conta]);

/** The address of a page that only a letter to the account's own address names. */
export async function enderecoPorEmail(
  { db, agora, origem }: { db: Db; agora: string; origem?: Origem },
  conta: number,
  para: Para,
): Promise<string> {
  const chave = novoToken();
  const ate = new Date(Date.parse(agora) + SETE_DIAS_MS).toISOString();
  await db.run('INSERT INTO chaves_por_email (resumo, conta_id, para, ate) VALUES (?, ?, ?, ?)', [
    resumo(chave),
    conta,
    para,
    ate,
  ]);
  return enderecoPublico(`${CAMINHO}/${chave}`, origem);
}

const TITULO = 'A tua conta';
const APOIO_AO_UTILIZADOR = html`apoio ao utilizador: <a href="mailto:${APOIO}">${APOIO}</a>`;
const fechada = () =>
  paginaPublica(
    TITULO,
    html`<h1>Esta ligação já não serve</h1><p>O prazo acabou, ou já foi usada. Se acabaste de guardar uma palavra-passe, entra com ela na app.</p>
      <p>Se ainda precisares da ligação, vê se a app te oferece outra em «Segurança». Se não, escreve ao ${APOIO_AO_UTILIZADOR}</p>`,
  );
const feito = (oQue: string, eAgora: string) => paginaPublica(TITULO, html`<h1>${oQue}</h1><p>${eAgora}</p>`);

/**
 * Asks with a button: opening the link may not answer, since programs that check letters for harm open every link. A
 * stranger whose address was mistyped has nothing to answer, and learns no more than whom the letter was for.
 */
const perguntar = ({ nome, email }: Conta) => html`<h1>Foste tu que criaste esta conta?</h1>
  <p>É a conta de ${nomePublico(nome)} com o endereço ${email}</p>
  <form method="post"><button name="resposta" value="sim">Fui eu</button></form>
  <section>Se não foste tu, não precisas de fazer nada. Se alguém criou a conta em teu nome, escreve ao ${APOIO_AO_UTILIZADOR}</section>`;

const pedirPalavraPasse = ({ email }: Conta, erro?: string) =>
  html`<h1>Uma palavra-passe nova</h1><p>Para a conta de ${email}.</p>
    <p>Quando a guardares, a sessão termina em todos os telemóveis, também no teu.</p>
    <form method="post"><label for="nova">Palavra-passe</label>
      <input id="nova" name="nova" type="password" required autocomplete="new-password">
      ${erro && html`<p class="e" role="alert">${erro}</p>`}<button>Guardar</button></form>`;

const lerChave = ({ db, agora, params }: Pick<Pedido<{ chave: string }>, 'db' | 'agora' | 'params'>) =>
  db.first<Conta & { para: Para }>(
    `SELECT c.*, k.para FROM chaves_por_email k JOIN contas c ON c.id = k.conta_id
     WHERE k.resumo = ? AND k.ate >= ? AND NOT c.bloqueada`,
    [resumo(params.chave), agora],
  );

const escrita: Campo<string> = { ler: (valor) => (typeof valor === 'string' ? valor : '') };

const rotas = [
  rota({
    metodo: 'GET',
    caminho: `${CAMINHO}/:chave`,
    quem: TODOS,
    async faz(pedido) {
      const conta = await lerChave(pedido);
      if (!conta) return fechada();
      return paginaPublica(TITULO, conta.para === 'palavraPasse' ? pedirPalavraPasse(conta) : perguntar(conta));
    },
  }),
  rota({
    metodo: 'POST',
    caminho: `${CAMINHO}/:chave`,
    quem: TODOS,
    entrada: { nova: escrita, resposta: escrita },
    async faz(pedido) {
      const { db, corpo } = pedido;
      const conta = await lerChave(pedido);
      if (!conta) return fechada();
      if (conta.para === 'confirmar') {
        // Only a yes confirms: a page that was opened long ago may still offer a no.
        if (corpo.resposta !== 'sim') return paginaPublica(TITULO, perguntar(conta));
        await confirmarEmail(db, conta.id);
        return feito('Email confirmado', 'Podes voltar à app.');
      }
      try {
        await mudarPalavraPasse({ db, login: '' }, conta.id, corpo.nova);
      } catch (recusa) {
        if (!(recusa instanceof Recusa)) throw recusa;
        return paginaPublica(TITULO, pedirPalavraPasse(conta, recusa.message));
      }
      await confirmarEmail(db, conta.id);
      return feito('Palavra-passe guardada', 'Entra de novo na app.');
    },
  }),
];

/** The pages behind the links in letters about an account. */
export const POR_EMAIL: Familia = { tabelas, rotas };
