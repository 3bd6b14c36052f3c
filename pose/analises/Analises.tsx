import { esperarRegistos } from '@/data/esperarRegistos';
import { listPoseAnalises } from '@/data/store';
import { runSyncNow } from '@/data/sync';
import { recarregarAVista, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { BackHeader, Carregado, Screen } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { atletaDaConta } from '../atletaDaConta';
import { consultarPendentes } from '../servico/consultarPendentes';
import { useACadaConsulta } from './useACadaConsulta';
import { VistaDoAtleta } from './VistaDoAtleta';
import { VistaDoTreinador } from './VistaDoTreinador';

async function ler() {
  let analises = await listPoseAnalises();
  if (!analises.length) {
    await esperarRegistos();
    analises = await listPoseAnalises();
  }
  return { analises, deAtleta: !!(await atletaDaConta()) };
}

const aoPuxar = () => runSyncNow().then(recarregarAVista);

/** Posture analyses: a coach follows and judges them, an athlete reads the latest in plain words. */
export function Analises() {
  useProtegerEcra();
  const { t } = useI18n();
  const login = useLogin();
  // The list is forgotten when the screen closes: an old one may hold a child whom the reader may no longer see.
  const carga = useCarregarLocal(['analises'], ler, { esquecer: true });
  // Only a list that was read is read again here: one that couldn't be comes by itself when a later sync run succeeds.
  useSincronizarAoFocar(async () => void (carga.dados && (await recarregarAVista())));
  useACadaConsulta(async () => (await consultarPendentes()) && carga.recarregar());

  const { dados } = carga;
  const eAtleta = login ? login.user.tipo === 'atleta' : dados?.deAtleta;
  if (dados && eAtleta) return <VistaDoAtleta analises={dados.analises} aoPuxar={aoPuxar} />;
  if (dados) return <VistaDoTreinador analises={dados.analises} aoPuxar={aoPuxar} />;
  return (
    <Screen>
      <BackHeader title={t(eAtleta ? 'analises.tituloAtleta' : 'analises.titulo')} />
      <Carregado carga={carga}>{() => null}</Carregado>
    </Screen>
  );
}
