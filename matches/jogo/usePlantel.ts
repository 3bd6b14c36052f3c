import { type Dispatch, type SetStateAction, useState } from 'react';
import { apiAtualizarJogo, apiDefinirConvocatoria, apiRegistarMinutos } from '@/data/api/jogos';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { appAlert } from '@/ui';
import { type EstadoNoJogo, resumoDasRespostas } from '../registos/convocatoria';
import { titularesDe } from '../registos/emCampo';
import { type Aplicar, buscarJogo, type JogoLido } from './buscarJogo';
import { golosAEnviar, marcadorDe } from './formularios';
import { comMinutos, convocatoriaAEnviar, fundir, type Mudancas, minutosAEnviar, temMudancas } from './plantel';
import { useGuardar } from './useGuardar';

export type Plantel = ReturnType<typeof usePlantel>;

export interface PorGuardar {
  mudancas: Mudancas;
  setMudancas: Dispatch<SetStateAction<Mudancas>>;
  /** Whether a score is typed. */
  setMarcado: (marcado: boolean) => void;
}

/** What would be lost with the screen. Its header asks about that, and stands before the game has loaded. */
export function usePorGuardar(lido: JogoLido | undefined) {
  const [mudancas, setMudancas] = useState<Mudancas>({});
  const [marcado, setMarcado] = useState(false);
  return {
    porGuardar: { mudancas, setMudancas, setMarcado },
    alterado: marcado || (!!lido && temMudancas(lido, mudancas)),
    limpar: () => setMudancas({}),
  };
}

/**
 * The call-up and the result as they stand on the screen. What was changed there lies over what the server has by then,
 * also after a look at another screen. The two forms take turns, and each keeps its changes when the other is saved.
 */
export function usePlantel(lido: JogoLido, aplicar: Aplicar, { mudancas, setMudancas, setMarcado }: PorGuardar) {
  const { t } = useI18n();
  const { jogo, papel, membros, convocatoria } = lido;
  const marcador = useFormulario(marcadorDe(jogo), { guardar: (tocados) => setMarcado(!!tocados) });
  const linhas = fundir(membros, convocatoria, mudancas, t('jogo.atletaFallback'));

  /** After a save the screen shows what is stored; only what belongs to the other form stays. */
  const ficarCom = (resto: (mudanca: Mudancas[string]) => Mudancas[string]) =>
    setMudancas((antes) => Object.fromEntries(Object.entries(antes).map(([id, dele]) => [id, resto(dele)])));

  /** The call-up and an athlete's figures go whole, and another coach may have saved some since this screen loaded. */
  async function lerDeNovo(token: string) {
    const atual = await buscarJogo(token, String(jogo.id), papel ?? undefined);
    return { atual, deAgora: fundir(atual.membros, atual.convocatoria, mudancas, t('jogo.atletaFallback')) };
  }

  const guardarConvocatoria = useGuardar(async ({ token }) => {
    const { atual, deAgora } = await lerDeNovo(token);
    const guardada = await apiDefinirConvocatoria(token, jogo.id, convocatoriaAEnviar(deAgora, atual, new Date()));
    const n = resumoDasRespostas(guardada.convocatoria).convocados;
    await aplicar(() => ({ membros: atual.membros, convocatoria: guardada.convocatoria }));
    ficarCom(({ minutos, sofridos }) => ({ minutos, sofridos }));
    // An athlete who can't play leaves the line-up too, so the coach is told whose place has to be taken.
    const titulares = titularesDe(guardada.convocatoria);
    const saem = titularesDe(atual.convocatoria).filter((id) => !titulares.includes(id));
    const nomes = deAgora.filter(({ id }) => saem.includes(id)).map(({ nome }) => nome);
    const perdas = nomes.length > 0 && t('jogo.foraDoOnze', { nomes: nomes.join(', ') });
    appAlert(
      t('jogo.convocatoriaGuardada'),
      [t('jogo.convocatoriaGuardadaBody', { n }), perdas].filter(Boolean).join('\n\n'),
    );
  });

  const guardarResultado = useGuardar(async ({ token }) => {
    const escrita = ({ id }: { id: string }) => (mudancas[id]?.minutos ?? mudancas[id]?.sofridos) !== undefined;
    const lidas = linhas.some(escrita) ? await lerDeNovo(token) : null;
    const escritas = lidas?.deAgora.filter(escrita) ?? [];
    const semMinutos = escritas.find(({ id, minutos }) => mudancas[id]?.sofridos && minutos === '');
    if (semMinutos) throw new Error(t('jogo.faltamMinutos', { nome: semMinutos.nome }));

    if (marcador.alterado) {
      const guardado = await apiAtualizarJogo(token, jogo.id, golosAEnviar(marcador.mudados));
      await aplicar((antes) => ({ jogo: { ...antes.jogo, ...guardado.jogo } }));
    }
    if (lidas) {
      const { membros, convocatoria } = lidas.atual;
      // The others go along as they are stored: a call-up that was changed here may not be saved.
      const guardadas = fundir(membros, convocatoria, {}, '');
      const minutos = minutosAEnviar(guardadas.map((linha) => escritas.find(({ id }) => id === linha.id) ?? linha));
      if (minutos.length > 0) await apiRegistarMinutos(token, jogo.id, minutos);
      await aplicar(() => ({ membros, convocatoria: comMinutos(convocatoria, minutos) }));
    }
    marcador.limpar();
    ficarCom(({ estado }) => ({ estado }));
    appAlert(t('jogo.guardado'), t('jogo.guardadoBody'));
  });

  return {
    linhas,
    marcador: marcador.campos,
    /** Locks both forms during a save: a change made meanwhile would look saved without being so. */
    aGuardar: guardarConvocatoria.aFazer || guardarResultado.aFazer,
    mudar: (id: string, campos: Mudancas[string]) =>
      setMudancas((antes) => ({ ...antes, [id]: { ...antes[id], ...campos } })),
    /** Sets an athlete's state. One put back as it is stored is no change, so that another coach's later one holds. */
    convocar: (id: string, estado: EstadoNoJogo) => {
      const guardado = convocatoria.find(({ atleta_id }) => atleta_id === id)?.estado ?? 'fora';
      setMudancas((antes) => ({ ...antes, [id]: { ...antes[id], estado: estado === guardado ? undefined : estado } }));
    },
    marcar: marcador.mudar,
    guardarConvocatoria,
    guardarResultado,
  };
}
