import { useI18n } from '@/shell/i18n';
import { BackHeader, Cartao, Espera, Icon, Screen, Text } from '@/ui';
import { Formulario } from './Formulario';
import { faseDaVerificacao } from './fase';
import { useVerificacao } from './useVerificacao';

/** Where coaches and health professionals prove their profession with a document. */
export function Verificacao() {
  const { t } = useI18n();
  const carga = useVerificacao();
  // A load that failed leads to the form too: a document can always be sent.
  const atual = faseDaVerificacao(carga.dados);
  const conteudo = atual.fase === 'form' ? <Formulario carga={carga} fase={atual} /> : <Estado fase={atual.fase} />;
  return (
    <Screen>
      <BackHeader title={t('verificacao.title')} />
      {carga.estado === 'carregar' ? <Espera /> : conteudo}
    </Screen>
  );
}

const ESTADOS = {
  verificado: { icon: 'rosette', cor: 'bom', titulo: 'verificacao.perfilVerificado' },
  pendente: { icon: 'clock', cor: 'aviso', titulo: 'verificacao.emAnalise' },
} as const;

function Estado({ fase }: { fase: keyof typeof ESTADOS }) {
  const { t } = useI18n();
  const { icon, cor, titulo } = ESTADOS[fase];
  return (
    <Cartao cor={cor} tinta gap={10} style={{ alignItems: 'center', padding: 24 }}>
      <Icon name={icon} size={32} cor={cor} />
      <Text role="heading" letra="destaque" centro>
        {t(titulo)}
      </Text>
      <Text letra="nota" centro>
        {t(`${titulo}Sub`)}
      </Text>
    </Cartao>
  );
}
