import { useState } from 'react';
import { contarSalasOffline, reporSalasFalhadas, ultimoErroDeReplay } from '@/data/store';
import { type ContasDaCorrida, reenviarTudo, runSync } from '@/data/sync';
import { useCarregarLocal } from '@/shell/carregar';
import { textoDaFalha } from '@/shell/falha';
import { useAcao, useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';

const TEXTOS = {
  agora: { feito: 'configuracoes.synced', falha: 'configuracoes.syncFail' },
  tudo: { feito: 'configuracoes.resentAll', falha: 'configuracoes.resendFail' },
} as const;

type Modo = keyof typeof TEXTOS;
/** How a run ended. It is put into words when shown, so that it follows the language. */
type Fim = { modo: Modo; contas: ContasDaCorrida } | { modo: Modo; erro: string };

const lerSalas = async () => ({ ...(await contarSalasOffline()), erro: await ultimoErroDeReplay() });

/** The manual controls of the synchronisation, and what the last one of them came to. */
export function useSincronizacao() {
  const { t } = useI18n();
  const salas = useCarregarLocal(['salasOffline'], lerSalas);
  useRecarregarAoEnviar(salas.recarregar);
  const [fim, setFim] = useState<Fim>();

  const seguir = async (modo: Modo, corrida: Promise<ContasDaCorrida>) => {
    setFim(
      await corrida.then(
        (contas) => ({ modo, contas }),
        (erro: Error) => ({ modo, erro: erro.message }),
      ),
    );
    void salas.recarregar();
  };
  const agora = useAcao(({ token }) => seguir('agora', runSync(token)), { semLogin: false });
  // Sending everything again is an action of its own: whoever confirmed it gets it, also beside a run under way.
  const tudo = useAcao(({ token }) => seguir('tudo', reenviarTudo(token)), { semLogin: false });
  const aCorrer = agora.aFazer || tudo.aFazer;
  const sincronizar = async () => {
    if (!aCorrer) await agora.fazer();
  };
  const deNovo = useAcaoLocal(async () => {
    await reporSalasFalhadas();
    await salas.recarregar();
    await sincronizar();
  });

  const estado = () => {
    if (aCorrer) return t('configuracoes.syncing');
    if (!fim) return t('configuracoes.tapToSync');
    if ('erro' in fim) return textoDaFalha(fim.erro) || t(TEXTOS[fim.modo].falha);
    const { pushed, pulled, retidas, falhas } = fim.contas;
    if (falhas) return t(TEXTOS[fim.modo].falha);
    if (retidas === 'semPerfil') return t('consentPendingBanner.title');
    if (retidas) return `${t('consentPendingBanner.title')}. ${t('consentPendingBanner.body')}`;
    return t(TEXTOS[fim.modo].feito, { resumo: t('configuracoes.syncSummary', { pushed, pulled }) });
  };
  return { estado: estado(), salas: salas.dados, sincronizar, reenviar: tudo.fazer, tentarDeNovo: deNovo.fazer };
}
