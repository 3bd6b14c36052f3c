import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { aoAparecer, aoPousar } from '@/platform/instantes';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Mensagem, Pilha, SecondaryButton, Text } from '@/ui';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { CORES_INICIAIS, tintaSobre } from '../multi/cores';
import { useVoltarDaSala } from '../multi/useVoltarDaSala';
import { SEM_GESTOS } from '../solo/Palco';
import { AvisoDaLigacao } from './AvisoDaLigacao';
import type { StimulusEvent } from './buildOfflineSchedule';
import { Classificacao } from './Classificacao';
import type { MotorDaSala } from './motorDaSala';
import type { EstadoDaSala } from './tipos';

interface Props {
  estado: EstadoDaSala;
  motor: MotorDaSala;
  aoTocar: (instante: number) => void;
}

/** The room in play: the arena, which lights and takes the taps, over the live ranking. */
export function Jogo({ estado, motor, aoTocar }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const nomeDe = useNomesDistintos();
  const { atleta, ausenciaMs, estimulo } = estado;
  const { anfitriao, sala } = estado;
  const base = sala?.params.baseColor;
  // Leaving asks first only where something would be lost: a host's room with others in it, or a guest's turns.
  useVoltarDaSala(anfitriao ? estado.acompanhado : !estado.semVez, motor.terminar, anfitriao);

  return (
    <Pilha
      gap={10}
      style={{ flex: 1, backgroundColor: tokens.bg, padding: 14, paddingTop: top + 14, paddingBottom: bottom + 14 }}
    >
      <Mensagem centro texto={estado.erro} />
      <Text letra="nota" centro numberOfLines={2}>
        {atleta ? t('drillSalaReacao.atletaPrefix') + nomeDe(atleta) : t('drillSalaReacao.semAtletaRanking')}
      </Text>
      {/* The room's code stays on show, so that somebody who has left can come back. */}
      {anfitriao && (
        <Text letra="nota" centro>
          {t('ligacaoDaSala.codigo', { codigo: sala?.code ?? '' })}
        </Text>
      )}
      {ausenciaMs !== null && (
        <Mensagem centro cor="aviso" texto={t('drillSalaReacao.ausente', { s: Math.round(ausenciaMs / 1000) })} />
      )}
      <AvisoDaLigacao ligacao={estado.ligacao} />
      <View
        {...aoPousar(({ instante }) => aoTocar(instante))}
        role="button"
        style={[estilos.arena, SEM_GESTOS, { backgroundColor: base ?? tokens.surface, borderColor: tokens.line }]}
      >
        {estimulo ? (
          // The key makes a new element for each stimulus: the browser reports an element's first frame only once.
          <Disco
            key={estimulo.fireAtServerMs}
            estimulo={estimulo}
            aviso={estado.apressado === estimulo ? t(`drillSalaReacao.${estado.tarde ? 'tarde' : 'calma'}`) : null}
            apareceu={motor.apareceu}
          />
        ) : (
          <Text
            centro
            letra="destaque"
            style={[{ pointerEvents: 'none', padding: 20 }, !!base && { color: tintaSobre(base) }]}
          >
            {t(estado.semVez ? 'drillSalaReacao.semVez' : 'drillSalaReacao.preparaTe')}
          </Text>
        )}
      </View>
      <Classificacao linhas={estado.classificacao} eu={estado.participantId} altura={112} />
      {anfitriao && <SecondaryButton label={t('drillSalaReacao.terminar')} onPress={motor.terminar} />}
    </Pilha>
  );
}

interface PropsDoDisco {
  estimulo: StimulusEvent;
  /** Why the touch didn't count. */
  aviso: string | null;
  apareceu: MotorDaSala['apareceu'];
}

function Disco({ estimulo, aviso, apareceu }: PropsDoDisco) {
  const { t } = useI18n();
  const texto = useRef<ComponentRef<typeof Text>>(null);
  const cor = estimulo.stimulusValue ?? CORES_INICIAIS.targetColor;
  useLayoutEffect(() => {
    // There is no clean-up on purpose: a quick tap removes the disc before its first frame is reported, and the
    // measurement still waits for that report.
    aoAparecer(texto.current, (instante) => apareceu(estimulo, instante));
  }, [estimulo, apareceu]);
  return (
    <View style={[estilos.disco, { backgroundColor: cor }]}>
      <Text ref={texto} peso={800} style={{ fontSize: 40, color: tintaSobre(cor) }}>
        {t('drillSalaReacao.toca')}
      </Text>
      <Mensagem centro letra="forte" texto={aviso} style={[estilos.calma, { color: tintaSobre(cor) }]} />
    </View>
  );
}

const estilos = StyleSheet.create({
  arena: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    borderWidth: 1,
    overflow: 'hidden',
  },
  disco: {
    width: 250,
    height: 250,
    borderRadius: 125,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // The note lies below the word without taking room, so that the word doesn't move.
  calma: { position: 'absolute', top: 156, width: 176 },
});
