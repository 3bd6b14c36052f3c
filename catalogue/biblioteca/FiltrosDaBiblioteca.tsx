import { type Dispatch, type SetStateAction, useDeferredValue } from 'react';
import type { PastaDeExercicios } from '@/data/api';
import { ESCALOES, FASES } from '@/data/escaloes';
import { useI18n } from '@/shell/i18n';
import { Escolha, type Opcao, Pilha } from '@/ui';
import { CATEGORIAS_DO_PRODUTO } from '../taxonomia';
import type { Filtros } from './lista';

interface Props {
  filtros: Filtros;
  mudar: Dispatch<SetStateAction<Filtros>>;
  pastas: readonly PastaDeExercicios[];
}

/** What narrows the library. */
export function FiltrosDaBiblioteca({ filtros, mudar, pastas }: Props) {
  const { t } = useI18n();
  const por = <C extends keyof Filtros>(campo: C) => ({
    value: filtros[campo],
    onChange: (valor: Filtros[C]) => mudar((f) => ({ ...f, [campo]: valor })),
  });
  return (
    <Pilha gap={12}>
      <Filtro
        {...por('categoria')}
        label={t('exercicioEdit.category')}
        todas={t('exercicios.allCategories')}
        opcoes={CATEGORIAS_DO_PRODUTO.map(({ id, label, cor }) => ({ value: id, label, dot: cor }))}
      />
      <Filtro
        {...por('fase')}
        label={t('exercicioEdit.phase')}
        todas={t('exercicios.allPhases')}
        opcoes={FASES.map(({ id, label }) => ({ value: id, label }))}
      />
      <Filtro
        {...por('escalao')}
        label={t('exercicios.escalao')}
        todas={t('exercicios.allEscaloes')}
        opcoes={ESCALOES.map((value) => ({ value, label: value }))}
      />
      {pastas.length > 0 && (
        <Filtro
          {...por('pasta')}
          label={t('exercicios.pastas')}
          todas={t('exercicios.allPastas')}
          opcoes={pastas.map(({ id, nome }) => ({ value: id, label: nome }))}
        />
      )}
    </Pilha>
  );
}

interface FiltroProps<V> {
  label: string;
  /** The first option, which filters nothing. */
  todas: string;
  opcoes: Opcao<V>[];
  value: V | null;
  onChange: (valor: V | null) => void;
}

function Filtro<V extends string | number>({ todas, opcoes, ...escolha }: FiltroProps<V>) {
  // The first frame draws four options only: the others lie beyond the edge of the screen.
  const feitas = useDeferredValue(opcoes, opcoes.slice(0, 4));
  return <Escolha desliza {...escolha} opcoes={[{ value: null, label: todas }, ...feitas]} />;
}
