/*
 * Draws an opaque cover over the app while the lock state is being read or the app is locked, and
 * nothing once it is open. Mounting asks for the unlock once; after that the button asks again.
 * Unlocking and signing out can overlap, so two refs keep each from running twice and let the
 * sign-out decide the outcome.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { PRODUTO } from '@/data/produto';
import { aoVoltar } from '@/platform/voltar';
import { estaBloqueado, pedirDesbloqueio } from '@/shell/bloqueio';
import { useI18n } from '@/shell/i18n';
import { sairPeloBloqueio } from '@/shell/sair';
import { useTheme } from '@/shell/tema';
import { BrandMark, Espera, Fila, Ligacao, Mensagem, Pilha, PrimaryButton, Text, useCobrirEcras } from '@/ui';

const COBERTURA = { zIndex: 900, alignItems: 'center', justifyContent: 'center', padding: 32 } as const;

type Estado = 'checking' | 'locked' | 'open';

/** Covers the app at each start until the person has unlocked it or signed out. */
export function BioLock() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  // Starts as checking, so the cover is there from the first draw, before estaBloqueado has
  // answered.
  const [estado, setEstado] = useState<Estado>('checking');
  const [naoSaiu, setNaoSaiu] = useState(false);
  // Refs, not state: a second tap can come before the next draw and must already see the change.
  const aPedir = useRef(false);
  const aSair = useRef(false);

  const desbloquear = async () => {
    if (aPedir.current) return;
    aPedir.current = true;
    const bloqueado = await estaBloqueado();
    // Set before the prompt is awaited, so that the buttons, sign-out among them, show while it is
    // pending.
    if (bloqueado) setEstado('locked');
    const aberto = !bloqueado || (await pedirDesbloqueio());
    // An unlock that answers during a sign-out is dropped; `sair` then sets the state by its own
    // result.
    if (aberto && !aSair.current) setEstado('open');
    aPedir.current = false;
  };

  // Signing out is possible at any time: the phone's prompt may never answer.
  const sair = async () => {
    if (aSair.current) return;
    aSair.current = true;
    setEstado('checking');
    const saiu = await sairPeloBloqueio().then(
      () => true,
      () => false,
    );
    aSair.current = false;
    setNaoSaiu(!saiu);
    // A failed sign-out goes back to locked, with the message that naoSaiu brings, so it never
    // uncovers the app.
    setEstado(saiu ? 'open' : 'locked');
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: evaluated once per start of the app.
  useEffect(() => {
    void desbloquear();
  }, []);

  // The Back key never reaches the screens below.
  useEffect(() => (estado === 'open' ? undefined : aoVoltar(() => true)), [estado]);

  useCobrirEcras(estado !== 'open');

  // Must stay below the hooks, which React needs to run in the same order on each draw.
  if (estado === 'open') return null;
  return (
    <Pilha gap={12} style={[StyleSheet.absoluteFill, COBERTURA, { backgroundColor: tokens.bg }]}>
      <BrandMark size={56} />
      <Fila accessible accessibilityLabel={PRODUTO.nome} gap={6} style={{ marginBottom: 12 }}>
        {PRODUTO.palavra.map((palavra, i) => (
          <Text key={palavra} letra="titulo" peso={800} cor={i ? 'accent' : 'text'} style={{ letterSpacing: 1.5 }}>
            {palavra.toUpperCase()}
          </Text>
        ))}
      </Fila>
      {estado === 'checking' ? (
        <Espera pequena />
      ) : (
        <>
          <Text role="heading" letra="destaque" centro>
            {t('bioLock.title', { produto: PRODUTO.nome })}
          </Text>
          <Text letra="nota" centro>
            {t('bioLock.subtitle')}
          </Text>
          {naoSaiu && <Mensagem texto={t('common.actionFailed')} />}
          <PrimaryButton
            liso
            label={t('bioLock.unlock')}
            onPress={desbloquear}
            style={{ alignSelf: 'center', marginTop: 14 }}
          />
          <Ligacao cor="textMuted" label={t('bioLock.signOut')} onPress={sair} />
        </>
      )}
    </Pilha>
  );
}
