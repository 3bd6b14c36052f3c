import { useState } from 'react';
import { apiGuardianClaim } from '@/data/api';
import type { Carga, Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Aviso, appAlert, Cartao, Input, PrimaryButton, Text } from '@/ui';

const TITULOS = {
  carregar: 'common.loading',
  semSessao: 'common.loading',
  pronto: 'home.semEducando',
} as const;

interface Props {
  /** That of the guardian's children. */
  carga: Recarga & Pick<Carga<unknown>, 'estado' | 'erro' | 'semRede'>;
}

/** The code is the way in for a guardian whose e-mail got lost. */
export function SemEducando({ carga: { estado, erro, semRede, recarregar, conferirSeFalhar } }: Props) {
  const { t } = useI18n();
  const [codigo, setCodigo] = useState('');
  const limpo = codigo.trim().toUpperCase();
  const { fazer, aFazer } = useAcao(
    async ({ token }) => {
      const { educando: nome } = await conferirSeFalhar(apiGuardianClaim(token, limpo));
      setCodigo('');
      await recarregar();
      const texto = nome ? t('home.educandoLigadoNome', { nome }) : t('home.educandoLigadoGenerico');
      appAlert(t('home.educandoLigadoTitulo'), texto);
    },
    { titulo: t('home.naoLigar'), semMensagem: t('home.verificaCodigo') },
  );
  const ligar = () => limpo && fazer();
  if (estado === 'erro') {
    const falha = semRede
      ? { title: t('home.semLigacao'), texto: t('home.semEducandoRede') }
      : { texto: erro || t('common.actionFailed') };
    return <Aviso tipo="falha" {...falha} botao={{ label: t('common.retry'), onPress: recarregar }} />;
  }
  return (
    <Cartao title={t(TITULOS[estado])} gap={10}>
      <Text letra="nota">{t('home.semEducandoTxt')}</Text>
      {estado === 'pronto' && (
        <>
          <Input
            value={codigo}
            onChangeText={setCodigo}
            placeholder={t('home.phCodigoEducando')}
            autoCapitalize="characters"
            autoCorrect={false}
            onSubmitEditing={ligar}
          />
          <PrimaryButton label={t(aFazer ? 'home.aLigar' : 'home.ligarEducando')} onPress={ligar} />
        </>
      )}
    </Cartao>
  );
}
