/*
 * Lists, creates, blocks, unblocks and deletes accounts, and sets their passwords, for
 * administrators only. A route with an account in its path first loads it through contaDoPedido,
 * which answers 404 when it is gone; blocking and deleting go through contaDeOutro, which also
 * refuses the administrator's own account. The routes keep nothing in memory: the rows of contas
 * hold the state, and the work that reaches beyond them is left to the shared functions of the
 * other folders.
 */
import type { apiAdminUsers, ContaAdmin } from '@/data/api';
import { type Amostra, emailDe } from '../amostra/amostra';
import { mudarPalavraPasse, novaPalavraPasse, palavraPasse } from '../contas/palavraPasse';
import { desligarSegundoFator } from '../contas/segundoFator';
import { comRecusa, email, texto, umDe } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import { apagarConta } from '../nucleo/apagarOuFundir';
import { comEncarregado, semEncarregado } from '../nucleo/concessoes';
import { type Conta, contaDe, criarConta, escreverEmail, terminarLogins } from '../nucleo/conta';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';

/**
 * A collator's compare is already bound to it, so it can be taken out and called alone.
 */
const { compare } = new Intl.Collator('pt');

async function contaDoPedido({ db, params }: { db: Autor['db']; params: { conta: string } }): Promise<Conta> {
  const conta = await contaDe(db, Number(params.conta));
  if (!conta) throw naoEncontrado('Esta conta já não existe.');
  return conta;
}

/** The account for what administrators can't do to their own, as it would leave them outside. */
async function contaDeOutro(pedido: Autor & { params: { conta: string } }, oQue: string): Promise<Conta> {
  // The account is looked up first, so one that is gone gives 404 and only then is the caller's
  // own id refused with 422.
  const conta = await contaDoPedido(pedido);
  if (conta.id === pedido.conta.id) throw new Recusa(422, `Não podes ${oQue} a tua própria conta.`);
  return conta;
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/users',
    quem: ADMINISTRADOR,
    async faz({ db }): ReturnType<typeof apiAdminUsers> {
      // The query's order by id matters although the names are sorted afterwards: the sort is
      // stable, so people with the same name stay in order of id. Sorting by the Portuguese
      // collation puts "Álvaro" before "Bruno", which an order by character codes would not.
      const contas = await db.all<Conta>('SELECT id, nome, email, tipo, is_admin, bloqueada FROM contas ORDER BY id');
      return contas
        .sort((a, b) => compare(a.nome, b.nome))
        .map(
          ({ is_admin, bloqueada, ...conta }): ContaAdmin => ({
            ...conta,
            is_admin: !!is_admin,
            blocked: !!bloqueada,
          }),
        );
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/users',
    quem: ADMINISTRADOR,
    entrada: {
      nome: comRecusa(texto({ min: 1, max: 120 }), 'Escreve um nome, com 120 letras no máximo.'),
      email,
      password: palavraPasse,
      tipo: umDe('treinador', 'atleta', 'encarregado', 'fisio'),
    },
    async faz({ db, corpo, agora }) {
      const { nome, email, tipo, password } = corpo;
      // Looked up beforehand so that a taken email gets a sentence the administrator can act on.
      if (await db.first('SELECT 1 FROM contas WHERE email = ?', [email])) {
        throw new Recusa(422, 'Já existe uma conta com este email. Cada pessoa precisa do seu próprio email.');
      }
      await criarConta(db, { nome, email, perfil: tipo, palavra_passe: novaPalavraPasse(password) }, agora);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/users/:conta/block',
    quem: ADMINISTRADOR,
    async faz(pedido) {
      const { db } = pedido;
      // The value of bloqueada from before the update decides the direction for the whole method:
      // 0 becomes 1 and the rest of the blocking follows, 1 becomes 0 and the method leaves early
      // through comEncarregado. Logins ended by a block aren't restored.
      const { id, bloqueada } = await contaDeOutro(pedido, 'bloquear');
      await db.run('UPDATE contas SET bloqueada = ? WHERE id = ?', [bloqueada ? 0 : 1, id]);
      if (bloqueada) return comEncarregado(pedido, id);
      await terminarLogins(db, id);
      await semEncarregado(pedido, id);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/users/:conta/password',
    quem: ADMINISTRADOR,
    entrada: { password: palavraPasse },
    async faz(pedido) {
      const { db, corpo, agora } = pedido;
      // totp_ativo has to be read before the second factor is switched off below, since the mail
      // mentions it only if it was on.
      const { id, email, totp_ativo } = await contaDoPedido(pedido);
      await mudarPalavraPasse(pedido, id, corpo.password);
      // The second factor goes, too: whoever picked up an unlocked phone can have switched it on, and the owner has no
      // codes.
      await desligarSegundoFator(db, id);
      const fator = totp_ativo ? ', desativou o duplo fator' : '';
      // With the factor on, the middle reads "da tua conta, desativou o duplo fator e terminou as
      // sessões"; without it, that clause drops out. The new password is left out, and the owner
      // is told to ask for it.
      const frase = `A administração do serviço mudou a palavra-passe da tua conta${fator} e terminou as sessões. Pede-lhe a nova.`;
      await escreverEmail(db, email, 'A tua palavra-passe mudou', frase, agora);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/admin/users/:conta',
    quem: ADMINISTRADOR,
    // The account is resolved before apagarConta is called, so a refusal leaves everything in
    // place.
    faz: async (pedido) => apagarConta(pedido, await contaDeOutro(pedido, 'apagar')),
  }),
];

async function amostra({ db, agora, conta }: Amostra): Promise<void> {
  // The sample account takes over alice's stored password, so the same one fits both.
  const { palavra_passe } = conta('alice');
  const nova = { nome: 'Valter Quintas', email: emailDe('valter'), perfil: 'treinador', palavra_passe } as const;
  const { id } = await criarConta(db, nova, agora);
  // Set by a second statement, as the data handed to criarConta says nothing of a block. It gives
  // the list a blocked account to show.
  await db.run('UPDATE contas SET bloqueada = 1 WHERE id = ?', [id]);
}

/** Everybody's accounts, as an administrator manages them. */
export const CONTAS_DE_TODOS: Familia = { rotas, amostra };
