import type { Db } from '@/data/db';
import { type Html, html } from '../dev/html';
import { enderecoPublico, paginaPublica } from '../dev/paginaPublica';
import type { Campo } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { type Origem, type Pedido, rota, TODOS } from '../http/rota';
import { novoToken, resumo } from '../http/segredos';
import type { Conta } from '../nucleo/conta';
import type { Familia } from '../nucleo/familia';
import type { Tabelas } from '../nucleo/tabela';
import { mudarPalavraPasse } from './palavraPasse';

const CAMINHO = '/email';
const SETE_DIAS_MS = 7 * 86_400_000;

/** What somebody who reads the account's mail may do there: say that the address is theirs, or set a password. */
type Para = 'confirmar' | 'palavraPasse';

const tabelas: Tabelas = {
  chaves_por_email: {
    colunas: `
      resumo TEXT PRIMARY KEY, conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, para TEXT NOT NULL,
      ate TEXT NOT NULL`,
    caduca: 'ate < ?',
  },
};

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
const fechada = () =>
  paginaPublica(
    TITULO,
    html`<h1>Esta ligação já não serve</h1><p>O prazo acabou, ou já foi usada. Podes pedir outra na app.</p>`,
  );
const feito = (oQue: string) => paginaPublica(TITULO, html`<h1>${oQue}</h1><p>Podes voltar à app.</p>`);

/** A button, since programs that check letters for harm open every link. */
const FORMULARIOS: Record<Para, (conta: Conta, erro?: string) => Html> = {
  confirmar: ({ email }) => html`<h1>Este email é teu?</h1>
    <p>Foi criada uma conta com o endereço ${email}. Confirma só se foste tu que a criaste.</p>
    <form method="post"><button>Confirmar o email</button></form>`,
  palavraPasse: ({ email }, erro) => html`<h1>Uma palavra-passe nova</h1><p>Para a conta de ${email}.</p>
    <form method="post"><label for="nova">Palavra-passe</label>
      <input id="nova" name="nova" type="password" required autocomplete="new-password">
      ${erro && html`<p class="e" role="alert">${erro}</p>`}<button>Guardar</button></form>`,
};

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
      return conta ? paginaPublica(TITULO, FORMULARIOS[conta.para](conta)) : fechada();
    },
  }),
  rota({
    metodo: 'POST',
    caminho: `${CAMINHO}/:chave`,
    quem: TODOS,
    entrada: { nova: escrita },
    async faz(pedido) {
      const { db, params, corpo } = pedido;
      const conta = await lerChave(pedido);
      if (!conta) return fechada();
      if (conta.para === 'palavraPasse') {
        try {
          await mudarPalavraPasse({ db, login: '' }, conta.id, corpo.nova);
        } catch (recusa) {
          if (!(recusa instanceof Recusa)) throw recusa;
          return paginaPublica(TITULO, FORMULARIOS.palavraPasse(conta, recusa.message));
        }
      }
      await db.run('UPDATE contas SET email_confirmado = 1 WHERE id = ?', [conta.id]);
      await db.run('DELETE FROM chaves_por_email WHERE resumo = ?', [resumo(params.chave)]);
      return feito(conta.para === 'confirmar' ? 'Email confirmado' : 'Palavra-passe guardada');
    },
  }),
];

/** The pages behind the links in letters about an account. */
export const POR_EMAIL: Familia = { tabelas, rotas };
