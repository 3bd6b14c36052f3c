import { useState } from 'react';
import { apiRequestCoachLink, apiRequestConsent, apiRevokeLink, type LigacaoDoAtleta } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Cartao, confirmar, Input, Ligacao, Linha, Pilha, PrimaryButton, Text } from '@/ui';
import { useConsentimento, useLigacoes } from './cargas';
import { PedidoAoEncarregado, usePedidoAoEncarregado } from './PedidoAoEncarregado';

/** The athlete's coaches. Whoever still needs a guardian's consent asks for that first. */
export function Treinadores({ atletaId, retido }: { atletaId: string; retido: boolean }) {
  const { t } = useI18n();
  const status = useConsentimento().dados?.status;
  const ligacoes = useLigacoes();
  const pendente = status === 'pendente';
  // A guardian who has just agreed counts before the next sync has found out.
  const falta = retido && status !== 'aceite';
  return (
    <>
      {falta || pendente ? (
        <Autorizacao atletaId={atletaId} pendente={pendente} />
      ) : (
        <Ligar aoPedir={ligacoes.recarregar} />
      )}
      {!!ligacoes.dados?.links.length && (
        <Pilha>
          <Text role="heading" letra="titulo">
            {t('perfil.meusTreinadores')}
          </Text>
          {ligacoes.dados.links.map((ligacao) => (
            <Treinador key={ligacao.id} ligacao={ligacao} carga={ligacoes} />
          ))}
        </Pilha>
      )}
    </>
  );
}

function Autorizacao({ atletaId, pendente }: { atletaId: string; pendente: boolean }) {
  const { t } = useI18n();
  const { dados, substituir, recarregar } = useConsentimento();
  const pedido = usePedidoAoEncarregado(
    async ({ token }, email) => {
      await apiRequestConsent(token, atletaId, email);
      await substituir((antes) => antes && { ...antes, status: 'pendente' });
      if (!dados) await recarregar();
    },
    { enviado: t('perfil.pedidoConsentBody'), titulo: t('perfil.naoEnviar'), semMensagem: t('perfil.verificaLigacao') },
  );
  const extra = pendente ? t('perfil.consentPendenteExtra') : '';
  return (
    <Cartao tinta cor="aviso" gap={12} title={t(pendente ? 'perfil.consentEsperaTitulo' : 'perfil.consentFaltaTitulo')}>
      <Text letra="nota">{t('perfil.consentBody', { extra }).trim()}</Text>
      <PedidoAoEncarregado pedido={pedido} botao={t(pendente ? 'perfil.reenviarPedido' : 'perfil.pedirAutorizacao')} />
    </Cartao>
  );
}

function Ligar({ aoPedir }: { aoPedir: () => void }) {
  const { t } = useI18n();
  const [codigo, setCodigo] = useState('');
  const pedir = useAcao(
    async ({ token }) => {
      if (!codigo.trim()) return appAlert(t('perfil.faltaCodigo'), t('perfil.faltaCodigoBody'));
      await apiRequestCoachLink(token, codigo.trim());
      setCodigo('');
      aoPedir();
      appAlert(t('perfil.pedidoEnviado'), t('perfil.pedidoCoachBody'));
    },
    { titulo: t('perfil.codigoInvalido'), semMensagem: t('perfil.codigoInvalidoBody') },
  );
  return (
    <Cartao title={t('perfil.ligarTreinador')} gap={12}>
      <Text letra="nota">{t('perfil.ligarTreinadorSub')}</Text>
      <Input
        placeholder={t('perfil.codigoTreinador')}
        value={codigo}
        onChangeText={setCodigo}
        autoCapitalize="characters"
        autoCorrect={false}
      />
      <PrimaryButton label={t(pedir.aFazer ? 'perfil.aEnviar' : 'perfil.enviarPedido')} onPress={pedir.fazer} />
    </Cartao>
  );
}

const ESTADOS = [
  { status: 'aceite', texto: 'perfil.ligadoDot', cor: 'bom' },
  { status: 'pendente', texto: 'perfil.stPendente', cor: 'textMuted' },
  { status: 'rejeitado', texto: 'perfil.stRecusado', cor: 'mau' },
] as const;

function Treinador({ ligacao, carga }: { ligacao: LigacaoDoAtleta; carga: ReturnType<typeof useLigacoes> }) {
  const { t } = useI18n();
  const { id, status, coach_nome: nome } = ligacao;
  const desligar = useAcao(
    async ({ token }) => {
      await apiRevokeLink(token, id);
      await carga.substituir((antes) => antes && { links: antes.links.filter((outra) => outra.id !== id) });
      void carga.recarregar();
    },
    { titulo: t('perfil.naoFoiPossivel'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const label = t('perfil.desligar');
  const perguntar = () =>
    confirmar(t('perfil.desligarTreinador'), t('perfil.desligarTreinadorBody', { nome }), {
      label,
      onPress: desligar.fazer,
    });
  const estado = ESTADOS.find((este) => este.status === status);
  return (
    <Linha title={nome} fim={status === 'aceite' && <Ligacao label={label} de={nome} cor="mau" onPress={perguntar} />}>
      <Text letra="detalhe" cor={estado?.cor}>
        {estado ? t(estado.texto) : status}
      </Text>
    </Linha>
  );
}
