import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { useColorScheme } from 'react-native';
import { PRODUTO } from '@/data/produto';
import { getSetting, setSetting } from '@/data/store';
import { useLetra } from '@/platform/letra';
import { darkTokens, resolveTheme, type Theme, type ThemePref, type ThemeTokens, tokensFor } from './cores';

interface RegistoDoTema {
  tokens: ThemeTokens;
  theme: Theme;
  pref: ThemePref;
  setPref: (pref: ThemePref) => void;
  /** How many times their normal size the letters have, by the phone's settings. */
  letra: number;
}

const SEM_PROVIDER: RegistoDoTema = {
  tokens: tokensFor('dark', PRODUTO.id),
  theme: 'dark',
  pref: 'system',
  setPref: () => {},
  letra: 1,
};

const Contexto = createContext(SEM_PROVIDER);

const ePref = (valor: string | null): valor is ThemePref => valor === 'dark' || valor === 'light' || valor === 'system';

export function ThemeProvider({ children }: { children: ReactNode }) {
  const sistema = useColorScheme();
  const letra = useLetra();
  const [pref, mudar] = useState<ThemePref>('system');

  useEffect(() => {
    let aqui = true;
    getSetting('themePref').then(
      (guardada) => {
        if (aqui && ePref(guardada)) mudar(guardada);
      },
      () => {}, // Without the setting the phone's own scheme stays.
    );
    return () => {
      aqui = false;
    };
  }, []);

  const theme = resolveTheme(pref, sistema);
  const setPref = (nova: ThemePref) => {
    mudar(nova);
    setSetting('themePref', nova).catch(() => {}); // The choice still holds for this run.
  };

  return <Contexto value={{ tokens: tokensFor(theme, PRODUTO.id), theme, pref, setPref, letra }}>{children}</Contexto>;
}

/** Over a camera's picture the kit is dark and gold, whatever the theme. */
export function TemaEscuro({ children }: { children: ReactNode }) {
  return <Contexto value={{ ...useTheme(), tokens: darkTokens, theme: 'dark' }}>{children}</Contexto>;
}

export const useTheme = (): RegistoDoTema => useContext(Contexto);
