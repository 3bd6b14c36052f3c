import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  apiTelestracao,
  apiTelestracaoApagar,
  apiTelestracaoEndereco,
  apiTelestracaoGravar,
  apiTelestracaoSubirVideo,
  apiTelestracaoVisto,
  type DadosDeTelestracao,
  jaNaoExiste,
} from '@/data/api';
import type { Auth } from '@/data/tipos';
import { escolherVideo } from '@/platform/videos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import type { Rascunho } from '@/shell/useRascunho';
import { useVoltarDaqui } from '@/shell/useVoltarDaqui';
import { useDizerDoEnvio } from '../servico/useDizerDoEnvio';
import { useGuardaDoVideo } from '../servico/useGuardaDoVideo';
import { criarGravador } from './criarGravador';
import { emSegundos, excesso } from './documento';
import {
  abrirEdicao,
  aEnviar,
  depoisDeGravar,
  depoisDeSubir,
  type EdicaoPorGravar,
  estaAlterada,
  porGravar,
} from './edicao';
import { useReproducao } from './useReproducao';

export interface Aberta {
  documento: DadosDeTelestracao;
  /** Where the clip is played from; null without one. */
  endereco: string | null;
}

export type Aberto = ReturnType<typeof useTelestracao>;

/** An open telestration and all that the server is asked about it. Failures share one line; null clears it. */
export function useTelestracao(
  aberta: Aberta,
  rascunho: Rascunho<EdicaoPorGravar>,
  dizer: (erro: string | null) => void,
) {
  const { t } = useI18n();
  const fechar = useVoltarDaqui();
  const guarda = useGuardaDoVideo();
  const dizerDoEnvio = useDizerDoEnvio(t('telestracao.title'), dizer);
  const reproducao = useReproducao();
  const [edicao, mudar] = useState(() => abrirEdicao(aberta.documento, rascunho.inicio()));
  const [endereco, setEndereco] = useState(aberta.endereco);
  const [aSubir, setASubir] = useState(false);
  const [gravador] = useState(() => criarGravador(aberta.documento, rascunho.inicio()?.conhecidos));
  const gravacao = useRef<Promise<unknown>>(null);
  const { documento } = edicao;
  const { id, limites } = documento;
  const alterada = documento.posso_editar && estaAlterada(edicao);

  const guardarRascunho = useEffectEvent(() =>
    rascunho.guardar(alterada ? porGravar(edicao, gravador.conhecidos()) : null),
  );
  useEffect(() => guardarRascunho(), [edicao]);

  const naLinha = (semMensagem?: string) => ({ emLinha: dizer, semLogin: false as const, semMensagem });

  function mostrar(novo: string | null): void {
    setEndereco(novo);
    reproducao.repor();
  }
  async function pedirEndereco({ token }: Auth): Promise<void> {
    dizer(null);
    mostrar((await apiTelestracaoEndereco(token, id)).url);
  }

  async function enviar({ token }: Auth): Promise<void> {
    dizer(null);
    const gravado = await gravador.gravar(aEnviar(edicao), {
      ler: () => {
        // From here on the server may hold what is sent, also if the app ends before the answer.
        rascunho.guardar(porGravar(edicao, gravador.conhecidos()));
        return apiTelestracao(token, id);
      },
      gravar: (escrito) => apiTelestracaoGravar(token, id, escrito),
    });
    if (!gravado) throw new Error(t('telestracao.mudouNoutroSitio'));
    rascunho.guardar(null);
    mudar((e) => depoisDeGravar(e, gravado, documento));
  }
  const gravar = useAcao(
    (auth) => {
      gravacao.current = enviar(auth);
      return gravacao.current;
    },
    naLinha(t('telestracao.naoGravou')),
  );
  const gravarESair = useAcao(
    async (auth) => {
      // A save that is still under way would otherwise write its older marks over these.
      await Promise.allSettled([gravacao.current]);
      await enviar(auth);
      fechar();
    },
    naLinha(t('telestracao.naoGravou')),
  );

  const escolherClipe = useAcao(
    async (auth) => {
      dizer(null);
      const escolha = await escolherVideo('galeria', limites.segundos);
      if (escolha.tipo !== 'escolhido') return;
      const { video } = escolha;
      const { telestracao } = await guarda
        .durante(video.uri, async () => {
          const demais = excesso(video.bytes, emSegundos(video.duracaoMs), limites);
          if (demais) throw new Error(t(`telestracao.${demais.texto}`, demais));
          setASubir(true);
          return apiTelestracaoSubirVideo(auth.token, id, video, video.duracaoMs);
        })
        .finally(() => setASubir(false));
      mudar((e) => depoisDeSubir(e, telestracao));
      mostrar(null);
      await pedirEndereco(auth);
    },
    { ...naLinha(t('telestracao.subidaFalhou')), emLinha: dizerDoEnvio },
  );

  const marcarVisto = useAcao(
    async ({ token }) => {
      dizer(null);
      const { visto_em } = await apiTelestracaoVisto(token, id);
      mudar((e) => ({ ...e, documento: { ...e.documento, visto_em } }));
    },
    { ...naLinha(), emLinha: () => dizer(t('telestracao.naoGravou')) },
  );

  const apagar = useAcao(async ({ token }) => {
    await apiTelestracaoApagar(token, id).catch((erro: unknown) => {
      // An earlier try, whose reply was lost, has deleted it.
      if (!jaNaoExiste(erro)) throw erro;
    });
    rascunho.guardar(null);
    fechar();
  }, naLinha());
  const reabrirClipe = useAcao(pedirEndereco, naLinha(t('telestracao.naoAbriu')));

  return {
    edicao,
    alterada,
    mudar,
    reproducao,
    endereco: documento.tem_video ? endereco : null,
    aSubir,
    aGravar: gravar.aFazer || gravarESair.aFazer,
    gravar,
    gravarESair,
    escolherClipe,
    marcarVisto,
    apagar,
    reabrirClipe,
    /** Gives up what isn't saved. */
    largar: () => rascunho.guardar(null),
    /** Called when the clip stops playing: the network went, its address expired, or the phone can't decode it. */
    clipeFalhou: () => mostrar(null),
  };
}
