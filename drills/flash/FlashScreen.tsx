import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { runSyncNow } from '@/data/agenda';
import { apiFlashCleanupStale } from '@/data/api';
import { manterAcordado } from '@/platform/acordado';
import { useLogin } from '@/shell/login';
import { t } from '@/shell/traducao';
import { confirmar } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { useDrillBackground } from '../multi/useDrillBackground';
import { Alvo } from './Alvo';
import { AlvoParado } from './AlvoParado';
import { DepoisDaRun } from './DepoisDaRun';
import { criarMotorDoFlash, type MotorDoFlash } from './motorDoFlash';
import { PrepararRun } from './PrepararRun';
import { PrepararSala } from './PrepararSala';
import { RunEmCurso } from './RunEmCurso';
import { RUN_INICIAL, SALA_INICIAL } from './regras';

function pedirParaSair(motor: MotorDoFlash): void {
  if (!motor.perdiaARun()) void motor.sair();
  else {
    confirmar(t('drillFlash.sairSemTerminarTitulo'), t('drillFlash.sairSemTerminarCorpo'), {
      label: t('drillFlash.sair'),
      cancelar: t('drillFlash.continuarTreino'),
      onPress: motor.sair,
    });
  }
}

/** One athlete and several phones on the pitch: the coach's conducts the runs, the others light as targets. */
export function FlashScreen() {
  const [motor] = useState(() => criarMotorDoFlash());
  const estado = useSyncExternalStore(motor.ouvir, motor.ler);
  const [daSala, escolherSala] = useState(SALA_INICIAL);
  const [daRun, escolherRun] = useState(RUN_INICIAL);
  const vigia = useDrillBackground(motor.regressou);
  const token = useLogin()?.token;
  const { fase, luz } = estado;
  // A phone lies untouched between runs: asleep, a target would not light and the command phone lose its room.
  const acordado = fase !== 'idle' && fase !== 'target-done';

  useEffect(() => () => void motor.fechar(), [motor]);
  useEffect(() => {
    // Deletes old unfinished runs on the server, after the sync, which may know of a run's end. Nobody waits for it,
    // and after a failure the next opening does it.
    if (token) void runSyncNow().then(() => apiFlashCleanupStale(token).catch(() => {}));
  }, [token]);
  useEffect(() => (acordado ? manterAcordado('flash-drill') : undefined), [acordado]);
  useLayoutEffect(() => {
    if (luz) vigia.arm();
  }, [luz, vigia]);

  const comum = { estado, motor, sair: () => pedirParaSair(motor) };
  const vista = () => {
    switch (fase) {
      case 'idle':
        return <PrepararSala estado={estado} motor={motor} escolhas={daSala} escolher={escolherSala} />;
      case 'host-lobby':
        return <PrepararRun {...comum} escolhas={daRun} escolher={escolherRun} />;
      case 'host-running':
      case 'host-paused':
        return <RunEmCurso {...comum} />;
      case 'host-summary':
      case 'host-ranking':
        return <DepoisDaRun {...comum} />;
      case 'target-running':
        return (
          <Alvo
            estado={estado}
            apareceu={motor.apareceu}
            aoTocar={(instante) => motor.tocou(instante, vigia.wasInterrupted())}
          />
        );
      case 'target-lobby':
      case 'target-done':
        return <AlvoParado estado={estado} sair={motor.sair} />;
    }
  };
  return (
    <>
      {vista()}
      {/* A target gets no guard against double taps: it may light at once. */}
      {fase !== 'target-running' && <Resguardo key={fase} />}
    </>
  );
}
