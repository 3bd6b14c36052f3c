import { type Dispatch, Fragment, type SetStateAction } from 'react';
import type { Quota } from '@/data/api';
import { apiAtualizarQuota, apiGerarQuota, apiQuotas } from '@/data/api/quotas';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { Campo, Cartao, confirmar, Fila, Ligacao, Pilha, Separador, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { Acoes } from '../Acoes';
import { mesPorExtenso } from '../datas';
import { Pilula } from '../Pilula';
import type { Mudanca } from '../useMudanca';
import { CampoDoDia } from './CampoDoDia';
import { euros } from './dinheiro';
import { lerEdicao, quotaParaEditar } from './formularios';

interface Props {
  clube: number;
  quota: Quota;
  acao: Mudanca;
}

interface ListaProps extends Omit<Props, 'quota'> {
  quotas: Quota[];
  /** The fee whose form is open. */
  emEdicao: number | null;
  setEmEdicao: Dispatch<SetStateAction<number | null>>;
}

export function ListaDeQuotas({ quotas, emEdicao, setEmEdicao, ...aba }: ListaProps) {
  const { t } = useI18n();
  // A save that ends late doesn't close the form of another fee, opened meanwhile.
  const fechar = (id: number) => setEmEdicao((aberta) => (aberta === id ? null : aberta));
  return (
    <Cartao title={t('secretaria.quotas')} gap={10}>
      {!quotas.length && <Text letra="nota">{t('secretaria.semQuotas')}</Text>}
      {quotas.map((quota, i) => (
        <Fragment key={quota.id}>
          {i > 0 && <Separador />}
          {quota.id === emEdicao ? (
            <EditarQuota {...aba} quota={quota} fechar={() => fechar(quota.id)} />
          ) : (
            <LinhaDaQuota {...aba} quota={quota} editar={() => setEmEdicao(quota.id)} />
          )}
        </Fragment>
      ))}
    </Cartao>
  );
}

function LinhaDaQuota({ clube, quota, acao, editar }: Props & { editar: () => void }) {
  const { t } = useI18n();
  const { id, nome, valor_centimos, periodicidade, dia_vencimento, ativa, periodo } = quota;
  const alternar = () =>
    acao.fazer(async (token) => {
      await apiAtualizarQuota(token, clube, id, { ativa: !ativa });
      return t('secretaria.feito');
    });
  const gerar = () =>
    confirmar(
      t('secretaria.gerarTitulo', { nome }),
      periodo
        ? t(`secretaria.gerar_${periodicidade}`, { mes: mesPorExtenso(periodo), valor: euros(valor_centimos) })
        : t('secretaria.gerarEmFalta'),
      {
        label: t('secretaria.gerar'),
        style: 'default',
        onPress: () =>
          acao.fazer(async (token) =>
            t('secretaria.geradas', { n: (await apiGerarQuota(token, clube, quota)).geradas }),
          ),
      },
    );
  const dia = !!dia_vencimento && periodicidade !== 'unica' && t('secretaria.noDia', { dia: dia_vencimento });
  return (
    <Pilha gap={3} testID="quota">
      <Fila>
        <Text letra="forte" peso={700} style={{ flex: 1 }}>
          {nome}
        </Text>
        <Pilula label={t(ativa ? 'secretaria.ativa' : 'secretaria.inativa')} cor={ativa ? 'bom' : 'textMuted'} />
      </Fila>
      <Text letra="detalhe">{porPontos(euros(valor_centimos), t(`secretaria.${periodicidade}`), dia)}</Text>
      <Acoes>
        <Ligacao label={t('secretaria.editar')} de={nome} onPress={editar} />
        <Ligacao
          label={t(ativa ? 'secretaria.desativar' : 'secretaria.ativar')}
          de={nome}
          disabled={acao.aFazer}
          onPress={alternar}
        />
        {ativa && <Ligacao label={t('secretaria.gerar')} de={nome} disabled={acao.aFazer} onPress={gerar} />}
      </Acoes>
    </Pilha>
  );
}

function EditarQuota({ clube, quota, acao, fechar }: Props & { fechar: () => void }) {
  const { t } = useI18n();
  const { campos, mudados, mudar } = useFormulario(quotaParaEditar(quota));
  const guardar = () =>
    acao.fazer(async (token) => {
      // Where name and amount go together, a colleague may have changed the other one since.
      const quotas = quota.periodo ? [] : (await apiQuotas(token, clube)).quotas;
      const atual = quotas.find(({ id }) => id === quota.id) ?? quota;
      // Sent also when nothing was changed: a reopened payment may still have an amount that was corrected since.
      await apiAtualizarQuota(token, clube, quota.id, lerEdicao(atual, mudados));
      fechar();
      return t('secretaria.feito');
    });
  return (
    <Pilha gap={10} testID="quota-em-edicao">
      <Campo label={t('secretaria.nomeQuota')} value={campos.nome} onChangeText={(nome) => mudar({ nome })} />
      <Campo
        label={t('secretaria.valor')}
        keyboardType="decimal-pad"
        value={campos.valor}
        onChangeText={(valor) => mudar({ valor })}
      />
      {!!quota.periodo && <Text letra="detalhe">{t('secretaria.valorNasPendentes')}</Text>}
      {!!quota.periodo && quota.periodicidade !== 'unica' && (
        <CampoDoDia value={campos.dia} mudar={(dia) => mudar({ dia })} />
      )}
      <Acoes>
        <Ligacao label={t('secretaria.guardar')} disabled={acao.aFazer} onPress={guardar} />
        <Ligacao label={t('secretaria.cancelar')} cor="textMuted" onPress={fechar} />
      </Acoes>
    </Pilha>
  );
}
