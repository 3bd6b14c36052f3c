/*
 * Draws a target phone while it has no light to show, choosing between two screens by the phase in
 * `estado`. The phase 'target-done' gives a closing screen, and any other phase a waiting screen
 * with the room's code. It keeps no state, and both screens leave through `sair`.
 */
import { useI18n } from '@/shell/i18n';
import { BackHeader, Mensagem, Pilha, PrimaryButton, Screen, SecondaryButton, Text } from '@/ui';
import { CodigoDaSala } from '../multi/CodigoDaSala';
import { DepoisDosToques } from '../solo/DepoisDosToques';
import { avisoDoFlash } from './avisoDoFlash';
import type { EstadoDoFlash } from './tipos';

/** A target before the first light, and after the room's end. */
export function AlvoParado({ estado, sair }: { estado: EstadoDoFlash; sair: () => void }) {
  const { t } = useI18n();
  // Returns before the warning is worked out, so none appears once the session has ended.
  if (estado.fase === 'target-done') {
    return (
      <DepoisDosToques>
        <Screen scroll={false}>
          <Pilha gap={24} style={{ flex: 1, justifyContent: 'center' }}>
            <Text role="heading" letra="figura" centro>
              {t('drillFlash.sessaoTerminada')}
            </Text>
            <PrimaryButton label={t('drillFlash.sair')} onPress={sair} />
          </Pilha>
        </Screen>
      </DepoisDosToques>
    );
  }
  // A warning takes the place of the title that says the target is on, and also hides the note
  // about waiting for the command.
  const aviso = avisoDoFlash(estado);
  return (
    <Screen>
      <BackHeader title={t('drillFlash.flashAlvo')} onBack={sair} />
      <Pilha gap={18} style={{ paddingTop: 40 }}>
        {aviso ? (
          <Mensagem centro texto={aviso} />
        ) : (
          <Text letra="titulo" centro>
            {t('drillFlash.alvoLigado')}
          </Text>
        )}
        <CodigoDaSala grande codigo={estado.sala?.code} />
        {!aviso && (
          <Text letra="nota" centro>
            {t('drillFlash.esperaComando')}
          </Text>
        )}
        <SecondaryButton label={t('drillFlash.sair')} onPress={sair} />
      </Pilha>
    </Screen>
  );
}
