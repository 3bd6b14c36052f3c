import type { ReactNode } from 'react';
import type { MudancaDePrestacao, Prestacao } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { confirmar, Fila, Ligacao, Text } from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { Acoes } from '../Acoes';
import { dataCurta, periodoLegivel } from '../datas';
import { estadoDaPrestacao } from '../estados';
import { Pilula } from '../Pilula';
import { euros } from './dinheiro';
import { Fatia } from './Fatia';
import { metodoLegivel } from './formularios';

interface Props {
  prestacao: Prestacao;
  ocupada: boolean;
  pagar: () => void;
  mudar: (prestacao: number, mudanca: MudancaDePrestacao) => void;
  /** The payment's form, which stands in place of the actions while it is open. */
  formulario: ReactNode;
}

export function LinhaDaPrestacao({ prestacao, ocupada, pagar, mudar, formulario }: Props) {
  const { t } = useI18n();
  const { id, atleta_nome, quota, periodo, valor_centimos, estado, nota } = prestacao;
  const { chave, cor } = estadoDaPrestacao(prestacao);
  const quando =
    estado === 'paga'
      ? t('secretaria.pagaEm', { dia: dataCurta(prestacao.pago_em), metodo: metodoLegivel(prestacao.metodo) })
      : t('secretaria.vence', { dia: dataCurta(prestacao.vencimento) });
  const de = [atleta_nome, quota, periodoLegivel(periodo)].filter(Boolean).join(', ');
  // The dialog's buttons have words of their own: "Cancelar" beside "Anular" would read as the same.
  const anular = () =>
    confirmar(t('secretaria.anularTitulo'), de, {
      label: t('secretaria.anularPrestacao'),
      onPress: () => mudar(id, 'anular'),
      cancelar: t('common.back'),
    });
  const mudanca = (qual: MudancaDePrestacao) => (
    <Ligacao
      label={t(`secretaria.${qual}`)}
      de={de}
      cor={qual === 'anular' ? 'textMuted' : 'accent'}
      disabled={ocupada}
      onPress={qual === 'anular' ? anular : () => mudar(id, qual)}
    />
  );
  return (
    <Fatia testID="prestacao">
      <Fila>
        <Text letra="forte" peso={700} style={{ flex: 1 }}>
          {atleta_nome || '—'}
        </Text>
        <Pilula label={t(chave)} cor={cor} />
      </Fila>
      <Text letra="detalhe">
        {semPartir(`${quota || '—'} · ${periodoLegivel(periodo)} · ${euros(valor_centimos)}`)}
      </Text>
      <Text letra="detalhe">{nota ? `${quando} · ${nota}` : quando}</Text>
      {estado === 'pendente' ? (
        formulario || (
          <Acoes>
            <Ligacao label={t('secretaria.marcarPaga')} de={de} onPress={pagar} />
            {mudanca('isentar')}
            {mudanca('anular')}
          </Acoes>
        )
      ) : (
        <Acoes>{mudanca('reabrir')}</Acoes>
      )}
    </Fatia>
  );
}
