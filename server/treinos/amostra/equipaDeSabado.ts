/*
 * Creates the Saturday team with its members and hands out its id. The name is both what is
 * inserted and what the id is looked up by.
 */
import type { Amostra } from '../../amostra/amostra';
import { clubeDaAmostra } from '../../clubes/amostra';
import { amostra as equipas } from '../../equipas/amostra';
import { inserir } from '../../nucleo/inserir';

const NOME = 'Treino específico de sábado';
/**
 * The order matters: the sample session that was run takes the first three as present and names
 * the other two as absent.
 */
export const MEMBROS_DE_SABADO = ['tomas', 'ines', 'Gaspar Rebelo', 'Hugo Sobral', 'Íris Valadares'] as const;

async function criar(a: Amostra): Promise<void> {
  await a.depoisDe(equipas);
  const equipa = await inserir(a.db, 'equipas', {
    nome: NOME,
    descricao: 'Sábados, 9h30',
    treinador: a.conta('ana').id,
    clube: await clubeDaAmostra(a, 'Atlético da Ribeira'),
  });
  for (const quem of MEMBROS_DE_SABADO) await inserir(a.db, 'membros', { equipa, atleta: a.atleta(quem) });
}

/** The id of Ana's team in which athletes with and without an account train together. */
export async function equipaDeSabado(a: Amostra): Promise<number> {
  // Without this wait the lookup could come before the team exists.
  await a.depoisDe(criar);
  return a.idDe('equipas', NOME);
}
