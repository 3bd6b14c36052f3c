import { Stack, useGlobalSearchParams, usePathname, useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useEffectEvent } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { aoVoltar } from '@/platform/voltar';
import { ORDEM_DA_PILHA } from '@/shell/rotas';
import { useTheme } from '@/shell/tema';
import { AlertHost, AnimatedSplash, Ecras } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { BioLock } from './BioLock';

/**
 * In the browser nothing else turns the Back key into one screen back, or to the home from a screen that a link opened.
 * On the phone the stack does it by itself.
 */
function useTeclaVoltar(): void {
  const router = useRouter();
  const emCasa = usePathname() === '/';
  const voltar = useEffectEvent(() => {
    if (router.canGoBack()) router.back();
    else if (!emCasa) router.replace('/');
    return true;
  });
  useEffect(() => {
    if (process.env.EXPO_OS !== 'web') return;
    return aoVoltar(() => voltar());
  }, []);
}

/**
 * Without this, the second tap of a double one would mark, choose or open something on the screen that the first has
 * brought.
 */
function ResguardoDoNovoEcra() {
  return <ResguardoAoMudar soNoToque de={JSON.stringify([usePathname(), useGlobalSearchParams()])} />;
}

/** The screens and what lies above them: alerts, then the lock, then the splash. */
export function Navegacao({ splashDone, onSplashDone }: { splashDone: boolean; onSplashDone: () => void }) {
  const { tokens } = useTheme();
  useTeclaVoltar();
  return (
    <SafeAreaProvider>
      <StatusBar hidden />
      <Ecras>
        <Stack
          screenOptions={{
            headerShown: false,
            headerShadowVisible: false,
            contentStyle: { backgroundColor: tokens.bg },
          }}
        >
          {ORDEM_DA_PILHA.map((rota) => (
            <Stack.Screen key={rota} name={rota} options={{ headerShown: false }} />
          ))}
        </Stack>
      </Ecras>
      <ResguardoDoNovoEcra />
      <AlertHost />
      <BioLock />
      {!splashDone && <AnimatedSplash onDone={onSplashDone} />}
    </SafeAreaProvider>
  );
}
