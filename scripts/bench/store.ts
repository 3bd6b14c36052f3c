// Measures the phone's store on Node's binding. Run it alone with
// `npx tsx --tsconfig scripts/bench/tsconfig.json scripts/bench/store.ts`.
import {
  applyServerResultados,
  createAtleta,
  getDb,
  getUnsynced,
  initDb,
  markAllUnsynced,
  markSynced,
} from '@/data/store';

const VEZES = 9;

const resultados = Array.from({ length: 10_000 }, (_, i) => ({
  id: `${String(i).padStart(8, '0')}-7c1e-4a53-9d2b-0f6e5a4b3c2d`,
  atletaId: `atleta-${i % 30}`,
  atletaNome: `João ${i % 30}`,
  drill: 'reacao',
  levelId: '1',
  speed: 0,
  modo: 'cronometrada',
  targetMode: 'temporizado',
  duracaoMs: 250 + (i % 100),
  pontos: 300 + (i % 200),
  acertos: 10,
  erros: 0,
  falsosPositivos: 0,
  createdAt: '2026-01-01T10:00:00.000Z',
}));

async function medir(oQue: string, passos: () => Promise<unknown>, antes: () => Promise<unknown> = async () => {}) {
  const tempos: number[] = [];
  for (let i = 0; i < VEZES; i++) {
    await antes();
    const inicio = performance.now();
    await passos();
    tempos.push(performance.now() - inicio);
  }
  tempos.sort((a, b) => a - b);
  const [melhor = 0, mediana = 0] = [tempos[0], tempos[VEZES >> 1]];
  console.log(`${oQue.padEnd(44)} ${mediana.toFixed(1).padStart(7)} ms   (melhor ${melhor.toFixed(1)})`);
}

async function medirTudo(): Promise<void> {
  await initDb();
  const db = await getDb();
  await medir(
    'Aplicar 10 000 resultados novos',
    () => applyServerResultados(resultados, 'agora'),
    () => db.run('DELETE FROM resultados'),
  );
  await medir('Aplicar 10 000 resultados que já cá estão', () => applyServerResultados(resultados, 'depois'));
  await medir('Ler o que há para enviar, quando não há nada', () => getUnsynced());
  await medir('Guardar um atleta', () => createAtleta({ nome: 'Ana', dataNascimento: '2012-01-01' }));

  await db.run("DELETE FROM resultados WHERE id >= '00001000'");
  let enviadas = await getUnsynced();
  const mil = async () => {
    await markAllUnsynced();
    enviadas = await getUnsynced();
  };
  await medir('Ler 1000 linhas por enviar', () => getUnsynced(), markAllUnsynced);
  await medir('Marcar 1000 linhas como enviadas', () => markSynced(enviadas, 'agora'), mil);
}

void medirTudo();
