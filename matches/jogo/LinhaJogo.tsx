import type { DadosDoJogo } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Pilha, SeparadorVertical, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { tituloDoJogo } from '../registos/nomes';
import { nossoResultado } from '../registos/nossoResultado';

/** A game in its team's list, with our goals first. */
export function LinhaJogo({ jogo, onPress }: { jogo: DadosDoJogo; onPress: () => void }) {
  const { t } = useI18n();
  const { hora, em_casa, jornada } = jogo;
  const dia = new Date(`${jogo.data}T00:00:00`);
  const mes = t('jogos.meses').split(',')[dia.getMonth()] ?? '';
  const resultado = nossoResultado(jogo);
  return (
    <Cartao onPress={onPress} style={{ padding: 12, marginBottom: 8 }}>
      <Fila gap={12}>
        <Pilha gap={0} style={{ minWidth: 32, alignItems: 'center' }}>
          <Text letra="destaque">{dia.getDate()}</Text>
          <Text letra="miudo" peso={600}>
            {mes.toUpperCase()}
          </Text>
        </Pilha>
        <SeparadorVertical />
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{tituloDoJogo(jogo)}</Text>
          <Text letra="detalhe">
            {semPartir(
              porPontos(
                hora?.slice(0, 5),
                t(em_casa ? 'jogos.casa' : 'jogos.fora'),
                jornada != null && t('jogos.jornada', { n: jornada }),
              ),
            )}
          </Text>
        </Pilha>
        {resultado ? (
          <Text letra="titulo" cor="accent">{`${resultado.nossos}–${resultado.deles}`}</Text>
        ) : (
          <Icon name="chevron-right" size={15} cor="textMuted" />
        )}
      </Fila>
    </Cartao>
  );
}
