import { CATALOGO_BASE } from '@/catalogue/completo';
import type { Db } from '@/data/db';
import type { Publico } from '@/data/produto';
import { naoEncontrado } from '../http/recusa';
import type { Autor } from '../http/rota';
import { escreverEmail } from '../nucleo/conta';
import { gravar, lerLinha } from '../nucleo/linhas';
import type { Momento } from '../nucleo/tabela';
import { desenhoAPartilhar } from './diagramas/desenhoDoAutor';

/** A proposed exercise, decided or not. */
interface Proposta {
  /** `7:abc` is the exercise `abc` of account 7, whose phones sync it; a plain number was sent without being on a phone. */
  id: string;
  nome: string;
  categoria: string;
  descricao: string | null;
  autor: string;
  publico: Publico | null;
  estado: string;
}

const PROPOSTAS = `
  SELECT l.dono || ':' || l.id AS id, l.dados ->> 'nome' AS nome, l.dados ->> 'categoria' AS categoria,
    l.dados ->> 'descricao' AS descricao, c.nome AS autor, l.dados ->> 'publico' AS publico,
    l.dados ->> 'proposalStatus' AS estado, v.mudou AS em
  FROM linhas l JOIN contas c ON c.id = l.dono
  LEFT JOIN vistas v ON v.conta = l.dono AND v.tabela = l.tabela AND v.id = l.id
  WHERE l.tabela = 'exercicios' AND l.apagada = 0 AND l.dados ->> 'proposalStatus' <> 'none'
  UNION ALL
  SELECT CAST(p.id AS TEXT), p.dados ->> 'nome', p.dados ->> 'categoria', p.dados ->> 'descricao', c.nome,
    NULL, p.estado, p.em
  FROM propostas p JOIN contas c ON c.id = p.de`;

/** All of them, oldest first. */
export const lerPropostas = (db: Db): Promise<Proposta[]> =>
  db.all(`SELECT id, nome, categoria, descricao, autor, publico, estado FROM (${PROPOSTAS}) ORDER BY em`);

export const lerProposta = (db: Db, id: string) =>
  db.first<Proposta>(`SELECT * FROM (${PROPOSTAS}) WHERE id = ?`, [id]);

interface DecisaoDaProposta {
  estado: 'approved' | 'rejected';
  /** The exercise's audience from now on; without one it stays as it was proposed. */
  publico?: Publico;
}

/** What an administrator decides about a proposed exercise, of either kind. */
export async function decidirProposta(momento: Momento, id: string, decisao: DecisaoDaProposta): Promise<void> {
  const [, dono, exercicio] = /^(\d+):(.+)$/s.exec(id) ?? [];
  if (dono && exercicio) await decidirSincronizada(momento, Number(dono), exercicio, decisao);
  else await decidirEnviada(momento, id, decisao);
}

async function decidirSincronizada(momento: Momento, dono: number, id: string, { estado, publico }: DecisaoDaProposta) {
  const { db, agora } = momento;
  const linha = await lerLinha(db, 'exercicios', dono, id);
  if (!linha || linha.apagada) throw naoEncontrado('Este exercício já não existe.');
  const dados = { ...JSON.parse(linha.dados), ...(publico && { publico }), proposalStatus: estado };
  await gravar(db, { ...linha, dados: JSON.stringify(dados) }, agora);
  const { proposalStatus, copiaDe, ...partilhado } = dados;
  const diagrama = await desenhoAPartilhar(db, dono, id);
  await partilhar(momento, { id: await idNaBiblioteca(db, dono, id), de: dono, diagrama }, partilhado, estado);
}

async function decidirEnviada(momento: Momento, id: string, { estado, publico }: DecisaoDaProposta) {
  const { db, agora } = momento;
  const proposta = await db.first<{ dados: string; email: string }>(
    'SELECT p.dados, c.email FROM propostas p JOIN contas c ON c.id = p.de WHERE p.id = ?',
    [id],
  );
  if (!proposta) throw naoEncontrado('Esta proposta já não existe.');
  const dados = { ...JSON.parse(proposta.dados), ...(publico && { publico }) };
  await db.run('UPDATE propostas SET dados = ?, estado = ? WHERE id = ?', [JSON.stringify(dados), estado, id]);
  // An exercise that was sent this way never was on its author's phone: it is nobody's own, and only this letter tells
  // the author.
  await partilhar(momento, { id: `proposta-${id}`, de: null, diagrama: null }, dados, estado);
  const frase = estado === 'approved' ? 'entrou na biblioteca de todos' : 'não foi aceite para a biblioteca';
  await escreverEmail(db, proposta.email, 'O exercício que propuseste', `«${dados.nome}» ${frase}.`, agora);
}

/** Phones make the ids: two authors may have the same one, or that of a built-in exercise. */
async function idNaBiblioteca(db: Db, dono: number, id: string): Promise<string> {
  const ocupado = await db.first('SELECT 1 FROM biblioteca WHERE id = ? AND de IS NOT ?', [id, dono]);
  return ocupado || CATALOGO_BASE.some((e) => e.id === id) ? `${id}-${dono}` : id;
}

interface Partilhada {
  id: string;
  de: number | null;
  diagrama: string | null;
}

/** An approved exercise joins the shared library; refused later, it is hidden on the phones that have it. */
async function partilhar({ db, agora }: Momento, { id, de, diagrama }: Partilhada, dados: object, estado: string) {
  const aprovada = estado === 'approved';
  if (!aprovada && !(await db.first('SELECT 1 FROM biblioteca WHERE id = ?', [id]))) return;
  await db.run('INSERT OR REPLACE INTO biblioteca (id, de, dados, mudou, diagrama) VALUES (?, ?, ?, ?, ?)', [
    id,
    de,
    JSON.stringify({ ...dados, id, oculto: !aprovada }),
    agora,
    aprovada ? diagrama : null,
  ]);
}

/** One that was approved before anything was drawn reaches everybody with the first drawing that its author saves. */
export async function partilharPrimeiroDesenho({ db, conta, agora }: Autor, exercicio: string): Promise<void> {
  const id = await idNaBiblioteca(db, conta.id, exercicio);
  const semDesenho = await db.first(
    "SELECT 1 FROM biblioteca WHERE id = ? AND de = ? AND diagrama IS NULL AND dados ->> 'oculto' IS NOT 1",
    [id, conta.id],
  );
  const diagrama = semDesenho ? await desenhoAPartilhar(db, conta.id, exercicio) : null;
  if (diagrama) await db.run('UPDATE biblioteca SET diagrama = ?, mudou = ? WHERE id = ?', [diagrama, agora, id]);
}
