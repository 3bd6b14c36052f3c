/*
 * Lets the athlete write down a dream and the reasons for it, and saves both on the phone. The
 * outer component decides what may be shown: the sign-in notice, the loading state or the form.
 * The form appears only when the stored text and the draft are both there, and it works on the two
 * together until saving or leaving.
 */
import { useState } from 'react';
import { getPorque, setPorque } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { type Tocados, useFormulario } from '@/shell/useFormulario';
import { type Rascunho, useRascunho } from '@/shell/useRascunho';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
import { BackHeader, Campo, Carregado, Pilha, PrimaryButton, Screen, SemLogin, Text } from '@/ui';
import { COR_DO_PORQUE } from '@/ui/constantes';
import { Nota } from './Nota';

/**
 * Follows what getPorque returns, so the form and the draft change with the store.
 */
type Porque = Awaited<ReturnType<typeof getPorque>>;

/**
 * The athlete's dream and the reasons for it. They never leave the phone, and nobody reads them there once signed out.
 */
export function MeuPorque() {
  const { t } = useI18n();
  const auth = useLogin();
  const carga = useCarregarLocal(['porque'], getPorque, { esquecer: true });
  // Goes from false to true and never back while the screen is mounted. Setting it during render
  // is allowed because the test for !entrou fails on the next pass, which ends the loop.
  const [entrou, setEntrou] = useState(!!auth);
  // Whoever was signed in on this screen keeps the form: a sign-in that expires takes no words from under the fingers.
  if (auth && !entrou) setEntrou(true);
  const rascunho = useRascunho<Tocados<Porque>>('porquê', '');
  const pode = auth !== null || entrou;
  // While the draft is still missing, the code below shows the header alone, even if the stored
  // text has loaded.
  if (pode && carga.dados && rascunho) {
    return (
      <Screen>
        <Formulario guardado={carga.dados} rascunho={rascunho} />
      </Screen>
    );
  }
  return (
    <Screen>
      <BackHeader title={t('meuPorque.title')} />
      {pode ? <Carregado carga={carga}>{() => null}</Carregado> : <SemLogin texto={t('meuPorque.signIn')} />}
    </Screen>
  );
}

/**
 * A component of its own because useFormulario needs the stored text and the draft from its first
 * render, and a hook can't be called conditionally in the parent.
 */
function Formulario({ guardado, rascunho }: { guardado: Porque; rascunho: Rascunho<Tocados<Porque>> }) {
  const { t } = useI18n();
  const { voltar } = useNavegar();
  const formulario = useFormulario(guardado, rascunho);
  const { campos, mudar, limpar } = formulario;
  // The header's back button goes through this, while a successful save leaves with voltar
  // directly.
  const recuar = useSairDoFormulario(formulario);
  // The order matters: the draft is cleared only after the write has succeeded, so a failed save
  // leaves the words and the screen as they were.
  const guardar = useAcaoLocal(async () => {
    await setPorque(campos);
    limpar();
    voltar();
  });
  return (
    <>
      <BackHeader title={t('meuPorque.title')} onBack={recuar} />
      <Pilha gap={16}>
        <Text letra="corpo" cor="textMuted">
          {t('meuPorque.lead')}
        </Text>
        <Campo
          multiline
          minHeight={80}
          label={t('meuPorque.dreamLabel')}
          cor={COR_DO_PORQUE}
          placeholder={t('meuPorque.dreamPlaceholder')}
          value={campos.sonho}
          onChangeText={(sonho) => mudar({ sonho })}
        />
        <Campo
          multiline
          minHeight={90}
          label={t('meuPorque.whyLabel')}
          cor={COR_DO_PORQUE}
          placeholder={t('meuPorque.whyPlaceholder')}
          value={campos.razoes}
          onChangeText={(razoes) => mudar({ razoes })}
        />
        <PrimaryButton label={t(guardar.aFazer ? 'meuPorque.saving' : 'meuPorque.saveBtn')} onPress={guardar.fazer} />
        <Nota icon="lock" texto={t('meuPorque.privateNote')} />
        <Text letra="detalhe" style={{ fontStyle: 'italic' }}>
          {t('meuPorque.safety')}
        </Text>
      </Pilha>
    </>
  );
}
