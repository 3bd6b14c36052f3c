import { donoDosRegistos, listAtletas, listPoseAnalises } from '@/data/store';
import { runSyncNow } from '@/data/sync';
import { recarregarAVista, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useSessao } from '@/shell/sessao';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { BackHeader, Carregado, Screen } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { consultarPendentes } from '../servico/consultarPendentes';
import { useACadaConsulta } from './useACadaConsulta';
import { VistaDoAtleta } from './VistaDoAtleta';
import { VistaDoTreinador } from './VistaDoTreinador';

/** An account's records stay open when its session ends, and an athlete's are still an athlete's then. */
async function ler() {
  const conta = await donoDosRegistos();
  const deAtleta = !!conta && (await listAtletas()).some(({ user_id }) => user_id === conta);
  return { analises: await listPoseAnalises(), deAtleta };
}

const aoPuxar = () => runSyncNow().then(recarregarAVista);

/** Posture analyses: a coach follows and judges them, an athlete reads the latest in plain words. */
export function Analises() {
  useProtegerEcra();
  const { t } = useI18n();
  const sessao = useSessao();
  // A former opening's list may hold a child whom the reader may no longer see.
  const carga = useCarregarLocal(['analises'], ler, { esquecer: true });
  useSincronizarAoFocar(recarregarAVista);
  useACadaConsulta(async () => (await consultarPendentes()) && carga.recarregar());

  const { dados } = carga;
  const eAtleta = sessao ? sessao.user.tipo === 'atleta' : dados?.deAtleta;
  if (dados && eAtleta) return <VistaDoAtleta analises={dados.analises} aoPuxar={aoPuxar} />;
  if (dados) return <VistaDoTreinador analises={dados.analises} aoPuxar={aoPuxar} />;
  return (
    <Screen>
      <BackHeader title={t(eAtleta ? 'analises.tituloAtleta' : 'analises.titulo')} />
      <Carregado carga={carga}>{() => null}</Carregado>
    </Screen>
  );
}
