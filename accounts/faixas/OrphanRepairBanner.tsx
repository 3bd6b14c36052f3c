import { useState } from 'react';
import { apiMergeAtletas, recusouDeVez } from '@/data/api';
import { anotarFusao, findOrphanCandidate, rejectOrphan, repairOrphanLocal, seguirFusao } from '@/data/store';
import { syncNow } from '@/data/sync';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Cartao, Fila, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { passarRessalto } from '@/ui/useRessalto';

type Candidato = NonNullable<Awaited<ReturnType<typeof findOrphanCandidate>>>;

/** Moves the earlier history into the own profile. False when the service says that it belongs to somebody else. */
async function recuperar(token: string, { orphan, self }: Candidato): Promise<boolean> {
  if (!orphan.syncedAt) {
    await repairOrphanLocal(orphan.id, self.id);
    return true;
  }
  await anotarFusao(orphan.id, self.id);
  const recusado = await apiMergeAtletas(token, orphan.id, self.id).then(
    () => false,
    (erro) => {
      if (!recusouDeVez(erro)) throw erro;
      return true;
    },
  );
  if (!recusado) await seguirFusao(orphan.id, self.id);
  // The earlier record isn't offered again, also after a merge: it stays on the phone until the next sync takes it
  // away.
  await rejectOrphan(orphan.id);
  if (!recusado) syncNow();
  return !recusado;
}

/** Offers athletes the history that this phone kept before they had an account. */
export function OrphanRepairBanner() {
  const { t } = useI18n();
  const [tratado, setTratado] = useState('');
  const { dados, estado } = useCarregar(
    ['historico-por-recuperar'],
    async ({ user }) => (user.tipo === 'atleta' ? findOrphanCandidate(user.id) : null),
    { local: true },
  );
  const { fazer: responder, aFazer } = useAcao(
    async ({ token }, candidato: Candidato, eMeu: boolean) => {
      const { orphan, treinos: n } = candidato;
      if (!eMeu) await rejectOrphan(orphan.id);
      else if (await recuperar(token, candidato)) {
        appAlert(t('orphanRepairBanner.recoveredTitle'), t('orphanRepairBanner.recoveredBody', { n }));
      } else appAlert(t('orphanRepairBanner.notYoursTitle'), t('orphanRepairBanner.notYoursBody'));
      // Waits for a second tap to pass: the banner goes, and what lies below comes up under the finger.
      await passarRessalto();
      setTratado(orphan.id);
    },
    { titulo: t('orphanRepairBanner.failTitle'), semMensagem: t('orphanRepairBanner.failBody') },
  );
  if (!dados || estado !== 'pronto' || dados.orphan.id === tratado) return null;

  return (
    <Cartao cor="accent">
      <Text role="heading" letra="cartao" cor="accent">
        {t('orphanRepairBanner.title')}
      </Text>
      <Text letra="nota">{t('orphanRepairBanner.body', { n: dados.treinos })}</Text>
      <Fila gap={10} quebra style={{ marginTop: 4 }}>
        <PrimaryButton
          liso
          label={t('orphanRepairBanner.recover')}
          aFazer={aFazer}
          onPress={() => responder(dados, true)}
          style={{ flexGrow: 1 }}
        />
        <SecondaryButton
          label={t('orphanRepairBanner.notMe')}
          disabled={aFazer}
          onPress={() => responder(dados, false)}
          style={{ flexGrow: 1 }}
        />
      </Fila>
    </Cartao>
  );
}
