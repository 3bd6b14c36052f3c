import { apiFisioDecidir, apiFisioVinculos, type VinculoDoFisio } from '@/data/api';
import { largarRascunhosClinicos } from '@/data/store';
import { type Recarga, useCarregar } from '@/shell/carregar';
import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, confirmar, Ligacao, NavCard, Pilha, PrimaryButton, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { faixasDaConta } from '../faixas/faixasDaConta';
import { useCodigoPessoal } from '../useCodigoPessoal';
import { Moldura } from './Moldura';
import type { PropsDaHome } from './regras';

const eAceite = ({ status }: VinculoDoFisio) => status === 'aceite';

export function FisioHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const carga = useCarregar(['vinculos-do-fisio'], async ({ token }) => {
    const vinculos = await apiFisioVinculos(token);
    await largarRascunhosClinicos(vinculos.links.filter(eAceite).map((l) => l.atleta_id));
    return vinculos;
  });
  useEcrasAPostos(['fisio-ficha']);
  const links = carga.dados?.links ?? [];
  const pedidos = links.filter((l) => l.status === 'pendente');
  const aceites = links.filter(eAceite);
  /** Shows an answer at once: it holds, also when the list can't be loaded again. */
  const mostrarResposta = async (id: number, status: string) => {
    await carga.substituir((antes) => antes && { links: antes.links.map((l) => (l.id === id ? { ...l, status } : l)) });
    await carga.recarregar();
  };

  return (
    <Moldura nome={nome} agora={agora} papel="home.roleFisio" faixas={faixasDaConta(agora)}>
      <Pilha gap={12}>
        {carga.estado === 'erro' && <Text letra="nota">{t('home.fisioSemRede')}</Text>}
        {pedidos.length > 0 && (
          <Text role="heading" letra="forte" peso={700}>
            {t('home.pedidosPorResponder')}
          </Text>
        )}
        {pedidos.map((link) => (
          <Pedido
            key={link.id}
            link={link}
            conferirSeFalhar={carga.conferirSeFalhar}
            aoResponder={(status) => mostrarResposta(link.id, status)}
          />
        ))}
        {aceites.map(({ id, atleta_id, atleta_nome }) => (
          <NavCard
            key={id}
            wide
            icon="activity"
            title={atleta_nome}
            subtitle={t('home.fichaEducando')}
            onPress={() => abrir('fisio-ficha', { atletaId: atleta_id, nome: atleta_nome })}
          />
        ))}
        {carga.estado === 'pronto' && links.length === 0 && <SemNinguem />}
        {/* An answered request makes room for the next one, which a second tap would answer too. */}
        <Resguardo key={pedidos.length} />
      </Pilha>
    </Moldura>
  );
}

interface PedidoProps extends Pick<Recarga, 'conferirSeFalhar'> {
  link: VinculoDoFisio;
  aoResponder: (status: string) => Promise<void>;
}

/** A guardian's request; nothing changes before the service has the answer. */
function Pedido({ link, conferirSeFalhar, aoResponder }: PedidoProps) {
  const { t } = useI18n();
  const { fazer: decidir } = useAcao(
    async ({ token }, decisao: 'accept' | 'reject') => {
      await conferirSeFalhar(apiFisioDecidir(token, link.id, decisao));
      await aoResponder(decisao === 'accept' ? 'aceite' : 'rejeitado');
    },
    { titulo: t('home.naoResponder'), semMensagem: t('home.comLigacao') },
  );
  const perguntar = () =>
    confirmar(t('home.recusarTitulo'), t('home.recusarTxt', { nome: link.atleta_nome }), {
      label: t('home.recusar'),
      onPress: () => decidir('reject'),
    });
  return (
    <Cartao title={link.atleta_nome} gap={12}>
      <Text letra="nota">{t('home.fisioPedidoTxt')}</Text>
      <PrimaryButton label={t('home.aceitar')} onPress={() => decidir('accept')} />
      <Ligacao centro cor="textMuted" label={t('home.recusar')} onPress={perguntar} />
    </Cartao>
  );
}

/** Stands in place of an empty list: the code by which guardians link a physiotherapist. */
function SemNinguem() {
  const { t } = useI18n();
  const codigo = useCodigoPessoal();
  return (
    <Cartao title={t('home.fisioVazioTitulo')}>
      <Text letra="nota">{t('home.fisioVazioTxt') + (codigo ? ':' : '.')}</Text>
      {!!codigo && (
        <Text selectable letra="figura" cor="accent" centro style={{ letterSpacing: 4, paddingVertical: 8 }}>
          {codigo}
        </Text>
      )}
    </Cartao>
  );
}
