import { useEffect, useRef, useState } from 'react';
import { getSessionPlan } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { gravarRascunho, guardarEscrito, type PlanoLido } from './noTelefone';
import { comIds, type ItemEditado, mesmoPlano, NOME_MAXIMO, type Passo } from './rascunho';

/** A plan as it has just been saved. */
interface PlanoGuardado {
  id: string;
  title: string;
  itens: readonly ItemEditado[];
}

export type Plano = ReturnType<typeof usePlano>;

/** The plan being edited. It starts from `lido` once: no later load touches what was typed. */
export function usePlano(lido: PlanoLido) {
  const { t } = useI18n();
  const [rascunho, setRascunho] = useState(lido.escrito ?? lido.guardado);
  const [guardado, setGuardado] = useState(lido.guardado);
  // A press may come before the screen is drawn again, and must still see the ids of the save before it.
  const atual = useRef(rascunho);
  const ultimo = useRef(guardado);
  const fechado = useRef(false);
  useEffect(() => {
    fechado.current = false;
    return () => {
      fechado.current = true;
    };
  }, []);

  const { id } = rascunho;
  const existe = useCarregarLocal(['plano existe', id], async () => !id || !!(await getSessionPlan(id)), {
    esquecer: true,
  });

  function mudar(passo: Passo): void {
    atual.current = passo(atual.current);
    setRascunho(atual.current);
    void guardarEscrito(atual.current.id, mesmoPlano(atual.current, ultimo.current) ? null : atual.current);
  }

  /** Null, once the coach has been told why, when nothing was saved. */
  async function persist(): Promise<PlanoGuardado | null> {
    const gravado = atual.current;
    const { forma, itens } = gravado;
    const title = forma.nome.trim().slice(0, NOME_MAXIMO);
    if (!title) {
      appAlert(t('sessaoPlano.faltaNome'), t('sessaoPlano.faltaNomeBody'));
      return null;
    }
    const ids = await gravarRascunho(gravado).catch(() => 'falhou' as const);
    if (ids === 'falhou' || !ids) {
      appAlert(t('sessaoPlano.naoGuardou'), t(ids ? 'sessaoPlano.naoGuardouBody' : 'sessaoPlano.naoExiste'));
      void existe.recarregar();
      return null;
    }
    ultimo.current = gravado;
    setGuardado(gravado);
    if (!gravado.id) void guardarEscrito(null, null);
    mudar(comIds(ids.id, ids.dosItens));
    return { id: ids.id, title, itens };
  }

  const guarda = useAcaoLocal(async (_seFalhar: string, passos: () => Promise<void>) => fechado.current || passos(), {
    titulo: (seFalhar) => seFalhar,
    semMensagem: t('sessaoPlano.tentaDeNovo'),
  });

  /** Leaves once, and not when the coach has left already. The screen still takes taps while it slides away. */
  function sair(navegar: () => void): void {
    if (fechado.current) return;
    fechado.current = true;
    navegar();
  }

  return {
    rascunho,
    alterado: !mesmoPlano(rascunho, guardado),
    mudar,
    persist,
    largar: () => void guardarEscrito(atual.current.id, null),
    /** The one guard of all that saves: two at once would make a new plan twice. Takes the title of its failure. */
    fazer: guarda.fazer,
    sair,
    apagado: existe.dados === false,
    procurar: existe.recarregar,
  };
}
