import { StyleSheet, useWindowDimensions } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Pilha, SecondaryButton, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { dateLongLabel, parseIso } from '../semana';
import { type EventoDoCalendario, pontosDe, textoDe } from './eventos';
import { type Gestos, LinhasDoDia } from './LinhasDoDia';
import { eDoMes, grelhaDoMes } from './periodo';
import { Sinal } from './Sinal';

const CELULA = 44;
const SINAL = 7;
const MARGENS_DO_ECRA = 36;

interface Props {
  /** Any day of the month on show. */
  mes: string;
  hoje: string;
  escolhido: string;
  porDia: ReadonlyMap<string, EventoDoCalendario[]>;
  escolher: (dia: string) => void;
}

export function Mes({ mes, hoje, escolhido, porDia, escolher }: Props) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  // What a narrow phone lacks for seven columns of a finger's width, the grid takes from the screen's margins.
  const sobra = useWindowDimensions().width - MARGENS_DO_ECRA - 7 * CELULA;
  const semanas = grelhaDoMes(mes);
  const iniciais = t('calendario.diasIniciais').split('|');

  const celula = (dia: string) => {
    const eventos = porDia.get(dia) ?? [];
    const doMes = eDoMes(dia, mes);
    const eHoje = dia === hoje;
    return (
      <Toque
        key={parseIso(dia).getDay()}
        role="radio"
        aria-checked={dia === escolhido}
        aria-label={[dateLongLabel(dia), ...eventos.map(textoDe)].join('; ')}
        onPress={() => escolher(dia)}
        style={[
          estilos.celula,
          dia === escolhido && { borderColor: tokens.textMuted },
          eHoje && { borderColor: tokens.accent, backgroundColor: tokens.accentSoft },
        ]}
      >
        <Text letra="corpo" peso={eHoje ? 800 : 500} cor={eHoje ? 'accent' : doMes ? 'text' : 'textMuted'}>
          {parseIso(dia).getDate()}
        </Text>
        <Fila gap={3} style={{ height: SINAL }}>
          {pontosDe(eventos).map((cor) => (
            <Sinal key={cor} cor={cor} lado={SINAL} />
          ))}
        </Fila>
      </Toque>
    );
  };

  return (
    <Pilha
      role="radiogroup"
      aria-label={t('calendario.month')}
      gap={0}
      style={{ marginHorizontal: Math.min(0, sobra / 2) }}
    >
      <Fila aria-hidden gap={0} style={{ marginBottom: 4 }}>
        {[0, 1, 2, 3, 4, 5, 6].map((coluna) => (
          <Text key={coluna} letra="miudo" centro style={{ flex: 1 }}>
            {iniciais[coluna]}
          </Text>
        ))}
      </Fila>
      {semanas.map((dias, fila) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the 42 cells stay in place and take the next month's days.
        <Fila key={fila} gap={0}>
          {dias.map(celula)}
        </Fila>
      ))}
    </Pilha>
  );
}

interface DetalheProps {
  dia: string;
  nome: string;
  eventos: readonly EventoDoCalendario[];
  gestos: Gestos;
}

export function DetalheDoDia({ dia, nome, eventos, gestos }: DetalheProps) {
  const { t } = useI18n();
  return (
    <Cartao title={nome.toUpperCase()} gap={4}>
      {eventos.length === 0 && <Text letra="nota">{t('calendario.noEventsDay')}</Text>}
      <LinhasDoDia eventos={eventos} gestos={gestos} />
      <SecondaryButton
        icon="plus"
        label={t('calendario.scheduleOrAssignDay')}
        onPress={() => gestos.novo(dia)}
        style={{ marginTop: 8 }}
      />
    </Cartao>
  );
}

const estilos = StyleSheet.create({
  celula: {
    flex: 1,
    minHeight: CELULA,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'transparent',
  },
});
