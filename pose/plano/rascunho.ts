import { escalaoIndex } from '@/data/escaloes';
import type { Exercicio } from '@/data/tipos';
import type { ObservacaoApresentada } from '../observacoes/observacoes';

/** The most exercises that a draft takes from observations; its warm-ups come on top. */
export const TETO = 8;
const QUOTA_DE_SENSIVEIS = 2;
const AQUECIMENTOS = 2;
const CATEGORIAS = ['aquecimento', 'tecnica', 'agilidade', 'pliometria', 'forca', 'especifico', 'preventivo'];

type Aceite = Pick<ObservacaoApresentada, 'exercicioIds' | 'confiancaOrd' | 'sensivel'>;
type PorId = ReadonlyMap<string, Pick<Exercicio, 'categoria'>>;

interface Candidato {
  id: string;
  categoria: string;
  conf: number;
  sensivel: boolean;
}

const { compare } = new Intl.Collator('pt');

const porPrioridade = (a: Candidato, b: Candidato) =>
  b.conf - a.conf || Number(b.sensivel) - Number(a.sensivel) || compare(a.id, b.id);

const lugarDaCategoria = ({ categoria }: Candidato) =>
  CATEGORIAS.includes(categoria) ? CATEGORIAS.indexOf(categoria) : CATEGORIAS.length;

/** The exercises for the accepted observations, by priority. */
function candidatosDe(aceites: readonly Aceite[], exercicios: PorId): Candidato[] {
  const candidatos = new Map<string, Candidato>();
  for (const { exercicioIds = [], confiancaOrd = 0, sensivel } of aceites) {
    for (const id of exercicioIds) {
      const exercicio = exercicios.get(id);
      if (!exercicio) continue;
      const antes = candidatos.get(id);
      const conf = Math.max(confiancaOrd, antes?.conf ?? 0);
      candidatos.set(id, { id, categoria: exercicio.categoria, conf, sensivel: sensivel || !!antes?.sensivel });
    }
  }
  return [...candidatos.values()].sort(porPrioridade);
}

/** The best of each category, then the second best of each, and so on. */
function alternarCategorias(candidatos: readonly Candidato[]): Candidato[] {
  const categorias = [...new Set(candidatos.map((c) => c.categoria))];
  const grupos = categorias.map((categoria) => candidatos.filter((c) => c.categoria === categoria));
  return candidatos.flatMap((_, volta) => grupos.flatMap((grupo) => grupo[volta] ?? []));
}

/** The exercises for the accepted observations, in the order of the plan. Sensitive faults are served first. */
export function montarRascunho(aceites: readonly Aceite[], exercicios: PorId): string[] {
  const candidatos = candidatosDe(aceites, exercicios);
  const sensiveis = candidatos.filter((c) => c.sensivel).slice(0, QUOTA_DE_SENSIVEIS);
  return [...sensiveis, ...alternarCategorias(candidatos.filter((c) => !sensiveis.includes(c)))]
    .slice(0, TETO)
    .sort((a, b) => lugarDaCategoria(a) - lugarDaCategoria(b) || porPrioridade(a, b))
    .map((c) => c.id);
}

type Aquecimento = Pick<Exercicio, 'id' | 'nome' | 'categoria' | 'subcategoria' | 'fase' | 'escalaoMin' | 'escalaoMax'>;

/** Up to two warm-ups for the age group, those of the training phase first. */
export function escolherAquecimento(
  exercicios: readonly Aquecimento[],
  escalao: string | null,
  fase: string,
): string[] {
  if (!escalao) return [];
  const grupo = escalaoIndex(escalao);
  return exercicios
    .filter((e) => e.categoria === 'aquecimento' && e.subcategoria !== 'Retorno à calma')
    .filter((e) => escalaoIndex(e.escalaoMin) <= grupo && grupo <= escalaoIndex(e.escalaoMax))
    .sort((a, b) => Number(b.fase === fase) - Number(a.fase === fase) || compare(a.nome, b.nome))
    .slice(0, AQUECIMENTOS)
    .map((e) => e.id);
}
