/*
 * Draws an alert as a card: the title and message in a scrolling part, then the answers as
 * buttons. A press hands the pressed button object to `aoEscolher` and does nothing else here, so
 * closing the card and acting on the answer are left to the caller. `papelDoBotao` gives each
 * button its role from the button itself and from whether it is the last, and the role decides its
 * colours and surface.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { type Alerta, type BotaoDeAlerta, papelDoBotao } from '@/shell/alerta';
import { useI18n } from '@/shell/i18n';
import { useAspeto } from './aspeto';
import { ON_GOLD } from './constantes';
import { Dourado } from './Dourado';
import { Resguardo } from './Resguardo';
import { Text } from './Text';
import { Toque } from './Toque';

interface Props extends Alerta {
  aoEscolher: (botao: BotaoDeAlerta) => void;
}

export function CartaoDeAlerta({ title, message, buttons, aoEscolher }: Props) {
  const { tokens, cores } = useAspeto();
  const { t } = useI18n();
  // An absent or an empty list becomes a single OK button, so there is at least one answer to
  // press. That button object also goes to `aoEscolher`, though the alert didn't bring it.
  const botoes: BotaoDeAlerta[] = buttons?.length ? buttons : [{ text: t('common.ok'), style: 'default' }];
  // Exactly two answers stand side by side, each taking half of the row through `metade`; one,
  // three or more go in a column.
  const lado = botoes.length === 2;
  // More than three answers scroll with the text, since they may themselves be taller than the phone.
  const muitos = botoes.length > 3;
  // Made once and placed in one of two spots: three answers go below the scrolling text, four go
  // inside it.
  const respostas = (
    <View style={{ flexDirection: lado ? 'row' : 'column', gap: 9 }}>
      {botoes.map((botao, i) => (
        <Botao
          // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same text, and their order is fixed.
          key={i}
          botao={botao}
          ultimo={i === botoes.length - 1}
          lado={lado}
          onPress={() => aoEscolher(botao)}
        />
      ))}
    </View>
  );
  return (
    <View style={[estilos.cartao, { backgroundColor: cores.alerta, borderColor: tokens.line }]}>
      {/* With large letters on a small phone only the text scrolls: the answers stay in reach. */}
      <ScrollView style={estilos.texto}>
        {!!title && (
          <Text role="heading" style={estilos.titulo}>
            {title}
          </Text>
        )}
        {!!message && (
          <Text letra="nota" style={{ marginBottom: 16 }}>
            {message}
          </Text>
        )}
        {muitos && respostas}
      </ScrollView>
      {!muitos && respostas}
      {/* A question appears under the finger that asked for it, whose second tap mustn't answer it. */}
      {botoes.length > 1 && <Resguardo key={title} />}
    </View>
  );
}

interface BotaoProps {
  botao: BotaoDeAlerta;
  ultimo: boolean;
  lado: boolean;
  onPress: () => void;
}

function Botao({ botao, ultimo, lado, onPress }: BotaoProps) {
  const { tokens, cores, corDoTexto } = useAspeto();
  const papel = papelDoBotao(botao, ultimo);
  const cor = { principal: ON_GOLD, perigo: corDoTexto('danger'), neutro: corDoTexto('textMuted') }[papel];
  const rotulo = <Text style={[estilos.rotulo, { color: cor }]}>{botao.text}</Text>;
  // Used for 'perigo' and 'neutro' only: a 'principal' button gets its surface from `Dourado`
  // instead.
  const superficie =
    papel === 'perigo'
      ? { backgroundColor: cores.perigo, borderColor: cores.bordaPerigo }
      : { backgroundColor: cores.neutro, borderColor: tokens.line };
  return (
    <Toque onPress={onPress} style={lado && estilos.metade}>
      {papel === 'principal' ? (
        <Dourado style={estilos.botao}>{rotulo}</Dourado>
      ) : (
        <View style={[estilos.botao, estilos.fio, superficie]}>{rotulo}</View>
      )}
    </Toque>
  );
}

/**
 * `texto` may shrink but not grow: a short message leaves no gap above the answers, and when the
 * card reaches its `maxHeight` the text gives way and scrolls.
 */
const estilos = StyleSheet.create({
  cartao: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '100%',
    padding: 20,
    borderRadius: 18,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: '0 12px 24px rgba(0,0,0,0.4)',
  },
  texto: { flexGrow: 0, flexShrink: 1 },
  titulo: { fontSize: 16, fontWeight: 800, marginBottom: 6 },
  metade: { flex: 1 },
  botao: {
    flexGrow: 1,
    borderRadius: 11,
    minHeight: 48,
    paddingVertical: 13,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  fio: { borderWidth: StyleSheet.hairlineWidth },
  rotulo: { fontSize: 14, fontWeight: 700, textAlign: 'center' },
});
