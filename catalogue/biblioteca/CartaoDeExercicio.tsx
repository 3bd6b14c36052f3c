import { View } from 'react-native';
import { faseLabel } from '@/data/escaloes';
import type { Exercicio } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Badge, BotaoDeIcone, Cartao, Fila, Text, Toque } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { categoriaInfo, intensidadeLabel } from '../taxonomia';
import type { ItemDaBiblioteca } from './lista';

interface Props {
  item: ItemDaBiblioteca;
  /** Whether the subcategory's name stands above the card, as it does above the first card of each. */
  comSubcategoria: boolean;
  /** Whether it is in one of the person's folders. */
  guardado: boolean;
  /** Absent when nobody is signed in, since folders belong to an account. */
  aoGuardar?: (item: ItemDaBiblioteca) => void;
}

export function CartaoDeExercicio({ item, comSubcategoria, guardado, aoGuardar }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { id, nome, material } = item;
  const categoria = categoriaInfo(item.categoria);
  return (
    <View style={{ paddingBottom: 8 }}>
      {comSubcategoria && (
        <Fila gap={7} style={{ paddingVertical: 8 }}>
          <View style={{ width: 6, height: 6, borderRadius: 3, backgroundColor: categoria.cor }} />
          <Text
            role="heading"
            letra="miudo"
            peso={600}
            style={{ flex: 1, letterSpacing: 0.8, textTransform: 'uppercase' }}
          >
            {item.subcategoria}
          </Text>
        </Fila>
      )}
      <Cartao gap={0} style={{ flexDirection: 'row', padding: 0, borderRadius: 13, overflow: 'hidden' }}>
        <View style={{ width: 4, backgroundColor: categoria.cor }} />
        <Toque
          onPress={() => abrir('exercicio-edit', { id })}
          style={{ flex: 1, gap: 4, padding: 12, paddingRight: 0, justifyContent: 'center' }}
        >
          <Fila>
            <Text letra="forte" peso={700} style={{ flexShrink: 1, lineHeight: 19 }}>
              {nome}
            </Text>
            <Etiqueta {...item} />
          </Fila>
          <Text letra="detalhe">
            {`${categoria.label} · ${faseLabel(item.fase)} · ${semPartir(`${item.escalaoMin}–${item.escalaoMax}`)}`}
          </Text>
          <Text letra="detalhe" numberOfLines={3}>
            {porPontos(`${item.duracaoMin} min`, intensidadeLabel(item.intensidade), semPartir(material))}
          </Text>
        </Toque>
        <View style={{ gap: 8, paddingVertical: 4, paddingHorizontal: 6, justifyContent: 'space-around' }}>
          {aoGuardar && (
            <BotaoDeIcone
              icon="bookmark"
              cor={guardado ? 'accent' : 'textMuted'}
              label={t('exercicios.guardarEmPastas', { nome })}
              onPress={() => aoGuardar(item)}
            />
          )}
          <BotaoDeIcone
            icon="clipboard-list"
            cor="accent"
            label={`Desenhar ${nome} na prancheta`}
            onPress={() => abrir('prancheta', { ex: id, nome })}
          />
        </View>
      </Cartao>
    </View>
  );
}

const DA_PROPOSTA = {
  pending: { texto: 'exercicios.statusProposed', fundo: '#F59E0B', cor: '#0E1116' },
  approved: { texto: 'exercicios.statusApproved', fundo: '#22C55E', cor: '#0E1116' },
  rejected: { texto: 'exercicios.statusRejected', fundo: '#6B7280', cor: '#F2F5F8' },
} as const;

/** Whether the exercise came with the app, and how far an own one got on its way to everybody. */
function Etiqueta({ origem, proposalStatus }: Pick<Exercicio, 'origem' | 'proposalStatus'>) {
  const { t } = useI18n();
  if (origem === 'base') return <Badge tone="outline" label={t('exercicios.tagBase')} />;
  if (!proposalStatus || proposalStatus === 'none') return null;
  const { texto, fundo, cor } = DA_PROPOSTA[proposalStatus];
  return <Badge label={t(texto)} cor={cor} style={{ backgroundColor: fundo }} />;
}
