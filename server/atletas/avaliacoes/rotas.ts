import { valorPossivel } from '@/athletes/avaliacoes/valorPossivel';
import type {
  AssessmentRecord,
  apiAssessProtocols,
  apiAthleteProgress,
  apiCreateAssessment,
  apiMyAssessments,
  apiTeamBenchmark,
  apiUpdateAssessment,
  MinhaAvaliacao,
  TeamBenchmark,
} from '@/data/api';
import type { Db } from '@/data/db';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { membrosDe } from '../../equipas/membros';
import { VER_SESSOES } from '../../equipas/papeis';
import { dia, inteiro, numero, opcional, ouNulo, texto, umDe } from '../../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../../http/recusa';
import { COM_SESSAO, rota } from '../../http/rota';
import { atletaDeHoje } from '../../nucleo/atletaConhecido';
import { so } from '../../nucleo/direitos';
import { exigirQueChegou } from '../../nucleo/exigirQueChegou';
import { guardarFormulario, ID_DO_FORMULARIO } from '../../nucleo/guardarFormulario';
import { perfilDe } from '../../nucleo/linhas';
import { mudar } from '../../nucleo/mudar';
import { CORRIGIR_AVALIACAO, LER_AVALIACOES, podeAvaliar } from './direitos';
import { progressoDe } from './progressoDe';
import { PROTOCOLOS, type Protocolo, semLimites } from './protocolos';

const REGISTOS = 'SELECT id, value, recorded_at, metodo, context FROM avaliacoes';

function protocoloDe(chave: string): Protocolo {
  const protocolo = Object.hasOwn(PROTOCOLOS, chave) && PROTOCOLOS[chave];
  if (!protocolo) throw naoEncontrado('Este protocolo não existe.');
  return protocolo;
}

function exigirPossivel(valor: number, protocolo: string): void {
  if (!valorPossivel(valor, protocoloDe(protocolo).unit)) throw new Recusa(422, 'Valor inválido.');
}

/** An athlete's results on a protocol by date, those of one day as they were recorded, and what they come to. */
async function resultadosDe(db: Db, atleta: string, chave: string) {
  const history = await db.all<AssessmentRecord>(
    `${REGISTOS} WHERE atleta = ? AND protocolo = ? ORDER BY recorded_at, id`,
    [atleta, chave],
  );
  const valores = history.map(({ value }) => value);
  return { history, progress: progressoDe(protocoloDe(chave), valores) };
}

const comRegisto = async (db: Db, id: number | string) => ({
  assessment: (await db.first<AssessmentRecord>(`${REGISTOS} WHERE id = ?`, [id])) as AssessmentRecord,
});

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
    quem: LER_AVALIACOES,
    faz: async ({ db, params: { atletaId, chave } }): ReturnType<typeof apiAthleteProgress> => ({
      protocol: semLimites(protocoloDe(chave)),
      ...(await resultadosDe(db, atletaId, chave)),
    }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa/benchmark/:chave',
    quem: VER_SESSOES,
    async faz(pedido): ReturnType<typeof apiTeamBenchmark> {
      const { equipa, chave } = pedido.params;
      // An unknown protocol is refused for a team without members too.
      protocoloDe(chave);
      const athletes: TeamBenchmark['athletes'] = [];
      const membros = await membrosDe(pedido, Number(equipa));
      // An assistant records here too, and that phone knows no day of birth that would tell two of one name apart.
      const nomeDe = nomesDistintos(
        membros.map(({ atleta_id: id, nome, nascimento }) => ({ id, nome, dataNascimento: nascimento })),
      );
      for (const { atleta_id: id, nome } of membros) {
        const { progress } = await resultadosDe(pedido.db, id, chave);
        athletes.push({ athlete: { id, name: nomeDe({ id, nome }) }, progress });
      }
      return { athletes };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/me/assessments',
    quem: so('atleta'),
    async faz({ db, conta }): ReturnType<typeof apiMyAssessments> {
      const assessments: MinhaAvaliacao[] = [];
      const perfil = await perfilDe(db, conta.id);
      if (!perfil) return { assessments };
      for (const [protocol_key, { label }] of Object.entries(PROTOCOLOS)) {
        const { history, progress } = await resultadosDe(db, perfil.id, protocol_key);
        const ultimo = history.at(-1);
        if (!ultimo || !progress) continue;
        const { recorded_at, context = null } = ultimo;
        assessments.push({ protocol_key, label, band: progress.band, recorded_at, context });
      }
      return { assessments };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/assessments',
    quem: { ...so('treinador'), nome: 'o treinador do atleta, e os adjuntos da equipa indicada em que o vejam' },
    entrada: {
      atleta_id: texto({ min: 1, max: 100 }),
      team_id: ouNulo(inteiro),
      protocol_key: umDe(...Object.keys(PROTOCOLOS)),
      value: numero(),
      metodo: ouNulo(texto()),
      recorded_at: dia,
      client_op_id: opcional(ID_DO_FORMULARIO),
    },
    async faz(pedido): ReturnType<typeof apiCreateAssessment> {
      const { db, conta, corpo, agora } = pedido;
      const { protocol_key: protocolo, value, metodo, recorded_at } = corpo;
      exigirPossivel(value, protocolo);
      exigirQueChegou(recorded_at, agora);
      const { id: atleta } = await atletaDeHoje(db, corpo.atleta_id);
      if (!(await podeAvaliar(pedido, atleta, corpo.team_id))) throw semDireito('Não podes avaliar este atleta.');
      if (metodo !== null && !protocoloDe(protocolo).metodos?.includes(metodo)) {
        throw new Recusa(422, 'Este protocolo não tem esse método de recolha.');
      }
      const novo = { atleta, autor: conta.id, protocolo, value, metodo, recorded_at };
      // Two trials of one day may well be equal. Only from an older phone, which sends no `client_op_id`, is an equal
      // result taken for the same one, sent again.
      const igual = corpo.client_op_id ? 'FALSE' : 'TRUE';
      return comRegisto(db, await guardarFormulario(pedido, corpo.client_op_id, 'avaliacoes', novo, { igual }));
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/assessments/:id',
    quem: CORRIGIR_AVALIACAO,
    entrada: { value: opcional(numero()), recorded_at: opcional(dia) },
    async faz({ db, params, corpo, agora }): ReturnType<typeof apiUpdateAssessment> {
      const { value, recorded_at } = corpo;
      const de = await db.first<{ protocolo: string; recorded_at: string }>(
        'SELECT protocolo, recorded_at FROM avaliacoes WHERE id = ?',
        [params.id],
      );
      if (de && value !== undefined) exigirPossivel(value, de.protocolo);
      // An older app sends the date along with a corrected value, also one that was stored before this was refused.
      if (recorded_at !== undefined && recorded_at !== de?.recorded_at) exigirQueChegou(recorded_at, agora);
      await mudar(db, 'avaliacoes', { id: params.id }, { value, recorded_at });
      return comRegisto(db, params.id);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/assessments/:id',
    quem: CORRIGIR_AVALIACAO,
    faz: async ({ db, params }) => void (await db.run('DELETE FROM avaliacoes WHERE id = ?', [params.id])),
  }),
];
