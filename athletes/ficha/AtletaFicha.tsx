import { escolherAtletaAtual } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { recarregarAVista, useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useRecarregarAoEnviar, useRecarregarComRede } from '@/shell/sincronizar';
import { useUltimo } from '@/shell/useUltimo';
import { Aviso, BackHeader, Carregado, Lista, Pilha, Screen, Tardios } from '@/ui';
import { falar } from '@/ui/falar';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { buscarEstadoClinico } from '../estadosClinicos';
import { Abas } from './Abas';
import { CargaSemanalCard } from './CargaSemanalCard';
import { ClubeSinais } from './ClubeSinais';
import { EscolarFichaCard } from './EscolarFichaCard';
import { EstadoClinico, estadoConhecido } from './EstadoClinico';
import { Identidade } from './Identidade';
import { lerFicha } from './lerFicha';
import { NotasClinicas } from './NotasClinicas';
import { UsarNosDrills } from './UsarNosDrills';

/** One athlete as the coach sees them: who they are, what they must not do today, how they grow and perform. */
export function AtletaFicha() {
  const { t } = useI18n();
  const { atletaId = '' } = useParametros('atleta');
  const carga = useCarregarLocal(['ficha', atletaId], () => lerFicha(atletaId), { esquecer: true });
  const conhecido = useUltimo(carga.dados?.atleta?.id) === atletaId;
  const clinica = useCarregar(['estado-clinico', atletaId], ({ token }) => buscarEstadoClinico(token, atletaId), {
    esquecer: true,
  });
  const usarNosDrills = useAcaoLocal(async () => {
    await escolherAtletaAtual(atletaId);
    await carga.substituir((ficha) => ficha && { ...ficha, nosDrills: true });
    falar(t('atleta.currentInDrills'));
  });
  // The server refuses everything about an athlete whom the phone has yet to send.
  useRecarregarAoEnviar(recarregarAVista);
  // Asks again once there is a network: meanwhile a clinical state shows from the phone, and nothing would tell the
  // coach to.
  useRecarregarComRede();
  useProtegerEcra();

  const doServidor = (atleta: Atleta | null) => ({
    carga: <CargaSemanalCard atletaId={atletaId} porSincronizar={!!atleta && !atleta.user_id && !atleta.syncedAt} />,
    // Nobody can consent for an athlete without an account: the server would only refuse.
    ...((!atleta || atleta.user_id) && { escolar: <EscolarFichaCard atletaId={atletaId} nome={atleta?.nome} /> }),
    clube: <ClubeSinais atletaId={atletaId} />,
  });
  const coluna = (
    <Carregado carga={carga}>
      {(ficha) =>
        conhecido && !ficha.atleta ? (
          <Aviso tipo="falha" texto={t('atleta.saiu')} />
        ) : (
          <Pilha key={atletaId} gap={12}>
            <Identidade ficha={ficha} />
            <EstadoClinico {...ficha} carga={clinica} />
            <Tardios nome="ficha" cartoes={atletaId ? doServidor(ficha.atleta) : {}}>
              <Pilha gap={12}>
                {ficha.atleta && !ficha.soLeitura && (
                  <UsarNosDrills atual={ficha.nosDrills} onPress={() => usarNosDrills.fazer()} />
                )}
                <Tardios nome="fichaClinica" cartoes={{ notas: <NotasClinicas atletaId={atletaId} /> }}>
                  <Abas ficha={ficha} />
                </Tardios>
              </Pilha>
            </Tardios>
            {/* Catches a tap on what has just moved: a restriction that arrives pushes down all that stands below. */}
            <ResguardoAoMudar de={estadoConhecido({ ...ficha, carga: clinica })?.dados?.label ?? ''} />
          </Pilha>
        )
      }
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
