import type { CargaSemanal, GeneroDeCarga, ParteDaCarga } from '@/data/api';
import { addDays, startOfWeek } from '@/data/dias';
import type { Momento } from '../../nucleo/tabela';

/** How much a minute counts in the load, by the effort. */
const ESFORCO = { baixa: 3, media: 5, alta: 7, jogo: 8 } as const;
/** A rise of this much over the week before is sudden. */
const PICO = 0.5;

/** Something that an athlete did. */
export interface Entrada {
  /** YYYY-MM-DD */
  dia: string;
  genero: GeneroDeCarga;
  minutos: number;
  /** An unknown effort counts as medium. */
  esforco: keyof typeof ESFORCO | null;
}

/** All the entries that one kind of record gives an athlete, of whatever week. */
export type Fonte = (momento: Momento, atleta: string) => Promise<Entrada[]>;

function somar(entradas: readonly Entrada[]): ParteDaCarga {
  const soma = (de: (entrada: Entrada) => number) => Math.round(entradas.reduce((total, e) => total + de(e), 0));
  return { au: soma((e) => e.minutos * ESFORCO[e.esforco ?? 'media']), minutos: soma((e) => e.minutos) };
}

/** The load from Monday to Sunday around a day, and how it compares with the week before. */
export function cargaDaSemana(entradas: readonly Entrada[], dia: string): CargaSemanal {
  const inicio = startOfWeek(dia);
  const fim = addDays(inicio, 6);
  const daSemana = entradas.filter((e) => e.dia >= inicio && e.dia <= fim);
  const deAntes = entradas.filter((e) => e.dia < inicio);
  const de = (genero: GeneroDeCarga) => somar(daSemana.filter((e) => e.genero === genero));

  const total = somar(daSemana);
  const segundaAnterior = addDays(inicio, -7);
  const anterior = somar(deAntes.filter((e) => e.dia >= segundaAnterior)).au;
  const variacao = anterior ? (total.au - anterior) / anterior : null;
  const porque = somar(deAntes).au ? 'semana_vazia' : 'inicio_dos_dados';
  return {
    semana: { inicio, fim },
    treino: de('treino'),
    fisio: de('fisio'),
    jogos: de('jogos'),
    total,
    variacao,
    sem_comparacao: variacao === null ? porque : null,
    pico: variacao !== null && variacao >= PICO,
  };
}
