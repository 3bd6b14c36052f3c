import type { AssessmentRecord, apiAssessProtocols, apiAthleteProgress } from '@/data/api';
import { naoEncontrado } from '../../http/recusa';
import { COM_SESSAO, rota } from '../../http/rota';
import { LER_ATLETA } from '../../nucleo/direitos';
import { progressoDe } from './progressoDe';
import { PROTOCOLOS, semLimites } from './protocolos';

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/assessments/protocols',
    quem: COM_SESSAO,
    faz: async (): ReturnType<typeof apiAssessProtocols> => ({
      protocols: Object.fromEntries(Object.entries(PROTOCOLOS).map(([chave, p]) => [chave, semLimites(p)])),
    }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/assessments/:chave',
    quem: LER_ATLETA,
    async faz({ db, params: { atletaId, chave } }): ReturnType<typeof apiAthleteProgress> {
      const protocolo = Object.hasOwn(PROTOCOLOS, chave) && PROTOCOLOS[chave];
      if (!protocolo) throw naoEncontrado('Este protocolo não existe.');
      const history = await db.all<AssessmentRecord>(
        'SELECT id, value, recorded_at, context FROM avaliacoes WHERE atleta = ? AND protocolo = ? ORDER BY recorded_at, id',
        [atletaId, chave],
      );
      const valores = history.map(({ value }) => value);
      return { protocol: semLimites(protocolo), progress: progressoDe(protocolo, valores), history };
    },
  }),
];
