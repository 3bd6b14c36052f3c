import type { Db } from '@/data/db';
import { type Campo, type Lido, numero, objeto, opcional, umDe } from '../../http/entrada';
import { Recusa } from '../../http/recusa';

/** What the service can be told to do with an upload, as its page names it. */
export const TIPOS = {
  boa: 'Sem faltas',
  aceitavel: 'Duas faltas ligeiras',
  ma: 'Uma falta evidente',
  sensivel: 'Uma falta sensível (só de frente)',
  instavel: 'Valores demasiado instáveis',
  metricas: 'As métricas escritas abaixo',
  semMetricas: 'Acabada, sem métricas',
  erro: 'Acaba em erro',
  expirada: 'Expira',
  recusarEnvio: 'Recusa o envio, com o estado abaixo',
  recusarConsultas: 'Recusa as consultas durante a demora, com o estado abaixo',
  semTrabalho: 'Aceita o envio sem dar o número do trabalho',
} as const;

/** A form sends every value as text, and an empty one for none; a test sends the value itself. */
const doFormulario = <T>(de: Campo<T>): Campo<T | undefined> => ({
  ler(valor, nome) {
    if (typeof valor !== 'string') return opcional(de).ler(valor, nome);
    if (!valor.trim()) return undefined;
    let lido: unknown;
    try {
      lido = JSON.parse(valor);
    } catch {
      throw new Recusa(422, `O campo «${nome}» não se consegue ler.`);
    }
    return de.ler(lido, nome);
  },
});

export const CAMPOS_DA_RESPOSTA = {
  tipo: umDe(...(Object.keys(TIPOS) as (keyof typeof TIPOS)[])),
  /** How long the job processes, or a failing upload waits for its reply. */
  demoraMs: doFormulario(numero({ min: 0, max: 3_600_000 })),
  estado: doFormulario(numero({ min: 400, max: 599 })),
  metricas: doFormulario(objeto),
};
export type RespostaCombinada = Pick<Lido<typeof CAMPOS_DA_RESPOSTA>, 'tipo'> &
  Partial<Lido<typeof CAMPOS_DA_RESPOSTA>>;

export const SEM_COMBINAR = { tipo: 'aceitavel', demoraMs: 4000 } as const satisfies RespostaCombinada;

/** Takes the phone's next answer off its list. */
export async function proximaResposta(db: Db, telefone: string): Promise<RespostaCombinada> {
  const proxima = await db.first<{ id: number; resposta: string }>(
    'SELECT id, resposta FROM respostas_combinadas WHERE telefone = ? ORDER BY id LIMIT 1',
    [telefone],
  );
  if (!proxima) return SEM_COMBINAR;
  await db.run('DELETE FROM respostas_combinadas WHERE id = ?', [proxima.id]);
  return JSON.parse(proxima.resposta);
}
