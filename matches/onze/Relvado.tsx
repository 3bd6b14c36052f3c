import { StyleSheet, View } from 'react-native';
import type { LinhaDeConvocatoria } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { nomeDe } from '../registos/nomes';
import type { Alinhamento } from './alinhamento';
import { Disco, LADO } from './Disco';
import { lugaresDoSistema } from './sistemas';

const RELVA = '#226B3C';
const BRANCO = '#FFFFFF';
const GUARDA_REDES = '#F2D53C';
const NUMERO = '#10231A';
const CAL = 'rgba(255,255,255,0.45)';
/** The most room for a name, in percent of the pitch: a place 14 from the side has this much. */
const LARGURA_MAXIMA = 28;
/** A place with less than this is one of five or more side by side. */
const CINCO_EM_LINHA = 20;

interface Props {
  alinhamento: Alinhamento;
  linhas: readonly LinhaDeConvocatoria[];
  selecionado: number | null;
  onPress: (slot: number) => void;
}

/** The pitch with a system's places. */
export function Relvado({ alinhamento: { sistema, colocacao, capitao }, linhas, selecionado, onPress }: Props) {
  const { t } = useI18n();
  const lugares = lugaresDoSistema(sistema);
  return (
    <View style={estilos.relvado}>
      <View style={[estilos.area, { top: 0, borderTopWidth: 0 }]} />
      <View style={estilos.meioCampo} />
      <View style={[estilos.area, { bottom: 0, borderBottomWidth: 0 }]} />
      {lugares.map(({ slot, x, y, linha: setor }) => {
        const linha = linhas.find(({ atleta_id }) => atleta_id === colocacao[slot]);
        const aoLado = lugares.filter((outro) => outro.y === y && outro.slot !== slot);
        const largura = Math.min(LARGURA_MAXIMA, ...aoLado.map((outro) => Math.abs(outro.x - x)));
        const n = slot + 1;
        return (
          <Disco
            key={slot}
            label={linha ? t('onze.lugarCheio', { nome: nomeDe(linha), n }) : t('onze.lugarVazio', { n })}
            linha={linha}
            plantel={linhas}
            fundo={setor === 'GR' ? GUARDA_REDES : BRANCO}
            tinta={NUMERO}
            corDoNome={BRANCO}
            fundoDoNome={RELVA}
            capitao={linha?.atleta_id === capitao}
            selecionado={slot === selecionado}
            maiorNome={largura < CINCO_EM_LINHA ? 1 : undefined}
            onPress={() => onPress(slot)}
            style={[estilos.lugar, { left: `${x - largura / 2}%`, top: `${y}%`, width: `${largura}%` }]}
          />
        );
      })}
    </View>
  );
}

const estilos = StyleSheet.create({
  relvado: { width: '100%', aspectRatio: 0.72, borderRadius: 14, backgroundColor: RELVA },
  area: { position: 'absolute', left: '25%', width: '50%', height: '16%', borderWidth: 2, borderColor: CAL },
  meioCampo: { position: 'absolute', top: '50%', left: 0, right: 0, height: 2, marginTop: -1, backgroundColor: CAL },
  lugar: { position: 'absolute', marginTop: -LADO / 2 },
});
