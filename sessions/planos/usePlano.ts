import { useEffect, useRef } from 'react';
import type { Carga } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { mudadosDe, useFormulario } from '@/shell/useFormulario';
import { appAlert } from '@/ui';
import { lerExercicios, porId } from '../exercicios';
import { distinguir } from './distinguir';
import { gravarPlano, guardarEscritos, type PlanoLido } from './noTelefone';
import { type ItemEditado, mudadosNoPlano, NOME_MAXIMO, type PlanoEditado } from './rascunho';

/** A plan as it stands after a save. */
interface PlanoGuardado {
  id: string;
  title: string;
  itens: readonly ItemEditado[];
}

type Passos = () => Promise<void>;

export type Plano = ReturnType<typeof usePlano>;

interface Aberto {
  /** The plan as the phone has it now, or had it when another phone removed it. */
  lido: PlanoLido;
  apagado: boolean;
  carga: Carga<PlanoLido | null>;
  /** A new plan has been stored under this id. */
  aoCriar: (id: string) => void;
}

/** The plan being edited: what was typed, over the plan as it is stored. */
export function usePlano({ lido, apagado, carga, aoCriar }: Aberto) {
  const { t } = useI18n();
  // A press may come before the screen is drawn again, and must still see the id of the save before it.
  const aberto = useRef(lido.id);
  const formulario = useFormulario(lido.guardado, {
    inicio: lido.escritos,
    guardar: (escritos) => void guardarEscritos(aberto.current, escritos),
  });
  const fechado = useRef(false);
  useEffect(() => {
    fechado.current = false;
    return () => {
      fechado.current = true;
    };
  }, []);

  const guarda = useAcaoLocal(async (_seFalhar: string, passos: Passos) => fechado.current || passos(), {
    titulo: (seFalhar) => seFalhar,
    semMensagem: t('sessaoPlano.tentaDeNovo'),
  });
  const aFazer = useRef<[seFalhar: string, passos: Passos]>(null);
  const fazer = (seFalhar: string, passos: Passos) => {
    aFazer.current = [seFalhar, passos];
    return guarda.fazer(seFalhar, passos);
  };

  /** Asks whether the stored version or the typed one stays, and then does again what had wanted to save. */
  async function perguntar(guardado: PlanoEditado, disputa: Partial<PlanoEditado>): Promise<void> {
    const lib = porId(await lerExercicios());
    const escrito = { ...guardado, ...mudadosDe(formulario.agora(), guardado) };
    const nomeDe = (id: string) => lib.get(id)?.nome ?? t('sessaoPlano.exercicioRemovido');
    const [aqui, la] = distinguir(escrito, guardado, nomeDe);
    const ficar = (comOGuardado: boolean) => () => {
      formulario.assentar(disputa);
      if (comOGuardado) formulario.mudar(disputa);
      if (aFazer.current) void fazer(...aFazer.current);
    };
    appAlert(t('sessaoPlano.duasVersoes'), t('sessaoPlano.duasVersoesBody'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('sessaoPlano.versaoGuardada', { o: la }), style: 'default', onPress: ficar(true) },
      { text: t('sessaoPlano.versaoDaqui', { o: aqui }), style: 'default', onPress: ficar(false) },
    ]);
  }

  /** Null, once the coach has been told why or was asked, when nothing was saved. */
  async function persist(): Promise<PlanoGuardado | null> {
    const escritos = formulario.agora();
    // A plan that was removed elsewhere is saved as a new one, so that what was typed isn't lost.
    const novo = apagado && aberto.current === lido.id;
    const gravacao = await gravarPlano(novo ? null : aberto.current, lido.guardado, escritos).catch(() => null);
    if (gravacao?.tipo === 'gravado') {
      const { id, guardado } = gravacao;
      await carga.substituir({ id, guardado, escritos: null });
      const antes = aberto.current;
      if (id !== antes) {
        aberto.current = id;
        aoCriar(id);
      }
      formulario.assentar(mudadosDe(escritos, {}));
      // The new plan's draft goes before the screen closes: if the app ended first, the next new plan would begin with
      // its text.
      if (id !== antes) await guardarEscritos(antes, null);
      return { id, title: guardado.nome.slice(0, NOME_MAXIMO), itens: guardado.itens };
    }
    if (gravacao?.tipo === 'disputado') await perguntar(gravacao.guardado, gravacao.disputa);
    else if (gravacao?.tipo === 'semNome') appAlert(t('sessaoPlano.faltaNome'), t('sessaoPlano.faltaNomeBody'));
    else {
      appAlert(t('sessaoPlano.naoGuardou'), t(gravacao ? 'sessaoPlano.naoExiste' : 'sessaoPlano.naoGuardouBody'));
      void carga.recarregar();
    }
    return null;
  }

  /** Leaves once, and not when the coach has left already. The screen still takes taps while it slides away. */
  function sair(navegar: () => void): void {
    if (fechado.current) return;
    fechado.current = true;
    navegar();
  }

  return {
    /** Null for one that isn't stored, or no longer. */
    id: apagado ? null : lido.id,
    campos: formulario.campos,
    alterado: Object.keys(mudadosNoPlano(formulario.tocados, lido.guardado)).length > 0,
    mudar: formulario.mudar,
    persist,
    largar: formulario.limpar,
    /** Runs whatever saves, one at a time: two at once would make a new plan twice. Takes the title of its failure. */
    fazer,
    sair,
    apagado,
    procurar: carga.recarregar,
  };
}
