import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Line, Polygon, Rect } from 'react-native-svg';
import { pontaDeSeta } from '@/board';
import type { MarcaDeTelestracao } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import type { Edicao } from './edicao';
import { amostra, corDaMarca, marcaDesenhavel, type Ponto } from './marcas';
import { type Reproducao, usePosicao } from './useReproducao';

/** The stage is black in both themes. */
export const NO_PALCO = { texto: '#F4F4F0', apagado: '#B9BDB8' };

interface Props {
  edicao: Edicao;
  reproducao: Reproducao;
  largura: number;
  altura: number;
}

/** A mark at this instant, in points of the stage. */
interface Posta {
  marca: MarcaDeTelestracao;
  a: Ponto;
  b: Ponto;
  selecionada: boolean;
}

/** The marks where they are at this instant of the clip. It lets touches through. */
export function Desenho({ edicao: { marcas, selecionada, pendente }, reproducao, largura, altura }: Props) {
  const posicao = usePosicao(reproducao);
  const postas = marcas.filter(marcaDesenhavel).flatMap((marca): Posta[] => {
    const chave = amostra(marca, posicao);
    if (!chave) return [];
    const a = { x: chave.x * largura, y: chave.y * altura };
    const b = { x: (chave.x2 ?? chave.x) * largura, y: (chave.y2 ?? chave.y) * altura };
    return [{ marca, a, b, selecionada: marca.id === selecionada }];
  });
  return (
    <View testID="marcas" style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      <Svg width={largura} height={altura} aria-hidden>
        {postas.map((posta) => (
          <Forma key={posta.marca.id} {...posta} raio={0.09 * Math.min(largura, altura)} />
        ))}
        {pendente && <Circle cx={pendente.x * largura} cy={pendente.y * altura} r={3} fill={NO_PALCO.texto} />}
      </Svg>
      {postas.map(
        (posta) =>
          posta.marca.tipo === 'texto' && (
            <Etiqueta key={posta.marca.id} {...posta} largura={largura} altura={altura} />
          ),
      )}
    </View>
  );
}

/** Each shape has its own opacity: on Android a group's costs a bitmap of the whole stage at every frame. */
function Forma({ marca, a, b, selecionada, raio }: Posta & { raio: number }) {
  const cor = corDaMarca(marca);
  const [grossura, opacidade] = selecionada ? [3.2, 1] : [2.2, 0.66];
  const traco = { stroke: cor, strokeWidth: grossura, strokeOpacity: opacidade, fill: 'none' };

  switch (marca.tipo) {
    case 'circulo':
      return <Circle cx={a.x} cy={a.y} r={raio} {...traco} />;
    case 'lupa':
      return <Circle cx={a.x} cy={a.y} r={raio / 2} {...traco} />;
    case 'comparar':
      return [a.x - raio, a.x + raio * 0.2].map((x, lado) => (
        <Rect key={lado ? 'b' : 'a'} x={x} y={a.y - raio * 0.7} width={raio * 0.8} height={raio * 1.4} {...traco} />
      ));
    case 'zona':
      return (
        <Rect
          x={Math.min(a.x, b.x)}
          y={Math.min(a.y, b.y)}
          width={Math.abs(a.x - b.x)}
          height={Math.abs(a.y - b.y)}
          fill={cor}
          fillOpacity={selecionada ? 0.28 : 0.18}
        />
      );
    case 'seta':
    case 'linha': {
      const ponta = marca.tipo === 'seta' ? pontaDeSeta(a, b, 4.5 * grossura) : undefined;
      const fim = ponta?.fim ?? b;
      return (
        <>
          <Line x1={a.x} y1={a.y} x2={fim.x} y2={fim.y} strokeLinecap="round" {...traco} />
          {ponta && <Polygon points={ponta.pontos} fill={cor} fillOpacity={opacidade} />}
        </>
      );
    }
    default:
      return null;
  }
}

/** The nearest place to `onde` where something of this size lies inside the stage. */
const caber = (onde: number, tamanho: number, palco: number) => Math.max(0, Math.min(onde, palco - tamanho));

/** The label of a mark. At an edge it moves inwards, or the athlete would read half of it. */
function Etiqueta({ marca, a, selecionada, largura, altura }: Posta & Pick<Props, 'largura' | 'altura'>) {
  const { t } = useI18n();
  const [{ width, height }, medir] = useState({ width: 0, height: 0 });
  const transform = [{ translateX: caber(a.x - 40, width, largura) }, { translateY: caber(a.y - 14, height, altura) }];
  return (
    <View
      onLayout={({ nativeEvent }) => medir(nativeEvent.layout)}
      style={[estilos.etiqueta, { transform, borderColor: corDaMarca(marca), opacity: selecionada ? 1 : 0.82 }]}
    >
      <Text letra="detalhe" peso={700} numberOfLines={1} style={{ color: NO_PALCO.texto }}>
        {marca.texto?.trim() || t('telestracao.textoCurto')}
      </Text>
    </View>
  );
}

const estilos = StyleSheet.create({
  etiqueta: {
    position: 'absolute',
    maxWidth: 160,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 7,
    borderWidth: 1,
    backgroundColor: 'rgba(0,0,0,0.72)',
  },
});
