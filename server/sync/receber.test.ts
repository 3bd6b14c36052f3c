import { expect, test } from 'vitest';
import { type ListaDoSync, TABELA_DA_LISTA } from '@/data/tipos';
import { criancaMarcada } from '../quemLe.apoio';

const LISTAS = Object.keys(TABELA_DA_LISTA) as ListaDoSync[];
const ESTRAGOS = [{ x: null }, [{}], 7, 'ontem', 'x'.repeat(100_000), null];

test('whatever a phone sends, all around its athlete can still read, and no pull grows large', async () => {
  const { pessoas, atleta, servidor, lerTudo } = await criancaMarcada();
  const { atleta: ines, treinadora } = pessoas;
  const pull = await treinadora.pull();
  for (const telefone of [ines, treinadora]) {
    const estragadas = LISTAS.map((lista) => {
      const linhas = pull[lista] ?? [];
      const linha = linhas.find((l) => [l.id, l.atletaId, l.atleta_id].includes(atleta)) ?? linhas[0];
      if (!linha) throw new Error(`Não há ${lista} na amostra.`);
      const colunas = Object.keys(linha).filter((coluna) => coluna !== 'id');
      const versoes = colunas.flatMap((coluna) =>
        ESTRAGOS.map((estrago, n) => ({
          ...linha,
          id: lista === 'atletas' ? linha.id : `${telefone.id}-${lista}-${coluna}-${n}`,
          [coluna]: estrago,
        })),
      );
      return [lista, versoes];
    });
    expect(await telefone.push(Object.fromEntries(estragadas))).toMatchObject({ pending: false });
  }
  await lerTudo();
  await ines.push({ atletas: [{ id: atleta }] });
  await lerTudo();
  const depois = await treinadora.pull();
  expect(depois.resultados?.length).toBeGreaterThan(pull.resultados?.length ?? 0);
  expect(JSON.stringify(depois).length).toBeLessThan(2_000_000);
  await servidor.parar();
});
