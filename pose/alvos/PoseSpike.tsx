import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { type QuemTreina, quemTreina } from '@/data/store';
import { manterAcordado } from '@/platform/acordado';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { TemaEscuro } from '@/shell/tema';
import { useEcraQueRoda } from '@/shell/useEcraQueRoda';
import { colors } from '@/ui/colors';
import { ComJanela } from '@/ui/Janela';
import { Resguardo } from '@/ui/Resguardo';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { medirVista } from '../camara/PoseChannel';
import { usePoseDetector } from '../camara/usePoseDetector';
import { gridNxM } from '../camara/zonas';
import { CartaoDoResultado, type Desfecho } from './CartaoDoResultado';
import { Corrida } from './Corrida';
import type { Marcador } from './correrAlvos';
import { Enquadrar } from './Enquadrar';
import { ESCOLHAS_INICIAIS, nivelMaximo, provaDe, rotulosDe } from './escolhas';
import { Frente } from './Frente';
import { LinhaDeEstado } from './LinhaDeEstado';
import { Painel } from './Painel';
import { PoseMarkerLayer } from './PoseMarkerLayer';
import { loadSounds, unloadSounds } from './sons';
import { useDefinicoes } from './useDefinicoes';
import { useRegistar } from './useRegistar';
import { ZoneOverlay } from './ZoneOverlay';

/** `corrida` is the countdown and the run; a finished run has its `desfecho` once the store has answered. */
type Passo =
  { fase: 'idle' } | { fase: 'framing' | 'corrida'; atleta: QuemTreina } | { fase: 'finished'; desfecho?: Desfecho };

/** The target drill: zones light up over the front camera's picture, and the athlete hits them with the hands. */
export function PoseSpike() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const emFoco = useIsFocused();
  const tipo = useLogin()?.user.tipo;
  const { channel, CameraView } = usePoseDetector();
  const { dados: atleta = null, estado } = useCarregarLocal(['quemTreina'], quemTreina);
  const nomeDe = useNomesDistintos();
  const { definicoes, definir, aLer } = useDefinicoes();
  const registar = useRegistar();
  const [escolhas, setEscolhas] = useState(ESCOLHAS_INICIAIS);
  const [vista, setVista] = useState({ width: 0, height: 0 });
  const [passo, setPasso] = useState<Passo>({ fase: 'idle' });
  const [pontos, setPontos] = useState(0);
  const prova = provaDe(escolhas);
  const deitado = vista.width > vista.height;
  const comRankings = tipo === 'treinador' || tipo === 'dirigente';

  useEcraQueRoda();
  useEffect(() => (emFoco ? manterAcordado('alvos') : undefined), [emFoco]);
  useEffect(() => {
    void loadSounds();
    return () => void unloadSounds();
  }, []);
  // A tapped notice may open another screen over a run: that is leaving it, and nothing is stored.
  useEffect(() => {
    if (!emFoco) setPasso((antes) => (antes.fase === 'finished' ? antes : { fase: 'idle' }));
  }, [emFoco]);

  const medir = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { width, height } = layout;
    // In the browser this view has no size while it lies below another screen.
    if (!width || !height) return;
    medirVista(channel, layout);
    setVista({ width, height });
    setEscolhas((antes) => ({ ...antes, nivel: Math.min(antes.nivel, nivelMaximo(width > height)) }));
  };
  const startRun = () => {
    if (!atleta) return abrir('atletas');
    setPontos(0);
    setPasso({ fase: definicoes.assistenteEnquadramento ? 'framing' : 'corrida', atleta });
  };
  const terminar = async (marcador: Marcador, quem: QuemTreina) => {
    setPontos(marcador.pontos);
    setPasso({ fase: 'finished' });
    const registo = await registar(prova, marcador, quem);
    setPasso({ fase: 'finished', desfecho: { prova, marcador, registo } });
  };
  const fechar = () => setPasso({ fase: 'idle' });

  const meta = t('drillPoseSpike.meta', {
    ...rotulosDe(prova),
    atleta: atleta ? nomeDe(atleta) : t('drillPoseSpike.semAtleta'),
  });
  const linhaDeEstado = <LinhaDeEstado channel={channel} pontos={pontos} meta={meta} />;
  // The result's card is taken away while the rankings lie above it, or it would take their Back key.
  const cartao = emFoco && passo.fase === 'finished' && passo.desfecho && (
    <CartaoDoResultado {...passo.desfecho} comRankings={comRankings} aoRepetir={startRun} aoFechar={fechar} />
  );

  return (
    <TemaEscuro>
      <ComJanela janela={cartao}>
        <View style={{ flex: 1, backgroundColor: colors.bg }} onLayout={medir}>
          <CameraView />
          {vista.width > 0 && (
            <PoseMarkerLayer {...vista} channel={channel} track={definicoes.trackPoint} debug={escolhas.keypoints} />
          )}
          {passo.fase === 'corrida' ? (
            <Corrida
              channel={channel}
              vista={vista}
              prova={prova}
              definicoes={definicoes}
              aoTerminar={(fim) => terminar(fim, passo.atleta)}
            />
          ) : (
            <ZoneOverlay
              {...vista}
              zones={gridNxM(prova.nivel.rows, prova.nivel.cols)}
              targets={[]}
              dark={definicoes.darkZones}
            />
          )}
          {passo.fase === 'framing' && (
            <Enquadrar
              channel={channel}
              deitado={deitado}
              linhaDeEstado={linhaDeEstado}
              aoComecar={() => setPasso({ ...passo, fase: 'corrida' })}
              aoCancelar={fechar}
            />
          )}
          {(passo.fase === 'idle' || passo.fase === 'finished') && (
            <Frente>
              {linhaDeEstado}
              {passo.fase === 'idle' && estado !== 'carregar' && !aLer && (
                <Painel
                  atleta={atleta}
                  deitado={deitado}
                  comRankings={comRankings}
                  escolhas={escolhas}
                  definicoes={definicoes}
                  definir={definir}
                  escolher={(novas) => setEscolhas((antes) => ({ ...antes, ...novas }))}
                  aoComecar={startRun}
                />
              )}
            </Frente>
          )}
        </View>
      </ComJanela>
      <Resguardo key={passo.fase} />
    </TemaEscuro>
  );
}
