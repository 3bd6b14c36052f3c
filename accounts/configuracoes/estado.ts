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
import { type Chave, translate, useI18n } from '@/shell/i18n';
import { useSessao } from '@/shell/sessao';
import { appAlert } from '@/ui';

const mensagem = (erro: unknown, semMensagem: string) => (erro instanceof Error && erro.message) || semMensagem;

async function lerSalas() {
  const [contas, erro] = await Promise.all([contarSalasOffline(), ultimoErroDeReplay()]);
  return { ...contas, erro };
}

/** What the last run came to: a key, so that it follows the language, or the message of a failure. */
interface Resultado {
  texto: string;
  contas?: ContasDaCorrida;
}

/** The manual controls of the synchronisation, and what the last one of them came to. */
export function useSincronizacao() {
  const { t, lang } = useI18n();
  const auth = useSessao();
  const salas = useCarregarLocal(['salasOffline'], lerSalas);
  const [emCurso, setEmCurso] = useState(0);
  const [resultado, setResultado] = useState<Resultado>({ texto: 'configuracoes.tapToSync' });

  const correr = async (passos: (token: string) => Promise<ContasDaCorrida>, feito: Chave, falha: Chave) => {
    if (!auth) return;
    setEmCurso((n) => n + 1);
    setResultado(
      await passos(auth.token).then(
        (contas) => ({ texto: feito, contas }),
        (erro) => ({ texto: mensagem(erro, falha) }),
      ),
    );
    setEmCurso((n) => n - 1);
    await salas.recarregar();
  };

  const sincronizar = async () => {
    if (emCurso === 0) await correr(runSync, 'configuracoes.synced', 'configuracoes.syncFail');
  };
  // Whoever confirmed it gets it, also beside a run under way: each waits for its turn.
  const reenviar = () => correr(reenviarTudo, 'configuracoes.resentAll', 'configuracoes.resendFail');
  const tentarDeNovo = async () => {
    await reporSalasFalhadas();
    await salas.recarregar();
    await sincronizar();
  };
  const { texto, contas } = resultado;
  const estado = emCurso
    ? t('configuracoes.syncing')
    : translate(lang, texto, contas && { resumo: t('configuracoes.syncSummary', { ...contas }) });
  return { estado, salas: salas.dados, sincronizar, reenviar, tentarDeNovo };
}

/** New code for the app: looks for it, fetches it, and starts it once the person has read so. */
export function useAtualizacoes() {
  const { t, lang } = useI18n();
  const [estado, setEstado] = useState('');
  const [ocupado, setOcupado] = useState(false);

  const procurarEDescarregar = async (): Promise<Chave> => {
    if (!haAtualizacoes) return 'configuracoes.updatesUnavailable';
    setEstado('configuracoes.checking');
    if (!(await haVersaoNova())) return 'configuracoes.upToDate';
    setEstado('configuracoes.newVersionDownloading');
    await descarregarVersaoNova();
    appAlert(t('configuracoes.updateTitle'), t('configuracoes.updateDownloaded'), [
      { text: t('common.ok'), onPress: () => void recarregarApp() },
    ]);
    return 'configuracoes.newVersionDownloading';
  };
  const procurar = async () => {
    if (ocupado) return;
    setOcupado(true);
    setEstado(await procurarEDescarregar().catch((erro) => mensagem(erro, 'configuracoes.checkFail')));
    setOcupado(false);
  };
  const versao = atualizacaoEmUso ? `OTA ${atualizacaoEmUso.slice(0, 6)}` : t('configuracoes.embeddedVersion');
  return { procurar, estado: translate(lang, estado) || versao };
}
