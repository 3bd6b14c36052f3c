import { type ReactElement, useEffect, useEffectEvent, useState } from 'react';
import { runSyncNow } from '@/data/agenda';
import { apiCoachCode, apiCoachLinks, type LigacaoDoTreinador } from '@/data/api';
import { atletasSoLeitura, listAtletas } from '@/data/store';
import type { Atleta, Auth } from '@/data/tipos';
import { aoReceberAviso } from '@/platform/avisos';
import { type Recarga, useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Aviso, BackHeader, Carregado, Cartao, FalhaAoRecarregar, Lista, Screen, Text } from '@/ui';
import { CartaoDoCodigo } from './CartaoDoCodigo';
import { Gerido, Ligado, Pedido, VERDE } from './cartoes';
import { useFusao } from './useFusao';

interface Ligacoes {
  codigo: string;
  pedidos: LigacaoDoTreinador[];
  ligados: LigacaoDoTreinador[];
  /** The profiles made by hand, which may be merged into an account. */
  geridos: Atleta[];
  /** Nothing can be merged into an athlete whom the coach only reads. */
  soLeitura: string[];
}

async function lerLigacoes({ token }: Auth): Promise<Ligacoes> {
  const [{ coach_code }, { links }, atletas, soLeitura] = await Promise.all([
    apiCoachCode(token),
    apiCoachLinks(token),
    listAtletas(),
    atletasSoLeitura(),
  ]);
  return {
    codigo: coach_code,
    pedidos: links.filter(({ status }) => status === 'pendente'),
    ligados: links.filter(({ status }) => status === 'aceite'),
    geridos: atletas.filter(({ user_id }) => !user_id),
    soLeitura: [...soLeitura],
  };
}

/** The coach's side of the links: the code to give out, the requests to answer, and the athletes who are linked. */
export function AtletasLigados() {
  const { t } = useI18n();
  const carga = useCarregar(['ligacoes'], lerLigacoes, { esquecer: true });
  const haNovidades = useEffectEvent(() => {
    if (carga.estado !== 'semLogin') void carga.recarregar();
  });
  useEffect(() => aoReceberAviso(({ screen }) => screen === 'atletas-ligados' && haNovidades()), []);

  return (
    <Screen scroll={false}>
      <BackHeader title={t('atletasLigados.title')} />
      <Carregado
        carga={carga}
        semLogin={t('atletasLigados.signInCoach')}
        erro={carga.erro || t('atletasLigados.loadFail')}
      >
        {(ligacoes) => (
          <>
            <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />
            <Seccoes {...ligacoes} recarregar={carga.recarregar} conferirSeFalhar={carga.conferirSeFalhar} />
          </>
        )}
      </Carregado>
    </Screen>
  );
}

type Props = Ligacoes & Recarga;

function Seccoes({ codigo, pedidos, ligados, geridos, soLeitura, recarregar, conferirSeFalhar }: Props) {
  const { t } = useI18n();
  /** The link whose merge panel is open. */
  const [aFundir, setAFundir] = useState<number | null>(null);

  /** Shows the server's new state; the sync then brings the athlete's records, or takes them away. */
  const aoMudar = async () => {
    await recarregar();
    void runSyncNow();
  };
  const { confirmarFusao, geridoAFundir } = useFusao(() => {
    setAFundir(null);
    void recarregar();
    // The merged profile is on offer until the sync has taken it off the phone.
    void runSyncNow().then(recarregar);
  });

  const linhaDe = (ligacao: LigacaoDoTreinador) => {
    const mudavel = { ligacao, conferirSeFalhar, aoMudar };
    if (ligacao.status === 'pendente') return <Pedido key={ligacao.id} {...mudavel} />;
    const aberto = aFundir === ligacao.id;
    const abrirFundir = () => setAFundir(aberto ? null : ligacao.id);
    const podeFundir = geridos.length > 0 && !soLeitura.includes(ligacao.atleta_id ?? '');
    return <Ligado key={ligacao.id} {...mudavel} podeFundir={podeFundir} aberto={aberto} abrirFundir={abrirFundir} />;
  };
  // Each profile in the merge panel is a row of the list itself, since a squad may have hundreds.
  const painelDe = (ligacao: LigacaoDoTreinador) =>
    (ligacao.id === aFundir && ligacao.status === 'aceite' ? geridos : []).map((gerido) => (
      <Gerido
        key={gerido.id}
        gerido={gerido}
        aFundir={gerido.id === geridoAFundir}
        onPress={() => confirmarFusao(gerido, ligacao)}
      />
    ));
  const seccao = (titulo: string, ligacoes: LigacaoDoTreinador[], vazia: ReactElement) => [
    <Text key={titulo} role="heading" letra="titulo" style={{ marginTop: 18, marginBottom: 10 }}>
      {titulo}
      {ligacoes.length > 0 && <Text peso={700} cor={VERDE}>{` · ${ligacoes.length}`}</Text>}
    </Text>,
    ...(ligacoes.length ? ligacoes.flatMap((ligacao) => [linhaDe(ligacao), ...painelDe(ligacao)]) : [vazia]),
  ];

  const semPedidos = (
    <Cartao key="sem pedidos" cor="line" style={{ borderStyle: 'dashed', padding: 0 }}>
      <Aviso icon="inbox" texto={t('atletasLigados.noRequests')} style={{ paddingVertical: 18 }} />
    </Cartao>
  );
  const semLigados = (
    <Text key="sem ligados" letra="nota">
      {t('atletasLigados.noLinked')}
    </Text>
  );
  return (
    <Lista
      data={[
        <CartaoDoCodigo key="codigo" codigo={codigo} />,
        ...seccao(t('atletasLigados.requests'), pedidos, semPedidos),
        ...seccao(t('atletasLigados.linked'), ligados, semLigados),
        <Text key="nota" letra="detalhe" style={{ marginTop: 16 }}>
          {t('atletasLigados.footerA')}
          <Text peso={700}>{t('atletasLigados.footerTrainings')}</Text>
          {t('atletasLigados.footerB')}
        </Text>,
      ]}
      keyExtractor={({ key }) => String(key)}
      renderItem={({ item }) => item}
    />
  );
}
