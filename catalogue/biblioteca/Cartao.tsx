/*
 * Renders one exercise of the library as a card, with a coloured strip for its category, a few
 * lines of facts and a column of buttons. Pressing the text opens the exercise, the clipboard
 * opens its drawing, and the bookmark hands the item back to the caller. The card keeps no state:
 * whether it is saved and whether it carries a subcategory heading are decided outside. A small
 * label beside the name tells where the exercise comes from or how its proposal stands.
 */
import { StyleSheet, View } from 'react-native';
import { faseLabel } from '@/data/escaloes';
import type { Exercicio } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Badge, Icon, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { categoriaInfo, intensidadeLabel } from '../taxonomia';
import type { ItemDaBiblioteca } from './lista';

interface Props {
  item: ItemDaBiblioteca;
  /** The first of its subcategory stands under the subcategory's name. */
  comSubcategoria: boolean;
  /** Whether it is in one of the person's folders. */
  guardado: boolean;
  /** Missing without an account, which has no folders. */
  aoGuardar?: (item: ItemDaBiblioteca) => void;
}

/**
 * The text and the buttons are separate touch areas side by side, so pressing a button doesn't
 * open the exercise as well. Without `aoGuardar` the bookmark is left out, whatever `guardado`
 * says.
 */
export function ExerciciosCartao({ item, comSubcategoria, guardado, aoGuardar }: Props) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  // The board's route gets the name along with the id, so that screen can show its title before
  // anything is loaded.
  const { abrir } = useNavegar();
  // An empty `material` adds nothing to the second line of facts, not even the dot that would
  // separate it.
  const { id, nome, material } = item;
  // Its colour paints both the strip and the dot of the subcategory heading, so the two match.
  const categoria = categoriaInfo(item.categoria);
  const pormenor = [estilos.pormenor, { color: tokens.textMuted }];
  return (
    <View style={estilos.lugar}>
      {comSubcategoria && (
        <View style={estilos.subcategoria}>
          <View style={[estilos.ponto, { backgroundColor: categoria.cor }]} />
          <Text role="heading" style={[estilos.nomeDaSubcategoria, { color: tokens.textMuted }]}>
            {item.subcategoria}
          </Text>
        </View>
      )}
      <View style={[estilos.cartao, { backgroundColor: cores.cartao, borderColor: tokens.line }]}>
        <View style={{ width: 4, backgroundColor: categoria.cor }} />
        <Toque onPress={() => abrir('exercicio-edit', { id })} style={estilos.textos}>
          <View style={estilos.titulo}>
            <Text style={[estilos.nome, { color: tokens.text }]}>{nome}</Text>
            <Etiqueta {...item} />
          </View>
          <Text style={pormenor}>
            {`${categoria.label} · ${faseLabel(item.fase)} · ${item.escalaoMin}–${item.escalaoMax}`}
          </Text>
          <Text numberOfLines={1} style={pormenor}>
            {`${item.duracaoMin} min · ${intensidadeLabel(item.intensidade)}${material && ` · ${material}`}`}
          </Text>
        </Toque>
        <View>
          {aoGuardar && (
            <Toque
              aria-label={t('exercicios.guardarEmPastas', { nome })}
              onPress={() => aoGuardar(item)}
              style={estilos.botao}
            >
              <Icon name="bookmark" size={19} color={guardado ? tokens.accent : tokens.textMuted} />
            </Toque>
          )}
          <Toque
            aria-label={`Desenhar ${nome} na prancheta`}
            onPress={() => abrir('prancheta', { ex: id, nome })}
            style={estilos.botao}
          >
            <Icon name="clipboard-list" size={19} color={tokens.accent} />
          </Toque>
        </View>
      </View>
    </View>
  );
}

/**
 * Keyed by the proposal's status; `texto` is a translation key, not the text itself. 'none' has no
 * entry because `Etiqueta` returns before looking it up. The dark text goes with the two bright
 * grounds, the light one with the grey.
 */
const DA_PROPOSTA = {
  pending: { texto: 'exercicios.statusProposed', fundo: '#F59E0B', cor: '#0E1116' },
  approved: { texto: 'exercicios.statusApproved', fundo: '#22C55E', cor: '#0E1116' },
  rejected: { texto: 'exercicios.statusRejected', fundo: '#6B7280', cor: '#F2F5F8' },
} as const;

/** Whether the exercise came with the app, and how far an own one got on its way to everybody. */
function Etiqueta({ origem, proposalStatus }: Pick<Exercicio, 'origem' | 'proposalStatus'>) {
  // The origin is checked first, so a 'base' exercise shows its own label even if it carries a
  // proposal status.
  const { t } = useI18n();
  if (origem === 'base') return <Badge tone="outline" label={t('exercicios.tagBase')} />;
  // Must stay ahead of the lookup below: a missing status or 'none' would find no entry there, and
  // taking it apart would throw.
  if (!proposalStatus || proposalStatus === 'none') return null;
  const { texto, fundo, cor } = DA_PROPOSTA[proposalStatus];
  return (
    <View style={[estilos.etiqueta, { backgroundColor: fundo }]}>
      <Text style={{ fontSize: 10, fontWeight: 700, color: cor }}>{t(texto)}</Text>
    </View>
  );
}

/**
 * `overflow: 'hidden'` on the card clips the square strip to the rounded corners. `flexShrink`
 * lets a long name wrap and leaves room for the label. The buttons share the column's height
 * through `flexGrow`: two of them make the card at least 88 high, and a lone one fills the whole
 * side.
 */
const estilos = StyleSheet.create({
  lugar: { paddingBottom: 8 },
  subcategoria: { flexDirection: 'row', alignItems: 'center', gap: 7, paddingTop: 8, paddingBottom: 8 },
  ponto: { width: 6, height: 6, borderRadius: 3 },
  nomeDaSubcategoria: { flex: 1, fontSize: 11, fontWeight: 600, letterSpacing: 0.8, textTransform: 'uppercase' },
  cartao: { flexDirection: 'row', borderRadius: 13, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  textos: { flex: 1, gap: 4, paddingVertical: 12, paddingLeft: 12, justifyContent: 'center' },
  titulo: { flexDirection: 'row', gap: 8, marginBottom: 1 },
  nome: { flexShrink: 1, fontSize: 14, fontWeight: 700, lineHeight: 19 },
  pormenor: { fontSize: 12, lineHeight: 16 },
  botao: { flexGrow: 1, width: 48, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  etiqueta: { alignSelf: 'flex-start', borderRadius: 6, paddingVertical: 3, paddingHorizontal: 8 },
});
