import { useIsFocused } from 'expo-router';
import { type ComponentType, useEffect, useState } from 'react';
import { carregarCamaraDePose, pedirCamara, temPermissaoDaCamara } from '@/platform/camara';
import type { Ajuste, CamaraDePoseProps, Processador } from '@/platform/camara.tipos';
import { aoSairDaFrente, aoVirParaAFrente } from '@/platform/frente';
import { ligarAoCanal } from './detecoes';
import type { PoseChannel } from './PoseChannel';

export interface PoseCameraProps {
  active?: boolean;
  resizeMode?: Ajuste;
}

/**
 * The camera that fills this channel. It turns itself off below another screen and while the app is not in front, so
 * a screen leaves it in place: Android's question about the permission takes the app from the front, and a camera that
 * was mounted anew on each return would ask for ever.
 */
export function makeRealCamera(channel: PoseChannel): ComponentType<PoseCameraProps> {
  // biome-ignore lint/correctness/noComponentHookFactories: called once per channel.
  return function RealPoseCamera({ active = true, resizeMode = 'cover' }) {
    const permitida = usePermissao(channel);
    const emFoco = useIsFocused();
    const naFrente = useNaFrente();
    return permitida && active && emFoco && naFrente ? <Aberta channel={channel} resizeMode={resizeMode} /> : null;
  };
}

const anotarResposta = (channel: PoseChannel, resposta: boolean | undefined) =>
  void Object.assign(channel.status, { permission: resposta === true, refused: resposta === false });

/** Asks once, and again when a grant was taken back. A grant given in the phone's settings counts on the return. */
function usePermissao(channel: PoseChannel): boolean {
  const [resposta, setResposta] = useState<boolean>();
  const permitida = resposta === true;
  useEffect(() => anotarResposta(channel, resposta), [channel, resposta]);
  useEffect(() => {
    // A question that can't be put counts as a refusal.
    if (!permitida) pedirCamara().then(setResposta, () => setResposta(false));
  }, [permitida]);
  useEffect(() => aoVirParaAFrente(() => void temPermissaoDaCamara().then(setResposta)), []);
  return permitida;
}

function useNaFrente(): boolean {
  const [naFrente, setNaFrente] = useState(true);
  useEffect(() => aoSairDaFrente(() => setNaFrente(false)), []);
  useEffect(() => aoVirParaAFrente(() => setNaFrente(true)), []);
  return naFrente;
}

/** One showing of the camera: it starts on the GPU, and goes to the CPU at the detector's first error. */
function Aberta({ channel, resizeMode }: { channel: PoseChannel; resizeMode: Ajuste }) {
  const [ligacao] = useState(() => ligarAoCanal(channel));
  const [processador, setProcessador] = useState<Processador>('gpu');
  const [Camara, setCamara] = useState<ComponentType<CamaraDePoseProps>>();
  useEffect(() => {
    carregarCamaraDePose().then(
      (carregada) => setCamara(() => carregada),
      (erro: Error) => ligacao.aoFalhar({ code: erro.name, message: erro.message }),
    );
  }, [ligacao]);

  if (!Camara) return null;
  return (
    <Camara
      resizeMode={resizeMode}
      processador={processador}
      aoDetetar={ligacao.aoDetetar}
      aoRodar={ligacao.aoRodar}
      aoFalhar={(erro, quem) => {
        ligacao.aoFalhar(erro);
        if (quem === 'detetor') setProcessador('cpu');
      }}
    />
  );
}
