import { useRef } from 'react';
import { type CategoriaLivre, carregarRotinas, type Rotina } from '@/catalogue';
import { juntarEscritas } from '@/data/juntarEscritas';
import { concluirRotina, iniciarRotina, setRotinaFeedback, toggleExercicioRotina } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';
import { criarRotinaEmCurso, type Feedback, type RotinaEmCurso } from './criarRotinaEmCurso';
import { lerMeuAtleta } from './lerMeuAtleta';

export interface RotinaAberta {
  atletaId: string;
  rotina: Rotina;
  categoria: CategoriaLivre;
  emCurso: RotinaEmCurso;
}

// These writes outlive the screen: a routine that is opened again at once is read after the last of them.
const feedbacks = juntarEscritas((id, { rpe, note }: Feedback) => setRotinaFeedback(id, rpe, note));

async function abrirRotina(key: string, antes: RotinaAberta | null): Promise<RotinaAberta | null> {
  const [eu, { rotinaByKey, categoriaLivreInfo }] = await Promise.all([lerMeuAtleta(), carregarRotinas()]);
  const rotina = rotinaByKey(key);
  if (!rotina || !eu) return null;
  if (antes?.atletaId === eu.id && antes.rotina.key === key) return antes;
  await feedbacks.acabadas();
  const run = await iniciarRotina(eu.id, key, rotina.exercicios.length);
  const emCurso = criarRotinaEmCurso(run, {
    alternar: (posicao) => toggleExercicioRotina(run.id, posicao),
    feedback: (feedback) => feedbacks.escrever(run.id, feedback),
    concluir: () => concluirRotina(run.id),
    aoFalhar: () => appAlert(t('treinoLivre.naoGuardou'), t('treinoLivre.naoGuardouBody')),
  });
  return { atletaId: eu.id, rotina, categoria: categoriaLivreInfo(rotina.categoria), emCurso };
}

/**
 * The routine with the athlete's pending run of it, or a new one; null without routine or athlete. One opening has one
 * run: a reload neither takes a tap back nor starts again what was just completed.
 */
export function useRotinaAberta(key: string) {
  const aberta = useRef<RotinaAberta | null>(null);
  return useCarregarLocal(
    ['rotina', key],
    async () => {
      const atual = await abrirRotina(key, aberta.current);
      if (atual) aberta.current = atual;
      return atual;
    },
    { esquecer: true },
  );
}
