import { View } from 'react-native';
import { apiCoachCode, apiFisioDecidir, apiFisioVinculos, type VinculoDoFisio } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { NavCard, PrimaryButton, Text, Toque } from '@/ui';
import { Caixa, TextoDaCaixa, TituloDaCaixa } from './Caixa';
import { FaixasDaConta, Moldura, Pilha } from './Moldura';
import type { PropsDaHome } from './regras';
import { tokenDaSessao } from './sessao';

export function FisioHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const { dados, estado, recarregar, substituir } = useCarregar(['vinculos-do-fisio'], ({ token }) =>
    apiFisioVinculos(token),
  );
  const links = dados?.links ?? [];
  const pedidos = links.filter((l) => l.status === 'pendente');
  /** What was answered holds, also when the list can't be loaded again. */
  const mostrarResposta = async (id: number, status: string) => {
    await substituir((antes) => antes && { links: antes.links.map((l) => (l.id === id ? { ...l, status } : l)) });
    await recarregar();
  };

  return (
    <Moldura nome={nome} agora={agora} papel="home.roleFisio" faixas={<FaixasDaConta agora={agora} />}>
      <Pilha>
        {estado === 'erro' && <TextoDaCaixa>{t('home.fisioSemRede')}</TextoDaCaixa>}
        {pedidos.length > 0 && (
          <Text role="heading" style={{ fontSize: 14, fontWeight: 700, color: tokens.text }}>
            {t('home.pedidosPorResponder')}
          </Text>
        )}
        {pedidos.map((link) => (
          <Pedido key={link.id} link={link} aoResponder={(status) => mostrarResposta(link.id, status)} />
        ))}
        {links
          .filter((l) => l.status === 'aceite')
          .map(({ id, atleta_id, atleta_nome }) => (
            <NavCard
              key={id}
              wide
              icon="activity"
              title={atleta_nome}
              subtitle={t('home.fichaEducando')}
              onPress={() => abrir('fisio-ficha', { atletaId: atleta_id, nome: atleta_nome })}
            />
          ))}
        {estado === 'pronto' && links.length === 0 && <SemNinguem />}
      </Pilha>
    </Moldura>
  );
}

/** A guardian's request; nothing changes before the service has the answer. */
function Pedido({ link, aoResponder }: { link: VinculoDoFisio; aoResponder: (status: string) => Promise<void> }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { fazer: decidir } = useAcaoLocal(
    async (decisao: 'accept' | 'reject') => {
      await apiFisioDecidir(await tokenDaSessao(), link.id, decisao);
      await aoResponder(decisao === 'accept' ? 'aceite' : 'rejeitado');
    },
    { titulo: t('home.naoResponder'), semMensagem: t('home.comLigacao') },
  );
  return (
    <Caixa>
      <TituloDaCaixa>{link.atleta_nome}</TituloDaCaixa>
      <TextoDaCaixa>{t('home.fisioPedidoTxt')}</TextoDaCaixa>
      <PrimaryButton label={t('home.aceitar')} onPress={() => void decidir('accept')} style={{ marginTop: 4 }} />
      <Toque onPress={() => void decidir('reject')} style={{ alignItems: 'center', paddingVertical: 10 }}>
        <Text style={{ fontSize: 13, fontWeight: 700, color: tokens.textMuted }}>{t('home.recusar')}</Text>
      </Toque>
    </Caixa>
  );
}

/** Guardians link a physiotherapist by this code. */
function SemNinguem() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { dados } = useCarregar(['codigo-pessoal'], ({ token }) => apiCoachCode(token));
  const codigo = dados?.coach_code;
  const texto = `${t('home.fisioVazioTxt')}${codigo ? ':' : '.'}`;
  return (
    <Caixa>
      <TituloDaCaixa>{t('home.fisioVazioTitulo')}</TituloDaCaixa>
      <TextoDaCaixa>{texto}</TextoDaCaixa>
      {codigo && (
        <View style={{ alignItems: 'center', paddingVertical: 8 }}>
          <Text selectable style={{ fontSize: 26, fontWeight: 800, letterSpacing: 4, color: tokens.accent }}>
            {codigo}
          </Text>
        </View>
      )}
    </Caixa>
  );
}
