import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiRequestCoachLink, apiRequestConsent, apiRevokeLink, type LigacaoDoAtleta } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Input, PrimaryButton, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { VEREDICTO_COR } from '@/ui/constantes';
import { Caixa, TextoDaCaixa, TituloDaCaixa } from '../home/Caixa';
import { useCoresDeEstado } from './cores';
import { useConsentimento, useLigacoes } from './estado';
import { PedidoAoEncarregado, usePedidoAoEncarregado } from './PedidoAoEncarregado';

interface Props {
  token: string;
  atletaId: string;
  retido: boolean;
}

/** The athlete's coaches. Whoever still needs a guardian's consent asks for that first. */
export function PerfilTreinadores({ token, atletaId, retido }: Props) {
  const { dados } = useConsentimento();
  const pendente = dados?.status === 'pendente';
  // A guardian who has just agreed counts before the next sync has found out.
  const falta = retido && dados?.status !== 'aceite';
  return (
    <>
      {falta || pendente ? (
        <Autorizacao token={token} atletaId={atletaId} pendente={pendente} />
      ) : (
        <Ligar token={token} />
      )}
      <Lista token={token} />
    </>
  );
}

function Autorizacao({ token, atletaId, pendente }: { token: string; atletaId: string; pendente: boolean }) {
  const { t } = useI18n();
  const { dados, substituir, recarregar } = useConsentimento();
  const pedido = usePedidoAoEncarregado({
    async pedir(email) {
      await apiRequestConsent(token, atletaId, email);
      await substituir((antes) => antes && { ...antes, status: 'pendente' });
      if (!dados) await recarregar();
    },
    enviado: t('perfil.pedidoConsentBody'),
    falha: t('perfil.naoEnviar'),
    semMensagem: t('perfil.verificaLigacao'),
  });
  const ambar = VEREDICTO_COR.aceitavel;
  return (
    <Caixa borda={ambar} fundo={`${ambar}1A`} style={{ gap: 12 }}>
      <TituloDaCaixa>{t(pendente ? 'perfil.consentEsperaTitulo' : 'perfil.consentFaltaTitulo')}</TituloDaCaixa>
      <TextoDaCaixa>
        {t('perfil.consentBody', { extra: pendente ? t('perfil.consentPendenteExtra') : '' }).trim()}
      </TextoDaCaixa>
      <PedidoAoEncarregado pedido={pedido} botao={t(pendente ? 'perfil.reenviarPedido' : 'perfil.pedirAutorizacao')} />
    </Caixa>
  );
}

function Ligar({ token }: { token: string }) {
  const { t } = useI18n();
  const { recarregar } = useLigacoes();
  const [codigo, setCodigo] = useState('');
  const { fazer: pedir, aFazer } = useAcaoLocal(
    async (escrito: string) => {
      await apiRequestCoachLink(token, escrito);
      setCodigo('');
      void recarregar();
      appAlert(t('perfil.pedidoEnviado'), t('perfil.pedidoCoachBody'));
    },
    { titulo: t('perfil.codigoInvalido'), semMensagem: t('perfil.codigoInvalidoBody') },
  );
  const enviar = () => {
    const escrito = codigo.trim();
    if (!escrito) return appAlert(t('perfil.faltaCodigo'), t('perfil.faltaCodigoBody'));
    void pedir(escrito);
  };
  return (
    <Caixa style={{ gap: 12 }}>
      <TituloDaCaixa>{t('perfil.ligarTreinador')}</TituloDaCaixa>
      <TextoDaCaixa>{t('perfil.ligarTreinadorSub')}</TextoDaCaixa>
      <Input
        placeholder={t('perfil.codigoTreinador')}
        value={codigo}
        onChangeText={setCodigo}
        autoCapitalize="characters"
        autoCorrect={false}
      />
      <PrimaryButton label={t(aFazer ? 'perfil.aEnviar' : 'perfil.enviarPedido')} onPress={enviar} />
    </Caixa>
  );
}

function Lista({ token }: { token: string }) {
  const { t } = useI18n();
  const { dados, substituir, recarregar } = useLigacoes();
  const { fazer: desligar } = useAcaoLocal(
    async (id: number) => {
      await apiRevokeLink(token, id);
      await substituir((antes) => antes && { links: antes.links.filter((ligacao) => ligacao.id !== id) });
      void recarregar();
    },
    { titulo: t('perfil.naoFoiPossivel'), semMensagem: t('perfil.tentaDeNovo') },
  );
  if (!dados?.links.length) return null;
  const perguntar = ({ id, coach_nome }: LigacaoDoAtleta) =>
    appAlert(t('perfil.desligarTreinador'), t('perfil.desligarTreinadorBody', { nome: coach_nome }), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('perfil.desligar'), style: 'destructive', onPress: () => void desligar(id) },
    ]);
  return (
    <View style={{ gap: 8 }}>
      <TituloDaCaixa>{t('perfil.meusTreinadores')}</TituloDaCaixa>
      {dados.links.map((ligacao) => (
        <Treinador key={ligacao.id} ligacao={ligacao} onDesligar={() => perguntar(ligacao)} />
      ))}
    </View>
  );
}

interface Estado {
  texto: 'perfil.ligadoDot' | 'perfil.stPendente' | 'perfil.stRecusado';
  cor?: 'bom' | 'mau';
}

const ESTADOS: Partial<Record<string, Estado>> = {
  aceite: { texto: 'perfil.ligadoDot', cor: 'bom' },
  pendente: { texto: 'perfil.stPendente' },
  rejeitado: { texto: 'perfil.stRecusado', cor: 'mau' },
};

function Treinador({ ligacao, onDesligar }: { ligacao: LigacaoDoAtleta; onDesligar: () => void }) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const cores = useCoresDeEstado();
  const estado = ESTADOS[ligacao.status];
  return (
    <Caixa style={estilos.linha}>
      <View style={{ flex: 1, gap: 2 }}>
        <Text style={{ fontSize: 14, fontWeight: 600, color: tokens.text }}>{ligacao.coach_nome}</Text>
        <Text style={{ fontSize: 12, color: estado?.cor ? cores[estado.cor] : tokens.textMuted }}>
          {estado ? t(estado.texto) : ligacao.status}
        </Text>
      </View>
      {ligacao.status === 'aceite' && (
        <Toque aria-label={`${t('perfil.desligar')} ${ligacao.coach_nome}`} folga={12} onPress={onDesligar}>
          <Text style={{ fontSize: 13, fontWeight: 700, color: cores.mau }}>{t('perfil.desligar')}</Text>
        </Toque>
      )}
    </Caixa>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
});
