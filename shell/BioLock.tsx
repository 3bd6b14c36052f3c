import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { PRODUTO } from '@/data/produto';
import { aoVoltar } from '@/platform/voltar';
import { BrandMark, Text, useCobrirEcras } from '@/ui';
import { estaBloqueado, pedirDesbloqueio } from './bloqueio';
import { useI18n } from './i18n';
import { sairPeloBloqueio } from './sair';
import { useTheme } from './tema';

type Estado = 'checking' | 'locked' | 'open';

/** Covers the app at each start until the person has unlocked it or signed out. */
export function BioLock() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const [estado, setEstado] = useState<Estado>('checking');
  const [naoSaiu, setNaoSaiu] = useState(false);
  const aPedir = useRef(false);
  const aSair = useRef(false);

  const desbloquear = async () => {
    if (aPedir.current) return;
    aPedir.current = true;
    const bloqueado = await estaBloqueado();
    if (bloqueado) setEstado('locked');
    const aberto = !bloqueado || (await pedirDesbloqueio());
    if (aberto && !aSair.current) setEstado('open');
    aPedir.current = false;
  };

  // Possible at any time: the phone's prompt may never answer.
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
    setEstado(saiu ? 'open' : 'locked');
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: evaluated once per start of the app.
  useEffect(() => {
    void desbloquear();
  }, []);

  // The Back key never reaches the screens below.
  useEffect(() => (estado === 'open' ? undefined : aoVoltar(() => true)), [estado]);

  useCobrirEcras(estado !== 'open');

  if (estado === 'open') return null;
  return (
    <View style={[StyleSheet.absoluteFill, estilos.fundo, { backgroundColor: tokens.bg }]}>
      <BrandMark size={56} />
      <View accessible accessibilityLabel={PRODUTO.nome} style={estilos.palavras}>
        <Text style={[estilos.palavra, { color: tokens.text }]}>{PRODUTO.palavra[0].toUpperCase()}</Text>
        <Text style={[estilos.palavra, { color: tokens.accent }]}>{PRODUTO.palavra[1].toUpperCase()}</Text>
      </View>
      {estado === 'checking' ? (
        <ActivityIndicator color={tokens.accent} />
      ) : (
        <>
          <Text accessibilityRole="header" style={[estilos.titulo, { color: tokens.text }]}>
            {t('bioLock.title', { produto: PRODUTO.nome })}
          </Text>
          <Text style={[estilos.texto, { color: tokens.textMuted }]}>{t('bioLock.subtitle')}</Text>
          {naoSaiu && (
            <Text role="alert" style={[estilos.texto, { color: tokens.danger }]}>
              {t('common.actionFailed')}
            </Text>
          )}
          <Pressable
            accessibilityRole="button"
            onPress={desbloquear}
            style={({ pressed }) => [estilos.botao, { backgroundColor: tokens.accent, opacity: pressed ? 0.9 : 1 }]}
          >
            <Text style={[estilos.rotulo, { color: tokens.onAccent }]}>{t('bioLock.unlock')}</Text>
          </Pressable>
          <Pressable accessibilityRole="button" hitSlop={12} onPress={sair} style={estilos.sair}>
            <Text style={[estilos.texto, { color: tokens.textMuted }]}>{t('bioLock.signOut')}</Text>
          </Pressable>
        </>
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  fundo: {
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    gap: 12,
    zIndex: 900,
  },
  palavras: { flexDirection: 'row', gap: 6, marginBottom: 12 },
  palavra: { fontSize: 15, fontWeight: '800', letterSpacing: 1.5 },
  titulo: { fontSize: 18, fontWeight: '800', textAlign: 'center' },
  texto: { fontSize: 13, textAlign: 'center' },
  botao: { borderRadius: 12, paddingVertical: 14, paddingHorizontal: 36, marginTop: 14 },
  rotulo: { fontSize: 14, fontWeight: '700' },
  sair: { paddingVertical: 10 },
});
