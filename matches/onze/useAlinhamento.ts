import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import type { DadosDaFicha } from '@/data/api';
import { apiFicha, apiGuardarOnze } from '@/data/api/jogos';
import type { Carga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import type { Rascunho } from '@/shell/useRascunho';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { exigirFicha } from '../registos/exigirFicha';
import { useMostrarNaFrente } from '../useMostrarNaFrente';
import { type Alinhamento, type Alvo, alinhamentoDe, eDestes, onzeDe, semQuemSaiu, tocar } from './alinhamento';
import { aoMudarSistema, type Colocacao, paraOBanco } from './colocacao';

const chaveDe = (alinhamento: Alinhamento) => JSON.stringify(onzeDe(alinhamento));

/** A line-up that isn't saved, in case Android ends the app. */
export interface OnzePorGuardar {
  alinhamento: Alinhamento;
  conhecidos: readonly string[];
}

/** The line-up under the coach's fingers: the server's until the first change, and again once that is saved or given up. */
export function useAlinhamento(
  ficha: DadosDaFicha,
  substituir: Carga<DadosDaFicha>['substituir'],
  porGuardar: Rascunho<OnzePorGuardar>,
) {
  const { t } = useI18n();
  const [rascunho, setRascunho] = useState(() => porGuardar.inicio()?.alinhamento ?? null);
  const [selecao, setSelecao] = useState<Alvo | null>(null);
  const [guardado, setGuardado] = useState(false);
  /** The line-ups that this coach has seen stored, or sent: a save may replace these, but no other. */
  const [conhecidos] = useState(() => new Set(porGuardar.inicio()?.conhecidos));
  const alinhamento = rascunho ? semQuemSaiu(rascunho, ficha.convocatoria) : alinhamentoDe(ficha);
  const alterado = chaveDe(alinhamento) !== chaveDe(alinhamentoDe(ficha));
  const regressar = useEffectEvent(() => {
    if (!alterado) setRascunho(null);
  });
  const emFoco = useIsFocused();
  useEffect(() => {
    if (emFoco) regressar();
  }, [emFoco]);
  const guardarRascunho = (novo: Alinhamento) => porGuardar.guardar({ alinhamento: novo, conhecidos: [...conhecidos] });
  const { colocacao } = alinhamento;
  const mostrarNaFrente = useMostrarNaFrente();
  const conhecer = () => {
    if (!rascunho) conhecidos.add(chaveDe(alinhamento));
  };

  const guardar = useAcao(
    async ({ token }) => {
      conhecer();
      const atual = exigirFicha(await apiFicha(token, ficha.jogo.id));
      const vistos = [...conhecidos].map((chave) => JSON.parse(chave));
      if (!eDestes(onzeDe(alinhamentoDe(atual)), vistos, atual.convocatoria)) {
        await substituir(atual);
        setRascunho(null);
        porGuardar.guardar(null);
        throw new Error(t('onze.outroGuardou'));
      }
      conhecidos.add(chaveDe(alinhamento));
      guardarRascunho(alinhamento);
      const resposta = await apiGuardarOnze(token, ficha.jogo.id, onzeDe(alinhamento)).catch(async (erro: unknown) => {
        // Whoever has become unavailable since leaves the pitch, so that the coach can fill the place.
        await substituir(atual);
        throw erro;
      });
      const nova = exigirFicha(resposta);
      await substituir(nova);
      mostrarNaFrente();
      setRascunho(alinhamentoDe(nova));
      porGuardar.guardar(null);
      setGuardado(true);
    },
    { titulo: t('onze.naoGuardou'), semLogin: false },
  );

  usePerguntarAoSair(alterado && !guardar.aFazer, () => porGuardar.guardar(null));

  function mudar(campos: Partial<Alinhamento>) {
    // The reply of a save under way would undo the change, and then show it as saved.
    if (guardar.aFazer) return;
    conhecer();
    const novo = { ...alinhamento, ...campos };
    setRascunho(novo);
    guardarRascunho(novo);
    setGuardado(false);
    if (campos.colocacao) setSelecao(null);
  }
  const mover = (nova: Colocacao) => mudar({ colocacao: nova });

  return {
    alinhamento,
    selecao,
    guardado,
    guardar,
    tocar(alvo: Alvo) {
      const efeito = tocar(colocacao, selecao, alvo);
      if ('colocacao' in efeito) mover(efeito.colocacao);
      else setSelecao(efeito.selecao);
    },
    paraOBanco: (slot: number) => mover(paraOBanco(colocacao, slot)),
    mudarSistema: (sistema: string) => mudar({ sistema, colocacao: aoMudarSistema(colocacao, sistema) }),
    mudarCapitao: (capitao: string) => mudar({ capitao }),
  };
}
