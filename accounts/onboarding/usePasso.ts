import { useIsFocused, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import type { Atleta } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useNavegar } from '@/shell/navegar';
import { acabarEntrada } from '../conta/depoisDeEntrar';
import { type Candidato, comecarOnboarding, type Inicio } from './inicio';

export type PassoAtual =
  | Exclude<Inicio, { passo: 'feito' | 'perfil' }>
  | { passo: 'carregar' }
  | { passo: 'perfil'; adotado?: Candidato; proprio?: Atleta }
  | { passo: 'consentimento'; atleta: Atleta }
  | { passo: 'aEsperar' }
  | { passo: 'treinador' };

/** The step on show. Each time the screen gains focus it finds out where to begin; whoever is done goes home. */
export function usePasso(corrigir: boolean) {
  const { casa } = useNavegar();
  const navegacao = useNavigation();
  const emFoco = useIsFocused();
  const [atual, seguir] = useState<PassoAtual>({ passo: 'carregar' });

  const comecar = useAcao(async (auth) => {
    const inicio = await comecarOnboarding(auth, corrigir).catch((): Inicio => ({ passo: 'porSaber' }));
    if (!navegacao.isFocused()) return;
    if (inicio.passo === 'feito') casa();
    else seguir(inicio);
  });
  const aoFocar = useEffectEvent(comecar.fazer);
  useEffect(() => {
    if (emFoco) void aoFocar();
  }, [emFoco]);

  // Leaving these steps ends what a sign-in asks for. An app that is killed here doesn't run this: its next start leads
  // back to them.
  useEffect(() => () => void acabarEntrada().catch(() => {}), []);

  return { atual, seguir, comecar };
}
