import type { MinhaAvaliacao } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Pilha, Text } from '@/ui';
import { nomeDoProtocolo } from '../nomeDoProtocolo';
import { dataCurta, doTreinador } from './regras';

const COR_DA_BANDA = { elite: '#E6C57C', proficient: '#4AA3E0', competent: '#46BE71', developing: '#E0A73E' } as const;
const conhecida = (banda: string): banda is keyof typeof COR_DA_BANDA => Object.hasOwn(COR_DA_BANDA, banda);

/** The latest band of each assessment, in words for the athlete and without the figures behind it. */
export function DoTreinador({ avaliacoes }: { avaliacoes: readonly MinhaAvaliacao[] }) {
  const { t } = useI18n();
  if (avaliacoes.length === 0) return null;
  const { data, nota } = doTreinador(avaliacoes);
  return (
    <Cartao gap={12}>
      <Fila>
        <Icon name="clipboard-list" size={17} cor="accent" />
        <Text role="heading" letra="cartao" style={{ flex: 1 }}>
          {t('dashboard.coachTitle')}
        </Text>
        <Text letra="detalhe">{dataCurta(data)}</Text>
      </Fila>
      <Fila quebra gap={0} style={{ rowGap: 12, alignItems: 'flex-start' }}>
        {avaliacoes.map(({ protocol_key, band, label }) => (
          <Pilha key={protocol_key} accessible gap={1} style={{ width: '50%', paddingRight: 6 }}>
            <Text letra="forte" peso={800} cor={conhecida(band) ? COR_DA_BANDA[band] : 'text'}>
              {conhecida(band) ? t(`dashboard.band_${band}`) : band}
            </Text>
            <Text letra="detalhe">{nomeDoProtocolo(protocol_key, label)}</Text>
          </Pilha>
        ))}
      </Fila>
      {!!nota && <Text letra="nota" style={{ fontStyle: 'italic' }}>{`“${nota}”`}</Text>}
    </Cartao>
  );
}
