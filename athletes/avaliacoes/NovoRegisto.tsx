import { useState } from 'react';
import type { AssessmentProtocol } from '@/data/api';
import { exigirQueChegou } from '@/shell/exigirQueChegou';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useDiaProposto } from '@/shell/useAgora';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { useTentativa } from '@/shell/useTentativa';
import { Cartao, Escolha, escreverNumero, Ligacao, PrimaryButton } from '@/ui';
import { Cronometro } from './Cronometro';
import { CampoDaData, CampoDoValor } from './campos';
import { lerValor } from './lerValor';
import { metodoLabel, type Rascunho } from './regras';
import type { Resultados } from './useResultados';

const EM_BRANCO: Pick<Rascunho, 'valor'> & { metodo: string | null } = { valor: '', metodo: null };

interface Props {
  /** Closed, it shows nothing and keeps what was written. */
  aberto: boolean;
  protocolKey: string;
  protocolo: AssessmentProtocol | undefined;
  registar: Resultados['registar'];
  fechar: () => void;
}

export function NovoRegisto({ aberto, protocolKey, protocolo, registar, fechar }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const [novo, setNovo] = useState(EM_BRANCO);
  const [data, mudarData] = useDiaProposto();
  const tentativa = useTentativa(!novo.valor);
  const mudar = (campos: Partial<typeof novo>) => {
    // A changed value is another trial: it mustn't take the place of one that was sent before.
    tentativa.acabar();
    setNovo((antes) => ({ ...antes, ...campos }));
  };
  const escreverValor = (valor: string) => {
    // Holds the day on show: the value was measured on it, also if it is recorded on the next.
    mudarData(data);
    mudar({ valor });
  };
  const guardarNovo = useAcao(
    async ({ token }) => {
      const value = lerValor(novo.valor, protocolo);
      if (value === null) return;
      exigirQueChegou(data);
      const client_op_id = tentativa.aEnviar();
      await registar(token, { value, metodo: novo.metodo, recorded_at: data, client_op_id });
      tentativa.acabar();
      setNovo(EM_BRANCO);
      mudarData(undefined);
      fechar();
    },
    { titulo: t('atletaAvaliacao.recordFailTitle'), semMensagem: t('atletaAvaliacao.tryAgain'), semLogin: false },
  );
  usePerguntarAoSair(aberto && !!novo.valor && !guardarNovo.aFazer);
  if (!aberto) return null;

  const metodos = (protocolo?.metodos ?? []).map((value) => ({ value, label: metodoLabel(value) }));
  return (
    <Cartao gap={14}>
      <CampoDoValor protocolo={protocolo} value={novo.valor} onChange={escreverValor} />
      {metodos.length > 0 && (
        <Escolha
          legenda
          label={t('atletaAvaliacao.methodLabel')}
          opcoes={metodos}
          value={novo.metodo}
          onChange={(metodo) => mudar({ metodo: metodo === novo.metodo ? null : metodo })}
        />
      )}
      {novo.metodo === 'cronometro' && <Cronometro onUsar={(segundos) => escreverValor(escreverNumero(segundos))} />}
      {protocolKey === 'vertical_jump' && (
        <Ligacao label={t('atletaAvaliacao.measureCamera')} onPress={() => abrir('spike-impulsao')} />
      )}
      <CampoDaData
        value={data}
        onChange={(outra) => {
          mudarData(outra);
          mudar({});
        }}
      />
      <PrimaryButton
        label={t(guardarNovo.aFazer ? 'atletaAvaliacao.registering' : 'atletaAvaliacao.register')}
        onPress={() => guardarNovo.fazer()}
      />
    </Cartao>
  );
}
