/*
 * Asks the service once about a job and puts the reply into the app's own terms. The HTTP status
 * is judged before the body: a 404 becomes a failed job, while another bad status or an unreadable
 * body throws, so a caller can tell a lost job from a lost connection.
 */
import { correuBem, entregar, LIMITE_MS, lerJson, semLigacao } from '@/data/api/cliente';
import type { Metrica, PoseAnalise } from '@/data/tipos';

interface EstadoDoJob {
  estado: 'pendente' | 'a_processar' | 'pronta' | 'falhou';
  /** Only of a job that is `pronta`. */
  metricas?: PoseAnalise['metricas'];
  aviso?: string;
  erro?: string;
}

interface RespostaDoServico {
  status?: string;
  metricas?: Record<string, Partial<Metrica> | null> | null;
  aviso?: string;
  erro?: string;
}

/**
 * A status that is absent or not listed here falls back to 'pendente'.
 */
const ESTADOS = new Map<unknown, EstadoDoJob['estado']>([
  ['done', 'pronta'],
  ['error', 'falhou'],
  ['processing', 'a_processar'],
]);

const numero = (valor: unknown) => (typeof valor === 'number' ? valor : null);

/**
 * Values that are not numbers become null, and classe is null even when the service sends one.
 */
const lerMetricas = (metricas: RespostaDoServico['metricas']): PoseAnalise['metricas'] =>
  Object.fromEntries(
    Object.entries(metricas ?? {}).map(([nome, m]) => [
      nome,
      { valor: numero(m?.valor), std: numero(m?.std), classe: null },
    ]),
  );

/** Asks the analysis service how a job stands. It fails when no answer about the job came. */
export async function consultarJob(pollUrl: string, readToken: string, jobId: string): Promise<EstadoDoJob> {
  const { status, texto } = await entregar(undefined, LIMITE_MS, async (signal) => {
    const headers = { Authorization: `Bearer ${readToken}` };
    const resposta = await fetch(`${pollUrl}/jobs/${jobId}`, { headers, cache: 'no-store', signal });
    return { status: resposta.status, texto: resposta.ok ? await resposta.text() : '' };
  });
  // This must come before the general check, which would throw and leave an expired job
  // unfinished.
  if (status === 404) return { estado: 'falhou', erro: 'A análise expirou no serviço.' };
  if (!correuBem(status)) throw new Error(`A consulta falhou (${status}).`);
  const corpo = lerJson(texto) as RespostaDoServico | undefined;
  if (!corpo) throw semLigacao();
  const estado = ESTADOS.get(corpo.status) ?? 'pendente';
  // Figures sent along with a job that is still running are dropped.
  const metricas = estado === 'pronta' ? lerMetricas(corpo.metricas) : undefined;
  return { estado, metricas, aviso: corpo.aviso, erro: corpo.erro };
}
