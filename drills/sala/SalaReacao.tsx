import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { manterAcordado } from '@/platform/acordado';
import { useI18n } from '@/shell/i18n';
import { BackHeader, Mensagem, Pilha, PrimaryButton, Screen, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { useDrillBackground } from '../multi/useDrillBackground';
import { DepoisDosToques } from '../solo/DepoisDosToques';
import { Classificacao } from './Classificacao';
import { Jogo } from './Jogo';
import { criarMotorDaSala, type MotorDaSala } from './motorDaSala';
import { Preparar } from './Preparar';
import { ESCOLHAS_INICIAIS } from './regras';
import { SalaDeEspera } from './SalaDeEspera';
import type { EstadoDaSala } from './tipos';

/** The reaction drill on several phones: one makes a room, the others join it, and they light in turn. */
export function SalaReacao() {
  const [motor] = useState(() => criarMotorDaSala());
  const estado = useSyncExternalStore(motor.ouvir, motor.ler);
  const [escolhas, escolher] = useState(ESCOLHAS_INICIAIS);
  const vigia = useDrillBackground(motor.regressou);
  const { fase, estimulo } = estado;
  // A phone may lie untouched until the start: asleep, a guest would miss its stimuli and a host lose its room.
  const acordado = fase === 'running' || fase === 'lobby';

  useEffect(() => () => void motor.sair(), [motor]);
  useEffect(() => (acordado ? manterAcordado('reacao-drill') : undefined), [acordado]);
  useLayoutEffect(() => {
    if (estimulo) vigia.arm();
  }, [estimulo, vigia]);

  const aoTocar = (instante: number) => vigia.wasInterrupted() || motor.tocou(instante);
  return (
    <>
      {fase === 'idle' && <Preparar estado={estado} motor={motor} escolhas={escolhas} escolher={escolher} />}
      {fase === 'lobby' && <SalaDeEspera estado={estado} motor={motor} />}
      {fase === 'running' && <Jogo estado={estado} motor={motor} aoTocar={aoTocar} />}
      {fase === 'finished' && <SalaTerminada estado={estado} motor={motor} />}
      {/* A guest's arena gets no guard against double taps: it may light at once. */}
      {(fase !== 'running' || estado.anfitriao) && <Resguardo key={fase} />}
    </>
  );
}

function SalaTerminada({ estado, motor }: { estado: EstadoDaSala; motor: MotorDaSala }) {
  const { t } = useI18n();
  return (
    <DepoisDosToques>
      <Screen>
        <BackHeader title={t('drillSalaReacao.title')} onBack={motor.sair} />
        <Pilha gap={18}>
          <Mensagem texto={estado.erro} />
          <Text role="heading" letra="figura" centro>
            {t('drillSalaReacao.sessaoTerminada')}
          </Text>
          <Classificacao linhas={estado.classificacao} eu={estado.participantId} />
          <PrimaryButton label={t('drillSalaReacao.novaSala')} onPress={motor.sair} />
        </Pilha>
      </Screen>
    </DepoisDosToques>
  );
}
