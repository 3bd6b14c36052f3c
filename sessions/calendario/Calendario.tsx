/*
 * Draws the calendar by week or by month, from what the phone stores and from what the server
 * adds. The view and its position give a range of days; the sessions read for that range are
 * merged with matches, assigned trainings and plans into one map by day, which both views draw
 * from. Taps and presses on a line come back here and open another screen, an alert or a sheet.
 * Whatever changes data ends in `recarregar`, which asks all the sources again.
 */
import { useState } from 'react';
import { addDays, startOfWeek } from '@/data/dias';
import { esperarRegistos } from '@/data/esperarRegistos';
import { deleteSessionInstance, listMesociclos, listSessionInstancesByRange } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { useDiaProposto, useHoje } from '@/shell/useAgora';
import { appAlert, BackHeader, Carregado, Ligacao, Mensagem, Pilha, Screen, SemRegistos, Text } from '@/ui';
import { ComJanela } from '@/ui/Janela';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { CartaoDoBloco } from '../CartaoDoBloco';
import { lerPlanos } from '../listas/lerListas';
import { perguntarSeElimina } from '../perguntarSeElimina';
import { dateLongLabel, dayLabel } from '../semana';
import { Legenda, Navegacao } from './cabecalho';
import { type EventoDoCalendario, eventosPorDia } from './eventos';
import type { GrupoDeAtribuicoes } from './grupos';
import { DetalheDoDia, Mes } from './Mes';
import { NovoNoDia } from './NovoNoDia';
import { comODia, eDoMes, passarMes, periodoDe, type Vista } from './periodo';
import { Reagendar } from './Reagendar';
import { Semana } from './Semana';
import { useDoServidor } from './useDoServidor';

/**
 * Blocks and plans are read as one load because the screen waits for both; if either read fails,
 * the whole load does.
 */
async function lerEpoca() {
  const [blocos, planos] = await Promise.all([listMesociclos(), lerPlanos()]);
  return { blocos, planos };
}

/** Matches, own sessions, assigned trainings and the season's blocks, by week or by month. */
export function Calendario() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const eTreinador = useLogin()?.user.tipo === 'treinador';
  const esteDia = useHoje();
  const [vista, setVista] = useState<Vista>('semana');
  // Holds only the views that the user has moved. A view without an entry takes its position from
  // today, so it moves along when `esteDia` changes.
  const [passada, setPassada] = useState<Partial<Record<Vista, string>>>({});
  const posicoes = { semana: startOfWeek(esteDia), mes: esteDia, ...passada };
  const [escolhido, escolher] = useDiaProposto();
  // One sheet at most. The key tells which: `dia` opens the one for a new session, `grupo` the one
  // for moving assigned trainings.
  const [folha, setFolha] = useState<{ dia: string } | { grupo: GrupoDeAtribuicoes } | null>(null);

  // The period on show, which also picks the blocks: one is listed if it overlaps by at least a
  // day. With days 10 to 16 on show, a block from 1 to 10 appears and one from 1 to 9 doesn't.
  // Sessions are read by `de` and `ate` instead, which may differ in the month view.
  const aVista = periodoDe(vista, posicoes[vista]);
  // The chosen day keeps its detail when the months move on without it.
  const { de, ate } = vista === 'mes' ? comODia(aVista, escolhido) : aVista;
  const epoca = useCarregarLocal(['calendario', 'epoca'], lerEpoca);
  // The range is part of the key, so moving to another period reads its sessions.
  const sessoes = useCarregarLocal(['calendario', de, ate], () => listSessionInstancesByRange(de, ate));
  const { jogos, grupos, porCarregar, recarregar: perguntar } = useDoServidor();
  // Null means no failure. An empty string is a failure without words, for which the screen shows
  // a general text; hence the test against null further down and not for truth.
  const falha = sessoes.erro ?? epoca.erro;
  const planos = epoca.dados?.planos ?? [];
  const porDia = eventosPorDia({ jogos, grupos, planos, sessoes: sessoes.dados ?? [] }, { de, ate });

  const recarregar = () => void Promise.all([epoca.recarregar(), sessoes.recarregar(), perguntar()]);
  // The reload comes after the deletion has ended, or the lists could be read with the session
  // still in them.
  const remover = useAcaoLocal(async (id: string) => {
    await deleteSessionInstance(id);
    recarregar();
  });

  /** The name of a day. The chosen one stays while the months move on, and is then named with its own month. */
  const nomeDe = (dia: string) => {
    if (vista === 'semana' || eDoMes(dia, posicoes.mes)) return dayLabel(dia);
    const ano = dia.slice(0, 4);
    // The year is added only when it differs from that of the month on show: with January on show,
    // a chosen day of the December before gets its year, and one in the coming March doesn't.
    return posicoes.mes.startsWith(ano) ? dateLongLabel(dia) : `${dateLongLabel(dia)} ${ano}`;
  };

  const mudarVista = (outra: Vista) => {
    setVista(outra);
    void perguntar();
  };
  const passar = (passo: 1 | -1) => {
    // Starts from the latest state and not from the positions of this render, so two quick taps
    // both count: two steps forward by week make 14 days. `posicoes` only fills in a view that
    // hasn't been moved yet. Only the view on show gets a new entry, so the other keeps its place.
    setPassada((antes) => {
      const { semana, mes } = { ...posicoes, ...antes };
      return vista === 'mes'
        ? { ...antes, mes: passarMes(mes, passo) }
        : { ...antes, semana: addDays(semana, 7 * passo) };
    });
    void perguntar();
  };
  const novo = useAcaoLocal(async (dia: string) => {
    // A new coach's first plans come after the first sync, which may be under way, or have failed.
    const haPlanos = async () => planos.length > 0 || (await lerPlanos()).length > 0;
    if (!(await haPlanos())) await esperarRegistos();
    // Reads the store again, since `planos` belongs to the render in which the tap was made and
    // doesn't change during the wait.
    if (!(await haPlanos())) return appAlert(t('calendario.noPlansTitle'), t('calendario.noPlansBody'));
    // The store has plans that this render lacked; the reload brings them to the sheet, which
    // takes them from `planos`.
    if (!planos.length) void epoca.recarregar();
    setFolha({ dia });
  });
  // Each test rules out one kind of event, so what is left below is an own session. Only those can
  // be removed from here; matches and assigned trainings lead to their own screens.
  const tocar = (evento: EventoDoCalendario) => {
    if ('jogo' in evento) return abrir('jogos', { id: String(evento.jogo.teamId), name: evento.jogo.teamNome ?? '' });
    if ('grupo' in evento) return abrir('acompanhar');
    const { id, date } = evento.inst;
    // Hides the outer `perguntar`, which asks the server. This one asks the user, and deletes only
    // from the callback it hands over.
    const perguntar = () => perguntarSeElimina(date, () => remover.fazer(id));
    appAlert(evento.nome, dayLabel(date), [
      { text: t('calendario.open'), style: 'default', onPress: () => abrir('sessao-instancia', { id }) },
      { text: t('common.remove'), style: 'destructive', onPress: perguntar },
      { text: t('common.cancel'), style: 'cancel' },
    ]);
  };
  // Gives the handler for a press, or null where there is nothing to do: the event isn't a group
  // of assignments, the user isn't a coach, or the group is still to be synced. A group with 3 of
  // 5 done opens the sheet; with 5 of 5 an alert says that nothing is left to move.
  const premir = (evento: EventoDoCalendario) => {
    if (!('grupo' in evento) || !eTreinador) return null;
    const { grupo } = evento;
    if (grupo.porSincronizar) return null;
    return () => {
      if (grupo.done < grupo.total) setFolha({ grupo });
      else appAlert(t('calendario.nothingToMoveTitle'), t('calendario.nothingToMoveBody'));
    };
  };

  // A slow reply closes its own sheet only, not one that was opened meanwhile.
  const daFolha = { aoFechar: () => setFolha((aberta) => (aberta === folha ? null : aberta)), aoMudar: recarregar };
  const janela =
    folha &&
    ('dia' in folha ? (
      <NovoNoDia dia={folha.dia} nome={nomeDe(folha.dia)} planos={planos} {...daFolha} />
    ) : (
      <Reagendar grupo={folha.grupo} {...daFolha} />
    ));
  const gestos = { novo: novo.fazer, tocar, premir };
  // Built once because it is placed in two ways below: bare when there are plans, and inside
  // `SemRegistos` when there are none.
  const dias = (
    <>
      {porCarregar && <Text letra="nota">{t('calendario.mayLack')}</Text>}
      {vista === 'semana' ? (
        <Semana inicio={posicoes.semana} hoje={esteDia} porDia={porDia} gestos={gestos} />
      ) : (
        <>
          <Mes mes={posicoes.mes} hoje={esteDia} escolhido={escolhido} porDia={porDia} escolher={escolher} />
          <DetalheDoDia
            dia={escolhido}
            nome={nomeDe(escolhido)}
            eventos={porDia.get(escolhido) ?? []}
            gestos={gestos}
          />
        </>
      )}
    </>
  );
  // Only `epoca` holds back the content. Sessions and the server's events count as empty until
  // they arrive, so the days are drawn first and fill in later.
  return (
    <ComJanela janela={janela}>
      <Screen>
        <BackHeader title={t('calendario.title')} />
        <Carregado carga={epoca}>
          {({ blocos }) => (
            <Pilha gap={12}>
              <Navegacao vista={vista} posicao={posicoes[vista]} passar={passar} mudarVista={mudarVista} />
              <Legenda />
              {falha !== null && <Mensagem texto={falha || t('common.actionFailed')} />}
              {blocos
                .filter(({ inicio, fim }) => inicio <= aVista.ate && fim >= aVista.de)
                .map((bloco) => (
                  <CartaoDoBloco key={bloco.id} bloco={bloco} />
                ))}
              {/* Every coach has plans once the first sync is over: until then the days may lack lines. */}
              {planos.length ? dias : <SemRegistos>{dias}</SemRegistos>}
              <Ligacao centro label={t('calendario.periodization')} onPress={() => abrir('mesociclos')} />
              {/*
               * Catches a tap on a line that has just moved: matches and assigned trainings come later than the days.
               */}
              <ResguardoAoMudar de={`${jogos.length} ${grupos.length} ${porCarregar}`} />
            </Pilha>
          )}
        </Carregado>
      </Screen>
    </ComJanela>
  );
}
