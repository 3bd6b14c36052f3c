import type { Db } from '@/data/db';
import { apagar, type Linha } from './linhas';

/** The tables that hold something of an account, by the column that names it. */
const DA_CONTA = {
  sessoes: 'conta_id',
  desafios: 'conta_id',
  codigos_de_recuperacao: 'conta_id',
  tokens_push: 'conta_id',
  verificacoes: 'conta_id',
  acessos_de_suporte: 'conta_id',
  consentimentos: 'conta',
  papeis: 'conta',
  adjuntos: 'conta',
  pastas: 'conta',
  operacoes: 'conta',
  remetentes: 'conta',
  envios: 'conta',
  acessos: 'conta',
  vistas: 'conta',
  contas: 'id',
} as const;

/** Deletes an account with everything that it owns; what coaches saw of it goes from their phones at the next pull. */
export async function apagarConta(db: Db, conta: number, agora: string): Promise<void> {
  const linhas = await db.all<Linha>('SELECT * FROM linhas WHERE dono = ? AND apagada = 0', [conta]);
  for (const linha of linhas) await apagar(db, { ...linha, user_id: null }, agora);
  const seus = 'SELECT id FROM linhas WHERE dono = ? AND tabela = ?';
  await db.run(`DELETE FROM rotinas WHERE atleta IN (${seus})`, [conta, 'atletas']);
  await db.run(`DELETE FROM atribuicoes WHERE treinador = ? OR atleta IN (${seus})`, [conta, conta, 'atletas']);
  await db.run('UPDATE equipas SET apagada = 1 WHERE treinador = ?', [conta]);
  await db.run('DELETE FROM ligacoes WHERE ? IN (treinador, atleta)', [conta]);
  await db.run('DELETE FROM educandos WHERE ? IN (encarregado, atleta)', [conta]);
  await db.run('DELETE FROM vinculos WHERE ? IN (fisio, atleta)', [conta]);
  await db.run('DELETE FROM imagens WHERE chave IN (?, ?)', [`foto:${conta}`, `emblema:${conta}`]);
  for (const [tabela, coluna] of Object.entries(DA_CONTA)) {
    await db.run(`DELETE FROM ${tabela} WHERE ${coluna} = ?`, [conta]);
  }
}
