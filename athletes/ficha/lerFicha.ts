import {
  atletasSoLeitura,
  CURRENT_ATLETA_KEY,
  estadosClinicos,
  getDb,
  getSetting,
  listAtletas,
  listMedicoes,
  listResultadosByAtleta,
  niveisDosAtletas,
} from '@/data/store';
import { resumoPorDrill } from '../estatisticas';

/** All that the phone holds of an athlete. The read-only mark comes with the rest, so no tab is drawn without it. */
export async function lerFicha(atletaId: string) {
  const [atletas, medicoes, resultados, atual, soLeitura, niveis, clinicos] = await Promise.all([
    listAtletas(),
    listMedicoes(atletaId),
    listResultadosByAtleta(atletaId),
    getSetting(CURRENT_ATLETA_KEY),
    atletasSoLeitura(),
    niveisDosAtletas(),
    getDb().then(estadosClinicos),
  ]);
  return {
    atletaId,
    atleta: atletas.find(({ id }) => id === atletaId) ?? null,
    medicoes,
    drills: resumoPorDrill(resultados),
    nosDrills: atual === atletaId,
    soLeitura: soLeitura.has(atletaId),
    clinico: clinicos.get(atletaId),
    nivel: String(niveis[atletaId] ?? 'amador'),
  };
}

export type DadosDaFicha = Awaited<ReturnType<typeof lerFicha>>;
