import type { apiCargaSemanal } from '@/data/api';
import { dia } from '../../http/entrada';
import { rota } from '../../http/rota';
import { cargaDosJogos } from '../../jogos/jogosDoAtleta';
import { diaLocal } from '../../nucleo/diaLocal';
import { LER_O_TREINO } from '../../nucleo/direitos';
import type { Familia } from '../../nucleo/familia';
import { cargaDaFisio } from '../../saude/planos';
import { cargaDosTreinos } from '../../treinos/cargaDosTreinos';
import { cargaDaSemana, type Fonte } from './cargaDaSemana';

/** Whatever tires an athlete; each source lives with its own records. */
const FONTES: readonly Fonte[] = [cargaDosTreinos, cargaDaFisio, cargaDosJogos];

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/carga',
    quem: LER_O_TREINO,
    async faz(pedido): ReturnType<typeof apiCargaSemanal> {
      const pedida = dia.ler(pedido.consulta.get('dia') ?? diaLocal(pedido.agora), 'dia');
      const entradas = await Promise.all(FONTES.map((fonte) => fonte(pedido, pedido.params.atletaId)));
      return { carga: cargaDaSemana(entradas.flat(), pedida) };
    },
  }),
];

export const CARGA: Familia = { rotas };
