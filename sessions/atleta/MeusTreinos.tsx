/*
 * Shows the athlete's trainings in two tabs, one for what others assigned and one for free
 * routines. The data of both tabs is loaded here and handed down, so changing tabs doesn't start
 * the loads afresh. In the first tab the list's head carries Bluetooth reception, the reason for
 * an empty list and the physiotherapist's plans. Cards and reception report their changes through
 * aoMudar, which brings the list up to date.
 */
import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { runSyncNow, syncNow } from '@/data/agenda';
import { apiMeusPlanosFisio } from '@/data/api';
import { clearActiveAssignment } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Aviso, BackHeader, Escolha, Espera, Lista, Pilha, Screen, SemLogin, Text } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { CartaoDoTreino } from './CartaoDoTreino';
import { PlanosDoFisio } from './PlanosDoFisio';
import { PorTuaConta, usePorTuaConta } from './PorTuaConta';
import { ReceberPorBluetooth } from './ReceberPorBluetooth';
import { useRececao } from './useRececao';
import { useBiblioteca, useTreinos } from './useTreinos';

/** The athlete's trainings: what coach and physiotherapist gave, and the routines to do on one's own. */
export function MeusTreinos() {
  const { t } = useI18n();
  const emFoco = useIsFocused();
  const [aba, setAba] = useState<'treinador' | 'livre'>('treinador');
  // The id of the one open card, or null. Opening another closes the first, and tapping the open
  // one sets null.
  const [aberto, setAberto] = useState<number | null>(null);
  const treinos = useTreinos();
  const biblioteca = useBiblioteca();
  const fisio = useCarregar(['meusPlanosFisio'], ({ token }) => apiMeusPlanosFisio(token));
  // Until the plans arrive, or if they fail to, this is empty and their section isn't drawn.
  const planos = fisio.dados?.planos ?? [];
  const livre = usePorTuaConta();
  // The phone's copy is awaited, so the caller's change is on screen when its action ends. The
  // reload after it is left running, so no button waits for it.
  const aoMudar = async () => {
    await treinos.reler();
    void treinos.recarregar();
  };
  const rececao = useRececao(aoMudar);
  // Starts the sync and both reloads together; the pull ends when all three have.
  const puxar = () => Promise.all([runSyncNow(), treinos.recarregar(), fisio.recarregar()]);

  // Runs on arrival and on each return to the screen. Losing the focus also triggers it, hence the
  // early exit.
  useEffect(() => {
    if (!emFoco) return;
    syncNow();
    // Back on this screen, the drill that a training had opened is over. If this fails, the next start clears it.
    clearActiveAssignment().catch(() => {});
  }, [emFoco]);

  // Pulling to refresh is off while signed out. The guard at the end compares a text made of the
  // plan count and the training ids in order: one plan with trainings 7 and 9 gives "1 7,9", so an
  // added, removed or reordered training changes it.
  return (
    <Screen scroll={false}>
      <BackHeader title={t('meusTreinos.title')} />
      <Escolha
        forma="abas"
        cheia
        label={t('meusTreinos.separadores')}
        opcoes={[
          { value: 'treinador', label: t('meusTreinos.tabCoach'), icon: 'whistle' },
          { value: 'livre', label: t('meusTreinos.tabOwn'), icon: 'run' },
        ]}
        value={aba}
        onChange={setAba}
        style={{ marginBottom: 14 }}
      />
      {aba === 'livre' ? (
        <PorTuaConta carga={livre} />
      ) : (
        <>
          <Lista
            data={treinos.dados}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => (
              <CartaoDoTreino
                treino={item}
                biblioteca={biblioteca}
                aberto={item.id === aberto}
                aoTocar={() => setAberto(item.id === aberto ? null : item.id)}
                aoMudar={aoMudar}
              />
            )}
            gap={10}
            aoPuxar={treinos.estado === 'semLogin' ? undefined : puxar}
            topo={
              <Pilha gap={14} style={{ marginBottom: 4 }}>
                <ReceberPorBluetooth rececao={rececao} />
                <Text letra="nota">{t('meusTreinos.coachIntro')}</Text>
                <SemTreinos carga={treinos} />
                <PlanosDoFisio planos={planos} />
                {/* Without this heading the coach's trainings would read as the physiotherapist's too. */}
                {planos.length > 0 && treinos.dados && (
                  <Text role="heading" letra="titulo">
                    {t('meusTreinos.tabCoach')}
                  </Text>
                )}
              </Pilha>
            }
          />
          {/*
           * Catches a tap on a training that has just moved: the server's list replaces the phone's, and the
           * physiotherapist's plans appear above it.
           */}
          <ResguardoAoMudar de={`${planos.length} ${treinos.dados?.map(({ id }) => id)}`} />
        </>
      )}
    </Screen>
  );
}

/** Why the list is empty; nothing while it isn't. */
function SemTreinos({ carga }: { carga: ReturnType<typeof useTreinos> }) {
  const { t } = useI18n();
  if (carga.estado === 'pronto') return null;
  if (carga.estado === 'semLogin') return <SemLogin texto={t('meusTreinos.signInAssigned')} />;
  // Tested before the loading state, so the notice isn't swapped for a spinner during a reload.
  if (carga.desaparecida) return <Aviso texto={t('meusTreinos.noneAssigned')} />;
  if (carga.estado === 'carregar') return <Espera />;
  // The other states have returned by now, so what is left is a failed load with nothing to show,
  // and it gets a retry.
  const botao = { label: t('common.retry'), onPress: carga.recarregar };
  return <Aviso tipo="falha" texto={t('meusTreinos.offlineNoTraining')} botao={botao} />;
}
