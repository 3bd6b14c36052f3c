import { useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, View } from 'react-native';
import type { DadosDaFicha, TipoDeEvento } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { useRessalto } from '@/ui/useRessalto';
import { Marcador } from '../Marcador';
import { ultimoMinuto } from '../registos/eventos';
import { type Acao, Acoes, ENTRE_ACOES } from './Acoes';
import { Cronometro } from './Cronometro';
import type { BancoDoJogo } from './criarBanco';
import type { VistaDoBanco } from './criarVista';
import { FecharFicha } from './FecharFicha';
import type { EventoVisto } from './fila';
import { Minuto } from './Minuto';
import { type CorDoCartao, Painel, type PainelAberto } from './Painel';
import { quadroDoJogo } from './quadroDoJogo';
import { pelosRegistos } from './relogio';
import { Ultimos } from './Ultimos';

const ENTRE_LINHAS = 12;
/** The room below an open panel, so that the list can always scroll until the next row is the first. */
const FOLGA = 120;

interface Props extends Pick<VistaDoBanco, 'relogio' | 'fila' | 'golo'> {
  banco: BancoDoJogo;
  ficha: DadosDaFicha;
  duracao: number;
}

/** The bench while the match is recorded. */
export function Registo({ banco, ficha, duracao, relogio: guardado, fila, golo }: Props) {
  const { t } = useI18n();
  const [escolhido, setPainel] = useState<PainelAberto | null>(null);
  const [cartao, setCartao] = useState<CorDoCartao>('amarelo');
  const [acerto, setAcerto] = useState(0);
  const { aAssentar, assentar } = useRessalto();
  const lista = useRef<ScrollView>(null);
  // Heights are kept instead of places: a browser tells of a new height, but not when a row has only moved.
  const alturas = useRef({ lista: 0, relogio: 0, acoes: 0 });
  const topoDoMinuto = useRef(0);
  const quadro = quadroDoJogo(ficha, fila);
  const ultimo = ultimoMinuto(quadro.ultimos);
  const relogio = pelosRegistos(guardado, ultimo, duracao);
  const fechada = !!ficha.jogo.ficha_fechada_em;
  const painel: PainelAberto | null =
    golo && !golo.aCorrigir ? { tipo: 'assistencia', marcador: golo.marcador } : escolhido;

  const paraOTopo = () => lista.current?.scrollTo({ y: 0, animated: false });
  const mudarPainel = (novo: PainelAberto | null) => {
    assentar();
    banco.assistir(null);
    banco.seguir();
    setPainel(novo);
    // A minute that was moved belongs to the panel in which it was.
    if (novo?.tipo !== painel?.tipo) setAcerto(0);
    if (!novo) paraOTopo();
  };
  /** Does what ends a panel. */
  const gravar = (fazer: () => void) => {
    // A slow phone may take the second tap before its views have learnt to refuse it.
    if (aAssentar) return;
    fazer();
    assentar();
    setPainel(null);
    setAcerto(0);
    if (painel && !banco.ver().golo) paraOTopo();
  };
  const registar = (tipo: TipoDeEvento, atleta?: string, atleta2?: string) =>
    gravar(() => banco.registar(tipo, acerto, atleta, atleta2));
  const tocar = (acao: Acao) => {
    if (acao === 'sofrido') registar('golo_sofrido');
    else if (acao === 'golo' && banco.corrigirMarcador()) {
      assentar();
      setPainel({ tipo: 'golo' });
    } else mudarPainel(painel?.tipo === acao ? null : { tipo: acao });
  };
  const desfazer = (evento: EventoVisto) => {
    assentar();
    banco.desfazer(evento);
  };
  /**
   * One hand has no time to scroll: a panel comes into sight, by its top or, once it can be confirmed, by its end. Of the
   * rows above, as many stay as find room, and none in part.
   */
  const mostrarPainel = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const paraOFim = layout.y + layout.height - alturas.current.lista;
    const porConfirmar = painel?.tipo === 'substituicao' && painel.sai && painel.entra;
    const topoDasAcoes = layout.y - ENTRE_LINHAS - alturas.current.acoes;
    const inteiras = [
      0,
      topoDasAcoes - ENTRE_LINHAS - alturas.current.relogio,
      topoDasAcoes,
      topoDasAcoes + (alturas.current.acoes + ENTRE_ACOES) / 2,
      layout.y,
      ...(porConfirmar ? [layout.y + topoDoMinuto.current] : []),
    ];
    lista.current?.scrollTo({ y: inteiras.find((y) => y >= paraOFim) ?? (porConfirmar ? paraOFim : layout.y) });
  };

  return (
    <ScrollView
      ref={lista}
      contentContainerStyle={{
        gap: ENTRE_LINHAS,
        paddingBottom: painel ? FOLGA : 0,
        pointerEvents: aAssentar ? 'none' : 'auto',
      }}
      showsVerticalScrollIndicator={false}
      onLayout={({ nativeEvent }) => {
        alturas.current.lista = nativeEvent.layout.height;
      }}
    >
      <Marcador jogo={ficha.jogo} nossos={quadro.golos.nossos} deles={quadro.golos.deles} />
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          alturas.current.relogio = layout.height;
        }}
      >
        <Cronometro
          banco={banco}
          relogio={relogio}
          duracao={duracao}
          ultimo={ultimo}
          ultimaTroca={ultimoMinuto(quadro.eventos.filter(({ tipo }) => tipo === 'substituicao'))}
          porJogar={!quadro.eventos.length && !fechada}
          assentar={assentar}
        />
      </View>
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          alturas.current.acoes = layout.height;
        }}
      >
        <Acoes aberta={painel?.tipo === 'assistencia' ? 'golo' : painel?.tipo} onPress={tocar} />
      </View>
      {painel && (
        <View onLayout={mostrarPainel}>
          <Cartao gap={12} style={{ padding: 12 }}>
            {!quadro.plantel.length && <Text letra="nota">{t('banco.semConvocados')}</Text>}
            <Painel
              painel={painel}
              quadro={quadro}
              cartao={cartao}
              registar={registar}
              marcar={(marcador) => gravar(() => banco.marcar(acerto, marcador))}
              assistir={(atleta) => gravar(() => banco.assistir(atleta))}
              mudar={mudarPainel}
              mudarCartao={setCartao}
              minuto={
                <View
                  onLayout={({ nativeEvent: { layout } }) => {
                    topoDoMinuto.current = layout.y;
                  }}
                >
                  <Minuto
                    relogio={relogio}
                    duracao={duracao}
                    acerto={acerto}
                    eventos={quadro.eventos}
                    doGolo={golo?.minuto}
                    onChange={setAcerto}
                  />
                </View>
              }
            />
          </Cartao>
          {/* Another phone's substitution moves the players. */}
          <ResguardoAoMudar de={quadro.emCampo.map(({ atleta_id }) => atleta_id).join()} />
        </View>
      )}
      <Ultimos quadro={quadro} desfazer={desfazer} />
      {relogio.parte === 2 && !fechada && !fila.length && (
        <FecharFicha banco={banco} jogo={ficha.jogo} duracao={duracao} ultimo={ultimo} />
      )}
      {fechada && (
        <Text letra="nota" centro>
          {t('banco.fechadaCorpo')}
        </Text>
      )}
    </ScrollView>
  );
}
