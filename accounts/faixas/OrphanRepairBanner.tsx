import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { apiMergeAtletas, getAuth, recusouDeVez } from '@/data/api';
import { findOrphanCandidate, rejectOrphan, repairOrphanLocal, seguirFusao } from '@/data/store';
import { syncNow } from '@/data/sync';
import { useCarregar } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { appAlert, Text, Toque } from '@/ui';
import { Faixa, TextoDaCaixa, TituloDaCaixa } from '../home/Caixa';

type Candidato = NonNullable<Awaited<ReturnType<typeof findOrphanCandidate>>>;

/** Moves the earlier history into the own profile. False when the service says that it belongs to somebody else. */
async function recuperar({ orphan, self }: Candidato): Promise<boolean> {
  if (!orphan.syncedAt) {
    await repairOrphanLocal(orphan.id, self.id);
    return true;
  }
  const auth = await getAuth();
  const recusado = await apiMergeAtletas(auth?.token ?? '', orphan.id, self.id).then(
    () => false,
    (erro) => {
      if (!recusouDeVez(erro)) throw erro;
      return true;
    },
  );
  if (!recusado) await seguirFusao(orphan.id, self.id);
  // Also after a merge: the record stays on the phone until the next sync takes it away.
  await rejectOrphan(orphan.id);
  if (!recusado) syncNow();
  return !recusado;
}

/** Offers athletes the history that this phone kept before they had an account. */
export function OrphanRepairBanner() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const [tratado, setTratado] = useState('');
  const { dados, estado } = useCarregar(['historico-por-recuperar'], async ({ user }) =>
    user.tipo === 'atleta' ? findOrphanCandidate(user.id) : null,
  );
  const { fazer, aFazer } = useAcaoLocal((passos: () => Promise<void>) => passos(), {
    titulo: t('orphanRepairBanner.failTitle'),
    semMensagem: t('orphanRepairBanner.failBody'),
  });
  if (!dados || estado !== 'pronto' || dados.orphan.id === tratado) return null;

  const { orphan, treinos: n } = dados;
  const eMeu = async () => {
    const recuperado = await recuperar(dados);
    setTratado(orphan.id);
    if (recuperado) appAlert(t('orphanRepairBanner.recoveredTitle'), t('orphanRepairBanner.recoveredBody', { n }));
    else appAlert(t('orphanRepairBanner.notYoursTitle'), t('orphanRepairBanner.notYoursBody'));
  };
  const naoSouEu = async () => {
    await rejectOrphan(orphan.id);
    setTratado(orphan.id);
  };

  return (
    <Faixa borda={tokens.accent}>
      <TituloDaCaixa cor={tokens.accent}>{t('orphanRepairBanner.title')}</TituloDaCaixa>
      <TextoDaCaixa>{t('orphanRepairBanner.body', { n })}</TextoDaCaixa>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 4 }}>
        <Toque
          aria-label={t('orphanRepairBanner.recover')}
          aria-busy={aFazer}
          disabled={aFazer}
          onPress={() => void fazer(eMeu)}
          style={[estilos.botao, { backgroundColor: tokens.accent, borderColor: tokens.accent }]}
        >
          {aFazer ? (
            <ActivityIndicator size="small" color={tokens.onAccent} />
          ) : (
            <Text style={[estilos.texto, { color: tokens.onAccent }]}>{t('orphanRepairBanner.recover')}</Text>
          )}
        </Toque>
        <Toque
          disabled={aFazer}
          onPress={() => void fazer(naoSouEu)}
          style={[estilos.botao, { borderColor: tokens.line }]}
        >
          <Text style={[estilos.texto, { color: tokens.text }]}>{t('orphanRepairBanner.notMe')}</Text>
        </Toque>
      </View>
    </Faixa>
  );
}

const estilos = StyleSheet.create({
  botao: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 42,
    paddingHorizontal: 14,
    borderRadius: 10,
    borderWidth: 1,
  },
  texto: { fontSize: 13, fontWeight: 700 },
});
