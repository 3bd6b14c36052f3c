import type { AssessmentProtocol, AssessmentRecord } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, Cartao, confirmar, Fila, Ligacao, Linha, PrimaryButton, SecondaryButton } from '@/ui';
import { dataLocal, diaMesAno } from '@/ui/datas';
import { CampoDaData, CampoDoValor } from './campos';
import { lerValor } from './lerValor';
import { comUnidade, type Rascunho } from './regras';
import type { Resultados } from './useResultados';

interface Props {
  registo: AssessmentRecord;
  protocolo: AssessmentProtocol | undefined;
  soLer: boolean;
  /** What is being written in its place; null while it only shows. */
  edicao: Rascunho | null;
  editar: (edicao: Rascunho | null) => void;
  resultados: Pick<Resultados, 'corrigir' | 'apagar'>;
}

/** One result of the history, with its correction and its removal. */
export function Registo({ registo, protocolo, soLer, edicao, editar, resultados }: Props) {
  const { t } = useI18n();
  const { id, value, context } = registo;
  const date = diaMesAno(registo.recorded_at);

  const falhas = { semMensagem: t('atletaAvaliacao.tryAgain'), semSessao: false } as const;
  const guardarEdicao = useAcao(
    async ({ token }, { valor, data }: Rascunho) => {
      const lido = lerValor(valor, protocolo);
      if (lido === null) return;
      await resultados.corrigir(token, id, { value: lido, recorded_at: data });
      editar(null);
    },
    { ...falhas, titulo: t('atletaAvaliacao.saveFailTitle') },
  );
  const apagar = useAcao(({ token }) => resultados.apagar(token, id).then(() => editar(null)), {
    ...falhas,
    titulo: t('atletaAvaliacao.deleteFailTitle'),
  });

  if (edicao) {
    return (
      <Cartao cor="accent" gap={14} style={{ marginBottom: 8 }}>
        <CampoDoValor protocolo={protocolo} value={edicao.valor} onChange={(valor) => editar({ ...edicao, valor })} />
        <CampoDaData value={edicao.data} onChange={(data) => editar({ ...edicao, data })} />
        <Fila>
          <PrimaryButton
            label={t('common.save')}
            aFazer={guardarEdicao.aFazer}
            onPress={() => guardarEdicao.fazer(edicao)}
            style={{ flex: 1 }}
          />
          <SecondaryButton label={t('common.cancel')} onPress={() => editar(null)} style={{ flex: 1 }} />
        </Fila>
      </Cartao>
    );
  }

  const title = comUnidade(value, protocolo);
  const perguntar = () =>
    confirmar(t('atletaAvaliacao.deleteTitle'), t('atletaAvaliacao.deleteBody', { value, date }), {
      label: t('atletaAvaliacao.deleteBtn'),
      onPress: apagar.fazer,
    });
  const acoes = (
    <Fila gap={12}>
      <Ligacao
        label={t('common.edit')}
        de={`${title}, ${date}`}
        disabled={!id}
        onPress={() => editar({ valor: String(value), data: dataLocal(registo.recorded_at) })}
      />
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
