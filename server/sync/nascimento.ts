import { idadeAnos, precisaDeConsentimento } from '@/data/idade';
import { assente } from '../encarregados/consentimento';
import type { Autor } from '../http/rota';
import { guardarNascimento } from '../nucleo/educandos';
import { type Linha, perfilDe } from '../nucleo/linhas';

/*
 * The birth date that decides a guardian's rights is `contas.nascimento`, not the one in the athlete's row, which a
 * coach may correct.
 */

type Dados = Record<string, unknown>;

/** How far the earliest time zone is ahead of the server's clock. */
const ADIANTE_MS = 14 * 3_600_000;

/** True for a birth date after today, wherever the phone is. It is nobody's, so the date that is known stays. */
export const porNascer = ({ agora }: Autor, { dataNascimento: data }: Dados): boolean =>
  typeof data === 'string' && Date.parse(data) > Date.parse(agora) + ADIANTE_MS;

/** YYYY-MM-DD, or null for what is no date. */
const nascimentoDe = ({ dataNascimento: data }: Dados) =>
  typeof data === 'string' && !Number.isNaN(idadeAnos(data)) ? data.slice(0, 10) : null;

/**
 * Notes a date that a coach writes into somebody's own row: it comes back with that person's next edit, and may not
 * count as their word.
 */
export async function anotarCorrecao({ db, conta }: Autor, antes: Linha, dados: Dados): Promise<void> {
  const data = nascimentoDe(dados);
  if (!antes.user_id || antes.user_id === conta.id || data === nascimentoDe(JSON.parse(antes.dados))) return;
  await db.run('INSERT OR IGNORE INTO nascimentos_corrigidos (conta, data) VALUES (?, ?)', [antes.user_id, data ?? '']);
}

async function podeMudarPara({ db, conta, agora }: Autor, data: string | null): Promise<boolean> {
  if (data === conta.nascimento) return false;
  const deOutro = 'SELECT 1 FROM nascimentos_corrigidos WHERE conta = ? AND data = ?';
  if (await db.first(deOutro, [conta.id, data ?? ''])) return false;
  // Once a guardian's answers have settled something, the date can't be removed, which would let any other in
  // afterwards, or make the athlete older. A first date has to be a child's: only that explains why a guardian was
  // asked.
  const recua =
    data === null || (conta.nascimento ? data < conta.nascimento : !precisaDeConsentimento(data, new Date(agora)));
  return !(recua && (await assente(db, conta.id)));
}

/**
 * Takes an athlete's birth date from their own row, also while nothing else of it may be kept. Who has sent none yet
 * counts as a child.
 */
export async function saberNascimento(autor: Autor, atletas: readonly Dados[] = []): Promise<void> {
  const { db, conta } = autor;
  if (conta.tipo !== 'atleta') return;
  const perfil = await perfilDe(db, conta.id);
  const seu = atletas.find((a) => a.user_id === conta.id || (perfil && a.id === perfil.id));
  let { nascimento } = conta;
  if (seu && (await podeMudarPara(autor, nascimentoDe(seu)))) {
    nascimento = nascimentoDe(seu);
    await db.run('DELETE FROM nascimentos_corrigidos WHERE conta = ?', [conta.id]);
    // A guardian may have been asked before the phone had sent any.
    await db.run("UPDATE consentimentos SET nascimento_dito = ? WHERE conta = ? AND nascimento_dito = ''", [
      conta.nascimento ?? nascimento,
      conta.id,
    ]);
  }
  await guardarNascimento(autor, { id: conta.id, nascimento });
}
