import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { faltaRede, getAuth, recusouDeVez } from '@/data/api';
import {
  type Clipe,
  clipesPorEnviar,
  guardarClipe,
  largarClipe,
  mudarClipe,
  parou,
  porDeParte,
  seguir,
} from '@/data/clipes';
import { aoSairemAtletas, comSaidas, contaAberta, createPoseAnalise } from '@/data/store';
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

/**
 * Nothing is written on the phone until the service has taken the clip, and nothing of an account's athlete who has left
 * meanwhile (`sairam`). One without an account may have been merged, and the analysis follows.
 */
async function submeter(
  token: string,
  atleta: Atleta,
  vista: Vista,
  video: Video,
  sairam: readonly string[],
): Promise<void> {
  // The server takes no clip of an athlete whom it doesn't know. Should this fail, the upload says why.
  if (!atleta.syncedAt) await runSync(token).catch(() => {});
  const { jobId, readToken, uploadUrl } = await enviarVideoParaAnalise(token, vista, video, atleta.id);
  if (atleta.user_id && sairam.includes(atleta.id)) return;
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
  /** Whether the choice is that of a clip which is kept by now. Nobody knows whether the next one is that athlete's too. */
  const [sobrou, setSobrou] = useState(false);
  const [clipe, setClipe] = useState<Clipe | null>(null);
  const [erro, setErro] = useState<string | null>(null);
  const dizerDoEnvio = useDizerDoEnvio(t('analiseCaptura.title'), setErro);
  const de = { ...escolhas, atletaId: proprio?.id ?? escolhas.atletaId };

  const escolher = (novas: Partial<typeof escolhas>) => {
    setEscolhas({ ...escolhas, ...novas });
    if (novas.atletaId) setSobrou(false);
    // A clip that waits in the list keeps its child until it is sent: the choice may be for the next clip.
    if (!clipe || clipe.fica) return;
    // The clip changes here before it does in the store: the next choice, or the send, must not begin from the old one.
    const trocado = clipe.trocado || (!!clipe.atletaId && !!novas.atletaId && novas.atletaId !== clipe.atletaId);
    // The form alone then says for whom it is: kept in the list, or by an app that was ended, the clip is nobody's.
    const mudanca = { ...novas, trocado, ...(trocado && { atletaId: null }) };
    setClipe({ ...clipe, ...mudanca });
    // On a full phone the clip keeps its former note.
    mudarClipe(clipe, mudanca).then(guardados.recarregar, () => {});
  };

  const receber = async (novo: Video, origem: OrigemDoVideo) => {
    const recusa = validarVideo(novo.duracaoMs, novo.bytes);
    setErro(recusa && textoDaFalha(recusa));
    if (recusa) largarVideo(novo.uri);
    const filmado = origem === 'camara' ? { vista: de.vista, em: new Date().toISOString() } : undefined;
    const deQuem = sobrou && !proprio ? { atletaId: null, trocado: !!filmado } : { atletaId: de.atletaId };
    const guardado = recusa ? null : guardarClipe(novo, { ...deQuem, vista: de.vista, filmado });
    // On a full phone too the clip before leaves the form: the choice is that of the new one by now.
    setClipe((await guardado?.catch(() => null)) ?? null);
    if (clipe && !clipe.fica) await porDeParte(clipe).catch(() => {});
    await guardados.recarregar();
    await guardado;
  };
  const recuperar = useEffectEvent(async () => {
    const deixado = await recuperarVideo();
    if (deixado) await receber(deixado, 'camara');
  });
  useEffect(() => {
    // A clip that can't be recovered is filmed again, as if there had been none.
    recuperar().catch(() => {});
  }, []);

  // A clip leaves with its athlete. If that one was merged into another, it waits in the list under the other's name.
  useEffect(
    () =>
      aoSairemAtletas((ids) => {
        const sai = ({ atletaId }: Pick<Clipe, 'atletaId'>) => !!atletaId && ids.includes(atletaId);
        setClipe((atual) => (atual && sai(atual) ? null : atual));
        setEscolhas((atuais) => (sai(atuais) ? { ...atuais, atletaId: null } : atuais));
      }),
    [],
  );

  const escolha = useAcaoLocal(
    async (origem: OrigemDoVideo) => {
      // The clip would stay with whoever has signed out, out of reach of who signs in next to send it.
      if ((await contaAberta()) === null) throw new Error(t('analiseCaptura.iniciaLogin'));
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

  const enviar = async (atleta: Atleta, { video }: Clipe, sairam: readonly string[]) => {
    const auth = await getAuth();
    if (!auth) throw new Error(t('analiseCaptura.iniciaLogin'));
    await submeter(auth.token, atleta, escolhas.vista, video, sairam);
  };
  const envio = useAcaoLocal(
    async (atleta: Atleta | undefined) => {
      if (!atleta) return setErro(t('analiseCaptura.escolheAtleta'));
      if (!clipe) return setErro(t('analiseCaptura.gravaVideo'));
      setErro(null);
      seguir(clipe);
      await comSaidas((sairam) =>
        enviar(atleta, clipe, sairam).catch(async (falha: unknown) => {
          parou(clipe);
          // The clip has gone with its athlete, or waits in the list under the name of whom they were merged into.
          if (sairam.includes(atleta.id)) throw falha;
          const semRede = faltaRede(falha);
          // The clip stays on the phone when it could still be sent after a new sign-in, or on another day.
          const fica = clipe.fica || !recusouDeVez(falha);
          const tentado = await mudarClipe(clipe, { atletaId: atleta.id, vista: escolhas.vista, fica });
          // Without network the clip leaves the form, so that the choice for the next child doesn't change its own.
          setClipe(semRede ? null : tentado);
          setSobrou(fica);
          if (navegacao.isFocused()) await guardados.recarregar();
          else void recarregarAVista();
          if (!semRede) throw falha;
          throw new Error(`${textoDaFalha(falha)} ${t('analiseCaptura.fica')}`);
        }),
      );
      await largarClipe(clipe);
      parou(clipe);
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
      setEscolhas({ atletaId: qual.atletaId, vista: qual.vista });
      setSobrou(true);
      setClipe({ ...qual, fica: true });
    },
    apagar: apagar.fazer,
    /** What leaving would lose: nothing of a clip that is on its way, or waits in the list. */
    alterado: !!clipe && !clipe.fica && !envio.aFazer,
    limpar: () => void (clipe && !clipe.fica && !envio.aFazer && largarClipe(clipe)),
  };
}
