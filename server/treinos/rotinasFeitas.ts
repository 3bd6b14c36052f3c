import { categoriaLivreInfo, rotinaByKey } from '@/catalogue/rotinas/rotinas';
import type { Amostra } from '../amostra/amostra';
import { inserir } from '../nucleo/inserir';

const FEITAS = [
  { quem: 'tomas', dias: -1, key: 'mob-completa-gr', rpe: 'facil', saltou: 0, note: null },
  { quem: 'tomas', dias: -9, key: 'forca-base', rpe: 'duro', saltou: 2, note: 'Parei mais cedo, o joelho queixou-se.' },
  { quem: 'tomas', dias: -14, key: 'maos-seguras', rpe: 'medio', saltou: 0, note: null },
  { quem: 'ines', dias: -3, key: 'mob-express', rpe: null, saltou: 0, note: null },
  { quem: 'matilde', dias: -4, key: 'campo-bola-toques-base', rpe: 'medio', saltou: 1, note: null },
];

/** Routines that the sample athletes did on their own. */
export async function amostra(a: Amostra): Promise<void> {
  for (const { quem, dias, key, rpe, saltou, note } of FEITAS) {
    const rotina = rotinaByKey(key);
    if (!rotina) throw new Error(`Não há nenhuma rotina «${key}».`);
    const dados = {
      routine_key: key,
      routine_name: rotina.nome,
      category: categoriaLivreInfo(rotina.categoria).nome,
      rpe,
      note,
      exercises_total: rotina.exercicios.length,
      exercises_done: rotina.exercicios.length - saltou,
    };
    const atleta = a.atleta(quem);
    await inserir(a.db, 'rotinas', {
      id: `${atleta}-${key}`,
      atleta,
      dados: JSON.stringify(dados),
      done_at: a.instante(dias),
    });
  }
}
