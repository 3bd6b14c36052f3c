/*
 * Draws one exercise of a session in two forms: an editable card while the session is open and a
 * read-only summary once it is closed. Both take title, bar colour and result wording from the
 * same helpers, so they stay alike. The card holds almost no state: each tap or keystroke goes out
 * through `aoMudar` as a partial change, and the new value comes back in the `item` prop. Only the
 * text being typed and the wait for the analysis live in the card itself.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { categoriaInfo } from '@/catalogue';
import type { SessionInstanceItem } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Campo, type Cor, Espera, escreverNumero, Fila, Ligacao, Pilha, Text } from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { notasVisiveis } from '../aquecimento';
import { Moldura } from '../Moldura';
import { MAXIMOS } from '../maximos';
import { NumBox } from '../NumBox';
import { nomeDoExercicio } from '../nomeDoExercicio';
import type { MudancaDoItem } from './criarExecucao';
import { resumoSnapshot } from './resumoSnapshot';
import { MAOS_FRIAS, Tecla } from './Tecla';

/**
 * The order here is the order of the keys on the card. `marca` appears only in the summary. Where
 * `cor` is undefined, as for `nao`, both forms fall back to `textMuted`.
 */
const RESULTADOS = [
  { done: 'sim', texto: 'sessaoInstancia.feito', marca: '✓', cor: 'bom' },
  { done: 'parcial', texto: 'sessaoInstancia.parcial', marca: '●', cor: 'aviso' },
  { done: 'nao', texto: 'sessaoInstancia.nao', marca: '—', cor: undefined },
] as const;

const tituloDe = (item: SessionInstanceItem) => `${item.ordem} · ${nomeDoExercicio(item)}`;

/**
 * Spread into `Moldura` by both forms, so an exercise keeps its frame when the session closes or
 * reopens.
 */
const molduraDe = (item: SessionInstanceItem) => ({
  titulo: tituloDe(item),
  barra: categoriaInfo(item.exerciseCategoria).cor as Cor,
});

interface Props {
  item: SessionInstanceItem;
  /**
   * Gets only the fields that changed. `SessaoInstancia` passes `patchItem`, which merges them
   * into the item with this id and leaves its other fields alone.
   */
  aoMudar: (id: string, mudanca: MudancaDoItem) => void;
  aoAnalisar: (item: SessionInstanceItem) => Promise<void>;
}

/** An exercise of a session that is being run. */
export function CartaoDoItem({ item, aoMudar, aoAnalisar }: Props) {
  const { t } = useI18n();
  // While the notes are typed they are the field's own: no reload reaches them.
  const [escritas, setEscritas] = useState<string | null>(null);
  // True from the press until the promise of `aoAnalisar` resolves. Meanwhile the link is
  // disabled, so a second press starts no second analysis, and the spinner lies over it without
  // shifting the layout.
  const [aAbrir, setAAbrir] = useState(false);
  const resumo = resumoSnapshot(item);
  const notas = notasVisiveis(item.notes);
  const analisar = () => {
    setAAbrir(true);
    void aoAnalisar(item).then(() => setAAbrir(false));
  };
  return (
    <Moldura {...molduraDe(item)}>
      <Fila style={{ alignItems: 'flex-start' }}>
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{tituloDe(item)}</Text>
          {!!resumo && <Text letra="detalhe">{semPartir(resumo)}</Text>}
          {!!notas && <Text letra="detalhe">{notas}</Text>}
        </Pilha>
        <View>
          <Ligacao
            icon="video"
            label={t('telestracao.title')}
            disabled={aAbrir}
            onPress={analisar}
            style={{ minHeight: MAOS_FRIAS }}
          />
          {aAbrir && <Espera pequena style={{ position: 'absolute', inset: 0 }} />}
        </View>
      </Fila>
      <Fila role="radiogroup" aria-label={nomeDoExercicio(item)} gap={6}>
        {RESULTADOS.map(({ done, texto, cor }) => {
          // Pressing the active key sends the same value again; it doesn't clear the result.
          const ativo = item.done === done;
          return (
            <Tecla
              key={done}
              role="radio"
              aria-checked={ativo}
              onPress={() => aoMudar(item.id, { done })}
              borda={ativo ? (cor ?? 'textMuted') : undefined}
              tinta={ativo ? cor : undefined}
              style={{ flex: 1, paddingHorizontal: 2 }}
            >
              <Text letra="forte" cor={ativo ? cor : 'textMuted'} centro>
                {t(texto)}
              </Text>
            </Tecla>
          );
        })}
      </Fila>
      <Fila gap={6} style={{ alignItems: 'flex-end' }}>
        <NumBox
          label={t('sessaoInstancia.cargaKg')}
          value={item.cargaKg}
          max={MAXIMOS.weightKg}
          onChange={(cargaKg) => aoMudar(item.id, { cargaKg })}
        />
        <Campo
          label={t('sessaoInstancia.notasExec')}
          value={escritas ?? item.notasExec ?? ''}
          onChangeText={(texto) => {
            // Kept even when empty: `??` passes over null but not `''`, so a cleared field stays
            // blank instead of showing the stored notes again. Leaving the field resets this to
            // null, and the item's own notes show once more.
            setEscritas(texto);
            // Cleared notes are stored as null, not as an empty string.
            aoMudar(item.id, { notasExec: texto || null });
          }}
          onBlur={() => setEscritas(null)}
          placeholder="—"
          minHeight={MAOS_FRIAS}
          style={{ flex: 2 }}
        />
      </Fila>
    </Moldura>
  );
}

/** The same exercise once the session is done. */
export function ResumoDoItem({ item }: Pick<Props, 'item'>) {
  const { t } = useI18n();
  // Undefined when `done` matches none of the three results; the mark and the text then both
  // become a dash.
  const resultado = RESULTADOS.find(({ done }) => done === item.done);
  const cor = resultado?.cor ?? 'textMuted';
  // The test is against null so that a load of 0 is still shown. A null load gives `false`, which
  // the filter drops along with an empty summary, so no stray separator remains.
  const linha = [resumoSnapshot(item), item.cargaKg != null && `${escreverNumero(item.cargaKg)} kg`]
    .filter(Boolean)
    .join(' · ');
  return (
    <Moldura {...molduraDe(item)}>
      <Fila>
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{tituloDe(item)}</Text>
          {!!linha && <Text letra="detalhe">{semPartir(linha)}</Text>}
        </Pilha>
        <Pilha gap={0} style={{ minWidth: 44 }}>
          <Text aria-hidden letra="titulo" cor={cor} centro>
            {resultado?.marca ?? '—'}
          </Text>
          <Text letra="miudo" cor={cor} centro>
            {resultado ? t(resultado.texto) : '—'}
          </Text>
        </Pilha>
      </Fila>
    </Moldura>
  );
}
