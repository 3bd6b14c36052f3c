import { useId } from 'react';
import { Image, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { PRODUTO } from '@/data/produto';
import { useTheme } from '@/shell/tema';
import { EMBLEMA } from './marca';
import { Text } from './Text';

/** The edition's emblem at the given height; an edition without one shows its name. */
export function BrandMark({ size = 42 }: { size?: number }) {
  return (
    <View role="img" aria-label={PRODUTO.nome} accessible>
      <Desenho size={size} />
    </View>
  );
}

function Desenho({ size }: { size: number }) {
  const { theme } = useTheme();
  const id = useId();
  if (EMBLEMA?.tipo === 'imagem') {
    const largura = Math.round(size * EMBLEMA.proporcao);
    return <Image source={EMBLEMA.imagem} resizeMode="contain" style={{ width: largura, height: size }} />;
  }
  if (EMBLEMA?.tipo === 'desenho') {
    // In the browser the gradients of every emblem on the page share one name space.
    return <SvgXml xml={EMBLEMA.svg[theme].replaceAll('brilho', id)} aria-hidden width={size} height={size} />;
  }
  const [primeira, segunda] = PRODUTO.palavra;
  return (
    <Text numberOfLines={1} peso={800} style={{ fontSize: Math.round(size * 0.48) }}>
      {primeira}
      <Text cor="accent" peso={800}>
        {segunda}
      </Text>
    </Text>
  );
}
