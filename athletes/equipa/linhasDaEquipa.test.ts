import { expect, test } from 'vitest';
import type { Atleta } from '@/data/tipos';
import { linhasDaEquipa } from './linhasDaEquipa';

const atleta = (nome: string) => ({ id: nome, nome, escalao: 'Sub-13', user_id: null }) as Atleta;
const membro = (nome: string) => ({ id: 1, atleta_id: nome, nome, position_label: null, pending: false });

test('in the open panel nobody changes places: whoever is added is ticked, whoever is taken out comes back', () => {
  const antes = [membro('Ana'), membro('Rui')];
  const painel = (...membros: string[]) =>
    linhasDaEquipa({
      equipa: { membros: membros.map(membro), treinos: [], papel: 'treinador' },
      plantel: ['Ana', 'Bia', 'Gil', 'Rui', 'Zé'].map(atleta),
      antesDoPainel: antes,
    }).flatMap((l) => (l.tipo === 'candidato' ? `${l.atleta.nome}${l.dentro ? ' ✓' : ''}` : []));
  expect(painel('Ana', 'Rui')).toEqual(['Bia', 'Gil', 'Zé']);
  expect(painel('Ana', 'Rui', 'Gil')).toEqual(['Bia', 'Gil ✓', 'Zé']);
  expect(painel('Ana', 'Gil', 'Bia')).toEqual(['Bia ✓', 'Gil ✓', 'Rui', 'Zé']);
});
