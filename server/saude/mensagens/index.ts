import type { apiNotasClinicasTreinador, NotaClinica } from '@/data/api';
import { rota } from '../../http/rota';
import { SEU_TREINADOR } from '../../nucleo/direitos';
import type { Familia } from '../../nucleo/familia';
import { amostra } from './amostra';
import { rotas } from './rotas';
import { tabelas } from './tabelas';

const doTreinador = [
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/notas-clinicas',
    quem: SEU_TREINADOR,
    async faz({ db, params }): ReturnType<typeof apiNotasClinicasTreinador> {
      const partilhadas = await db.all<Omit<NotaClinica, 'anexo'> & { anexo_nome: string | null }>(
        `SELECT m.id, coalesce(c.nome, m.autor_nome) AS de, m.tipo, m.texto, m.anexo_nome, m.em FROM mensagens_clinicas m
         LEFT JOIN contas c ON c.id = m.autor WHERE m.atleta = ? AND m.partilhada ORDER BY m.em DESC, m.id DESC`,
        [params.atletaId],
      );
      return {
        mensagens: partilhadas.map(({ anexo_nome: nome, ...nota }) => ({ ...nota, anexo: nome ? { nome } : null })),
      };
    },
  }),
];

export const MENSAGENS: Familia = { tabelas, rotas: [...rotas, ...doTreinador], amostra };
