import { abrirBase, apagarBase } from '@/platform/sqlite';
import { criarFicheiros } from './ficheiros';

export const {
  getDb,
  entrarNaConta,
  prepararSaida,
  sairDaConta,
  sairPeloBloqueio,
  apagarConta,
  contaAberta,
  donoDosRegistos,
  fechar,
} = criarFicheiros({ abrirBase, apagarBase });

export async function initDb(): Promise<void> {
  await getDb();
}
