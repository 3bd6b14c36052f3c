import type { apiClubeResumoTreinador, SinaisDoClube } from '@/data/api';
import type { Db } from '@/data/db';
import { rota } from '../http/rota';
import { diaLocal } from '../nucleo/diaLocal';
import { atletasDoTreinador, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { clubesDoAtleta } from './atletasDoClube';
import { documentosDe } from './documentos/arquivo';
import { sinaisDosDocumentos } from './documentos/situacao';
import { tiposAtivos } from './documentos/tipos';
import { quotasEmDia } from './quotas/livro';

async function sinaisDe(db: Db, atleta: string, hoje: string): Promise<SinaisDoClube[]> {
  const sinais = (await clubesDoAtleta(db, atleta)).map(async (clube) => {
    const id = clube.entidade_id;
    const quotas_em_dia = await quotasEmDia(db, id, atleta, hoje);
    return {
      ...clube,
      ...sinaisDosDocumentos(await tiposAtivos(db, id), await documentosDe(db, id, atleta), hoje),
      ...(quotas_em_dia !== null && { quotas_em_dia }),
    };
  });
  return Promise.all(sinais);
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/treinador/clube-resumo',
    quem: so('treinador'),
    async faz(pedido): ReturnType<typeof apiClubeResumoTreinador> {
      const atletas = (await atletasDoTreinador(pedido)).map(async ({ atleta }) => ({
        atleta_id: atleta,
        clubes: await sinaisDe(pedido.db, atleta, diaLocal(pedido.agora)),
      }));
      return { atletas: (await Promise.all(atletas)).filter(({ clubes }) => clubes.length) };
    },
  }),
];

/** What the office's records tell a coach: names of documents, never files or amounts. */
export const SINAIS: Familia = { rotas };
