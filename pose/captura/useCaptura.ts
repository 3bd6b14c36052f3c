import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { faltaRede, getAuth, recusouDeVez } from '@/data/api';
import { type Clipe, clipesPorEnviar, guardarClipe, largarClipe, mudarClipe, porDeParte } from '@/data/clipes';
import { createPoseAnalise } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Atleta, PoseAnalise } from '@/data/tipos';
import { escolherVideo, largarVideo, recuperarVideo } from '@/platform/videos';
import type { OrigemDoVideo, Video } from '@/platform/videos.tipos';
import { recarregarAVista, useCarregarLocal } from '@/shell/carregar';
import { textoDaFalha } from '@/shell/falha';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { enviarVideoParaAnalise } from '../servico/enviarVideoParaAnalise';
import { useDizerDoEnvio } from '../servico/useDizerDoEnvio';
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

/**
 * A new analysis: whose, seen from where, and the clip of it, with the one line that says what went wrong. The phone
 * keeps each clip until it is sent: on a pitch without network a coach films one child after the other.
 */
export function useCaptura(proprio: Atleta | undefined) {
  const { t } = useI18n();
  const { reabrir } = useNavegar();
  const navegacao = useNavigation();
  const guardados = useCarregarLocal(['clipes-por-enviar'], clipesPorEnviar, { esquecer: true });
  const [escolhas, setEscolhas] = useState<Pick<Clipe, 'atletaId' | 'vista'>>({ atletaId: null, vista: 'frontal' });
  const [clipe, setClipe] = useState<Clipe | null>(null);
  const [erro, setErro] = useState<string | null>(null);
  const dizerDoEnvio = useDizerDoEnvio(t('analiseCaptura.title'), setErro);
  const de = { ...escolhas, atletaId: proprio?.id ?? escolhas.atletaId };

  const escolher = (novas: Partial<typeof escolhas>) => {
    setEscolhas({ ...escolhas, ...novas });
    // A clip that waits in the list keeps its child until it is sent: the choice may be for the next clip.
    if (!clipe || clipe.fica) return;
    // The clip changes here before it does in the store: the next choice, or the send, must not begin from the old one.
    const trocado = clipe.trocado || (!!clipe.atletaId && !!novas.atletaId && novas.atletaId !== clipe.atletaId);
    setClipe({ ...clipe, ...novas, trocado });
    void mudarClipe(clipe, { ...novas, trocado });
  };

  const receber = async (novo: Video, origem: OrigemDoVideo) => {
    const recusa = validarVideo(novo.duracaoMs, novo.bytes);
    setErro(recusa && textoDaFalha(recusa));
    if (recusa) largarVideo(novo.uri);
    const filmado = origem === 'camara' ? { vista: de.vista, em: new Date().toISOString() } : undefined;
    setClipe(recusa ? null : await guardarClipe(novo, { ...de, filmado }));
    if (clipe && !clipe.fica) await porDeParte(clipe);
    await guardados.recarregar();
  };
  const recuperar = useEffectEvent(async () => {
    const deixado = await recuperarVideo();
    if (deixado) await receber(deixado, 'camara');
  });
  useEffect(() => {
    // A clip that can't be recovered is filmed again, as if there had been none.
    recuperar().catch(() => {});
  }, []);

  const escolha = useAcaoLocal(
    async (origem: OrigemDoVideo) => {
      const escolhido = await escolherVideo(origem, MAX_DUR_SEC);
      if (escolhido.tipo === 'semPermissao') setErro(t('analiseCaptura.semPermissaoCamara'));
      if (escolhido.tipo === 'escolhido') await receber(escolhido.video, origem);
    },
    {
      emLinha: setErro,
      semMensagem: (origem) =>
        t(origem === 'camara' ? 'analiseCaptura.naoAbrirCamara' : 'analiseCaptura.naoAbrirGaleria'),
    },
  );

  const enviar = async (atleta: Atleta, { video }: Clipe) => {
    const auth = await getAuth();
    if (!auth) throw new Error(t('analiseCaptura.iniciaLogin'));
    await submeter(auth.token, atleta, escolhas.vista, video);
  };
  const envio = useAcaoLocal(
    async (atleta: Atleta | undefined) => {
      if (!atleta) return setErro(t('analiseCaptura.escolheAtleta'));
      if (!clipe) return setErro(t('analiseCaptura.gravaVideo'));
      setErro(null);
      await enviar(atleta, clipe).catch(async (falha: unknown) => {
        const semRede = faltaRede(falha);
        // The clip stays on the phone when it could still be sent after a new sign-in, or on another day.
        const fica = clipe.fica || !recusouDeVez(falha);
        const tentado = await mudarClipe(clipe, { atletaId: atleta.id, vista: escolhas.vista, fica });
        // Without network the clip leaves the form, so that the choice for the next child doesn't change its own.
        setClipe(semRede ? null : tentado);
        if (!semRede) throw falha;
        await guardados.recarregar();
        throw new Error(`${textoDaFalha(falha)} ${t('analiseCaptura.fica')}`);
      });
      await largarClipe(clipe);
      setClipe(null);
      // Whoever has left meanwhile keeps the screen that they are on, which may be the list that the analysis belongs in.
      if (navegacao.isFocused()) reabrir('analises');
      else void recarregarAVista();
    },
    { emLinha: dizerDoEnvio, semMensagem: t('analiseCaptura.falhouSubmissao') },
  );
  const apagar = useAcaoLocal(async (qual: Clipe) => {
    await largarClipe(qual);
    await guardados.recarregar();
  });

  return {
    ...de,
    video: clipe?.video,
    erro,
    escolher,
    escolherVideo: escolha.fazer,
    enviar: envio.fazer,
    aEnviar: envio.aFazer,
    /** The other clips that the phone holds. */
    porEnviar: guardados.dados?.filter(({ id }) => id !== clipe?.id) ?? [],
    retomar(qual: Clipe) {
      setErro(null);
      setEscolhas(qual);
      setClipe({ ...qual, fica: true });
    },
    apagar: apagar.fazer,
    /** What leaving would lose: nothing of a clip that is on its way, or waits in the list. */
    alterado: !!clipe && !clipe.fica && !envio.aFazer,
    limpar: () => void (clipe && !clipe.fica && !envio.aFazer && largarClipe(clipe)),
  };
}
