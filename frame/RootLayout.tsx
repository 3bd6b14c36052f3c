import { QueryClientProvider } from '@tanstack/react-query';
import { useNavigationContainerRef, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { setSyncRunner, syncNow } from '@/data/agenda';
import { aoApagaremConta, getAuth, setUnauthorizedHandler } from '@/data/api';
import { expirarLogin, retomarLogin } from '@/data/login';
import {
  aoSairemAtletas,
  clearActiveAssignment,
  ensureCurrentAtletaForAthlete,
  guardarAdiadas,
  initDb,
  repairSessionPlanCreatedByIfNeeded,
} from '@/data/store';
import { aoReceber, aoRecusarTreinos, runSync } from '@/data/sync';
import { avisarServidor } from '@/data/terminadas';
import type { Auth } from '@/data/tipos';
import { aoVoltarARede } from '@/platform/aoVoltarARede';
import { comSplash, registosAbertos } from '@/platform/arranque';
import { aoTocarAviso, mostrarAvisosComAppAberta, ultimoAvisoTocado } from '@/platform/avisos';
import { esconderBarra } from '@/platform/barra';
import { aoVirParaAFrente } from '@/platform/frente';
import { abrirAviso, cancelarAvisosDoAtleta, registarPush } from '@/shell/avisos';
import { recarregarAVista, recarregarTudo } from '@/shell/carregar';
import { ligarPreparacao } from '@/shell/ecrasAPostos';
import { textoDaFalha } from '@/shell/falha';
import { I18nProvider, t } from '@/shell/i18n';
import { anotarRecusa, consultas, largarAtletas, ouvirLogin } from '@/shell/login';
import { jaMostra } from '@/shell/rotas';
import { ThemeProvider } from '@/shell/tema';
import { appAlert } from '@/ui';
import { prepararRota } from './aoAbrir';
import { despedirConta } from './despedirConta';
import { dizerRecusados } from './dizerRecusados';
import { Navegacao } from './Navegacao';
import { useFontes } from './useFontes';
import { vigiarCopias } from './vigiarCopias';

ouvirLogin();
mostrarAvisosComAppAberta();
ligarPreparacao(prepararRota);
// The records open while the first screen is drawn; whoever asks for them waits for this, or opens them anew.
initDb().catch(() => {});

/** The navigation bar hides; where the phone refuses, it stays. */
function imersivoAndroid(): void {
  esconderBarra().catch(() => {});
}

/** For a signed-in athlete the drills record results for their own profile, also those that waited for it. */
async function manterAtletaAtual(auth: Auth | null): Promise<void> {
  if (auth?.user.tipo === 'atleta') await ensureCurrentAtletaForAthlete(auth.user.id);
  await guardarAdiadas();
}

/** A run needs the account's own records, which the start may still be opening. */
async function correrSync(registos: Promise<unknown>): Promise<void> {
  void avisarServidor();
  await registos.catch(() => {});
  const auth = await getAuth();
  if (!auth) return;
  await runSync(auth.token);
  await manterAtletaAtual(auth);
}

/** The screen in front may be showing what has just changed. */
async function mostrarRecebido(): Promise<void> {
  await getAuth()
    .then(manterAtletaAtual)
    .catch(() => {});
  void recarregarTudo();
}

/**
 * Tells why the records don't open, but only in the browser, where the person can mend it: another tab may be in the
 * way. On the phone nothing is said, since each later call opens the database again by itself.
 */
function semDados(erro: unknown): void {
  const texto = process.env.EXPO_OS === 'web' && textoDaFalha(erro);
  if (texto) appAlert(t('common.error'), texto);
}

async function abrirRegistos(): Promise<Auth | null> {
  await initDb().catch((erro) => {
    semDados(erro);
    throw erro;
  });
  return retomarLogin();
}

/** What waits for the records, in order. A failure ends the chain; the next start runs it again. */
async function prepararDados(registos: Promise<Auth | null>, abrir: (endereco: string) => void): Promise<void> {
  const auth = await registos;
  // The app may have been ended in a drill that a training had opened: that training is no longer armed.
  await clearActiveAssignment();
  await repairSessionPlanCreatedByIfNeeded();
  await manterAtletaAtual(auth);
  if (auth?.user.tipo !== 'atleta') void cancelarAvisosDoAtleta();
  if (auth) void registarPush(auth.token);
  const aviso = await ultimoAvisoTocado().catch(() => null);
  if (aviso) void abrirAviso(aviso, abrir);
}

function useServicos(): void {
  const router = useRouter();
  const navegacao = useNavigationContainerRef();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the services live as long as the root, whatever it draws.
  useEffect(() => {
    const abrir = (destino: string) => {
      const ecra = navegacao.getCurrentRoute();
      // A notice about what is in front brings its news there, not a second copy of the screen.
      if (ecra && jaMostra(ecra, destino)) void recarregarAVista();
      else router.push(destino);
    };
    const registos = abrirRegistos();
    registos.then(registosAbertos, registosAbertos);
    prepararDados(registos, abrir).catch(() => {});
    setSyncRunner(() => correrSync(registos));
    const pararRececao = aoReceber(() => void mostrarRecebido());
    setUnauthorizedHandler((token) => {
      anotarRecusa(token);
      void expirarLogin(token);
    });
    const pararApagadas = aoApagaremConta((conta) => {
      const [casa, entrar] = [() => router.dismissTo('/'), () => router.push('/conta')];
      // On a full phone this may fail: the server's answer to the next request starts it again.
      void registos.then(() => despedirConta(conta, { casa, entrar })).catch(() => {});
    });
    syncNow();
    imersivoAndroid();
    const dizer = () => void dizerRecusados().catch(() => {});
    void registos.then(dizer, dizer);
    const pararRecusas = aoRecusarTreinos(dizer);
    const pararFrente = aoVirParaAFrente(() => {
      dizer();
      // While the app was away somebody else may have answered, or ended this person's access.
      void consultas.invalidateQueries();
      syncNow();
      imersivoAndroid();
    });
    const pararRede = aoVoltarARede(syncNow);
    const pararAvisos = aoTocarAviso((aviso) => void abrirAviso(aviso, abrir));
    const pararSaidas = aoSairemAtletas(largarAtletas);
    const pararLimpeza = vigiarCopias();
    return () => {
      pararLimpeza();
      pararRecusas();
      pararSaidas();
      pararApagadas();
      pararRececao();
      pararFrente();
      pararRede();
      pararAvisos();
      setSyncRunner(null);
      setUnauthorizedHandler(null);
    };
  }, []);
}

export function RootLayout() {
  const [splashDone, setSplashDone] = useState(() => !comSplash());
  useFontes();
  useServicos();

  return (
    <QueryClientProvider client={consultas}>
      <ThemeProvider>
        <I18nProvider>
          <Navegacao splashDone={splashDone} onSplashDone={() => setSplashDone(true)} />
        </I18nProvider>
      </ThemeProvider>
    </QueryClientProvider>
  );
}
