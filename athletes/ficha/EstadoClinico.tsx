import type { EstadoGuardado } from '@/data/store';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { textoDoEstadoClinico } from '../textoDoEstadoClinico';
import type { DadosDaFicha } from './lerFicha';

type Props = Pick<DadosDaFicha, 'atleta' | 'soLeitura' | 'clinico'> & {
  /** The server's own answer. */
  carga: Carga<EstadoGuardado>;
};

/** What the physiotherapist last said, as far as the phone knows; undefined where it doesn't. */
export const estadoConhecido = ({ clinico, carga }: Pick<Props, 'clinico' | 'carga'>) =>
  carga.recusada ? undefined : (carga.dados ?? clinico);

/** What an athlete must not do today. Until the server confirms it, the day on which it was said stands beside it. */
export function EstadoClinico({ atleta, soLeitura, ...resto }: Props) {
  const { t } = useI18n();
  const { estado } = resto.carga;
  if (!atleta?.user_id || soLeitura || estado === 'semLogin') return null;
  const conhecido = estadoConhecido(resto);
  if (!conhecido) return <Text letra="nota">{estado === 'carregar' ? '…' : t('atleta.clinicalUnknown')}</Text>;
  const { dados: atual, pedidaEm } = conhecido;
  const data = diaMesAno(pedidaEm);
  if (!atual) return <Text letra="nota">{t('atleta.clinicalNone', { data })}</Text>;

  const { nota, fisio_nome: nome } = atual;
  const porQuem = nome ? t('atleta.clinicalDefinedByNamed', { nome }) : t('atleta.clinicalDefinedBy');
  const alta = atual.estado === 'alta';
  // Whether the physiotherapist who said so no longer follows the child. After a discharge nobody has to look again.
  const orfao = atual.orfao && !alta;
  const cor = alta ? 'bom' : orfao ? 'danger' : 'accent';
  return (
    <Cartao cor={cor} tinta gap={6}>
      <Fila gap={7}>
        <Icon name={alta ? 'circle-check' : 'alert-triangle'} size={17} cor={cor} />
        <Text role="heading" letra="cartao" cor={cor} style={{ flex: 1 }}>
          {textoDoEstadoClinico(atual)}
        </Text>
        {estado !== 'pronto' && <Text letra="miudo">{data}</Text>}
      </Fila>
      {!!nota && <Text letra="corpo">{nota}</Text>}
      <Text letra="detalhe">
        {orfao ? t('atleta.clinicalOrphanMeta', { nome: nome || t('atleta.physioFallback') }) : porQuem}
      </Text>
    </Cartao>
  );
}
