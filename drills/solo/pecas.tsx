import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Icon, type IconName, Text } from '@/ui';
import { SUP } from '@/ui/sup';
import { Toque } from '@/ui/Toque';

/** The dictionaries of the solo drills; they share most of their keys. */
export type TextosDoSolo = 'drillReacaoSimples' | 'drillGoNoGo' | 'drillSimon';

/** The boxes of a drill's settings and result. */
export function useFundoDaCaixa(): string {
  return useTheme().theme === 'dark' ? SUP.fundoA(0.5) : '#F1EEE6';
}

export function Intro({ icone, texto }: { icone: IconName; texto: string }) {
  const { tokens } = useTheme();
  return (
    <View style={{ alignItems: 'center', gap: 14, paddingVertical: 14 }}>
      <View style={[estilos.icone, { backgroundColor: tokens.accentSoft }]}>
        <Icon name={icone} size={30} color={tokens.accent} />
      </View>
      <Text style={{ fontSize: 14, lineHeight: 21, textAlign: 'center', color: tokens.textMuted }}>{texto}</Text>
    </View>
  );
}

interface CaixaDoAtletaProps {
  /** Nothing when no athlete is chosen. */
  nome: string | undefined;
  textos: TextosDoSolo;
}

export function CaixaDoAtleta({ nome, textos }: CaixaDoAtletaProps) {
  const { tokens } = useTheme();
  const { t } = useI18n();
  const fundo = useFundoDaCaixa();
  return (
    <View style={[estilos.caixa, { backgroundColor: fundo }]}>
      <Icon name="trophy" size={18} color={nome ? tokens.accent : tokens.textMuted} />
      <Text style={[estilos.textoDaCaixa, { color: tokens.textMuted }]}>
        {nome ? (
          <>
            {t(`${textos}.atletaPrefix`)} <Text style={{ fontWeight: 700, color: tokens.text }}>{nome}</Text>{' '}
            {t(`${textos}.atletaSuffix`)}
          </>
        ) : (
          t(`${textos}.semAtleta`)
        )}
      </Text>
    </View>
  );
}

/** Where the result went. */
export function Nota({ texto }: { texto: string }) {
  const { tokens } = useTheme();
  return (
    <View role="status" style={[estilos.caixa, { backgroundColor: tokens.accentSoft }]}>
      <Icon name="trophy" size={18} color={tokens.accent} />
      <Text style={[estilos.textoDaCaixa, { color: tokens.text }]}>{texto}</Text>
    </View>
  );
}

/** The score of a run: a caption, a large figure and its unit. */
export function Pontuacao({ legenda, valor, unidade }: { legenda: string; valor: string; unidade: string }) {
  const { tokens } = useTheme();
  return (
    <View style={{ alignItems: 'center', paddingTop: 18 }}>
      <Text style={[estilos.legenda, { color: tokens.textMuted }]}>{legenda}</Text>
      <Text adjustsFontSizeToFit numberOfLines={1} style={[estilos.valor, { color: tokens.accent }]}>
        {valor}
      </Text>
      <Text style={{ fontSize: 14, color: tokens.textMuted }}>{unidade}</Text>
    </View>
  );
}

export function BotaoDeTexto({ label, onPress }: { label: string; onPress: () => void }) {
  const { tokens } = useTheme();
  return (
    <Toque onPress={onPress} style={{ alignItems: 'center', paddingVertical: 12 }}>
      <Text style={{ fontSize: 14, fontWeight: 600, color: tokens.accent }}>{label}</Text>
    </Toque>
  );
}

export function Linha({ children }: { children: ReactNode }) {
  return <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 }}>{children}</View>;
}

const estilos = StyleSheet.create({
  icone: { width: 62, height: 62, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  caixa: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14, borderRadius: 12 },
  textoDaCaixa: { flex: 1, fontSize: 13, lineHeight: 19 },
  legenda: { fontSize: 11, fontWeight: 600, letterSpacing: 1, textTransform: 'uppercase' },
  valor: { fontSize: 58, fontWeight: 800, lineHeight: 72 },
});
