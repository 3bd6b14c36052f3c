import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';
import { Legenda } from './Legenda';
import { detalheDoJogo, type JogoDaConvocatoria } from './regras';

interface Props {
  jogo: JogoDaConvocatoria;
  legenda: string;
  /** What was answered, for somebody who answers for a child. */
  resposta?: string;
  onPress?: () => void;
}

export function ConvocatoriaCard({ jogo, legenda, resposta, onPress }: Props) {
  const { t } = useI18n();
  return (
    <Cartao cor="accent" tinta onPress={onPress}>
      <Legenda icon="calendar-plus">{legenda}</Legenda>
      <Text role="heading" letra="cartao">{`${jogo.em_casa ? 'vs' : '@'} ${jogo.adversario}`}</Text>
      <Text letra="nota">{detalheDoJogo(jogo, t(jogo.em_casa ? 'home.casa' : 'home.fora'))}</Text>
      {!!resposta && (
        <Text letra="nota" peso={700} cor="text">
          {resposta}
        </Text>
      )}
    </Cartao>
  );
}
