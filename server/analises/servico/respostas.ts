import type { Db } from '@/data/db';
import { dizer } from '../../dev/lingua';
import { type Campo, type Lido, numero, objeto, opcional, umDe } from '../../http/entrada';
import { Recusa } from '../../http/recusa';

/** What the service can be told to do with an upload, as its page names it. */
export const TIPOS = {
  boa: () => dizer('Sem faltas', 'No faults'),
  aceitavel: () => dizer('Duas faltas ligeiras', 'Two slight faults'),
  ma: () => dizer('Uma falta evidente', 'One clear fault'),
  sensivel: () => dizer('Uma falta sensível (só de frente)', 'One sensitive fault (from the front only)'),
  instavel: () => dizer('Valores demasiado instáveis', 'Figures too unstable'),
  metricas: () => dizer('As métricas escritas abaixo', 'The metrics written below'),
  semMetricas: () => dizer('Acabada, sem métricas', 'Done, without metrics'),
  erro: () => dizer('Acaba em erro', 'Ends in an error'),
  expirada: () => dizer('Expira', 'Expires'),
  recusarEnvio: () => dizer('Recusa o envio, com o estado abaixo', 'Refuses the upload, with the status below'),
  recusarConsultas: () =>
    dizer(
      'Recusa as consultas durante a demora, com o estado abaixo',
      'Refuses the queries during the delay, with the status below',
    ),
  semTrabalho: () =>
    dizer('Aceita o envio sem dar o número do trabalho', 'Takes the upload without giving the number of the job'),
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
