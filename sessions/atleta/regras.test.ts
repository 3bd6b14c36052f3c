import { expect, test } from 'vitest';
import type { Assignment, AssignmentItem } from '@/data/tipos';
import { AQUECIMENTO_SUGERIDO } from '../aquecimento';
import { estadoDoTreino, linhasDoItem, metaDoTreino } from './regras';

test.each<[Partial<Assignment>, string, string]>([
  [{ scheduled_for: '2025-03-07', team: { id: 1, name: 'Sub-15' } }, '07/03 · Sub-15', 'Por fazer'],
  [{ id: -9, scheduled_for: new Date(2025, 2, 7, 0, 5).toISOString() }, '07/03 · por sincronizar', 'Por fazer'],
  [{ status: 'completed', concluida_por: 'atleta' }, 'Sem data', 'Concluído por ti'],
  [{ status: 'completed', concluida_por: 'treinador' }, 'Sem data', 'Concluído pelo treinador'],
  [{ status: 'completed', scheduled_for: 'em breve' }, 'em breve', 'Concluído'],
])('the head of a training %j', (campos, meta, estado) => {
  const treino = { id: 1, status: 'pending', ...campos } as Assignment;
  expect([metaDoTreino(treino), estadoDoTreino(treino)]).toEqual([meta, estado]);
});

const BIBLIOTECA = new Map([['queda', { descricao: 'Cai de lado.', material: 'Colchão' }]]);

test.each<[Partial<AssignmentItem>, string[]]>([
  [{ sets: 1, durationSec: 0, restSec: 30, material: 'Nenhum' }, ['1 série · descanso 30s']],
  [{ sets: 3, durationSec: 45, notes: 'Devagar' }, ['3 séries · 45s', 'Nota: Devagar']],
  [{ durationSec: 1200, restSec: 90 }, ['20 min · descanso 90s']],
  [{ exerciseId: 'queda', notes: AQUECIMENTO_SUGERIDO }, ['Cai de lado.', 'Material: Colchão']],
  [{ exerciseId: 'queda', descricao: 'De joelhos.', material: 'Nenhum' }, ['De joelhos.']],
])('the lines of an item %j', (item, linhas) => {
  expect(Object.values(linhasDoItem(item as AssignmentItem, BIBLIOTECA)).filter(Boolean)).toEqual(linhas);
});
