import type { apiFisioVinculos } from '@/data/api';
import { naoEncontrado, semDireito } from '../http/recusa';
import { type Direito, rota } from '../http/rota';
import { AUTORIZADA } from '../nucleo/acessos';
import { ATLETAS_COM_CONTA } from '../nucleo/atletaDaConta';
import { acessoDe, type Conta } from '../nucleo/conta';
import { so } from '../nucleo/direitos';
import { exigirQueDecida } from '../nucleo/educandos';
import { devolverPlanos } from './planos';

const PEDIDO_AO_FISIO: Direito = {
  nome: 'o fisioterapeuta a quem foi pedido',
  pode: async ({ db, conta, params }) =>
    !!(await db.first('SELECT 1 FROM vinculos WHERE id = ? AND fisio = ?', [params.id ?? '', conta.id])),
};

const responder = (decisao: 'accept' | 'reject', estado: 'aceite' | 'rejeitado') =>
  rota({
    metodo: 'POST',
    caminho: `/fisio/vinculos/:id/${decisao}`,
    quem: PEDIDO_AO_FISIO,
    async faz({ db, conta, params, agora }) {
      const { id } = params as { id: string };
      if (estado === 'aceite') {
        if (acessoDe(conta, agora) === 'fechado') {
          throw semDireito('Verifica a tua conta para acompanhares atletas com conta.');
        }
        // The guardian who asked may have no say any more: the athlete may have turned 18 since.
        const pendente = `SELECT c.*, v.antes ->> '$[#-1][1]' AS retirado_em FROM vinculos v JOIN contas c ON c.id = v.atleta
           WHERE v.id = ? AND v.estado = 'pendente'`;
        const atleta = await db.first<Conta & { retirado_em: string | null }>(pendente, [id]);
        if (atleta) exigirQueDecida({ agora }, atleta);
        if (atleta?.retirado_em) await devolverPlanos({ db, agora }, conta.id, atleta, atleta.retirado_em);
      }
      const sql = "UPDATE vinculos SET estado = ?, em = ? WHERE id = ? AND estado = 'pendente'";
      const { changes } = await db.run(sql, [estado, agora, id]);
      if (!changes) throw naoEncontrado('Este pedido já não está à espera.');
    },
  });

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/fisio/vinculos',
    quem: so('fisio'),
    faz: async ({ db, conta }): ReturnType<typeof apiFisioVinculos> => ({
      links: await db.all(
        `SELECT v.id, v.estado AS status, a.id AS atleta_id, c.nome AS atleta_nome
         FROM vinculos v JOIN contas c ON c.id = v.atleta
         JOIN ${ATLETAS_COM_CONTA} a ON a.conta = c.id
         WHERE v.fisio = ? AND v.estado IN ('pendente', 'aceite') AND ${AUTORIZADA} ORDER BY c.nome`,
        [conta.id],
      ),
    }),
  }),
  responder('accept', 'aceite'),
  responder('reject', 'rejeitado'),
];
