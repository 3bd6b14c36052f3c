import {
  atletasSoLeitura,
  estadosClinicos,
  getDb,
  lerAtletaAtual,
  listAtletas,
  listMedicoes,
  listResultadosByAtleta,
  niveisDosAtletas,
} from '@/data/store';

/** All that the phone holds of an athlete. The read-only mark comes with the rest, so no tab is drawn without it. */
export async function lerFicha(atletaId: string) {
  const [atletas, medicoes, resultados, atual, soLeitura, niveis, clinicos] = await Promise.all([
    listAtletas(),
    listMedicoes(atletaId),
    listResultadosByAtleta(atletaId),
    lerAtletaAtual(),
    atletasSoLeitura(),
    niveisDosAtletas(),
    getDb().then(estadosClinicos),
  ]);
  return {
    atletaId,
    atleta: atletas.find(({ id }) => id === atletaId) ?? null,
    medicoes,
    resultados,
    nosDrills: atual?.id === atletaId,
    soLeitura: soLeitura.has(atletaId),
    clinico: clinicos.get(atletaId),
    nivel: String(niveis[atletaId] ?? 'amador'),
  };
}

export type DadosDaFicha = Awaited<ReturnType<typeof lerFicha>>;
