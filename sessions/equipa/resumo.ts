/*
 * Makes the texts of a shared session: one line for when and where, and a title and detail for
 * each exercise. Parts without a value are filtered out before the joining, so no separator is
 * left hanging.
 */
import type { SessaoPartilhada } from '@/data/api';
import { diaMesAno } from '@/ui/datas';
import { nomeDoExercicio } from '../nomeDoExercicio';

type Minutos = (n: number) => string;

/**
 * An hour of `18:30:00` is cut to `18:30`. A duration of 0 counts as unknown and leaves no "0
 * min".
 */
export const quandoEOnde = (
  { date, hora, duracaoMin, local }: Pick<SessaoPartilhada, 'date' | 'hora' | 'duracaoMin' | 'local'>,
  minutos: Minutos,
): string =>
  [diaMesAno(date), ...[hora?.slice(0, 5), !!duracaoMin && minutos(duracaoMin), local].filter(Boolean)].join(' · ');

/** The exercises in their order, numbered by their place in it. */
export const exerciciosDe = ({ itens, fases }: Pick<SessaoPartilhada, 'itens' | 'fases'>, minutos: Minutos) =>
  [...(itens ?? [])]
    .sort((a, b) => (a.ordem ?? 0) - (b.ordem ?? 0))
    .map(({ id, exerciseNome, fase, sets, durationSec }, n) => ({
      id,
      titulo: `${n + 1}. ${exerciseNome ? nomeDoExercicio({ exerciseNome }) : '—'}`,
      detalhe: [
        fase !== null && fases?.[fase]?.nome,
        !!sets && `${sets}×`,
        !!durationSec && minutos(Math.round(durationSec / 60)),
      ]
        .filter(Boolean)
        .join(' · '),
    }));
