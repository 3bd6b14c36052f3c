import type { ComponentProps, ReactNode } from 'react';
import type { Carga } from '@/shell/carregar';
import { Aviso, Carregado, FalhaAoRecarregar, Lista, Pilha } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { SoParaAdministradores } from './EcraDeAdmin';

type DaLista = 'renderItem' | 'keyExtractor' | 'initialNumToRender' | 'fundo' | 'ref';

interface Props<T, I> extends Pick<ComponentProps<typeof Lista<I>>, DaLista> {
  carga: Carga<T>;
  itens: (dados: T) => readonly I[];
  /** Stands above the rows, also when nothing could be loaded: a form keeps what was typed. */
  topo?: ReactNode;
  /** The line above the rows that counts them. */
  resumo?: (dados: T) => ReactNode;
  vazio?: string;
  /** Which form or document is open. Opening or closing one moves the rows under a finger that taps twice. */
  aberto?: string | number | null;
}

/**
 * All that an administration screen has below its header. It says that there is nothing only when the server said so:
 * a failed load is told with a retry, above what was loaded before.
 */
export function ListaDeAdmin<T, I>({ carga, itens, topo, resumo, vazio, aberto, ...lista }: Props<T, I>) {
  if (carga.recusada) return <SoParaAdministradores />;
  const { dados, erro, recarregar } = carga;
  const desatualizado = dados !== undefined && erro !== null;
  return (
    <>
      <Lista
        {...lista}
        data={dados === undefined ? [] : itens(dados)}
        topo={
          // An empty stack would still keep its distance from the rows.
          (desatualizado || !!topo || !!resumo) && (
            <Pilha gap={12}>
              {desatualizado && <FalhaAoRecarregar texto={erro} repetir={recarregar} />}
              {topo}
              {dados !== undefined && resumo?.(dados)}
            </Pilha>
          )
        }
        vazio={<Carregado carga={carga}>{() => !!vazio && <Aviso texto={vazio} />}</Carregado>}
        aoPuxar={recarregar}
        gap={12}
        windowSize={5}
      />
      <Resguardo key={aberto} />
    </>
  );
}
