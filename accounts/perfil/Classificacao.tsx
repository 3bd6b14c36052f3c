import { useConsentimento } from '@/athletes';
import { apiRequestRankingConsent } from '@/data/api';
import { precisaDeConsentimento } from '@/data/idade';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Interruptor } from '@/ui';
import { usePerfilPublico } from './cargas';
import { PedidoAoEncarregado, usePedidoAoEncarregado } from './PedidoAoEncarregado';
import { useInterruptor } from './useInterruptor';

const FALTAS: Readonly<Record<string, 'Pendente' | 'Recusado' | 'Errado'>> = {
  pendente: 'Pendente',
  recusado: 'Recusado',
  desconhecido: 'Errado',
};

/** Whether the rankings show the athlete's face. A child's face shows only with the guardian's leave. */
export function Classificacao({ atleta }: { atleta: Atleta }) {
  const { t } = useI18n();
  const { dados, guardar } = usePerfilPublico();
  const { dados: consentimento, conferirSeFalhar, recarregar } = useConsentimento();
  const publica = useInterruptor(dados?.foto_publica ?? false, (auth, foto_publica) => guardar(auth, { foto_publica }));
  const pedido = usePedidoAoEncarregado(
    async ({ token }, email) => {
      await conferirSeFalhar(apiRequestRankingConsent(token, atleta.id, email));
      await recarregar();
    },
    { enviado: t('perfil.pedidoFotoBody'), titulo: t('perfil.naoFoiPossivel'), semMensagem: t('perfil.tentaDeNovo') },
  );

  const porAutorizar = precisaDeConsentimento(atleta.dataNascimento) && !consentimento?.allow_ranking;
  const pendente = consentimento?.ranking_status === 'pendente';
  const ligada = publica.value ? 'Ok' : 'Desligada';
  const falta = FALTAS[consentimento?.ranking_status ?? ''] ?? 'Falta';
  return (
    <Cartao title={t('perfil.fotoClassificacoes')} gap={12}>
      <Interruptor
        title={t('perfil.mostrarMinhaFoto')}
        subtitle={t(`perfil.fotoInfo${porAutorizar ? falta : ligada}`)}
        cor={porAutorizar ? 'aviso' : undefined}
        value={publica.value}
        onValueChange={(valor) => (valor && porAutorizar ? pedido.abrir() : publica.onValueChange(valor))}
      />
      {porAutorizar && (
        <PedidoAoEncarregado
          pedido={pedido}
          botao={t(pendente ? 'perfil.reenviarPedidoFoto' : 'perfil.pedirAutorizacaoFoto')}
          consentimento={consentimento}
        />
      )}
    </Cartao>
  );
}
