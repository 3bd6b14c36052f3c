import type { DadosDoJogo, MotivoDeFalta } from '@/data/api';
import type { Autor } from '../http/rota';
import { avisar } from '../nucleo/avisar';
import type { Conta } from '../nucleo/conta';
import { inserir } from '../nucleo/inserir';
import { lerLinha } from '../nucleo/linhas';
import { linhasVisiveis } from './registos';

const DIA_MS = 86_400_000;
/**
 * How often one account may ring on the families' phones in a day. A call-up is corrected more often than anybody has
 * to be reminded.
 */
const TOQUES = { convocatoria: { porJogo: 10, aoTodo: 60 }, lembrete: { porJogo: 3, aoTodo: 20 } } as const;

/** Counts what is about to ring on the families' phones; false when the day's few are used up, as with letters. */
export async function podeTocar(
  { db, conta, agora }: Autor,
  jogo: number,
  porque: keyof typeof TOQUES,
): Promise<boolean> {
  const { aoTodo = 0, aqui = 0 } =
    (await db.first<{ aoTodo: number; aqui: number }>(
      `SELECT count(*) AS aoTodo, count(CASE jogo WHEN ? THEN 1 END) AS aqui FROM toques_da_convocatoria
       WHERE conta = ? AND porque = ? AND em > ?`,
      [jogo, conta.id, porque, new Date(Date.parse(agora) - DIA_MS).toISOString()],
    )) ?? {};
  if (aqui >= TOQUES[porque].porJogo || aoTodo >= TOQUES[porque].aoTodo) return false;
  await inserir(db, 'toques_da_convocatoria', { jogo, conta: conta.id, porque, em: agora });
  return true;
}

const descrever = ({ em_casa, adversario, data, hora }: DadosDoJogo) =>
  `${em_casa ? 'vs' : '@'} ${adversario}, ${data.slice(8)}/${data.slice(5, 7)}${hora ? ` às ${hora}` : ''}`;

const TITULOS = { convocatoria: 'Convocatória', lembrete: 'Convocatória por responder' };

/** Asks athletes and their guardians for an answer, and gives the number of accounts that were told. */
export async function pedirResposta(
  autor: Autor,
  jogo: DadosDoJogo,
  atletas: readonly string[],
  porque: keyof typeof TITULOS,
): Promise<number> {
  const { db } = autor;
  const titulo = TITULOS[porque];
  const data = { screen: 'dia-de-jogo' };
  const avisadas = new Set<number>();
  for (const atletaId of atletas) {
    const linha = await lerLinha(db, 'atletas', 0, atletaId);
    if (!linha?.user_id) continue;
    await avisar(autor, linha.user_id, { titulo, corpo: `${descrever(jogo)}. Vais?`, data });
    avisadas.add(linha.user_id);

    const [nome = ''] = String(JSON.parse(linha.dados).nome ?? '')
      .trim()
      .split(/\s+/);
    const aviso = { titulo, corpo: `${descrever(jogo)}. O teu educando vai?`, data: { ...data, atletaId, nome } };
    const sql = 'SELECT encarregado FROM educandos WHERE atleta = ?';
    for (const { encarregado } of await db.all<{ encarregado: number }>(sql, [linha.user_id])) {
      await avisar(autor, encarregado, aviso);
      avisadas.add(encarregado);
    }
  }
  return avisadas.size;
}

const MOTIVO: Record<MotivoDeFalta, string> = { escola: 'escola', familia: 'família', outro: 'outro motivo' };

/** Tells the team's coach that somebody can't go, or its assistants when it has none, unless the athlete is hidden from them. */
export async function avisarDaFalta(autor: Autor, jogo: DadosDoJogo, atleta: string): Promise<void> {
  const contas = await autor.db.all<Conta>(
    `SELECT c.* FROM contas c JOIN equipas e ON e.id = ? WHERE c.id = e.treinador
     OR (e.treinador NOT IN (SELECT id FROM contas) AND c.id IN (SELECT conta FROM adjuntos WHERE equipa = e.id))`,
    [jogo.team_id],
  );
  for (const conta of contas) {
    const linha = (await linhasVisiveis({ ...autor, conta }, jogo)).find((l) => l.atleta_id === atleta);
    if (!linha) continue;
    await avisar(autor, conta.id, {
      titulo: 'Um atleta não pode ir ao jogo',
      corpo: `${descrever(jogo)} (${MOTIVO[linha.resposta_motivo ?? 'outro']}).`,
      data: { screen: 'jogo', jogoId: jogo.id },
    });
  }
}
