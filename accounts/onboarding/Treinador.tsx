import { useState } from 'react';
import { apiRequestCoachLink } from '@/data/api';
import { runSync } from '@/data/sync';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert, Campo, PrimaryButton, SecondaryButton } from '@/ui';
import { Passo } from './Passo';

/** The last step: whoever has a coach's code asks to be linked. */
export function Treinador() {
  const { t } = useI18n();
  const { casa } = useNavegar();
  const [escrito, setEscrito] = useState('');
  const codigo = escrito.trim();
  const [falhou, setFalhou] = useState(false);

  const ligar = useAcao(
    async ({ token }) => {
      // The server takes no request from an athlete whose profile hasn't reached it.
      await runSync(token).catch(() => {});
      await apiRequestCoachLink(token, codigo).catch((erro) => {
        setFalhou(true);
        throw erro;
      });
      // Whoever closes the alert with the Back key finds the way in, not the same request again.
      setEscrito('');
      appAlert(t('onboarding.enviadoTitulo'), t('onboarding.pedidoEnviadoBody'), [
        { text: t('common.ok'), onPress: casa },
      ]);
    },
    {
      titulo: t('onboarding.enviarFalhaTitulo'),
      tituloSeErrado: t('onboarding.codigoInvalidoTitulo'),
      semMensagem: t('onboarding.confirmaCodigo'),
    },
  );

  const botao = ligar.aFazer ? 'aEnviar' : codigo ? 'enviarEntrar' : 'entrarApp';
  return (
    <Passo
      icon="link"
      titulo={t('onboarding.treinadorTitulo')}
      texto={t('onboarding.treinadorSub')}
      botoes={
        <>
          <PrimaryButton label={t(`onboarding.${botao}`)} onPress={codigo || ligar.aFazer ? ligar.fazer : casa} />
          {/*
           * After a failure a second button goes on without a code: nobody has to find out that an emptied field does
           * so too.
           */}
          {falhou && !!codigo && <SecondaryButton label={t('onboarding.entrarApp')} onPress={casa} />}
        </>
      }
    >
      <Campo
        label={t('onboarding.labelCodigo')}
        placeholder={t('onboarding.phCodigo')}
        value={escrito}
        onChangeText={setEscrito}
        autoCapitalize="characters"
        autoCorrect={false}
      />
    </Passo>
  );
}
