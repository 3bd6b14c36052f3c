/*
 * Lists past Flash sessions and opens one of them in place, without a route of its own. `vista`
 * decides which is drawn: with a session in it the ranking replaces the list, otherwise the list
 * shows, with any error the last session left behind. The list's loading stays in the parent
 * component, which remains mounted while a session is open. The session loads its own runs and
 * hands control back through `voltar`.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { apiFlashRuns, apiFlashSessions, type FlashSessionInfo } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
import { useVoltar } from '@/shell/useVoltar';
import { BackHeader, Carregado, Espera, Linha, Lista, Mensagem, Pilha, PrimaryButton, Screen, Text } from '@/ui';
import { diaEHora } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { FlashRankingTable } from './FlashRankingTable';
import { runDoServidor } from './ranking';

const ESPERA = <Espera style={{ paddingVertical: 40 }} />;

/** The Flash sessions that this account conducted, and the ranking of each. */
export function FlashHistory() {
  const { t } = useI18n();
  const carga = useCarregar(['sessoesFlash'], ({ token }) => apiFlashSessions(token));
  // A run that ended without network comes with the sync.
  useRecarregarAoEnviar(carga.recarregar);
  // Each call to `mostrar` replaces the whole object, so opening a session drops the old error and
  // coming back drops the session.
  const [vista, mostrar] = useState<{ sessao?: FlashSessionInfo; erro?: string }>({});
  // Comes after the hooks above, since an earlier return would change their number between
  // renders.
  if (vista.sessao) return <Sessao sessao={vista.sessao} voltar={(erro) => mostrar({ erro })} />;

  const abrir = (sessao: FlashSessionInfo) => mostrar({ sessao });
  return (
    <Screen scroll={false}>
      <BackHeader title={t('drillFlashHistory.title')} />
      <Carregado carga={carga} espera={ESPERA} semLogin={t('drillFlashHistory.loginPrimeiro')}>
        {({ sessions, sessions: [ultima] }) => (
          <Lista
            data={sessions}
            keyExtractor={({ room_id }) => String(room_id)}
            renderItem={({ item }) => <LinhaDaSessao sessao={item} onPress={() => abrir(item)} />}
            gap={10}
            topo={
              <Pilha gap={12} style={{ paddingTop: 3, paddingBottom: 6 }}>
                <Mensagem centro texto={vista.erro ?? carga.erro} />
                {ultima && <PrimaryButton label={t('drillFlashHistory.reabrirUltima')} onPress={() => abrir(ultima)} />}
              </Pilha>
            }
            vazio={t('drillFlashHistory.semSessoes')}
          />
        )}
      </Carregado>
    </Screen>
  );
}

function LinhaDaSessao({ sessao, onPress }: { sessao: FlashSessionInfo; onPress: () => void }) {
  const { t } = useI18n();
  const { code, run_count, atletas, last_finished_at } = sessao;
  // Only exactly 1 takes the singular, so 0 reads as plural.
  const runs = `${run_count} ${t(run_count === 1 ? 'drillFlashHistory.runOne' : 'drillFlashHistory.runMany')}`;
  return (
    <Linha
      abre
      title={`${t('drillFlashHistory.room', { code })} · ${runs}`}
      subtitle={atletas.join(', ')}
      onPress={onPress}
    >
      {!!last_finished_at && <Text letra="miudo">{diaEHora(last_finished_at)}</Text>}
    </Linha>
  );
}

/** One session's ranking. When its runs can't be had, it goes back to the list with the reason. */
function Sessao({ sessao, voltar }: { sessao: FlashSessionInfo; voltar: (erro?: string) => void }) {
  const { t } = useI18n();
  const { room_id: sala, code, last_finished_at } = sessao;
  // The room's id is part of the key, so that the runs of one session aren't taken for those of
  // another.
  const carga = useCarregar(['runsFlash', sala], ({ token }) => apiFlashRuns(token, sala), { esquecer: true });
  // A missing login counts as a failure here too, and gets its own text.
  const erro = carga.estado === 'semLogin' ? t('drillFlashHistory.sessaoInvalida') : carga.erro;
  // `voltar` is a new function on each render of the list. As an effect event it stays out of the
  // dependencies, so the effect runs for a change of error and not for each render.
  const desistir = useEffectEvent(voltar);
  useEffect(() => {
    if (erro) desistir(erro);
  }, [erro]);
  // Wrapped so that nothing the caller passes can end up as the error text; going back by hand
  // leaves no message.
  useVoltar(() => voltar());
  return (
    <Screen>
      <BackHeader
        title={t('drillFlashHistory.title')}
        subtitle={porPontos(t('drillFlashHistory.room', { code }), diaEHora(last_finished_at))}
        onBack={() => voltar()}
      />
      {carga.dados ? <FlashRankingTable runs={carga.dados.runs.map(runDoServidor)} /> : ESPERA}
    </Screen>
  );
}
