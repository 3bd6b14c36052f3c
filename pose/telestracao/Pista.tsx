import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MarcaDeTelestracao } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Text, Toque } from '@/ui';
import { escolhido } from '@/ui/escolhido';
import { alvosDasChaves } from './alvosDasChaves';
import { relogio } from './documento';
import { alternarSelecao, type Mudar, mudarMarca } from './edicao';
import { corDaMarca, paraPercent, retirar } from './marcas';
import { Pinta } from './Pinta';
import { type Reproducao, usePosicao } from './useReproducao';

const DEDO = 44;
const BARRA = 22;
const LOSANGO = 11;

interface Props {
  marca: MarcaDeTelestracao;
  selecionada: boolean;
  duracaoMs: number;
  reproducao: Reproducao;
  mudar: Mudar;
}

/** One mark along the clip. A tap on a keyframe goes to its instant, a long press removes it. */
export function Pista({ marca, selecionada, duracaoMs, reproducao, mudar }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const [largura, medir] = useState(0);
  const cor = corDaMarca(marca);
  const nome = marca.nome ?? t(`telestracao.${marca.tipo}`);
  const instantes = marca.chaves.map((chave) => chave.t);
  return (
    <View>
      <Toque
        {...escolhido(selecionada)}
        folga={{ x: 0, y: 8 }}
        onPress={() => mudar((e) => alternarSelecao(e, marca.id))}
        style={estilos.nome}
      >
        <Pinta cor={cor} />
        <Text letra="nota" peso={600} cor={selecionada ? 'text' : 'textMuted'} numberOfLines={1} style={{ flex: 1 }}>
          {nome}
        </Text>
      </Toque>
      <View onLayout={({ nativeEvent }) => medir(nativeEvent.layout.width)} style={estilos.faixa}>
        <View style={[estilos.barra, { backgroundColor: tokens.bg, borderColor: tokens.line }]}>
          <Cursor reproducao={reproducao} duracaoMs={duracaoMs} cor={tokens.text} />
        </View>
        {alvosDasChaves(instantes, duracaoMs, largura).map(({ t: instante, x, antes, depois }) => (
          <Toque
            key={instante}
            aria-label={t('telestracao.irPara', { nome, instante: relogio(instante) })}
            onPress={() => reproducao.irPara(instante)}
            onLongPress={() => mudar((e) => mudarMarca(e, marca.id, (m) => retirar(m, instante)))}
            style={[estilos.alvo, { left: x - antes, width: antes + depois }]}
          >
            <View style={[estilos.losango, { left: antes - LOSANGO / 2, backgroundColor: cor }]} />
          </Toque>
        ))}
      </View>
    </View>
  );
}

function Cursor({ reproducao, duracaoMs, cor }: Pick<Props, 'reproducao' | 'duracaoMs'> & { cor: string }) {
  const left = paraPercent(usePosicao(reproducao) / duracaoMs);
  return <View style={[estilos.cursor, { left, backgroundColor: cor }]} />;
}

const estilos = StyleSheet.create({
  nome: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 28, marginTop: 4, marginBottom: -8 },
  // With the card's padding, the margin leaves room for half a finger at both ends.
  faixa: { height: DEDO, marginHorizontal: 6, justifyContent: 'center', pointerEvents: 'box-none' },
  barra: { height: BARRA, borderRadius: 5, borderWidth: StyleSheet.hairlineWidth },
  cursor: { position: 'absolute', top: 0, bottom: 0, width: 2, marginLeft: -1 },
  alvo: { position: 'absolute', top: 0, height: DEDO },
  losango: {
    position: 'absolute',
    top: (DEDO - LOSANGO) / 2,
    width: LOSANGO,
    height: LOSANGO,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(0,0,0,0.4)',
    transform: [{ rotate: '45deg' }],
    pointerEvents: 'none',
  },
});
