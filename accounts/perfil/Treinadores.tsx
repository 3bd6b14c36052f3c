import { useState } from 'react';
import { useConsentimento } from '@/athletes';
import { apiRequestCoachLink, apiRevokeLink, type LigacaoDoAtleta } from '@/data/api';
import { EMAIL_DE_APOIO } from '@/data/contactos';
import type { Atleta } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Cartao, confirmar, Input, Ligacao, Linha, Pilha, PrimaryButton, Text } from '@/ui';
import { autorizacaoEmFalta } from './autorizacao';
import { useLigacoes } from './cargas';
import { PedidoDaConta } from './PedidoDaConta';

/** The athlete's coaches. Whoever still needs a guardian's consent asks for that first. */
export function Treinadores({ atleta, retido }: { atleta: Atleta; retido: boolean }) {
  const { t } = useI18n();
  const { status, answered_by: quem } = useConsentimento().dados ?? {};
  const ligacoes = useLigacoes();
  const falta = autorizacaoEmFalta({ retido, status, nascimento: atleta.dataNascimento });
  return (
    <>
      {falta ? (
        <Autorizacao atletaId={atleta.id} pendente={falta === 'espera'} />
      ) : (
        <Ligar aoPedir={ligacoes.recarregar} />
      )}
      {!falta && status === 'aceite' && quem && (
        <Text letra="nota">
          {t('perfil.autorizadoPor', { nome: quem })} {t('perfil.naoConheces', { email: EMAIL_DE_APOIO })}
        </Text>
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

const RESPOSTAS: Readonly<Record<string, 'Recusado' | 'Errado'>> = { recusado: 'Recusado', desconhecido: 'Errado' };

function Autorizacao({ atletaId, pendente }: { atletaId: string; pendente: boolean }) {
  const { t } = useI18n();
  const { dados } = useConsentimento();
  const extra = pendente ? t('perfil.consentPendenteExtra') : '';
  const titulo = pendente ? 'Espera' : (RESPOSTAS[dados?.status ?? ''] ?? 'Falta');
  return (
    <Cartao tinta cor="aviso" gap={12} title={t(`perfil.consent${titulo}Titulo`)}>
      <Text letra="nota">{t('perfil.consentBody', { extra }).trim()}</Text>
      {titulo === 'Recusado' && dados?.answered_by && (
        <>
          <Text letra="forte">{t('perfil.recusadoPor', { nome: dados.answered_by })}</Text>
          <Text letra="nota">{t('perfil.naoConheces', { email: EMAIL_DE_APOIO })}</Text>
        </>
      )}
      <PedidoDaConta atletaId={atletaId} />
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
    {
      titulo: t('perfil.naoEnviar'),
      tituloSeErrado: t('perfil.codigoInvalido'),
      semMensagem: t('perfil.codigoInvalidoBody'),
    },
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
