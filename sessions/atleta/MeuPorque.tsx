import { useState } from 'react';
import { getPorque, setPorque } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { BackHeader, Campo, Carregado, Pilha, PrimaryButton, Screen, SemSessao, Text } from '@/ui';
import { COR_DO_PORQUE } from '@/ui/constantes';
import { Nota } from './Nota';

/** The athlete's dream and the reasons for it. They never leave the phone, and nobody reads them there once signed out. */
export function MeuPorque() {
  const { t } = useI18n();
  const auth = useSessao();
  const carga = useCarregarLocal(['porque'], getPorque, { esquecer: true });
  const [entrou, setEntrou] = useState(!!auth);
  // A session that expires later takes no words away from under the fingers.
  if (auth && !entrou) setEntrou(true);
  return (
    <Screen>
      <BackHeader title={t('meuPorque.title')} />
      {auth === null && !entrou ? (
        <SemSessao texto={t('meuPorque.signIn')} />
      ) : (
        <Carregado carga={carga}>{(guardado) => <Formulario guardado={guardado} />}</Carregado>
      )}
    </Screen>
  );
}

/** Starts from what was stored; no reload touches what is typed. */
function Formulario({ guardado }: { guardado: { sonho: string; razoes: string } }) {
  const { t } = useI18n();
  const { voltar } = useNavegar();
  const [sonho, setSonho] = useState(guardado.sonho);
  const [razoes, setRazoes] = useState(guardado.razoes);
  const guardar = useAcaoLocal(async () => {
    await setPorque({ sonho, razoes });
    voltar();
  });
  return (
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
        value={sonho}
        onChangeText={setSonho}
      />
      <Campo
        multiline
        minHeight={90}
        label={t('meuPorque.whyLabel')}
        cor={COR_DO_PORQUE}
        placeholder={t('meuPorque.whyPlaceholder')}
        value={razoes}
        onChangeText={setRazoes}
      />
      <PrimaryButton label={t(guardar.aFazer ? 'meuPorque.saving' : 'meuPorque.saveBtn')} onPress={guardar.fazer} />
      <Nota icon="lock" texto={t('meuPorque.privateNote')} />
      <Text letra="detalhe" style={{ fontStyle: 'italic' }}>
        {t('meuPorque.safety')}
      </Text>
    </Pilha>
  );
}
