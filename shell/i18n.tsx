import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { definirLinguaDosErrosBle } from '@/ble/ErroBle';
import { getSetting, setSetting } from '@/data/store';
import { anunciarLingua, linguaDeFabrica } from '@/platform/lingua';
import { LinguaDaMemoria } from './memoria';
import {
  type Argumentos,
  type Chave,
  DEFAULT_LANG,
  getActiveLang,
  LANGS,
  type Lang,
  setActiveLang,
  translate,
  type Valores,
} from './traducao';

export { type Chave, getActiveLang, localeAtivo, t, translate } from './traducao';

definirLinguaDosErrosBle(getActiveLang);

export interface RegistoDaTraducao {
  lang: Lang;
  setLang: (lang: Lang) => void;
  t: <K extends Chave>(chave: K, ...valores: Argumentos<K>) => string;
}

function registo(lang: Lang, setLang: (lang: Lang) => void): RegistoDaTraducao {
  return { lang, setLang, t: (chave, ...[valores]) => translate(lang, chave, valores as Valores | undefined) };
}

const Contexto = createContext(registo(DEFAULT_LANG, () => {}));

export function I18nProvider({ children }: { children: ReactNode }) {
  const [lang, mudar] = useState<Lang>(DEFAULT_LANG);
  const usar = (nova: Lang) => {
    setActiveLang(nova);
    mudar(nova);
  };

  useEffect(() => {
    let aqui = true;
    getSetting('langPref').then(
      (guardada) => {
        const escolhida = LANGS.find((l) => l === (guardada || linguaDeFabrica()));
        if (!aqui || !escolhida) return;
        setActiveLang(escolhida);
        mudar(escolhida);
      },
      () => {}, // Without the setting Portuguese stays.
    );
    return () => {
      aqui = false;
    };
  }, []);

  useEffect(() => anunciarLingua(lang), [lang]);

  const setLang = (nova: Lang) => {
    usar(nova);
    setSetting('langPref', nova).catch(() => {}); // The choice still holds for this run.
  };

  return (
    <Contexto value={registo(lang, setLang)}>
      <LinguaDaMemoria value={lang}>{children}</LinguaDaMemoria>
    </Contexto>
  );
}

export const useI18n = (): RegistoDaTraducao => useContext(Contexto);
