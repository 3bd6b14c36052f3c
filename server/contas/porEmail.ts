import type { ContaPorReconhecer } from '@/data/api/contas';
import type { Db } from '@/data/db';
import { html } from '../dev/html';
import { enderecoPublico, paginaPublica } from '../dev/paginaPublica';
import type { Campo } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { type Origem, type Pedido, rota, TODOS } from '../http/rota';
import { novoToken, resumo } from '../http/segredos';
import type { Conta } from '../nucleo/conta';
import type { Familia } from '../nucleo/familia';
import type { Tabelas } from '../nucleo/tabela';
import { confirmarEmail, ficaSoDoDono, porReconhecer } from './ficaSoDoDono';
import { mudarPalavraPasse } from './palavraPasse';

const CAMINHO = '/email';
const SETE_DIAS_MS = 7 * 86_400_000;

/** What somebody who reads the account's mail may do there: say whether the account is theirs, or set a password. */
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

/**
 * Asks whose the account is, with buttons: opening the link may not answer it, since programs that check letters for
 * harm open every link.
 */
const perguntar = ({ nome, email, ligados }: ContaPorReconhecer) => html`<h1>Foste tu que criaste esta conta?</h1>
  <p>É a conta de ${nome} com o endereço ${email}</p>
  <p>${ligados.length ? `Quem está ligado: ${ligados.join(', ')}` : 'Ninguém está ligado a ela.'}</p>
  <form method="post"><button name="resposta" value="sim">Fui eu</button>
    <button name="resposta" value="nao" class="s">Não fui eu</button></form>`;

/** Asks for a new password. With a `resposta` it is for an account that somebody else has made and then loses. */
const pedirPalavraPasse = ({ email }: Conta, { resposta, erro }: { resposta?: string; erro?: string } = {}) =>
  html`<h1>Uma palavra-passe nova</h1><p>Para a conta de ${email}.</p>
    ${
      resposta &&
      html`<p>Quando a guardares, quem criou a conta deixa de lá entrar, e terminam todas as ligações a outras pessoas e a
        clubes. Os dados ficam todos. Até lá, nada muda.</p>`
    }
    <form method="post"><label for="nova">Palavra-passe</label>
      <input id="nova" name="nova" type="password" required autocomplete="new-password">
      ${erro && html`<p class="e" role="alert">${erro}</p>`}<button name="resposta" value="${resposta}">Guardar</button></form>
    ${resposta && html`<form method="post"><button name="resposta" value="sim" class="s">Afinal fui eu</button></form>`}`;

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
      const corpo =
        conta.para === 'palavraPasse' ? pedirPalavraPasse(conta) : perguntar(await porReconhecer(pedido.db, conta));
      return paginaPublica(TITULO, corpo);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: `${CAMINHO}/:chave`,
    quem: TODOS,
    entrada: { nova: escrita, resposta: escrita },
    async faz(pedido) {
      const { db, params, corpo } = pedido;
      const conta = await lerChave(pedido);
      if (!conta) return fechada();
      const deOutro = conta.para === 'confirmar' && corpo.resposta === 'nao';
      if (conta.para === 'confirmar' && !deOutro) {
        // The letter stays good: whoever has said yes by a slip finds the other answer there.
        await confirmarEmail(db, conta.id);
        return feito('Email confirmado');
      }
      const resposta = deOutro ? corpo.resposta : undefined;
      if (deOutro && !corpo.nova) return paginaPublica(TITULO, pedirPalavraPasse(conta, { resposta }));
      try {
        await mudarPalavraPasse({ db, login: '' }, conta.id, corpo.nova);
      } catch (recusa) {
        if (!(recusa instanceof Recusa)) throw recusa;
        return paginaPublica(TITULO, pedirPalavraPasse(conta, { resposta, erro: recusa.message }));
      }
      await (deOutro ? ficaSoDoDono(pedido, conta.id) : confirmarEmail(db, conta.id));
      await db.run('DELETE FROM chaves_por_email WHERE resumo = ?', [resumo(params.chave)]);
      return feito('Palavra-passe guardada');
    },
  }),
];

/** The pages behind the links in letters about an account. */
export const POR_EMAIL: Familia = { tabelas, rotas };
