import type { Atleta, Medicao } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Badge, Cartao, Fila, Pilha, Text } from '@/ui';
import { fmtOffset, fmtVelocidade } from '../formatos';
import { ESTADO_PHV_COR, ESTADO_PHV_LABEL, maturacaoDe, velocidadeCrescimento } from '../maturacao';
import { Nota } from '../Nota';
import { Seccao } from './pecas';

interface Props {
  atleta: Atleta | null;
  /** One a day, oldest first. */
  alturas: readonly Pick<Medicao, 'medido_em' | 'valor'>[];
}

/** How far an athlete is from the peak of growth, or what is missing to tell. */
export function Maturacao({ atleta, alturas }: Props) {
  const { t } = useI18n();
  const maturacao = maturacaoDe(atleta, alturas);
  if (!maturacao) {
    return (
      <Seccao title={t('atleta.maturation')}>
        <Cartao>
          <Text letra="nota">{t(atleta?.sexo ? 'atleta.needHeight' : 'atleta.needSex')}</Text>
        </Cartao>
      </Seccao>
    );
  }

  const { offset, estado, fiavel } = maturacao;
  const velocidade = velocidadeCrescimento(alturas);
  const notas = [
    t('atleta.mooreNote'),
    estado === 'circa' && t('atleta.circaWarning'),
    !fiavel && t('atleta.unreliableWarning'),
  ];
  return (
    <Seccao title={t('atleta.maturation')}>
      <Cartao gap={12}>
        <Fila>
          <Pilha gap={6} style={{ flex: 1 }}>
            <Text letra="figura">
              {fmtOffset(offset)}{' '}
              <Text letra="nota" peso={500}>
                {t('atleta.yearsFromPeak')}
              </Text>
            </Text>
            <Badge
              cor={ESTADO_PHV_COR[estado]}
              label={ESTADO_PHV_LABEL[estado]}
              style={{ borderWidth: 1, borderColor: ESTADO_PHV_COR[estado] }}
            />
          </Pilha>
          {velocidade !== null && (
            <Pilha gap={0} style={{ alignItems: 'flex-end' }}>
              <Text letra="destaque" cor="accent">
                {fmtVelocidade(velocidade)}
              </Text>
              <Text letra="detalhe">{t('atleta.cmPerYear')}</Text>
            </Pilha>
          )}
        </Fila>
        <Nota texto={notas.filter(Boolean).join(' ')} />
      </Cartao>
    </Seccao>
  );
}
