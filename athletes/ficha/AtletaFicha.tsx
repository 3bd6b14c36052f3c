import { CURRENT_ATLETA_KEY, setSetting } from '@/data/store';
import { recarregarAVista, useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useRecarregarAoEnviar, useRecarregarComRede } from '@/shell/sincronizar';
import { BackHeader, Carregado, Lista, Pilha, Screen, Tardios } from '@/ui';
import { falar } from '@/ui/falar';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { Abas } from './Abas';
import { CargaSemanalCard } from './CargaSemanalCard';
import { ClubeSinais } from './ClubeSinais';
import { EscolarFichaCard } from './EscolarFichaCard';
import { EstadoClinico } from './EstadoClinico';
import { Identidade } from './Identidade';
import { lerFicha } from './lerFicha';
import { NotasClinicas } from './NotasClinicas';
import { UsarNosDrills } from './UsarNosDrills';

/** One athlete as the coach sees them: who they are, what they must not do today, how they grow and perform. */
export function AtletaFicha() {
  const { t } = useI18n();
  const { atletaId = '' } = useParametros('atleta');
  const carga = useCarregarLocal(['ficha', atletaId], () => lerFicha(atletaId), { esquecer: true });
  const usarNosDrills = useAcaoLocal(async () => {
    await setSetting(CURRENT_ATLETA_KEY, atletaId);
    await carga.substituir((ficha) => ficha && { ...ficha, nosDrills: true });
    falar(t('atleta.currentInDrills'));
  });
  // The server refuses everything about an athlete whom the phone has yet to send.
  useRecarregarAoEnviar(recarregarAVista);
  // Without network a clinical restriction is hidden, and nothing would tell the coach to ask again.
  useRecarregarComRede();
  useProtegerEcra();

  const doServidor = (nome?: string) => ({
    carga: <CargaSemanalCard atletaId={atletaId} />,
    escolar: <EscolarFichaCard atletaId={atletaId} nome={nome} />,
    clube: <ClubeSinais atletaId={atletaId} />,
  });
  const clinicos = {
    estado: <EstadoClinico atletaId={atletaId} />,
    notas: <NotasClinicas atletaId={atletaId} />,
  };
  const coluna = (
    <Carregado carga={carga}>
      {(ficha) => (
        <Pilha key={atletaId} gap={12}>
          <Identidade ficha={ficha} />
          <Tardios nome="ficha" cartoes={atletaId ? doServidor(ficha.atleta?.nome) : {}}>
            <Pilha gap={12}>
              {ficha.atleta && !ficha.soLeitura && (
                <UsarNosDrills atual={ficha.nosDrills} onPress={() => usarNosDrills.fazer()} />
              )}
              <Tardios nome="fichaClinica" cartoes={clinicos}>
                <Abas ficha={ficha} />
              </Tardios>
            </Pilha>
          </Tardios>
        </Pilha>
      )}
    </Carregado>
  );
  return (
    <Screen scroll={false}>
      {/* A list without rows of its own: the tabs' long lists scroll with it, and draw only what is near. */}
      <Lista
        comCampos
        data={null}
        renderItem={null}
        cabecalho={<BackHeader title={t('atleta.title')} />}
        topo={coluna}
      />
    </Screen>
  );
}
