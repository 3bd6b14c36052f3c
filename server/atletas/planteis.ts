import { escalaoFor, seasonYear } from '@/data/escaloes';
import type { Amostra } from '../amostra/amostra';
import { PLANTEL_DO_RUI } from '../amostra/atletas.dados';
import { equipaDaAmostra } from '../equipas/amostra';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';

export async function amostra(a: Amostra): Promise<void> {
  const hoje = new Date(a.agora);
  const jogadoras = PLANTEL_DO_RUI.map(({ nome, idade, diaDeAnos, posicao }) => {
    const dataNascimento = `${seasonYear(hoje) - idade}-${diaDeAnos}`;
    const escalao = escalaoFor(dataNascimento, hoje);
    return { id: a.atleta(nome), nome, dataNascimento, escalao, posicao, sexo: 'F', createdAt: a.agora };
  });
  await a.enviar('rui', 'atletas', jogadoras);
  const juvenis = await equipaDaAmostra(a, 'Juvenis femininos');
  for (const { id } of jogadoras) await inserir(a.db, 'membros', { equipa: juvenis, atleta: id });

  const seniores = await equipaDaAmostra(a, 'Guarda-redes seniores');
  await inserir(a.db, 'membros', { equipa: seniores, atleta: a.atleta('Leonor S.') });
}

/** Sample data only: Rui's hand-made squad, and the team of Ana's hand-made profile of Leonor. */
export const PLANTEIS: Familia = { amostra };
