import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { manterAcordado } from '@/platform/acordado';
import { useI18n } from '@/shell/i18n';
import { BackHeader, Mensagem, Pilha, PrimaryButton, Screen, Text } from '@/ui';
import { useDrillBackground } from '../multi/useDrillBackground';
import { DepoisDosToques } from '../solo/DepoisDosToques';
import { Classificacao } from './Classificacao';
import { Jogo } from './Jogo';
import { criarMotorDaSala } from './motorDaSala';
import { Preparar } from './Preparar';
import { ESCOLHAS_INICIAIS } from './regras';
import { SalaDeEspera } from './SalaDeEspera';

/** The reaction drill on several phones: one makes a room, the others join it, and they light in turn. */
export function SalaReacao() {
  const { t } = useI18n();
  const [motor] = useState(() => criarMotorDaSala());
  const estado = useSyncExternalStore(motor.ouvir, motor.ler);
  const [escolhas, escolher] = useState(ESCOLHAS_INICIAIS);
  const vigia = useDrillBackground(motor.regressou);
  const { fase, estimulo } = estado;
  // A guest may lie untouched until the start: asleep, it would miss its stimuli.
  const acordado = fase === 'running' || (fase === 'lobby' && !estado.anfitriao);

  useEffect(() => () => void motor.sair(), [motor]);
  useEffect(() => (acordado ? manterAcordado('reacao-drill') : undefined), [acordado]);
  useLayoutEffect(() => {
    if (estimulo) vigia.arm();
  }, [estimulo, vigia]);

  if (fase === 'idle') return <Preparar {...{ estado, motor, escolhas, escolher }} />;
  if (fase === 'lobby') return <SalaDeEspera estado={estado} motor={motor} />;
  if (fase === 'running') {
    return (
      <Jogo estado={estado} motor={motor} aoTocar={(instante) => vigia.wasInterrupted() || motor.tocou(instante)} />
    );
  }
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
