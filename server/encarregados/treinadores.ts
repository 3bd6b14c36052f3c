import type { apiTreinadoresEE } from '@/data/api';
import { semDireito } from '../http/recusa';
import { rota } from '../http/rota';
import { so } from '../nucleo/direitos';
import { encarregadosDe, exigirEducando, exigirQueDecida } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { type Par, QUEM_TREINA, terminarLigacao } from '../nucleo/ligacoes';

/** The coaches and other guardians who read a child's data, and taking it back from the coaches. */
export const TREINADORES: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/guardian/treinadores',
      quem: so('encarregado'),
      async faz(pedido): ReturnType<typeof apiTreinadoresEE> {
        const { atleta } = await exigirEducando(pedido, pedido.consulta.get('atleta_id'));
        const outros = (await encarregadosDe(pedido.db, atleta.id)).filter(({ id }) => id !== pedido.conta.id);
        return {
          treinadores: await pedido.db.all(
            `SELECT g.id, ${QUEM_TREINA} AS nome, t.clube, g.em AS desde FROM ligacoes g
             LEFT JOIN contas t ON t.id = g.treinador WHERE g.atleta = ? AND g.estado = 'aceite' ORDER BY nome`,
            [atleta.id],
          ),
          retirados: await pedido.db.all(
            `SELECT g.id, t.nome, t.clube, g.em AS desde FROM ligacoes g
             JOIN contas t ON t.id = g.treinador WHERE g.atleta = ? AND g.retirada ORDER BY nome`,
            [atleta.id],
          ),
          encarregados: outros.map(({ nome }) => nome),
        };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/guardian/treinadores/:id/retirar',
      quem: so('encarregado'),
      async faz(pedido) {
        const { db, params } = pedido;
        const ligacao = await db.first<Par>('SELECT treinador, atleta FROM ligacoes WHERE id = ?', [params.id]);
        if (!ligacao) throw semDireito();
        exigirQueDecida(pedido, (await exigirEducando(pedido, ligacao.atleta)).atleta);
        await terminarLigacao(pedido, ligacao);
        await db.run('UPDATE ligacoes SET retirada = 1 WHERE id = ?', [params.id]);
      },
    }),
    // Allowing a coach again only opens the way: the child asks the coach again, and is put into no team.
    rota({
      metodo: 'POST',
      caminho: '/guardian/treinadores/:id/permitir',
      quem: so('encarregado'),
      async faz(pedido) {
        const { db, params } = pedido;
        const ligacao = await db.first<Par>('SELECT treinador, atleta FROM ligacoes WHERE id = ?', [params.id]);
        exigirQueDecida(pedido, (await exigirEducando(pedido, ligacao?.atleta)).atleta);
        await db.run('UPDATE ligacoes SET retirada = 0 WHERE id = ?', [params.id]);
      },
    }),
  ],
};
