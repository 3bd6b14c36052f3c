import { markDirty } from '@/data/agenda';
import type { Db, Valor } from '@/data/db';
import { escalaoFor } from '@/data/escaloes';
import type { Atleta, Medicao, Sexo } from '@/data/tipos';
import { apagarLinha } from './apagados';
import { getDb } from './base';
import { nowIso, uuid } from './ids';
import { alterar, inserir, type Linha, porNome } from './linhas';

const ULTIMA_PRIMEIRO = 'ORDER BY medido_em DESC, createdAt DESC, rowid DESC';

interface DadosDoAtleta {
  nome: string;
  dataNascimento: string;
  /** Absent keeps what is stored. */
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

async function alterarAtleta(id: string, campos: Linha): Promise<void> {
  await alterar(await getDb(), 'atletas', id, campos);
  markDirty();
}

export const updateAtleta = (id: string, dados: DadosDoAtleta): Promise<void> =>
  alterarAtleta(id, {
    ...identidade(dados),
    ...(dados.posicao !== undefined && { posicao: dados.posicao }),
  });

export const setAtletaPosicao = (id: string, posicao: string): Promise<void> => alterarAtleta(id, { posicao });
export const setAtletaSexo = (id: string, sexo: Sexo | null): Promise<void> => alterarAtleta(id, { sexo });

/** The athlete's results and measurements stay. */
export const deleteAtleta = (id: string): Promise<void> => apagarLinha('atletas', id);

/** By name. */
export async function listAtletas(db?: Db): Promise<Atleta[]> {
  return porNome(await (db ?? (await getDb())).all<Atleta>('SELECT * FROM atletas ORDER BY nome COLLATE NOCASE'));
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
