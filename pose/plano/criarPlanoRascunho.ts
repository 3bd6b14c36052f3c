import { publicoDe } from '@/catalogue';
import { getAuth } from '@/data/api/auth';
import { hoje } from '@/data/dias';
import { faseFor } from '@/data/escaloes';
import {
  type CamposDoPlano,
  chaveDaDecisao,
  createSessionPlan,
  getDb,
  getDecisoesObs,
  listAtletas,
  PARAMS_VERSION,
  replaceSessionPlanItems,
} from '@/data/store';
import type { Exercicio, PoseAnalise } from '@/data/tipos';
import { AQUECIMENTO_SUGERIDO } from '@/sessions';
import { observacoesApresentadas } from '../observacoes/observacoes';
import { exerciciosPorId } from './exerciciosPorId';
import { escolherAquecimento, montarRascunho } from './rascunho';

type Rascunho = { planId: string } | { planId: null; motivo: string };

function itensDe(aquecimentos: string[], escolhidos: string[], exercicios: ReadonlyMap<string, Exercicio>) {
  return [...aquecimentos, ...escolhidos].map((exerciseId, i) => {
    const minutos = exercicios.get(exerciseId)?.duracaoMin ?? 0;
    return {
      exerciseId,
      ordem: i + 1,
      autonomo: false,
      sets: null,
      restSec: null,
      durationSec: minutos > 0 ? minutos * 60 : null,
      notes: i < aquecimentos.length ? AQUECIMENTO_SUGERIDO : null,
      params: { paramsVersion: PARAMS_VERSION },
    };
  });
}

/** Writes a session plan for the observations of an analysis that were accepted: whole, or not at all. */
export async function criarPlanoRascunho(analise: PoseAnalise, tecnico: boolean): Promise<Rascunho> {
  const decisoes = await getDecisoesObs();
  const aceites = observacoesApresentadas(analise, tecnico).filter(
    ({ faltaId }) => decisoes[chaveDaDecisao(analise.id, faltaId)] === 'aceite',
  );
  const exercicios = await exerciciosPorId();
  const escolhidos = montarRascunho(aceites, exercicios);
  if (!escolhidos.length) return { planId: null, motivo: 'sem faltas confirmadas para gerar um plano' };

  const atleta = (await listAtletas()).find(({ id }) => id === analise.atletaId);
  const escalao = atleta?.escalao || null;
  const fase = escalao ? faseFor(escalao) : 'formacao';
  // A goalkeeper trains by this plan alone, and field players warm up in groups.
  const paraAquecer = [...exercicios.values()].filter(
    (exercicio) => !exercicio.oculto && (atleta?.posicao !== 'GR' || publicoDe(exercicio) !== 'campo'),
  );
  const itens = itensDe(escolherAquecimento(paraAquecer, escalao, fase), escolhidos, exercicios);
  const campos: CamposDoPlano = {
    nome: `Plano — ${analise.atletaNome || 'atleta'} — ${hoje()} (rascunho)`,
    escalao: escalao ?? 'Sub-15',
    fase,
    origin: 'generated',
    targetType: analise.atletaId ? 'athlete' : 'group',
    targetRef: analise.atletaId,
    createdBy: String((await getAuth())?.user.id ?? ''),
  };
  return (await getDb()).transaction(async (tx) => {
    const { id } = await createSessionPlan(campos, tx);
    await replaceSessionPlanItems(id, itens, tx);
    return { planId: id };
  });
}
