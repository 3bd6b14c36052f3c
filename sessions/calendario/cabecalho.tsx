import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, Escolha, Fila, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { parseIso, weekRangeLabel } from '../semana';
import { CORES } from './grupos';
import type { Vista } from './periodo';
import { Sinal } from './Sinal';

interface NavegacaoProps {
  vista: Vista;
  /** The week's Monday, or a day of the month. */
  posicao: string;
  passar: (passo: 1 | -1) => void;
  mudarVista: (vista: Vista) => void;
}

export function Navegacao({ vista, posicao, passar, mudarVista }: NavegacaoProps) {
  const { t } = useI18n();
  const { letra } = useAspeto();
  const mensal = vista === 'mes';
  const dia = parseIso(posicao);
  const mes = `${t('calendario.meses').split('|')[dia.getMonth()]} ${dia.getFullYear()}`;
  return (
    <Fila quebra>
      <Fila gap={4} style={{ flexGrow: 99, flexBasis: 200, minHeight: 44 }}>
        <BotaoDeIcone
          icon="chevron-left"
          cor="accent"
          label={t(mensal ? 'calendario.previousMonth' : 'calendario.previousWeek')}
          onPress={() => passar(-1)}
        />
        <Text role="heading" letra="forte" centro style={{ flex: 1 }}>
          {/* Blanks that don't break keep a day on one line with its month. */}
          {mensal ? mes : weekRangeLabel(posicao).replace(/(?<=\d) /g, '\u00A0')}
        </Text>
        <BotaoDeIcone
          icon="chevron-right"
          cor="accent"
          label={t(mensal ? 'calendario.nextMonth' : 'calendario.nextWeek')}
          onPress={() => passar(1)}
        />
      </Fila>
      <Escolha
        forma="segmentos"
        label={t('calendario.view')}
        opcoes={[
          { value: 'semana', label: t('calendario.week') },
          { value: 'mes', label: t('calendario.month') },
        ]}
        value={vista}
        onChange={mudarVista}
        style={{ flexGrow: 1, flexBasis: 140 * letra }}
      />
    </Fila>
  );
}

const LEGENDA = [
  [CORES.jogo, 'calendario.legendMatch'],
  [CORES.sessao, 'calendario.legendYourSession'],
  [CORES.feito, 'calendario.legendAssignedDone'],
  [CORES.pendente, 'calendario.legendAssignedPending'],
] as const;

export function Legenda() {
  const { t } = useI18n();
  return (
    <Fila quebra gap={12} style={{ rowGap: 4 }}>
      {LEGENDA.map(([cor, texto]) => (
        <Fila key={cor} gap={5}>
          <Sinal cor={cor} lado={9} />
          <Text letra="miudo">{t(texto)}</Text>
        </Fila>
      ))}
    </Fila>
  );
}
