import { markDirty } from '@/data/agenda';
import type { Db, Valor } from '@/data/db';
import { escalaoFor } from '@/data/escaloes';
import type { Atleta, Medicao, Sexo } from '@/data/tipos';
import { alterar, type DaLinha } from './alterar';
import { apagarLinha } from './apagados';
import { largarAtletaAtual } from './atletaAtual';
import { getDb } from './base';
import { atletasSoLeitura } from './definicoes';
import { type Anotada, comoEsta, lerAtleta } from './formas';
import { nowIso, uuid } from './ids';
import { inserir, porNome } from './linhas';

const ULTIMA_PRIMEIRO = 'ORDER BY medido_em DESC, createdAt DESC, rowid DESC';

/** What people type of an athlete; the rest follows from it. */
type DadosDoAtleta = Omit<Atleta, DaLinha | 'escalao' | 'user_id'>;
export type Identidade = Pick<DadosDoAtleta, 'nome' | 'dataNascimento'> & Partial<DadosDoAtleta>;

/** What was typed, with the name trimmed and the age group that follows from the birth date. */
export const identidade = <D extends Identidade>(dados: D) => ({
  ...dados,
  nome: dados.nome.trim(),
  escalao: escalaoFor(dados.dataNascimento),
});

export async function createAtleta({ sexo = null, posicao = 'GR', ...dados }: Identidade): Promise<Atleta> {
  const atleta: Atleta = {
    id: uuid(),
    ...identidade(dados),
    sexo,
    posicao,
    user_id: null,
    createdAt: nowIso(),
    syncedAt: null,
  };
  await inserir(await getDb(), 'atletas', { ...atleta });
  markDirty();
  return atleta;
}

/** Writes what it is given, and nothing else. */
export async function updateAtleta(id: string, dados: Partial<DadosDoAtleta>): Promise<void> {
  const { nome, dataNascimento } = dados;
  await alterar(await getDb(), 'atletas', id, {
    ...dados,
    ...(nome !== undefined && { nome: nome.trim() }),
    ...(dataNascimento !== undefined && { escalao: escalaoFor(dataNascimento) }),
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
  const linhas = await (db ?? (await getDb())).all<Anotada<Atleta>>(
    'SELECT * FROM atletas ORDER BY nome COLLATE NOCASE',
  );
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
  const linhas = await (await getDb()).all<Anotada<Medicao>>(
    `SELECT * FROM athlete_measurements WHERE atleta_id = ? ${tipo ? 'AND tipo = ?' : ''} ${ULTIMA_PRIMEIRO}`,
    valores,
  );
  return linhas.map(comoEsta);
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
