import type { ReactNode } from 'react';
import { View } from 'react-native';
import { idadeAnos } from '@/data/idade';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Avatar, Barra, Cartao, Icon, Pilha, Text } from '@/ui';
import { iniciais } from '@/ui/iniciais';
import { porPontos } from '@/ui/porPontos';
import { ESTADO_PHV_COR, ESTADO_PHV_LABEL } from '../maturacao';
import { fmtVal, larguraDaBarra, type Metrica, type MetricRow, type Resumo } from './metricas';

interface Props {
  linha: MetricRow;
  metrica: Metrica;
  resumo: Resumo | undefined;
  primeira: boolean;
}

export function LinhaComparada({ linha, metrica, resumo, primeira }: Props) {
  const { t } = useI18n();
  const { atleta } = linha;
  if (linha.value === null) {
    return (
      <Moldura atleta={atleta} apagada>
        {/* The reason has the full text colour, since the whole row is faded. */}
        <Text letra="detalhe" cor="text">
          {linha.motivo}
        </Text>
      </Moldura>
    );
  }

  const { value, estado } = linha;
  const { n, u } = fmtVal(metrica, value, t);
  const cor = estado ? ESTADO_PHV_COR[estado] : primeira ? 'accent' : 'textMuted';
  const idade = idadeAnos(atleta.dataNascimento);
  const figura = (
    <View style={{ minWidth: 40, alignItems: 'flex-end' }}>
      <Text letra="titulo" peso={800} cor={cor}>
        {n}
      </Text>
      {!!u && <Text letra="miudo">{u}</Text>}
    </View>
  );
  return (
    <Moldura atleta={atleta} primeira={primeira} fim={figura}>
      <Text letra="miudo">
        {porPontos(atleta.escalao, !Number.isNaN(idade) && `${idade}${t('desenvolvimento.yearsAbbrev')}`)}
      </Text>
      {resumo && (
        <View aria-hidden>
          <Barra value={larguraDaBarra(value, resumo) / 100} label={n} cor={cor} style={{ height: 6 }} />
        </View>
      )}
      {estado && (
        <Text letra="miudo" peso={600} cor={cor}>
          {ESTADO_PHV_LABEL[estado]}
        </Text>
      )}
    </Moldura>
  );
}

interface MolduraProps {
  atleta: Atleta;
  primeira?: boolean;
  apagada?: boolean;
  fim?: ReactNode;
  children: ReactNode;
}

function Moldura({ atleta, primeira, apagada, fim, children }: MolduraProps) {
  const { abrir } = useNavegar();
  return (
    <Cartao
      testID="atleta-comparado"
      cor={primeira ? 'accent' : undefined}
      gap={10}
      onPress={() => abrir('atleta', { atletaId: atleta.id })}
      style={[
        { flexDirection: 'row', alignItems: 'center', padding: 12, marginBottom: 8 },
        apagada && { opacity: 0.7 },
      ]}
    >
      <Avatar size={36}>
        <Text letra="detalhe" peso={700} cor={apagada ? 'text' : 'accent'} allowFontScaling={false}>
          {iniciais(atleta.nome)}
        </Text>
      </Avatar>
      <Pilha gap={4} style={{ flex: 1 }}>
        <Text letra="forte">{atleta.nome}</Text>
        {children}
      </Pilha>
      {fim}
      <Icon name="chevron-right" size={15} cor="textMuted" />
    </Cartao>
  );
}
