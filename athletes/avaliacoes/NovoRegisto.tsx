import { useState } from 'react';
import type { AssessmentProtocol } from '@/data/api';
import { hoje } from '@/data/dias';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { useTentativa } from '@/shell/useTentativa';
import { Cartao, Escolha, Ligacao, PrimaryButton } from '@/ui';
import { Cronometro } from './Cronometro';
import { CampoDaData, CampoDoValor } from './campos';
import { lerValor } from './lerValor';
import { metodoLabel, type Rascunho } from './regras';
import type { Resultados } from './useResultados';

const emBranco = (): Rascunho & { metodo: string | null } => ({
  valor: '',
  data: hoje(),
  metodo: null,
});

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
  const [novo, setNovo] = useState(emBranco);
  const tentativa = useTentativa(!novo.valor);
  const mudar = (campos: Partial<typeof novo>) => {
    // Another value is another trial: it takes no other's place.
    tentativa.acabar();
    setNovo((antes) => ({ ...antes, ...campos }));
  };
  const guardarNovo = useAcao(
    async ({ token }) => {
      const value = lerValor(novo.valor, protocolo);
      if (value === null) return;
      const client_op_id = tentativa.aEnviar();
      await registar(token, { value, metodo: novo.metodo, recorded_at: novo.data, client_op_id });
      tentativa.acabar();
      setNovo(emBranco());
      fechar();
    },
    { titulo: t('atletaAvaliacao.recordFailTitle'), semMensagem: t('atletaAvaliacao.tryAgain'), semLogin: false },
  );
  usePerguntarAoSair(aberto && !!novo.valor && !guardarNovo.aFazer);
  if (!aberto) return null;

  const metodos = (protocolo?.metodos ?? []).map((value) => ({ value, label: metodoLabel(value) }));
  return (
    <Cartao gap={14}>
      <CampoDoValor protocolo={protocolo} value={novo.valor} onChange={(valor) => mudar({ valor })} />
      {metodos.length > 0 && (
        <Escolha
          legenda
          label={t('atletaAvaliacao.methodLabel')}
          opcoes={metodos}
          value={novo.metodo}
          onChange={(metodo) => mudar({ metodo: metodo === novo.metodo ? null : metodo })}
        />
      )}
      {novo.metodo === 'cronometro' && <Cronometro onUsar={(segundos) => mudar({ valor: String(segundos) })} />}
      {protocolKey === 'vertical_jump' && (
        <Ligacao label={t('atletaAvaliacao.measureCamera')} onPress={() => abrir('spike-impulsao')} />
      )}
      <CampoDaData value={novo.data} onChange={(data) => mudar({ data })} />
      <PrimaryButton
        label={t(guardarNovo.aFazer ? 'atletaAvaliacao.registering' : 'atletaAvaliacao.register')}
        onPress={() => guardarNovo.fazer()}
      />
    </Cartao>
  );
}
