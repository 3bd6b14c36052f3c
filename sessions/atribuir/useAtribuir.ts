import { useState } from 'react';
import { lerEquipa } from '@/athletes';
import { getAuth, loginMorto } from '@/data/api';
import { isoDate, parseIso } from '@/data/dias';
import { aQuemFoiDado, enfileirarAtribuicao, listAtletas } from '@/data/store';
import { runSync } from '@/data/sync';
import { pedirPermissoesBle } from '@/platform/permissoesBle';
import { textoDaEntrega } from '@/shell/textoDaEntrega';
import { t } from '@/shell/traducao';
import { useDiaProposto } from '@/shell/useAgora';
import { appAlert, confirmar } from '@/ui';
import { lerExercicios, porId } from '../exercicios';
import type { PedidoDeEntrega } from './abrirEntrega';
import { atribuirAEquipa, type Desfecho, type Treino } from './atribuirAEquipa';
import { computarElegiveis } from './computarElegiveis';
import { lerDestinatarios } from './lerDestinatarios';
import { type Modo, useDestino } from './useDestino';
import { useEntrega } from './useEntrega';

export type Atribuicao = ReturnType<typeof useAtribuir>;

type Alerta =
  'semLogin' | 'faltaAtleta' | 'faltaEquipa' | 'bluetooth' | 'semDestinatarios' | 'equipaPorAbrir' | 'treinoAtribuido';
const dizer = (alerta: Alerta) => appAlert(t(`sessaoPlano.${alerta}`), t(`sessaoPlano.${alerta}Body`));
const FALTA = { atleta: 'faltaAtleta', equipa: 'faltaEquipa' } as const;

function textoDe(desfecho: Desfecho): string {
  if (desfecho.tipo === 'atribuido') return textoDaEntrega(desfecho);
  return t(desfecho.tipo === 'emFila' ? 'sessaoPlano.treinoEquipaFila' : 'sessaoPlano.treinoAposEntrar');
}

const DAR: Record<Modo, (token: string, aQuem: string, treino: Treino) => Promise<void>> = {
  async atleta(token, atletaId, treino) {
    await enfileirarAtribuicao({ atletaId, ...treino });
    dizer('treinoAtribuido');
    // Only a sign-in that has ended is told. After any other failure the training goes with the next sync, as the coach
    // has just read.
    runSync(token).catch((erro) => {
      if (loginMorto(erro)) appAlert(t('sessaoPlano.treinoAtribuido'), t('sessaoPlano.treinoAposEntrar'));
    });
  },
  async equipa(token, teamRef, treino) {
    appAlert(t('sessaoPlano.treinoAtribuidoEquipa'), textoDe(await atribuirAEquipa(token, teamRef, treino)));
  },
};

/**
 * The athletes who may get the plan: the chosen one, or the members of a team that the phone knows, which are those it
 * had when it was last opened and those added since. Undefined for a team that was never opened here.
 */
async function candidatos(modo: Modo, escolhido: string): Promise<string[] | undefined> {
  if (modo === 'atleta') return [escolhido];
  return (await lerEquipa(escolhido))?.membros.map(({ atleta_id }) => atleta_id);
}

/** Who has this plan for this day already, as far as the phone knows. */
async function quemJaTem(plano: string, dia: string): Promise<ReadonlySet<string>> {
  const { atletas, equipas } = await aQuemFoiDado(plano, dia);
  const membros = await Promise.all(equipas.map((equipa) => candidatos('equipa', equipa)));
  return new Set([...atletas, ...membros.flatMap((ids) => ids ?? [])]);
}

interface Editor {
  /** Saves the plan as it stands. Null, once the coach has been told why, when nothing was saved. */
  persist: () => Promise<({ id: string } & Pick<PedidoDeEntrega, 'title' | 'itens'>) | null>;
  /** Runs whatever saves, one at a time. `seFalhar` is the title of its failure. */
  fazer: (seFalhar: string, passos: () => Promise<void>) => Promise<void>;
}

/** The assignment panel's state. It lives with the editor, so closing the panel keeps the choices and the delivery. */
export function useAtribuir({ persist, fazer }: Editor, date: string | undefined) {
  const [aberto, setAberto] = useState(!!date);
  const [dia, setDia] = useDiaProposto(date && isoDate(parseIso(date)) === date ? date : undefined);
  const [aAtribuir, setAAtribuir] = useState(false);
  const destino = useDestino();
  const entrega = useEntrega();
  const { modo, escolhido } = destino;

  const dar = () =>
    fazer(t('sessaoPlano.naoAtribuir'), async () => {
      const auth = await getAuth();
      if (!auth) return dizer('semLogin');
      const plano = await persist();
      if (!plano) return;
      if (!escolhido) return dizer(FALTA[modo]);
      setAAtribuir(true);
      const treino = { sessionId: plano.id, title: plano.title, scheduledFor: dia };
      await DAR[modo](auth.token, escolhido, treino).finally(() => setAAtribuir(false));
      setAberto(false);
      destino.limpar();
    });

  // Asks first while a delivery by Bluetooth is open: this button stands right below its code, and looks like what
  // finishes the delivery.
  const atribuir = () =>
    entrega.ativa && !entrega.estado?.falha
      ? confirmar(t('sessaoPlano.entregaBluetooth'), t('sessaoPlano.duasVezes'), {
          label: t('sessaoPlano.continuar'),
          style: 'default',
          onPress: dar,
        })
      : dar();

  const atribuirBle = () =>
    fazer(t('sessaoPlano.naoAtribuir'), async () => {
      const auth = await getAuth();
      if (!auth) return dizer('semLogin');
      if (!escolhido) return dizer(FALTA[modo]);
      if (!(await pedirPermissoesBle())) return dizer('bluetooth');
      const plano = await persist();
      if (!plano) return;
      const ids = await candidatos(modo, escolhido);
      if (!ids) return dizer('equipaPorAbrir');
      const elegiveis = computarElegiveis(ids, await lerDestinatarios());
      const noPlantel = new Set((await listAtletas()).map(({ id }) => id));
      if (ids.length && !ids.some((id) => noPlantel.has(id))) {
        return appAlert(t('sessaoPlano.semDestinatarios'), t('sessaoPlano.foraDoPlantelBody'));
      }
      if (!elegiveis.size) return dizer('semDestinatarios');
      const { id: sessionId, title, itens } = plano;
      const lib = porId(await lerExercicios());
      const abrir = () =>
        entrega.abrir({ sessionId, title, scheduledFor: dia, itens, lib, elegiveis, coachNome: auth.user.nome });
      const continuar = { label: t('sessaoPlano.continuar'), style: 'default' } as const;
      const comExercicios = () =>
        itens.some(({ autonomo }) => autonomo)
          ? abrir()
          : confirmar(t('sessaoPlano.semAutonomos'), t('sessaoPlano.semAutonomosBody'), {
              ...continuar,
              onPress: abrir,
            });
      const jaTem = await quemJaTem(sessionId, dia);
      const n = [...elegiveis.values()].filter(({ id }) => jaTem.has(id)).length;
      if (!n) return comExercicios();
      confirmar(t('sessaoPlano.entregaBluetooth'), t('sessaoPlano.jaTem', { n, total: elegiveis.size }), {
        ...continuar,
        onPress: comExercicios,
      });
    });

  const alternar = () => setAberto(!aberto);
  return { aberto, alternar, destino, dia, setDia, aAtribuir, atribuir, atribuirBle, entrega };
}
