import type { ReactNode } from 'react';
import type { MedicaoEE } from '@/data/api';
import { Cartao, escreverNumero, Fila, Pilha, Resto, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { EvolucaoChart } from '@/ui/EvolucaoChart';

type Textos = Record<MedicaoEE['tipo'], string>;

interface Props {
  /** Oldest first. The physiotherapist's come without their days. */
  medicoes: readonly (Pick<MedicaoEE, 'tipo' | 'valor'> & { medido_em?: string })[];
  /** `legendas` stand above the current values, and `titulos` above the curves. */
  legendas: Textos;
  titulos: Textos;
  semCurva: string;
  /** One more `Ladrilho` beside the two. */
  children?: ReactNode;
}

const TIPOS = [
  ['altura', 'cm'],
  ['peso', 'kg'],
] as const;

/** How a child grows: the current height and weight, and the curve of each. */
export function Crescimento({ medicoes, legendas, titulos, semCurva, children }: Props) {
  const series = TIPOS.map(([tipo, unidade]) => {
    const serie = medicoes.filter((m) => m.tipo === tipo);
    return {
      tipo,
      valores: serie.map(({ valor }) => valor),
      dias: serie.flatMap(({ medido_em }) => medido_em ?? []),
      escrever: (valor: number | string) => `${escreverNumero(valor)} ${unidade}`,
    };
  });
  return (
    <Pilha gap={12}>
      <Fila quebra gap={10} style={{ alignItems: 'stretch' }}>
        {series.map(({ tipo, valores, escrever }) => (
          <Ladrilho key={tipo} legenda={legendas[tipo]} valor={escrever(valores.at(-1) ?? '—')} />
        ))}
        {children}
      </Fila>
      {series.map(({ tipo, valores, dias, escrever }, i) => {
        const curva = (
          <Cartao key={tipo}>
            <Text role="heading" letra="forte">
              {titulos[tipo]}
            </Text>
            <EvolucaoChart
              values={valores}
              dias={dias}
              escrever={escrever}
              accent="#46BE71"
              height={110}
              emptyLabel={semCurva}
            />
          </Cartao>
        );
        return i ? <Resto key={tipo}>{curva}</Resto> : curva;
      })}
    </Pilha>
  );
}

/** One figure under its caption, beside others like it. */
export function Ladrilho({ legenda, valor }: { legenda: string; valor: string }) {
  const { letra } = useAspeto();
  return (
    <Cartao gap={4} style={{ flexGrow: 1, flexBasis: 96 * letra }}>
      <Text letra="detalhe">{legenda}</Text>
      <Text letra="destaque">{valor}</Text>
    </Cartao>
  );
}
