import type { AssessmentProtocol, AssessmentRecord } from '@/data/api';
import { exigirQueChegou } from '@/shell/exigirQueChegou';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { type EscritoNaLinha, useFormulario } from '@/shell/useFormulario';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import {
  BotaoDeIcone,
  Cartao,
  confirmar,
  escreverNumero,
  Fila,
  Ligacao,
  Linha,
  PrimaryButton,
  SecondaryButton,
} from '@/ui';
import { dataLocal, diaMesAno } from '@/ui/datas';
import { CampoDaData, CampoDoValor } from './campos';
import { lerValor } from './lerValor';
import { comUnidade, type Rascunho } from './regras';
import type { Resultados } from './useResultados';

interface DoRegisto {
  registo: AssessmentRecord;
  protocolo: AssessmentProtocol | undefined;
  resultados: Pick<Resultados, 'corrigir' | 'apagar'>;
  escrito: EscritoNaLinha<Rascunho>;
  fechar: () => void;
}

interface Props extends DoRegisto {
  soLer: boolean;
  /** Whether the form that corrects the result stands in its place. */
  emEdicao: boolean;
  editar: () => void;
}

/** One result of the history, with its correction and its removal. */
export function Registo({ soLer, emEdicao, editar, ...doRegisto }: Props) {
  const { t } = useI18n();
  const { registo, protocolo, resultados, fechar } = doRegisto;
  const { id, value, context } = registo;
  const date = diaMesAno(registo.recorded_at);
  const apagar = useAcao(({ token }) => resultados.apagar(token, id).then(fechar), {
    titulo: t('atletaAvaliacao.deleteFailTitle'),
    semMensagem: t('atletaAvaliacao.tryAgain'),
    semLogin: false,
  });
  if (emEdicao) return <Correcao {...doRegisto} />;

  const title = comUnidade(value, protocolo);
  const corpo = t('atletaAvaliacao.deleteBody', { value: escreverNumero(value), date });
  const perguntar = () =>
    confirmar(t('atletaAvaliacao.deleteTitle'), corpo, {
      label: t('atletaAvaliacao.deleteBtn'),
      onPress: apagar.fazer,
    });
  const acoes = (
    <Fila gap={12}>
      <Ligacao label={t('common.edit')} de={`${title}, ${date}`} disabled={!id} onPress={editar} />
      <BotaoDeIcone
        icon="x"
        cor="danger"
        label={`${t('atletaAvaliacao.deleteBtn')} ${title}, ${date}`}
        disabled={!id || apagar.aFazer}
        onPress={perguntar}
      />
    </Fila>
  );
  return (
    <Linha
      title={title}
      subtitle={context ? `${date} · ${context}` : date}
      fim={!soLer && acoes}
      style={{ marginBottom: 8 }}
    />
  );
}

function Correcao({ registo, protocolo, resultados, escrito, fechar }: DoRegisto) {
  const { t } = useI18n();
  const { campos, mudados, alterado, mudar } = useFormulario(
    { valor: escreverNumero(registo.value), data: dataLocal(registo.recorded_at) },
    escrito,
  );
  const guardar = useAcao(
    async ({ token }) => {
      const value = lerValor(campos.valor, protocolo);
      if (value === null) return;
      if (mudados.data) exigirQueChegou(mudados.data);
      const mudancas = {
        ...(value !== registo.value && { value }),
        ...(mudados.data && { recorded_at: mudados.data }),
      };
      if (Object.keys(mudancas).length) await resultados.corrigir(token, registo.id, mudancas);
      fechar();
    },
    { titulo: t('atletaAvaliacao.saveFailTitle'), semMensagem: t('atletaAvaliacao.tryAgain'), semLogin: false },
  );
  usePerguntarAoSair(alterado && !guardar.aFazer);
  return (
    <Cartao cor="accent" gap={14} style={{ marginBottom: 8 }}>
      <CampoDoValor protocolo={protocolo} value={campos.valor} onChange={(valor) => mudar({ valor })} />
      <CampoDaData value={campos.data} onChange={(data) => mudar({ data })} />
      <Fila>
        <PrimaryButton
          label={t('common.save')}
          aFazer={guardar.aFazer}
          onPress={() => guardar.fazer()}
          style={{ flex: 1 }}
        />
        <SecondaryButton label={t('common.cancel')} onPress={fechar} style={{ flex: 1 }} />
      </Fila>
    </Cartao>
  );
}
