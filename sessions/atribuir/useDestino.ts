import { useState } from 'react';
import { podeRegistar, useEquipas } from '@/athletes';
import { refsDaEquipa } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { lerDestinatarios } from './lerDestinatarios';

export type Modo = 'atleta' | 'equipa';
export type Destino = ReturnType<typeof useDestino>;

/** Whom a plan is assigned to. Each mode keeps its own choice; one that has left the phone is no choice any more. */
export function useDestino() {
  const [modo, setModo] = useState<Modo>('atleta');
  const [atletaId, setAtletaId] = useState<string | null>(null);
  const [teamRef, setTeamRef] = useState<string | null>(null);
  const atletas = useCarregarLocal(['atletas com conta'], lerDestinatarios);
  const todas = useEquipas();
  // A coach who also helps to run a club sees its teams, but can't assign them anything.
  const equipas = { estado: todas.estado, dados: todas.dados?.filter(({ papel }) => podeRegistar(papel)) };

  // A team that was made without network changes its reference when the server gets it, and stays chosen.
  const emLista = equipas.dados?.map(({ routeId }) => routeId) ?? [];
  const mudou = teamRef !== null && !emLista.includes(teamRef);
  const refs = useCarregarLocal(['refs da equipa', teamRef, mudou], async () =>
    teamRef && mudou ? await refsDaEquipa(teamRef) : [],
  );
  const equipa = emLista.find((ref) => ref === teamRef || refs.dados?.includes(ref)) ?? null;
  const atleta = atletas.dados?.find(({ id }) => id === atletaId)?.id ?? null;

  return {
    modo,
    setModo,
    atletas,
    equipas,
    /** The athlete's id or the team's reference, as the mode says. */
    escolhido: modo === 'atleta' ? atleta : equipa,
    /** A tap on the chosen one clears the choice. */
    tocar(id: string) {
      if (modo === 'atleta') setAtletaId(id === atleta ? null : id);
      else setTeamRef(id === equipa ? null : id);
    },
    limpar() {
      setAtletaId(null);
      setTeamRef(null);
    },
  };
}
