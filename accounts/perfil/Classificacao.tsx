import { apiRequestRankingConsent } from '@/data/api';
import { precisaDeConsentimento } from '@/data/idade';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Caixa, TituloDaCaixa } from '../home/Caixa';
import { useCoresDeEstado } from './cores';
import { useConsentimento, useInterruptor, usePerfilPublico } from './estado';
import { PerfilInterruptor } from './Interruptor';
import { PedidoAoEncarregado, usePedidoAoEncarregado } from './PedidoAoEncarregado';

interface Props {
  token: string;
  atleta: Atleta;
}

/** Whether the rankings show the athlete's face. A child's face shows only with the guardian's leave. */
export function PerfilClassificacao({ token, atleta }: Props) {
  const { t } = useI18n();
  const { aviso } = useCoresDeEstado();
  const { dados, guardar } = usePerfilPublico(token);
  const { dados: consentimento, substituir, recarregar } = useConsentimento();
  const publica = useInterruptor(dados?.foto_publica ?? false, (foto_publica) => guardar({ foto_publica }));
  const pedido = usePedidoAoEncarregado({
    async pedir(email) {
      await apiRequestRankingConsent(token, atleta.id, email);
      await substituir((antes) => antes && { ...antes, ranking_status: 'pendente' });
      if (!consentimento) await recarregar();
    },
    enviado: t('perfil.pedidoFotoBody'),
    falha: t('perfil.naoFoiPossivel'),
    semMensagem: t('perfil.tentaDeNovo'),
  });

  const porAutorizar = precisaDeConsentimento(atleta.dataNascimento) && !consentimento?.allow_ranking;
  const pendente = consentimento?.ranking_status === 'pendente';
  const falta = pendente ? 'Pendente' : consentimento?.ranking_status === 'recusado' ? 'Recusado' : 'Falta';
  return (
    <Caixa style={{ gap: 12 }}>
      <TituloDaCaixa>{t('perfil.fotoClassificacoes')}</TituloDaCaixa>
      <PerfilInterruptor
        titulo={t('perfil.mostrarMinhaFoto')}
        texto={t(`perfil.fotoInfo${porAutorizar ? falta : 'Ok'}`)}
        corDoTexto={porAutorizar ? aviso : undefined}
        valor={publica.valor}
        mudar={(valor) => (valor && porAutorizar ? pedido.abrir() : publica.mudar(valor))}
      />
      {porAutorizar && (
        <PedidoAoEncarregado
          pedido={pedido}
          botao={t(pendente ? 'perfil.reenviarPedidoFoto' : 'perfil.pedirAutorizacaoFoto')}
          sugerido={consentimento?.guardian_email}
        />
      )}
    </Caixa>
  );
}
