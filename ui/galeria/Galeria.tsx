/*
 * Puts the sample sections and forty numbered rows into a single list, so that they scroll
 * together. `useEndereco` first brings theme, language and letter size into line with the address.
 * The page itself holds just two pieces of state, the open window and the running splash; the
 * sections ask for them through callbacks, and closing or finishing clears them again.
 */
import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { mudarLetra } from '@/platform/letra';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { AnimatedSplash, BackHeader, FatiaDoGrupo, Linha, Lista, Screen } from '@/ui';
import { ComJanela } from '@/ui/Janela';
import { Alertas, Botoes, Ligacoes } from './acoes';
import { Barras, Cargas, Chegadas, Curvas, Etiquetas } from './dados';
import { Campos, Cursores, Datas, Escolhas } from './formularios';
import { Cores, Icones, Letras, Marca } from './identidade';
import { type FormaDaJanela, JanelaDeExemplo, Janelas } from './janelas';
import { Avatares, Cabecalhos, Cartoes, Destaques, Linhas, Listas } from './superficies';

/** Theme, language and letter size from the address: `/galeria?tema=light&lang=en&letra=1.3`. The edition is the phone's. */
function useEndereco(): void {
  const { tema, lang: lingua, letra: vezes } = useLocalSearchParams<{ tema?: string; lang?: string; letra?: string }>();
  const { pref, setPref, letra } = useTheme();
  const { lang, setLang } = useI18n();
  // Runs after every render, as it has no dependency list. The comparisons with the current values
  // are what stops it: without them each setter would cause a render that calls the setter again.
  // It also means that the address wins: with `tema=light` in it, a switch to dark elsewhere is
  // undone after the next render.
  useEffect(() => {
    if ((tema === 'light' || tema === 'dark') && tema !== pref) setPref(tema);
    if ((lingua === 'pt' || lingua === 'en') && lingua !== lang) void setLang(lingua);
    // A missing or unreadable size becomes NaN, which is not greater than 0, so it is passed over,
    // as are 0 and negative numbers.
    if (Number(vezes) > 0 && Number(vezes) !== letra) mudarLetra(Number(vezes));
  });
}

/**
 * Stands in for a reload when the list is pulled: it settles after one second and fetches nothing.
 */
const demorar = () => new Promise<void>((feito) => setTimeout(feito, 1000));

/**
 * The texts serve as the rows' keys as well, so they must differ; the number at the end sees to
 * that.
 */
const LINHAS = Array.from({ length: 40 }, (_, i) => `FatiaDoGrupo ${i + 1}`);

/** Every shared component in every state, for whoever designs and for screenshot tests. */
export function Galeria() {
  useEndereco();
  // The splash is mounted while this is true. `onDone` takes it away, so that the next press
  // mounts a new one that starts from the beginning.
  const [arranque, setArranque] = useState(false);
  // Which sample window is open, or null for none. `Janelas` sets it, and the window's own
  // `aoFechar` sets it back.
  const [janela, setJanela] = useState<FormaDaJanela | null>(null);
  return (
    <ComJanela janela={janela && <JanelaDeExemplo forma={janela} aoFechar={() => setJanela(null)} />}>
      <Screen scroll={false}>
        <Lista
          comCampos
          aoPuxar={demorar}
          cabecalho={<BackHeader title="Galeria" />}
          topo={
            <>
              <Letras />
              <Cartoes />
              <Linhas />
              <Botoes />
              <Ligacoes />
              <Escolhas />
              <Campos />
              <Cargas />
              <Chegadas />
              <Etiquetas />
              <Barras />
              <Avatares />
              <Cabecalhos />
              <Destaques />
              <Alertas />
              <Janelas aoAbrir={setJanela} />
              <Datas />
              <Cursores />
              <Curvas />
              <Marca aoArrancar={() => setArranque(true)} />
              <Icones />
              <Cores />
              <Listas />
            </>
          }
          data={LINHAS}
          keyExtractor={(linha) => linha}
          renderItem={({ item, index }) => (
            <FatiaDoGrupo lugar={index} de={LINHAS.length}>
              <Linha simples title={item} />
            </FatiaDoGrupo>
          )}
        />
      </Screen>
      {arranque && <AnimatedSplash onDone={() => setArranque(false)} />}
    </ComJanela>
  );
}
