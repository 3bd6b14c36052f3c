import type { TipoDePeca } from '@/catalogue/diagrama';
import type { Primitiva } from './primitiva';

type Desenhar = (rotulo: string | undefined) => Primitiva[];

/** A kind without `dePe` looks the same from everywhere. */
export type Desenhos = Partial<Record<TipoDePeca, { deCima: Desenhar; dePe?: Desenhar }>>;

/** Looks a drawing up, and gives the very same list each time: a piece that only moves is then not drawn anew. */
export function desenhosPorTipo(desenhos: Desenhos) {
  const porTipo = new Map(Object.entries(desenhos));
  const feitos = new Map<string, readonly Primitiva[]>();
  return (t: string, dePe = false, rotulo?: string): readonly Primitiva[] => {
    const chave = `${t} ${dePe} ${rotulo ?? ''}`;
    const desenho = porTipo.get(t);
    const desenhar = (dePe && desenho?.dePe) || desenho?.deCima;
    const ps = feitos.get(chave) ?? desenhar?.(rotulo || undefined) ?? [];
    feitos.set(chave, ps);
    return ps;
  };
}
