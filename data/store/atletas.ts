import { markDirty } from '@/data/agenda';
import type { Db, Valor } from '@/data/db';
import { escalaoFor } from '@/data/escaloes';
import type { Atleta, Medicao, Sexo } from '@/data/tipos';
import { apagarLinha } from './apagados';
import { largarAtletaAtual } from './atletaAtual';
import { getDb } from './base';
import { atletasSoLeitura } from './definicoes';
import { type LinhaDeAtleta, lerAtleta } from './formas';
import { nowIso, uuid } from './ids';
import { alterar, inserir, porNome } from './linhas';

const ULTIMA_PRIMEIRO = 'ORDER BY medido_em DESC, createdAt DESC, rowid DESC';

interface DadosDoAtleta {
  nome: string;
  dataNascimento: string;
  sexo?: Sexo | null;
  posicao?: string;
}

/** The columns that a birth date and a name fill, whoever writes them. */
export const identidade = ({ nome, dataNascimento, sexo }: DadosDoAtleta) => ({
  nome: nome.trim(),
  dataNascimento,
  escalao: escalaoFor(dataNascimento),
  ...(sexo !== undefined && { sexo }),
});

export async function createAtleta(dados: DadosDoAtleta): Promise<Atleta> {
  const atleta: Atleta = {
    id: uuid(),
    sexo: null,
    ...identidade(dados),
    posicao: dados.posicao ?? 'GR',
    user_id: null,
    createdAt: nowIso(),
    syncedAt: null,
  };
  await inserir(await getDb(), 'atletas', { ...atleta });
  markDirty();
  return atleta;
}

/** Which of these columns `antes` has otherwise. */
export const colunasMudadas = (antes: Partial<Atleta>, depois: Partial<Atleta>): string[] =>
  (Object.keys(depois) as (keyof Atleta)[]).filter((coluna) => depois[coluna] !== antes[coluna]);

/**
 * Every change that this phone makes to an athlete's row. Others change the same row elsewhere, so it notes which
 * columns the server has to take from here.
 */
export async function alterarAtleta(db: Db, id: string, campos: Partial<Atleta>): Promise<boolean> {
  return db.transaction(async (tx) => {
    const antes = await tx.first<LinhaDeAtleta>('SELECT * FROM atletas WHERE id = ?', [id]);
    if (!antes) return false;
    const novas = colunasMudadas(antes, campos);
    if (antes.syncedAt && !novas.length) return true;
    const notadas: string[] | null = antes.syncedAt ? [] : antes.mudadas && JSON.parse(antes.mudadas);
    const mudadas = notadas && JSON.stringify([...new Set([...notadas, ...novas])]);
    return alterar(tx, 'atletas', id, { ...campos, mudadas });
  });
}

/** Writes what it is given, and nothing else. */
export async function updateAtleta(id: string, dados: Partial<DadosDoAtleta>): Promise<void> {
  const { nome, dataNascimento, sexo, posicao } = dados;
  await alterarAtleta(await getDb(), id, {
    ...(nome !== undefined && { nome: nome.trim() }),
    ...(dataNascimento !== undefined && { dataNascimento, escalao: escalaoFor(dataNascimento) }),
    ...(sexo !== undefined && { sexo }),
    ...(posicao !== undefined && { posicao }),
  });
  markDirty();
}

export const setAtletaPosicao = (id: string, posicao: string): Promise<void> => updateAtleta(id, { posicao });
export const setAtletaSexo = (id: string, sexo: Sexo | null): Promise<void> => updateAtleta(id, { sexo });

/** The athlete's results and measurements stay. */
export async function deleteAtleta(id: string): Promise<void> {
  await apagarLinha('atletas', id);
  await largarAtletaAtual(id);
}

/** By name. */
export async function listAtletas(db?: Db): Promise<Atleta[]> {
  const linhas = await (db ?? (await getDb())).all<LinhaDeAtleta>('SELECT * FROM atletas ORDER BY nome COLLATE NOCASE');
  return porNome(linhas.map(lerAtleta));
}

/** For whom this account may record, by name. The server takes no result of an athlete whom it may only read. */
export async function atletasARegistar(): Promise<Atleta[]> {
  const [atletas, soLeitura] = await Promise.all([listAtletas(), atletasSoLeitura()]);
  return atletas.filter(({ id }) => !soLeitura.has(id));
}

export async function createMedicao({
  atletaId,
  tipo,
  valor,
  medidoEm,
}: Pick<Medicao, 'tipo' | 'valor'> & { atletaId: string; medidoEm: string }): Promise<Medicao> {
  const medicao: Medicao = {
    id: uuid(),
    atleta_id: atletaId,
    tipo,
    valor,
    medido_em: medidoEm,
    createdAt: nowIso(),
    syncedAt: null,
  };
  await inserir(await getDb(), 'athlete_measurements', { ...medicao });
  markDirty();
  return medicao;
}

/** Newest first. */
export async function listMedicoes(atletaId: string, tipo?: Medicao['tipo']): Promise<Medicao[]> {
  const valores: Valor[] = tipo ? [atletaId, tipo] : [atletaId];
  return (await getDb()).all(
    `SELECT * FROM athlete_measurements WHERE atleta_id = ? ${tipo ? 'AND tipo = ?' : ''} ${ULTIMA_PRIMEIRO}`,
    valores,
  );
}

/**
 * Every athlete's measurements, each athlete's in the order of `listMedicoes`. They cross from the database as a single
 * text: a squad's thousands, cell by cell, would keep a screen waiting.
 */
export async function medicoesPorAtleta() {
  const linha = await (await getDb()).first<{ lista: string }>(
    `SELECT json_group_array(json_array(atleta_id, tipo, valor, medido_em) ${ULTIMA_PRIMEIRO}) AS lista
     FROM athlete_measurements`,
  );
  const lista: [string, Medicao['tipo'], number, string][] = JSON.parse(linha?.lista ?? '[]');
  const porAtleta = new Map<string, Pick<Medicao, 'atleta_id' | 'tipo' | 'valor' | 'medido_em'>[]>();
  for (const [atleta_id, tipo, valor, medido_em] of lista) {
    const medicao = { atleta_id, tipo, valor, medido_em };
    const dele = porAtleta.get(atleta_id);
    if (dele) dele.push(medicao);
    else porAtleta.set(atleta_id, [medicao]);
  }
  return porAtleta;
}

export const deleteMedicao = (id: string): Promise<void> => apagarLinha('athlete_measurements', id);
