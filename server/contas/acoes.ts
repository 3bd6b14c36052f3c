import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { texto, umDe } from '../http/entrada';
import { rota, TODOS } from '../http/rota';
import { apagarConta } from '../nucleo/apagarOuFundir';
import { terminarLogins } from '../nucleo/conta';

export const acoes = [
  rota({
    metodo: 'GET',
    caminho: '/_dev/emails',
    quem: TODOS,
    async faz({ db, consulta }) {
      const para = consulta.get('para');
      const emails = await db.all('SELECT * FROM emails WHERE ? IS NULL OR para = ? ORDER BY id DESC LIMIT 200', [
        para,
        para,
      ]);
      return { emails };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/contas',
    quem: TODOS,
    entrada: { pessoa: texto(), faz: umDe('terminar', 'apagar') },
    async faz(pedido) {
      const { db, corpo } = pedido;
      const conta = await pessoa(db, corpo.pessoa);
      await (corpo.faz === 'apagar' ? apagarConta(pedido, conta) : terminarLogins(db, conta.id));
    },
  }),
];

export const decisoes: Decisao[] = [
  async (db) => {
    const contas = await db.all<Registo>('SELECT id, nome, email, perfil, codigo FROM contas ORDER BY nome');
    return quadro(
      dizer('Contas', 'Accounts'),
      contas.map(
        (
          c,
        ) => html`<tr><td>${c.nome}<br><small>${c.email}</small></td><td>${c.perfil}<br>${dizer('código', 'code')} <strong>${c.codigo}</strong></td>
          <td>${botoes('contas', { pessoa: c.id }, 'faz', { terminar: dizer('Terminar sessões', 'Sign out everywhere'), apagar: dizer('Apagar conta', 'Delete the account') })}</td></tr>`,
      ),
    );
  },
];
