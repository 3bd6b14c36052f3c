import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';
import type { PoseAnalise } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { emPalavras } from '@/shell/traducao';
import { Cartao, Fila, Icon, Ligacao, Pilha, Text, Toque } from '@/ui';
import { VEREDICTO_COR } from '@/ui/constantes';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import type { ObservacaoApresentada } from '../observacoes/observacoes';
import type { Avaliacao, Leitura } from './avaliacao';
import { Nota } from './Nota';

interface Lida {
  analise: PoseAnalise;
  observacoes: readonly ObservacaoApresentada[];
  leitura: Leitura;
}

interface Props extends Lida {
  deQuem: string;
  aberta: boolean;
  onPress: () => void;
  /** What shows while it is open. */
  children: ReactNode;
}

/**
 * A tap anywhere opens or closes the card. For a screen reader only its head is the button: the rest stays in reach.
 */
export function CartaoDeAnalise({ deQuem, aberta, onPress, children, ...lida }: Props) {
  const { analise, leitura } = lida;
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={onPress}>
      <Cartao gap={12} testID="analise">
        <Pilha>
          <Toque aria-expanded={aberta} folga={6} onPress={onPress}>
            <Fila gap={10}>
              <Selo avaliacao={leitura.avaliacao} />
              <Pilha gap={0} style={{ flex: 1 }}>
                <Text letra="forte">{porPontos(deQuem, emPalavras('analises.vista_', analise.vista))}</Text>
                <Text letra="detalhe">{diaMesAno(analise.createdAt)}</Text>
              </Pilha>
              <Icon name={aberta ? 'chevron-down' : 'chevron-right'} size={16} cor="textMuted" />
            </Fila>
          </Toque>
          <Resumo {...lida} />
        </Pilha>
        {aberta && children}
      </Cartao>
    </Pressable>
  );
}

function Selo({ avaliacao }: { avaliacao: Avaliacao | null }) {
  const { t } = useI18n();
  const { theme, tokens } = useTheme();
  // The light theme's green is too dark under dark letters.
  const verde = theme === 'dark' ? tokens.success : VEREDICTO_COR.bom;
  const [label, backgroundColor, color] = {
    BOM: [t('analises.bom'), verde, '#062012'],
    ACEITAVEL: [t('analises.avaliacaoAceitavel'), VEREDICTO_COR.aceitavel, '#241E0C'],
    MAU: [t('analises.avaliacaoMau'), VEREDICTO_COR.mau, '#1A0605'],
    nenhuma: ['—', 'rgba(151,167,156,0.2)', '#97A79C'],
  }[avaliacao ?? 'nenhuma'];
  return (
    <View style={{ minWidth: 76, paddingVertical: 5, paddingHorizontal: 6, borderRadius: 7, backgroundColor }}>
      <Text letra="miudo" peso={800} centro style={{ color }}>
        {label}
      </Text>
    </View>
  );
}

function Resumo({ analise, observacoes, leitura: { situacao, avaliacao } }: Lida) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const n = observacoes.length;
  if (situacao === 'aProcessar') return <Nota icon="clock" cor="aviso" texto={t('analises.aProcessar')} />;
  if (situacao === 'falhou') {
    return (
      <Fila quebra entre>
        <Nota icon="x" cor="danger" texto={t('analises.analiseFalhou')} />
        <Ligacao label={t('analises.resubmeter')} onPress={() => abrir('analise-captura')} />
      </Fila>
    );
  }
  if (analise.faltas) return <Text letra="nota">{analise.faltas}</Text>;
  if (situacao === 'naoMedida') return <Nota icon="info-circle" cor="textMuted" texto={t('analises.naoMedida')} />;
  if (n)
    return <Text letra="nota">{t(n === 1 ? 'analises.observacaoSingular' : 'analises.observacaoPlural', { n })}</Text>;
  // The app has found no fault here, so a worse rating is the server's: the badge and the metrics show it.
  if (avaliacao !== 'BOM') return null;
  return (
    <Text letra="nota" cor="success">
      {t('analises.semFaltas')}
    </Text>
  );
}
