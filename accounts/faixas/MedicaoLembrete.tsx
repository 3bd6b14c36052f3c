/*
 * Works out from the phone's store whether a measurement is due, and shows a card that opens the
 * profile at the measurements. Each time the screen gains focus, the notice is brought up to date
 * as well, whether or not the card shows.
 */
import { useFocusEffect } from 'expo-router';
import { idadeAnos } from '@/data/idade';
import { getMyAtleta, listMedicoes } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { ensureMedicaoNotif, estadoLembrete } from '@/shell/avisos';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Linha } from '@/ui';

async function porMedir({ user }: Auth): Promise<'first' | 'again' | null> {
  const atleta = await getMyAtleta(user.id);
  if (!atleta?.dataNascimento) return null;
  // Takes the first item as the latest, so this relies on the list coming newest first. With an
  // empty list `ultima` is undefined, and an overdue result becomes `first`.
  const [ultima] = await listMedicoes(atleta.id);
  const { atrasado } = estadoLembrete(ultima?.medido_em, idadeAnos(atleta.dataNascimento));
  if (!atrasado) return null;
  return ultima ? 'again' : 'first';
}

/**
 * `useFocusEffect` takes no promise, hence the `void`. Being outside the component keeps the
 * function the same between renders, so the effect doesn't run again on each one.
 */
function agendarAviso(): void {
  void ensureMedicaoNotif();
}

/** Reminds athletes to measure height and weight, here and by a notice that follows the latest measurement. */
export function MedicaoLembrete() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados: texto } = useCarregar(['por-medir'], porMedir, { local: true });
  useFocusEffect(agendarAviso);
  if (!texto) return null;
  return (
    <Cartao cor="aviso" tinta onPress={() => abrir('perfil', { primeiro: 'medicao' })} style={{ paddingVertical: 8 }}>
      <Linha
        simples
        abre
        icon="ruler-2"
        cor="aviso"
        title={t('medicaoLembrete.title')}
        subtitle={t(`medicaoLembrete.${texto}`)}
      />
    </Cartao>
  );
}
