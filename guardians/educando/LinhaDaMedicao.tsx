import { apiApagarMedicaoEE, type MedicaoEE } from '@/data/api';
import type { Recarga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useRetirar } from '@/shell/useRetirar';
import { BotaoDeIcone, escreverNumero, Linha } from '@/ui';
import { dataEscrita } from '../dataEscrita';

interface Props {
  medicao: MedicaoEE;
  carga: Recarga;
}

/** One measurement of the history. */
export function LinhaDaMedicao({ medicao, carga }: Props) {
  const { t } = useI18n();
  const { id, tipo, valor, medido_em, meu } = medicao;
  const data = dataEscrita(medido_em, { day: '2-digit', month: 'short', year: '2-digit' }) || medido_em;
  const title = `${escreverNumero(valor)} ${tipo === 'altura' ? 'cm' : 'kg'}`;
  const nome = t(tipo === 'altura' ? 'eeMedicoes.tipoAltura' : 'eeMedicoes.tipoPeso');
  const perguntar = useRetirar(carga, (token) => apiApagarMedicaoEE(token, id), {
    titulo: t('eeMedicoes.apagarMedicaoTitulo'),
    texto: t('eeMedicoes.apagarMedicaoTxt', { tipo: nome, data }),
    label: t('eeMedicoes.apagar'),
    falhou: t('eeMedicoes.naoApagarTitulo'),
    semMensagem: t('eeMedicoes.naoApagarTxt'),
    semLogin: t('eeMedicoes.signIn'),
  });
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
