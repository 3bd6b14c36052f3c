import { apiApagarMedicaoEE, type MedicaoEE } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, confirmar, Linha } from '@/ui';
import { dataEscrita } from '../dataEscrita';

interface Props {
  medicao: MedicaoEE;
  recarregar: () => Promise<void>;
}

/** One measurement of the history. Each deletes on its own, so that none waits for another. */
export function LinhaDaMedicao({ medicao, recarregar }: Props) {
  const { t } = useI18n();
  const { id, tipo, valor, medido_em, meu } = medicao;
  const data = dataEscrita(medido_em, { day: '2-digit', month: 'short', year: '2-digit' }) || medido_em;
  const title = `${valor} ${tipo === 'altura' ? 'cm' : 'kg'}`;
  const apagar = useAcao(
    async ({ token }) => {
      await apiApagarMedicaoEE(token, id);
      await recarregar();
    },
    {
      titulo: t('eeMedicoes.naoApagarTitulo'),
      semMensagem: t('eeMedicoes.naoApagarTxt'),
      semSessao: t('eeMedicoes.signIn'),
    },
  );
  const perguntar = () => {
    const nome = t(tipo === 'altura' ? 'eeMedicoes.tipoAltura' : 'eeMedicoes.tipoPeso');
    confirmar(t('eeMedicoes.apagarMedicaoTitulo'), t('eeMedicoes.apagarMedicaoTxt', { tipo: nome, data }), {
      label: t('eeMedicoes.apagar'),
      onPress: apagar.fazer,
    });
  };
  return (
    <Linha
      simples
      title={title}
      subtitle={data + (meu ? t('eeMedicoes.registadaPorTi') : '')}
      fim={
        meu && (
          <BotaoDeIcone
            icon="trash"
            cor="danger"
            label={`${t('eeMedicoes.apagarMedicaoTitulo')}: ${title}, ${data}`}
            onPress={perguntar}
          />
        )
      }
    />
  );
}
