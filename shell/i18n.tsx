import { createContext, type ReactNode, useContext, useEffect, useReducer, useState } from 'react';
import { definirLinguaDosErrosBle } from '@/ble/ErroBle';
import { getSetting, setSetting } from '@/data/store';
import { anunciarLingua, linguaDeFabrica } from '@/platform/lingua';
import { LinguaDaMemoria } from './memoria';
import { carregarMetade } from './metades';
import { textosNovos } from './textosNovos';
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

export { type Chave, emPalavras, getActiveLang, localeAtivo, t, translate } from './traducao';

definirLinguaDosErrosBle(getActiveLang);

export interface RegistoDaTraducao {
  lang: Lang;
  /** Fails where the texts of that language can't be fetched; the app then stays as it was. */
  setLang: (lang: Lang) => Promise<void>;
  t: <K extends Chave>(chave: K, ...valores: Argumentos<K>) => string;
}

function registo(lang: Lang, setLang: RegistoDaTraducao['setLang']): RegistoDaTraducao {
  return { lang, setLang, t: (chave, ...[valores]) => translate(lang, chave, valores as Valores | undefined) };
}

const Contexto = createContext(registo(DEFAULT_LANG, async () => {}));

export function I18nProvider({ children }: { children: ReactNode }) {
  const [escolhida, mudar] = useState<Lang>();
  const [versao, contarVersao] = useReducer((n: number) => n + 1, 0);
  const lang = escolhida ?? DEFAULT_LANG;
  useEffect(() => textosNovos.ouvir(contarVersao), []);
  useEffect(() => {
    let aqui = true;
    const usar = async (procurada: string | null) => {
      const nova = LANGS.find((l) => l === procurada);
      if (!nova) return;
      await carregarMetade(nova);
      if (!aqui) return;
      setActiveLang(nova);
      mudar(nova);
    };
    // The choice is in the store, which opens later. Without it, or without its texts, the language stays.
    const deFabrica = usar(linguaDeFabrica()).catch(() => mudar(DEFAULT_LANG));
    Promise.all([getSetting('langPref'), deFabrica])
      .then(([guardada]) => usar(guardada))
      .catch(() => {});
    return () => {
      aqui = false;
    };
  }, []);

  // Before a choice is known, the page stays as the server wrote it.
  useEffect(() => {
    if (escolhida) anunciarLingua(escolhida);
  }, [escolhida]);

  const setLang = async (nova: Lang) => {
    await carregarMetade(nova);
    setActiveLang(nova);
    mudar(nova);
    setSetting('langPref', nova).catch(() => {}); // The choice still holds for this run.
  };

  return (
    <Contexto value={registo(lang, setLang)}>
      <LinguaDaMemoria value={versao ? `${lang} ${versao}` : lang}>{children}</LinguaDaMemoria>
    </Contexto>
  );
}

export const useI18n = (): RegistoDaTraducao => useContext(Contexto);
