/*
 * Takes a typed code, claims the child with it, and then has the guardian's list loaded again
 * through the `carga` it was given.
 */
import { useState } from 'react';
import { apiGuardianClaim } from '@/data/api';
import type { Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Input, Pilha, PrimaryButton, Text } from '@/ui';

interface Props {
  /** The load of the guardian's children. */
  carga: Recarga;
  /**
   * Runs after the list has been reloaded and before the alert appears.
   */
  aoLigar?: () => void;
}

/** The code that a guardian gets with a yes links the child's account to theirs. */
export function LigarEducando({ carga: { recarregar, conferirSeFalhar }, aoLigar }: Props) {
  const { t } = useI18n();
  const [codigo, setCodigo] = useState('');
  // " ab12 " is sent as "AB12"; blanks alone become an empty string, which `ligar` does not send.
  const limpo = codigo.trim().toUpperCase();
  const { fazer, aFazer } = useAcao(
    async ({ token }) => {
      // When the claim is rejected, nothing below runs, so the typed code stays in the field to be
      // corrected.
      const { educando: nome } = await conferirSeFalhar(apiGuardianClaim(token, limpo));
      setCodigo('');
      await recarregar();
      aoLigar?.();
      const texto = nome ? t('home.educandoLigadoNome', { nome }) : t('home.educandoLigadoGenerico');
      appAlert(t('home.educandoLigadoTitulo'), texto);
    },
    { titulo: t('home.naoLigar'), semMensagem: t('home.verificaCodigo') },
  );
  // Shared by the button and the keyboard's submit key, so the check for an empty code holds for
  // both.
  const ligar = () => limpo && fazer();
  return (
    <Pilha gap={10}>
      <Text letra="nota">{t('home.semEducandoTxt')}</Text>
      <Input
        value={codigo}
        onChangeText={setCodigo}
        placeholder={t('home.phCodigoEducando')}
        autoCapitalize="characters"
        autoCorrect={false}
        onSubmitEditing={ligar}
      />
      <PrimaryButton label={t(aFazer ? 'home.aLigar' : 'home.ligarEducando')} onPress={ligar} />
    </Pilha>
  );
}
