import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName, Label, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

const FUNDO_DE_PERIGO = 'rgba(176,82,76,0.06)';
const BORDA_DE_PERIGO = 'rgba(176,82,76,0.25)';

interface Props {
  icon: IconName;
  title: string;
  subtitle?: string;
  /** `muted` for what leads elsewhere or merely informs, `danger` for what needs care. */
  tom?: 'muted' | 'danger';
  /** A row that opens something ends in a chevron. */
  abre?: boolean;
  onPress?: () => void;
  children?: ReactNode;
}

/** One row of the settings. Without an action it only informs, and `children` may hold its control. */
export function RowCard({ icon, title, subtitle, tom, abre, onPress, children }: Props) {
  const { tokens, cores } = useAspeto();
  const perigo = tom === 'danger';
  const estilo = [
    estilos.linha,
    {
      backgroundColor: perigo ? FUNDO_DE_PERIGO : cores.cartao,
      borderColor: perigo ? BORDA_DE_PERIGO : tokens.line,
    },
  ];
  const conteudo = (
    <>
      <Icon name={icon} size={18} color={perigo ? tokens.danger : tom === 'muted' ? tokens.textMuted : tokens.accent} />
      <View style={{ flex: 1 }}>
        <Text style={{ fontSize: 14, fontWeight: 600, color: tokens.text }}>{title}</Text>
        {!!subtitle && (
          <Text style={{ fontSize: 12, marginTop: 2, color: perigo ? tokens.danger : tokens.textMuted }}>
            {subtitle}
          </Text>
        )}
      </View>
      {children}
      {abre && <Icon name="chevron-right" size={15} color={tokens.textMuted} />}
    </>
  );
  return onPress ? (
    <Toque onPress={onPress} style={estilo}>
      {conteudo}
    </Toque>
  ) : (
    <View style={estilo}>{conteudo}</View>
  );
}

/** A titled group of rows. */
export function Grupo({ titulo, children }: { titulo: string; children: ReactNode }) {
  return (
    <View style={estilos.grupo}>
      <Label>{titulo}</Label>
      <View style={{ gap: 8 }}>{children}</View>
    </View>
  );
}

interface Opcao<V extends string> {
  valor: V;
  label: string;
  icon?: IconName;
}

interface EscolhaProps<V extends string> {
  /** What is chosen here, for the screen reader. */
  titulo: string;
  opcoes: readonly Opcao<V>[];
  valor: V;
  onChange: (valor: V) => void;
}

/** Options side by side, of which one holds. */
export function Escolha<V extends string>({ titulo, opcoes, valor, onChange }: EscolhaProps<V>) {
  const { tokens, cores, theme } = useAspeto();
  const fundo = theme === 'light' ? '#F1EEE6' : cores.neutro;
  return (
    <View role="radiogroup" aria-label={titulo} style={{ flexDirection: 'row', gap: 8 }}>
      {opcoes.map(({ valor: este, label, icon }) => {
        const escolhida = este === valor;
        const cor = escolhida ? tokens.onAccent : tokens.textMuted;
        return (
          <Toque
            key={este}
            role="radio"
            aria-checked={escolhida}
            aria-label={label}
            onPress={() => onChange(este)}
            style={[estilos.opcao, { backgroundColor: escolhida ? tokens.accent : fundo }]}
          >
            {icon && <Icon name={icon} size={17} color={cor} />}
            <Text style={{ fontSize: 13, fontWeight: escolhida ? 600 : 400, color: cor }}>{label}</Text>
          </Toque>
        );
      })}
    </View>
  );
}

const estilos = StyleSheet.create({
  grupo: { marginBottom: 18 },
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 13,
    minHeight: 56,
    paddingVertical: 12,
    paddingHorizontal: 15,
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
  },
  opcao: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    minHeight: 48,
    paddingVertical: 10,
    borderRadius: 11,
  },
});
