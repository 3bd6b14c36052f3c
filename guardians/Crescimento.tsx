import type { ReactNode } from 'react';
import type { MedicaoEE } from '@/data/api';
import { Cartao, Fila, Pilha, Text } from '@/ui';
import { EvolucaoChart } from '@/ui/EvolucaoChart';

type Textos = Record<MedicaoEE['tipo'], string>;

interface Props {
  /** Oldest first. */
  medicoes: readonly Pick<MedicaoEE, 'tipo' | 'valor'>[];
  /** Above the current values, and above the curves. */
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
  const valoresDe = (tipo: MedicaoEE['tipo']) => medicoes.filter((m) => m.tipo === tipo).map(({ valor }) => valor);
  return (
    <Pilha gap={12}>
      <Fila quebra gap={10} style={{ alignItems: 'stretch' }}>
        {TIPOS.map(([tipo, unidade]) => (
          <Ladrilho key={tipo} legenda={legendas[tipo]} valor={`${valoresDe(tipo).at(-1) ?? '—'} ${unidade}`} />
        ))}
        {children}
      </Fila>
      {TIPOS.map(([tipo]) => (
        <Cartao key={tipo}>
          <Text role="heading" letra="forte">
            {titulos[tipo]}
          </Text>
          <EvolucaoChart values={valoresDe(tipo)} accent="#46BE71" height={110} emptyLabel={semCurva} />
        </Cartao>
      ))}
    </Pilha>
  );
}

/** One figure under its caption, beside others like it. */
export function Ladrilho({ legenda, valor }: { legenda: string; valor: string }) {
  return (
    <Cartao gap={4} style={{ flexGrow: 1, flexBasis: 96 }}>
      <Text letra="detalhe">{legenda}</Text>
      <Text letra="destaque">{valor}</Text>
    </Cartao>
  );
}
