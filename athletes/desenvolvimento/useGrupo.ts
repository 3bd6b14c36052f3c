import { useState } from 'react';
import { getAuth } from '@/data/api';
import { atletasSoLeitura, listAtletas, medicoesPorAtleta } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { buscarEquipa, lerEquipa } from '../equipa/leituras';
import { useEquipas } from '../equipa/useEquipas';
import type { AtletaMedido } from './metricas';

export const PLANTEL = 'plantel';

/**
 * The athletes and their measurements, without those whom the coach may only read: their body is not the coach's to
 * see.
 */
async function lerCorpos(): Promise<AtletaMedido[]> {
  const [atletas, medicoes, soLeitura] = await Promise.all([listAtletas(), medicoesPorAtleta(), atletasSoLeitura()]);
  return atletas
    .filter(({ id }) => !soLeitura.has(id))
    .map((atleta) => ({ atleta, medicoes: medicoes.get(atleta.id) ?? [] }));
}

/** Null when the phone doesn't know the team. */
async function membrosNoTelefone(equipa: string): Promise<ReadonlySet<string> | null> {
  const lida = await lerEquipa(equipa).catch(() => null);
  return lida && new Set(lida.membros.map(({ atleta_id }) => atleta_id));
}

/** Whether the server answered. A failure isn't told: the text of a team without members names it. */
async function buscarMembros(equipa: string): Promise<boolean> {
  const auth = await getAuth().catch(() => null);
  return !!auth && buscarEquipa(auth.token, equipa).catch(() => false);
}

interface Membros {
  ids: ReadonlySet<string> | null;
  pedido: 'aCaminho' | 'feito' | 'falhado';
}

/** The athletes to compare: the whole squad, or those of one team. */
export function useGrupo() {
  const carga = useCarregarLocal(['desenvolvimento'], lerCorpos, { esquecer: true });
  useSincronizarAoFocar(carga.recarregar);
  const equipas = (useEquipas().dados ?? []).filter(({ teamId }) => teamId !== null);
  const [escolhido, setEscolhido] = useState(PLANTEL);
  const [membros, setMembros] = useState<Partial<Record<string, Membros>>>({});

  /** Shows the members that the phone remembers, and asks the server until it has answered once. */
  async function escolherEquipa(equipa: string): Promise<void> {
    setEscolhido(equipa);
    const antes = membros[equipa];
    if (antes && antes.pedido !== 'falhado') return;
    const guardar = (pedido: Membros['pedido'], ids: Membros['ids']) =>
      setMembros((todos) => ({ ...todos, [equipa]: { pedido, ids } }));
    guardar('aCaminho', antes?.ids ?? null);
    guardar('aCaminho', await membrosNoTelefone(equipa));
    const respondeu = await buscarMembros(equipa);
    guardar(respondeu ? 'feito' : 'falhado', await membrosNoTelefone(equipa));
  }

  // A team that has left the list takes its choice with it.
  const grupo = equipas.some(({ routeId }) => routeId === escolhido) ? escolhido : PLANTEL;
  const daEquipa = membros[grupo];
  const todos = carga.dados ?? [];
  return {
    carga,
    equipas,
    grupo,
    escolher: (novo: string) => (novo === PLANTEL ? setEscolhido(novo) : void escolherEquipa(novo)),
    atletas: grupo === PLANTEL ? todos : todos.filter(({ atleta }) => daEquipa?.ids?.has(atleta.id)),
    aEsperaDosMembros: daEquipa?.pedido === 'aCaminho',
  };
}
