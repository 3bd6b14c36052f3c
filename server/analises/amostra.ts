/*
 * Seeds the sample's analyses in the order of the list: each is pushed as the athlete's own
 * finished analysis, while its still and a suggestion to the guardian go straight into the
 * database. The short names in the list become athlete and account ids through `a`.
 */
import type { Amostra } from '../amostra/amostra';
import { inserir } from '../nucleo/inserir';
import { guardarFotograma } from './fotogramas';
import { fotogramaDeExemplo, metricasDeExemplo } from './servico/exemplos';

/**
 * Sample analyses of two athletes, who both get better with time. `por` is who filmed; the oldest one is too old to
 * have its still.
 */
const ANALISES = [
  { de: 'tomas', por: 'ana', ha: 200, vista: 'frontal', exemplo: 'ma' },
  { de: 'tomas', por: 'ana', ha: 24, vista: 'lateral', exemplo: 'ma' },
  { de: 'tomas', por: 'tomas', ha: 12, vista: 'frontal', exemplo: 'boa' },
  { de: 'tomas', por: 'ana', ha: 3, vista: 'lateral', exemplo: 'aceitavel' },
  { de: 'ines', por: 'ana', ha: 16, vista: 'frontal', exemplo: 'sensivel' },
  { de: 'ines', por: 'ana', ha: 9, vista: 'lateral', exemplo: 'boa' },
  { de: 'ines', por: 'ana', ha: 2, vista: 'frontal', exemplo: 'aceitavel' },
] as const;

export async function amostra(a: Amostra): Promise<void> {
  for (const { de, por, ha, vista, exemplo } of ANALISES) {
    const id = `analise-${de}-${vista}-${exemplo}`;
    const atleta = a.atleta(de);
    const em = a.instante(-ha);
    const metricas = metricasDeExemplo(exemplo, vista);
    const dele = { id, atletaId: atleta, atletaNome: a.conta(de).nome };
    await a.enviar(de, 'poseAnalises', [{ ...dele, vista, faltas: '', metricas, status: 'pronta', createdAt: em }]);
    const autor = a.conta(por).id;
    // Of the whole list only the entry with `ha` 200 fails this, so it goes without a still. The
    // author is the account in `por`, and no other coach may fetch the picture later.
    if (ha < 180) await guardarFotograma(a.db, { analise: id, atleta, autor, base64: fotogramaDeExemplo(vista), em });
    // Only Inês's entry with `ha` 16 gets past here, so the sample leaves a single suggestion
    // pending.
    if (exemplo !== 'sensivel') continue;
    await inserir(a.db, 'sugestoes', { analise: id, atleta, treinador: autor, estado: 'pendente', em: a.instante(-1) });
  }
}
