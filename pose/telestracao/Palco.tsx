import { useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { LeitorDeVideo } from '@/platform/LeitorDeVideo';
import { useI18n } from '@/shell/i18n';
import { Espera, Fila, Mensagem, Pilha, PrimaryButton, Text } from '@/ui';
import { Desenho, NO_PALCO } from './Desenho';
import { emMegas } from './documento';
import { noPalco } from './edicao';
import { PROPORCAO, paraFracao } from './marcas';
import type { Aberto } from './useTelestracao';

/** The 16:9 box with the clip and its marks. Positions are fractions of the box, whatever the picture's own shape. */
export function Palco({ aberto }: { aberto: Aberto }) {
  const { t } = useI18n();
  const { edicao, mudar, reproducao, endereco } = aberto;
  const { tem_video, posso_editar } = edicao.documento;
  const [{ width: largura, height: altura }, medir] = useState({ width: 0, height: 0 });

  function tocar({ nativeEvent: { locationX, locationY } }: GestureResponderEvent): void {
    const toque = {
      ponto: paraFracao(locationX, locationY, largura, altura),
      instante: reproducao.posicao(),
      agora: Date.now(),
      rotulo: t(`telestracao.${edicao.ferramenta}`),
    };
    mudar((e) => noPalco(e, toque));
  }

  return (
    <View onLayout={({ nativeEvent }) => medir(nativeEvent.layout)} style={estilos.palco}>
      {endereco && (
        <LeitorDeVideo
          key={endereco}
          uri={endereco}
          ref={reproducao.ligar}
          aoAndar={reproducao.aoAndar}
          aoTocar={reproducao.aoTocar}
          aoCarregar={(duracaoMs) => duracaoMs > 0 && mudar((e) => ({ ...e, duracaoMs }))}
          aoFalhar={aberto.clipeFalhou}
        />
      )}
      {largura > 0 && <Desenho edicao={edicao} reproducao={reproducao} largura={largura} altura={altura} />}
      {endereco ? (
        <View
          accessible
          role="img"
          aria-label={t('telestracao.palco')}
          onStartShouldSetResponder={() => posso_editar && largura > 0}
          onResponderRelease={tocar}
          style={StyleSheet.absoluteFill}
        />
      ) : (
        <Pilha style={estilos.aviso}>{tem_video ? <PorMostrar aberto={aberto} /> : <SemClipe aberto={aberto} />}</Pilha>
      )}
    </View>
  );
}

function SemClipe({ aberto }: { aberto: Aberto }) {
  const { t } = useI18n();
  const { limites, posso_editar, sem_clipes } = aberto.edicao.documento;
  if (sem_clipes) {
    return (
      <Text letra="forte" centro style={{ color: NO_PALCO.texto }}>
        {t('telestracao.semClipes')}
      </Text>
    );
  }
  return (
    <>
      <Text letra="forte" centro style={{ color: NO_PALCO.texto }}>
        {t('telestracao.semClipe')}
      </Text>
      <Text letra="detalhe" centro style={{ color: NO_PALCO.apagado }}>
        {t('telestracao.limites', { segundos: limites.segundos, megas: emMegas(limites.bytes) })}
      </Text>
      {posso_editar && <EscolherClipe aberto={aberto} />}
    </>
  );
}

/** What the stage shows while there is a clip, but no picture of it. */
function PorMostrar({ aberto }: { aberto: Aberto }) {
  const { t } = useI18n();
  const { reabrirClipe, escolherClipe, aSubir, edicao } = aberto;
  if (escolherClipe.aFazer && !aSubir) return <Espera pequena />;
  return (
    <>
      <Mensagem texto={t('telestracao.naoToca')} letra="forte" centro style={{ color: NO_PALCO.texto }} />
      <Fila quebra style={{ justifyContent: 'center' }}>
        <PrimaryButton
          block={false}
          label={t('common.retry')}
          aFazer={reabrirClipe.aFazer}
          onPress={() => reabrirClipe.fazer()}
        />
        {edicao.documento.posso_editar && <EscolherClipe aberto={aberto} />}
      </Fila>
    </>
  );
}

export function EscolherClipe({ aberto: { aSubir, escolherClipe } }: { aberto: Aberto }) {
  const { t } = useI18n();
  const label = t(aSubir ? 'telestracao.aSubir' : 'telestracao.escolher');
  return <PrimaryButton block={false} label={label} disabled={aSubir} onPress={() => escolherClipe.fazer()} />;
}

const estilos = StyleSheet.create({
  palco: { aspectRatio: PROPORCAO, borderRadius: 14, overflow: 'hidden', backgroundColor: '#000000' },
  // Marks outlive their clip; they show faintly behind the words.
  aviso: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 12, backgroundColor: 'rgba(0,0,0,0.88)' },
});
