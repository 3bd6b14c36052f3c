/*
 * Shows the waiting room to host and guests alike: the code and ways to join, this phone's athlete
 * and how many devices are connected. It keeps no state of its own: everything is drawn from
 * `estado`, and the buttons call `motor`. The host also gets the start button, while a guest sees
 * a note that the wait goes on or that this phone has no turn.
 */
import { useI18n } from '@/shell/i18n';
import {
  BackHeader,
  Cartao,
  Espera,
  Fila,
  Icon,
  Label,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { CodigoDaSala } from '../multi/CodigoDaSala';
import { ComoEntrar } from '../multi/ComoEntrar';
import { useVoltarDaSala } from '../multi/useVoltarDaSala';
import { AvisoDaLigacao } from './AvisoDaLigacao';
import type { MotorDaSala } from './motorDaSala';
import type { EstadoDaSala } from './tipos';

/** The room's code, until the host starts. */
export function SalaDeEspera({ estado, motor }: { estado: EstadoDaSala; motor: MotorDaSala }) {
  const { t } = useI18n();
  const nomeDe = useNomesDistintos();
  // `sala` may be unset, hence `sala?.code` below: the card is drawn even before there is a code.
  const { sala, atleta, anfitriao, deviceIds } = estado;
  // A lost connection gets its own message in place of `AvisoDaLigacao`, and takes away the
  // guest's note and spinner, which would promise a start.
  const perdida = estado.ligacao === 'perdido';
  // Only the header's way back uses `voltar`, which takes `acompanhado` into account; the button
  // at the foot calls `motor.sair` directly.
  const voltar = useVoltarDaSala(estado.acompanhado, motor.sair);
  return (
    <Screen>
      <BackHeader title={t('drillSalaReacao.title')} onBack={voltar} />
      <Pilha gap={18}>
        <Mensagem texto={estado.erro} />
        {perdida ? <Mensagem centro texto={t('ligacaoDaSala.perdida')} /> : <AvisoDaLigacao ligacao={estado.ligacao} />}
        <Cartao gap={12} style={{ alignItems: 'center', paddingVertical: 26 }}>
          <Label campo>{t('drillSalaReacao.codigoDaSala')}</Label>
          <CodigoDaSala codigo={sala?.code} />
          <ComoEntrar codigo={sala?.code} />
          <Cartao tinta style={{ maxWidth: '100%', paddingVertical: 7, paddingHorizontal: 14 }}>
            <Fila>
              <Icon name="users" size={16} />
              <Text letra="forte" style={{ flexShrink: 1 }}>
                {t('drillSalaReacao.atletaPrefix') + (atleta ? nomeDe(atleta) : t('drillSalaReacao.atletaNenhum'))}
              </Text>
            </Fila>
          </Cartao>
          {deviceIds.length > 0 && (
            <Text role="status" aria-live="polite" letra="forte">
              {t('drillSalaReacao.atletasLigados', { n: deviceIds.length })}
            </Text>
          )}
        </Cartao>
        {anfitriao && (
          <>
            <Text letra="nota" centro>
              {t('drillSalaReacao.partilhaCodigo')}
            </Text>
            <PrimaryButton label={t('drillSalaReacao.iniciarTreino')} onPress={motor.comecar} />
          </>
        )}
        {!anfitriao && !perdida && !estado.erro && (
          <>
            <Text letra="nota" centro>
              {t(estado.semVez ? 'drillSalaReacao.semVez' : 'drillSalaReacao.entraste')}
            </Text>
            {!estado.semVez && <Espera pequena />}
          </>
        )}
        <SecondaryButton label={t('drillSalaReacao.sair')} onPress={motor.sair} />
      </Pilha>
    </Screen>
  );
}
