/*
 * Draws the card for one exercise of a plan and turns each tap or typed value into a step for the
 * form. The card keeps no copy of the item: it shows what it is given, hands a Passo to mudar, and
 * is drawn again from the result. Steps name the exercise by its index, so the index must be the
 * item's present place in the plan. Strength exercises get a further row, whose values live in
 * params and not in the item's own fields.
 */
import { categoriaInfo } from '@/catalogue';
import type { Exercicio } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Badge, BotaoDeIcone, Campo, CategoryLabel, Fila, Input, Interruptor, Pilha, Text } from '@/ui';
import { AQUECIMENTO_SUGERIDO, notasVisiveis } from '../aquecimento';
import { Moldura } from '../Moldura';
import { MAXIMOS } from '../maximos';
import { NumBox } from '../NumBox';
import { type ItemEditado, moveItem, type Passo, removeItem, setParam, updateItem } from './rascunho';

interface Props {
  item: ItemEditado;
  index: number;
  ultimo: boolean;
  /** Missing when the library lacks it, and while `aLer`. */
  exercicio: Exercicio | undefined;
  /**
   * Tells a library still being read from one that lacks the exercise: both leave exercicio
   * undefined, but only the second may be called removed.
   */
  aLer: boolean;
  mudar: (passo: Passo) => void;
}

/** One exercise of the plan being edited. */
export function CartaoDoItem({ item, index, ultimo, exercicio, aLer, mudar }: Props) {
  const { t } = useI18n();
  const categoria = exercicio && categoriaInfo(exercicio.categoria);
  const cor = categoria?.cor as `#${string}` | undefined;
  // The third exercise reads "3 · " and its name, "3 · …" while the library is read, or "3 · " and
  // the text for a removed one.
  const titulo = `${index + 1} · ${exercicio?.nome ?? (aLer ? '…' : t('sessaoPlano.exercicioRemovido'))}`;
  // A suggested warm-up is known by a marker kept in the notes. The input shows the notes through
  // notasVisiveis, and what is typed is handed on in the marker's place.
  const sugerido = item.notes === AQUECIMENTO_SUGERIDO;
  // Moves the exercise one place up (-1) or down (1). The caller says when it is at that end of
  // the list, where the arrow stays in its place but is disabled.
  const seta = (delta: 1 | -1, noFim: boolean) => (
    <BotaoDeIcone
      icon={delta < 0 ? 'chevron-up' : 'chevron-down'}
      label={t(delta < 0 ? 'sessaoPlano.subir' : 'sessaoPlano.descer')}
      cor={noFim ? 'line' : 'textMuted'}
      disabled={noFim}
      onPress={() => mudar(moveItem(index, delta))}
      style={{ opacity: 1 }}
    />
  );
  // The one key picks the value shown, its maximum and the field to be changed, so the three can't
  // get out of step.
  const numero = (campo: 'sets' | 'restSec' | 'durationSec', label: string) => (
    <NumBox
      label={label}
      value={item[campo]}
      max={MAXIMOS[campo]}
      inteiro
      onChange={(valor) => mudar(updateItem(index, { [campo]: valor }))}
    />
  );

  // Notes that are emptied go on as null, not as an empty text. The strength row looks at the
  // exercise's category, so it is missing until the library has been read.
  return (
    <Moldura titulo={titulo} barra={cor ?? 'textMuted'} borda={sugerido ? 'info' : undefined}>
      <Fila style={{ marginVertical: -6 }}>
        <Pilha style={{ flex: 1 }}>{categoria && cor && <CategoryLabel color={cor} label={categoria.label} />}</Pilha>
        {seta(-1, index === 0)}
        {seta(1, ultimo)}
        <BotaoDeIcone icon="x" label={t('common.remove')} onPress={() => mudar(removeItem(index))} />
      </Fila>
      <Text letra="forte" numberOfLines={2}>
        {titulo}
      </Text>
      {sugerido && <Badge tone="solid" cor="info" label={t('sessaoPlano.aquecimentoSugerido')} />}
      <Fila gap={6} style={{ alignItems: 'flex-end' }}>
        {numero('sets', t('sessaoPlano.serie'))}
        {numero('restSec', t('sessaoPlano.descanso'))}
        {numero('durationSec', t('sessaoPlano.duracao'))}
      </Fila>
      {exercicio?.categoria === 'forca' && <Forca item={item} index={index} mudar={mudar} />}
      <Input
        multiline
        aria-label={t('sessaoPlano.notasOpcional')}
        placeholder={t(sugerido ? 'sessaoPlano.notasSugerido' : 'sessaoPlano.notasOpcional')}
        value={notasVisiveis(item.notes) ?? ''}
        onChangeText={(texto) => mudar(updateItem(index, { notes: texto || null }))}
      />
      <Text letra="miudo">{t('sessaoPlano.notasLidas')}</Text>
      <Interruptor
        title={t('sessaoPlano.executaSozinho')}
        value={item.autonomo}
        onValueChange={(autonomo) => mudar(updateItem(index, { autonomo }))}
      />
    </Moldura>
  );
}

function Forca({ item: { params }, index, mudar }: Pick<Props, 'item' | 'index' | 'mudar'>) {
  const { t } = useI18n();
  const numero = (chave: 'reps' | 'weightKg', label: string) => {
    const guardado = params[chave];
    // Only a number is let through from params; anything else shows as an empty box.
    const value = typeof guardado === 'number' ? guardado : null;
    return (
      <NumBox
        label={label}
        value={value}
        max={MAXIMOS[chave]}
        inteiro={chave === 'reps'}
        onChange={(valor) => mudar(setParam(index, chave, valor))}
      />
    );
  };
  // Unlike the two numbers, the tempo is free text, such as 3-1-1, and has no maximum here.
  return (
    <Fila gap={6} style={{ alignItems: 'flex-end' }}>
      {numero('reps', t('sessaoPlano.reps'))}
      {numero('weightKg', t('sessaoPlano.peso'))}
      <Campo
        label={t('sessaoPlano.tempo')}
        placeholder="3-1-1"
        value={String(params.tempo ?? '')}
        onChangeText={(texto) => mudar(setParam(index, 'tempo', texto))}
        minHeight={48}
        style={{ flex: 1 }}
      />
    </Fila>
  );
}
