import { useState } from 'react';
import { contarSalasOffline, reporSalasFalhadas, ultimoErroDeReplay } from '@/data/store';
import { type ContasDaCorrida, reenviarTudo, runSync } from '@/data/sync';
import {
  atualizacaoEmUso,
  descarregarVersaoNova,
  haAtualizacoes,
  haVersaoNova,
  recarregarApp,
} from '@/platform/atualizacoes';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useSessao } from '@/shell/sessao';
import { appAlert } from '@/ui';

const mensagem = (erro: unknown, semMensagem: string) => (erro instanceof Error && erro.message) || semMensagem;

async function lerSalas() {
  const [contas, erro] = await Promise.all([contarSalasOffline(), ultimoErroDeReplay()]);
  return { ...contas, erro };
}

/** The manual controls of the synchronisation, and what the last one of them came to. */
export function useSincronizacao() {
  const { t } = useI18n();
  const auth = useSessao();
  const salas = useCarregarLocal(['salasOffline'], lerSalas);
  const [aSincronizar, setASincronizar] = useState(false);
  const [resultado, setResultado] = useState('');

  const correr = async (
    passos: (token: string) => Promise<ContasDaCorrida>,
    feito: 'configuracoes.synced' | 'configuracoes.resentAll',
    falha: 'configuracoes.syncFail' | 'configuracoes.resendFail',
  ) => {
    if (!auth || aSincronizar) return;
    setASincronizar(true);
    setResultado(
      await passos(auth.token).then(
        ({ pushed, pulled }) => t(feito, { resumo: t('configuracoes.syncSummary', { pushed, pulled }) }),
        (erro) => mensagem(erro, t(falha)),
      ),
    );
    setASincronizar(false);
    await salas.recarregar();
  };

  const sincronizar = () => correr(runSync, 'configuracoes.synced', 'configuracoes.syncFail');
  const reenviar = () => correr(reenviarTudo, 'configuracoes.resentAll', 'configuracoes.resendFail');
  const tentarDeNovo = async () => {
    await reporSalasFalhadas();
    await salas.recarregar();
    await sincronizar();
  };
  return { aSincronizar, resultado, salas: salas.dados, sincronizar, reenviar, tentarDeNovo };
}

/** New code for the app: looks for it, fetches it, and starts it once the person has read so. */
export function useAtualizacoes() {
  const { t } = useI18n();
  const [estado, setEstado] = useState('');
  const [ocupado, setOcupado] = useState(false);

  const procurarEDescarregar = async () => {
    if (!haAtualizacoes) return t('configuracoes.updatesUnavailable');
    setEstado(t('configuracoes.checking'));
    if (!(await haVersaoNova())) return t('configuracoes.upToDate');
    setEstado(t('configuracoes.newVersionDownloading'));
    await descarregarVersaoNova();
    appAlert(t('configuracoes.updateTitle'), t('configuracoes.updateDownloaded'), [
      { text: t('common.ok'), onPress: () => void recarregarApp() },
    ]);
    return t('configuracoes.newVersionDownloading');
  };
  const procurar = async () => {
    if (ocupado) return;
    setOcupado(true);
    setEstado(await procurarEDescarregar().catch((erro) => mensagem(erro, t('configuracoes.checkFail'))));
    setOcupado(false);
  };
  const versao = atualizacaoEmUso ? `OTA ${atualizacaoEmUso.slice(0, 6)}` : t('configuracoes.embeddedVersion');
  return { procurar, estado: estado || versao };
}
