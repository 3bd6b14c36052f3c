import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { getAuth } from '@/data/api';
import { createPoseAnalise } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Atleta, PoseAnalise } from '@/data/tipos';
import { escolherVideo, recuperarVideo } from '@/platform/videos';
import type { OrigemDoVideo, Video } from '@/platform/videos.tipos';
import { recarregarAVista } from '@/shell/carregar';
import { textoDaFalha } from '@/shell/falha';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { enviarVideoParaAnalise } from '../servico/enviarVideoParaAnalise';
import { useDizerDoEnvio } from '../servico/useDizerDoEnvio';
import { useGuardaDoVideo } from '../servico/useGuardaDoVideo';
import { MAX_DUR_SEC, validarVideo } from '../servico/validarVideo';

type Vista = PoseAnalise['vista'];

/** Nothing is written on the phone until the service has taken the clip. */
async function submeter(token: string, atleta: Atleta, vista: Vista, video: Video): Promise<void> {
  // The server takes no clip of an athlete whom it doesn't know. Should this fail, the upload says why.
  if (!atleta.syncedAt) await runSync(token).catch(() => {});
  const { jobId, readToken, uploadUrl } = await enviarVideoParaAnalise(token, vista, video, atleta.id);
  const trabalho = { jobId, readToken, pollUrl: uploadUrl };
  await createPoseAnalise({ atletaId: atleta.id, atletaNome: atleta.nome, vista, status: 'a_processar', ...trabalho });
}

/** The clip of a new analysis: choosing it, sending it, and the one line that says what went wrong. */
export function useCaptura() {
  const { t } = useI18n();
  const { reabrir } = useNavegar();
  const navegacao = useNavigation();
  const guarda = useGuardaDoVideo();
  const [video, setVideo] = useState<Video | null>(null);
  const [erro, setErro] = useState<string | null>(null);
  const dizerDoEnvio = useDizerDoEnvio(t('analiseCaptura.title'), setErro);

  const ficarCom = (novo: Video | null) => {
    guarda.guardar(novo?.uri ?? null);
    setVideo(novo);
  };

  const receber = (novo: Video) => {
    const recusa = validarVideo(novo.duracaoMs, novo.bytes);
    // Also a refused clip is taken first, so that its copy is deleted.
    ficarCom(novo);
    if (recusa) ficarCom(null);
    setErro(recusa && textoDaFalha(recusa));
  };
  const recuperar = useEffectEvent(async () => {
    const deixado = await recuperarVideo();
    if (deixado) receber(deixado);
  });
  useEffect(() => {
    // Without it the clip is filmed again, as if there were none.
    recuperar().catch(() => {});
  }, []);

  const escolha = useAcaoLocal(
    async (origem: OrigemDoVideo) => {
      const escolhido = await escolherVideo(origem, MAX_DUR_SEC);
      if (escolhido.tipo === 'semPermissao') setErro(t('analiseCaptura.semPermissaoCamara'));
      if (escolhido.tipo === 'escolhido') receber(escolhido.video);
    },
    {
      emLinha: setErro,
      semMensagem: (origem) =>
        t(origem === 'camara' ? 'analiseCaptura.naoAbrirCamara' : 'analiseCaptura.naoAbrirGaleria'),
    },
  );

  const envio = useAcaoLocal(
    async (atleta: Atleta | undefined, vista: Vista) => {
      if (!atleta) return setErro(t('analiseCaptura.escolheAtleta'));
      if (!video) return setErro(t('analiseCaptura.gravaVideo'));
      setErro(null);
      await guarda.durante(video.uri, async () => {
        const auth = await getAuth();
        if (!auth) throw new Error(t('analiseCaptura.iniciaSessao'));
        await submeter(auth.token, atleta, vista, video);
      });
      ficarCom(null);
      // Whoever has left meanwhile keeps the screen that they are on, which may be the list that the analysis belongs in.
      if (navegacao.isFocused()) reabrir('analises');
      else void recarregarAVista();
    },
    { emLinha: dizerDoEnvio, semMensagem: t('analiseCaptura.falhouSubmissao') },
  );

  return { video, erro, escolher: escolha.fazer, enviar: envio.fazer, aEnviar: envio.aFazer };
}
