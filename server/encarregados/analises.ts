import type { apiAnalisesEE } from '@/data/api';
import { rota } from '../http/rota';
import { analisesAcabadas } from '../nucleo/corpoDoAtleta';
import { so } from '../nucleo/direitos';
import { encarregadoLe, exigirEducando } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';

/** What was measured of a child's movement, for as long as the guardian allows it. */
export const ANALISES_DO_EDUCANDO: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/guardian/analises',
      quem: so('encarregado'),
      async faz(pedido): ReturnType<typeof apiAnalisesEE> {
        const { linha, atleta } = await exigirEducando(pedido, pedido.consulta.get('atleta_id'));
        const todas = await analisesAcabadas(pedido.db, linha.id);
        const analises = todas?.filter(({ createdAt }) => encarregadoLe(atleta, createdAt, pedido.agora));
        return { analises: analises ?? [], desligado: !todas };
      },
    }),
  ],
};
