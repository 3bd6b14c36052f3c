import { StyleSheet } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Fila, Pilha, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { dayLabel, parseIso, weekDates } from '../semana';
import type { EventoDoCalendario } from './eventos';
import { type Gestos, LinhasDoDia } from './LinhasDoDia';

interface Props {
  inicio: string;
  hoje: string;
  porDia: ReadonlyMap<string, EventoDoCalendario[]>;
  gestos: Gestos;
}

export function Semana({ inicio, hoje, porDia, gestos }: Props) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  const nomes = t('calendario.diasCurtos').split('|');
  return weekDates(inicio).map((dia) => {
    const data = parseIso(dia);
    const eventos = porDia.get(dia);
    const cor = dia === hoje ? 'accent' : undefined;
    return (
      <Fila key={dia} role="group" aria-label={dayLabel(dia)} style={{ alignItems: 'flex-start' }}>
        <Toque
          accessibilityHint={t('calendario.newOnDay', { dia: dayLabel(dia) })}
          onPress={() => gestos.novo(dia)}
          style={[estilos.caixa, { backgroundColor: cor ? tokens.accentSoft : cores.cartao }]}
        >
          <Text letra="miudo" cor={cor}>
            {nomes[data.getDay()]}
          </Text>
          <Text letra="titulo" cor={cor}>
            {data.getDate()}
          </Text>
        </Toque>
        <Pilha gap={4} style={{ flex: 1 }}>
          {eventos ? (
            <LinhasDoDia tinta eventos={eventos} gestos={gestos} />
          ) : (
            <Toque
              onPress={() => gestos.novo(dia)}
              style={[estilos.caixa, estilos.vazia, { borderColor: cores.borda }]}
            >
              <Text letra="detalhe">{t('calendario.addOrAssign')}</Text>
            </Toque>
          )}
        </Pilha>
      </Fila>
    );
  });
}

const estilos = StyleSheet.create({
  caixa: { minWidth: 46, minHeight: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
  vazia: { alignItems: 'flex-start', paddingHorizontal: 11, borderWidth: 1, borderStyle: 'dashed' },
});
