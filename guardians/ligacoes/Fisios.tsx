import { apiFisiosEE, apiRetirarFisio, type FisioDoEducando } from '@/data/api';
import { type Recarga, useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { VERDE } from '../cores';
import { Seccao } from '../Seccao';
import { LinhaDeAcesso } from './LinhaDeAcesso';

const acessoDe = ({ status, sem_acesso }: FisioDoEducando) => {
  if (status === 'pendente') return 'fisioPendente';
  return sem_acesso ? 'fisioSemAcesso' : 'fisioAtivo';
};

interface Props {
  fisios: readonly FisioDoEducando[];
  /** Whose physiotherapists they are: a child's, or the reader's own. */
  quem: 'Fisio' | 'MeuFisio';
  /** Whether only the athlete can remove them. */
  fica?: boolean;
  carga: Recarga;
}

/** The physiotherapists who read an athlete's data, and those who were asked to. */
export function Fisios({ fisios, quem, fica, carga }: Props) {
  const { t } = useI18n();
  return (
    <Seccao titulo={t('eeTreinadores.secaoFisios')} total={fisios.length}>
      {fisios.map((fisio) => (
        <LinhaDeAcesso
          key={fisio.id}
          quem={quem}
          nome={fisio.fisio_nome}
          subtitle={t(`eeTreinadores.${acessoDe(fisio)}`)}
          icon="activity"
          cor={VERDE}
          fica={fica}
          retirar={(token) => apiRetirarFisio(token, fisio.id)}
          carga={carga}
        />
      ))}
    </Seccao>
  );
}

/** The signed-in athlete's own. Up to the 18th birthday the guardian has them, and the service names none here. */
export function MeusFisios() {
  const carga = useCarregar(['meus-fisios'], ({ token }) => apiFisiosEE(token), { esquecer: true });
  const fisios = carga.dados?.fisios ?? [];
  return fisios.length > 0 && <Fisios fisios={fisios} quem="MeuFisio" carga={carga} />;
}
