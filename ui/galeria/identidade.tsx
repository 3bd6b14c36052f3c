/*
 * Shows what gives the app its look: type, brand, icons and colours. Icons and colours are read
 * from the tables themselves, so an addition there appears without a change here, whereas the
 * letter styles, weights and text colours are lists kept by hand. Icons and colours share
 * `Amostra`, which sets a sample above its name.
 */
import type { ReactNode } from 'react';
import { Image, View } from 'react-native';
import { useTheme } from '@/shell/tema';
import { BrandMark, Fila, Icon, type IconName, type Letra, Pilha, SecondaryButton, Text } from '@/ui';
import { colors } from '@/ui/colors';
import { ICONES } from '@/ui/icones.dados';
import { ARRANQUE } from '@/ui/marca';
import { SUP } from '@/ui/sup';
import { Seccao } from './Seccao';

/**
 * The type refuses a name that isn't a `Letra`, but doesn't notice one that is left out: a new
 * style has to be added here to be seen.
 */
const LETRAS: Letra[] = ['figura', 'destaque', 'titulo', 'cartao', 'forte', 'corpo', 'nota', 'detalhe', 'miudo'];
/**
 * In `fontes.ts`, 400 falls back to the regular font and 800 leads to another family than 500 to
 * 700. A 900 would name the same font as 800.
 */
const PESOS = [400, 500, 600, 700, 800] as const;
/**
 * Five names and one plain hex value, since a text's colour may be given either way. `as const`
 * keeps them literal, so that they fit the type of `cor`.
 */
const CORES = ['accent', 'bom', 'aviso', 'mau', 'info', '#A78BFA'] as const;

export function Letras() {
  return (
    <Seccao nome="Text · Pilha · Fila">
      <Pilha gap={4}>
        {LETRAS.map((letra) => (
          <Text key={letra} letra={letra}>
            {letra}: ação e reação
          </Text>
        ))}
      </Pilha>
      <Fila entre>
        {PESOS.map((peso) => (
          <Text key={peso} letra="corpo" peso={peso}>
            {peso}
          </Text>
        ))}
      </Fila>
      <Fila quebra gap={12}>
        {CORES.map((cor) => (
          <Text key={cor} letra="forte" cor={cor}>
            {cor}
          </Text>
        ))}
      </Fila>
    </Seccao>
  );
}

/**
 * The still image of the start is shown at its own size and on its own background. The button only
 * reports the press: the animation must cover the whole page, so `Galeria` mounts it.
 */
export function Marca({ aoArrancar }: { aoArrancar: () => void }) {
  // `colors.bg` steps in when `ARRANQUE` sets no background.
  const { imagem, largura, altura, fundo = colors.bg } = ARRANQUE;
  return (
    <Seccao nome="BrandMark · AnimatedSplash">
      <Fila quebra gap={12}>
        <BrandMark />
        <BrandMark size={56} />
        <BrandMark size={112} />
      </Fila>
      <View style={{ alignItems: 'center', paddingVertical: 40, borderRadius: 16, backgroundColor: fundo }}>
        <Image source={imagem} style={{ width: largura, height: altura }} />
      </View>
      <SecondaryButton icon="player-play" label="AnimatedSplash" onPress={aoArrancar} />
    </Seccao>
  );
}

/**
 * `Object.keys` is typed as plain strings, hence the cast back to `IconName`.
 */
export function Icones() {
  return (
    <Seccao nome="Icon">
      <Fila quebra gap={0}>
        {(Object.keys(ICONES) as IconName[]).map((nome) => (
          <Amostra key={nome} nome={nome}>
            <Icon name={nome} size={28} cor="text" />
          </Amostra>
        ))}
      </Fila>
    </Seccao>
  );
}

export function Cores() {
  const { tokens } = useTheme();
  // `SUP` also has entries that aren't strings and can't fill a swatch. The filter drops them, and
  // its type predicate tells TypeScript that name and colour are both strings from here on.
  const umas = Object.entries(SUP).filter((par): par is [string, string] => typeof par[1] === 'string');
  // The border keeps a swatch visible when its colour is the same as the page behind it.
  const mancha = { width: 44, height: 28, borderRadius: 6, borderWidth: 1, borderColor: tokens.textMuted };
  // One block per palette, keyed by the name of its first colour; those three names have to
  // differ.
  return (
    <Seccao nome="tokens · SUP · colors">
      {[Object.entries(tokens), umas, Object.entries(colors)].map((cores) => (
        <Fila key={cores[0]?.[0]} quebra gap={0}>
          {cores.map(([nome, cor]) => (
            <Amostra key={nome} nome={nome}>
              <View style={[mancha, { backgroundColor: cor }]} />
            </Amostra>
          ))}
        </Fila>
      ))}
    </Seccao>
  );
}

/**
 * A quarter of the width puts four samples on a line. This relies on the callers' `gap={0}`: with
 * any gap, four quarters would be wider than the row and the fourth would wrap. Long names are cut
 * to one line, so that the rows stay level.
 */
function Amostra({ nome, children }: { nome: string; children: ReactNode }) {
  return (
    <Pilha gap={4} style={{ width: '25%', alignItems: 'center', paddingVertical: 7 }}>
      {children}
      <Text letra="miudo" numberOfLines={1}>
        {nome}
      </Text>
    </Pilha>
  );
}
