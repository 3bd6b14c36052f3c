import { useIsFocused, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { getAuth } from '@/data/api';
import { ensureCurrentAtletaForAthlete, getMyAtleta, getSetting, setSetting } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Auth } from '@/data/tipos';
import { useNavegar } from '@/shell/navegar';

/**
 * The state of an athlete's own record, after a sync: a new phone doesn't hold it yet, and onboarding would then make
 * a second one. `desconhecido` means that the server didn't answer and has to be asked again.
 */
export async function perfilProprio({ token, user }: Auth): Promise<'completo' | 'porCompletar' | 'desconhecido'> {
  const sincronizou = await runSync(token).then(
    () => true,
    () => false,
  );
  const atleta = await getMyAtleta(user.id);
  if (atleta?.dataNascimento) return 'completo';
  return sincronizou ? 'porCompletar' : 'desconhecido';
}

/** Kept from an athlete's sign-in until the profile is there or onboarding was left: the app may end in between. */
const POR_ACABAR = 'entradaPorAcabar';
export const acabarEntrada = () => setSetting(POR_ACABAR, '');

/** What a finished sign-in asks for next; null when the account's menu simply stays. */
type Passo = 'onboarding' | 'semPerfil' | 'verificacao' | null;

export async function passoSeguinte(auth: Auth): Promise<Passo> {
  const { id, tipo, verificacao } = auth.user;
  const perfil = await perfilProprio(auth);
  if (tipo === 'atleta') {
    if (perfil !== 'completo') return perfil === 'porCompletar' ? 'onboarding' : 'semPerfil';
    await acabarEntrada();
    await ensureCurrentAtletaForAthlete(id);
  }
  // Null says that no document was sent yet; an absent value says nothing.
  if (!verificacao?.necessaria || verificacao.pedido !== null) return null;
  return (await getSetting(`verificacao_adiada_${id}`)) === '1' ? null : 'verificacao';
}

/** Whether this sign-in is still the one on the phone. */
export const aindaEsteLogin = async ({ token }: Auth): Promise<boolean> => (await getAuth())?.token === token;

let adiada: Auth | null = null;
/** Whether this run of the app has looked for a sign-in that the end of the last one cut short. */
let procurou = false;
/** Set while the home is in front. */
let naHome: (() => void) | null = null;

/** Notes that an athlete has just signed in. */
export async function anotarEntrada({ user }: Auth): Promise<void> {
  procurou = true;
  if (user.tipo === 'atleta') await setSetting(POR_ACABAR, '1');
}

/** Leaves an athlete's onboarding to the home, because this sign-in could not open it; null when it did. */
export function adiarOnboarding(auth: Auth | null): void {
  adiada = auth;
  naHome?.();
}

async function interrompida(): Promise<Auth | null> {
  if (procurou) return null;
  procurou = true;
  return (await getSetting(POR_ACABAR)) === '1' ? getAuth() : null;
}

// Outside the hook: the compiler takes module variables for constants.
function ouvirNaHome(seguir: (auth: Auth) => Promise<void>): () => void {
  const retomar = async () => {
    const deixada = adiada;
    adiada = null;
    const auth = deixada ?? (await interrompida());
    if (auth) await seguir(auth);
  };
  const ouvir = () => void retomar().catch(() => {}); // If this fails, the profile leads to onboarding too.
  naHome = ouvir;
  ouvir();
  return () => {
    if (naHome === ouvir) naHome = null;
  };
}

function guardarParaDepois(auth: Auth): void {
  adiada = auth;
}

/** The home's part of a sign-in: opens the onboarding that was left to it, once. */
export function useOnboardingAdiado(): void {
  const { abrir } = useNavegar();
  const navegacao = useNavigation();
  const emFoco = useIsFocused();
  const seguir = useEffectEvent(async (auth: Auth) => {
    const passo = await passoSeguinte(auth);
    if (passo !== 'onboarding' && passo !== 'semPerfil') return;
    if (!(await aindaEsteLogin(auth))) return;
    if (passo === 'onboarding' && navegacao.isFocused()) abrir('onboarding');
    else guardarParaDepois(auth);
  });
  useEffect(() => (emFoco ? ouvirNaHome(seguir) : undefined), [emFoco]);
}
