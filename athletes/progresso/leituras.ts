import { hoje } from '@/data/dias';
import { atletasSoLeitura, getMyAtleta, listMedicoes, listPontuacoes } from '@/data/store';
import { dataLocal } from '@/ui/datas';
import { contarRecordes } from '../estatisticas';
import { medicoesQueContam } from '../medicoes';
import { habitoDe } from '../nivel/regras';
import { sinalCrescimento } from './crescimento';
import { melhoresMarcas } from './regras';

const RECENTES = 15;

/** A spurt tells of the body, so there is none for whoever may only read the athlete. */
async function lerEstirao(atletaId: string) {
  const alturas = (await atletasSoLeitura()).has(atletaId) ? [] : await listMedicoes(atletaId, 'altura');
  return sinalCrescimento(medicoesQueContam(alturas, 'altura'));
}

/** A summary of an account's own results; null until its profile is complete. */
export async function lerProgresso(userId: number) {
  const eu = await getMyAtleta(userId);
  if (!eu?.dataNascimento) return null;
  const [resultados, estirao] = await Promise.all([listPontuacoes(eu.id), lerEstirao(eu.id)]);
  const dias = resultados.map(({ createdAt }) => ({ dia: dataLocal(createdAt) }));
  return {
    sessoes: resultados.length,
    recordes: contarRecordes(resultados),
    seguidos: habitoDe(dias, hoje()).atual,
    aCrescer: estirao.ativo,
    marcas: melhoresMarcas(resultados),
    recentes: resultados.slice(0, RECENTES),
  };
}

export type Progresso = NonNullable<Awaited<ReturnType<typeof lerProgresso>>>;

/** One drill's results of an athlete, or without one of the account's own profile; null when there is neither. */
export async function lerEvolucao(userId: number, drill: string, deOutro?: string) {
  const atletaId = deOutro || (await getMyAtleta(userId))?.id;
  if (!atletaId) return null;
  const [resultados, { janela }] = await Promise.all([listPontuacoes(atletaId, drill), lerEstirao(atletaId)]);
  return { atletaId, resultados, janela };
}
