import { useState } from 'react';
import { definirFraseNotif, fraseNotifAtiva } from '@/shell/avisos';
import { useCarregarLocal } from '@/shell/carregar';
import type { ThemePref } from '@/shell/cores';
import { type Lang, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { useTheme } from '@/shell/tema';
import { appAlert, BackHeader, Screen, Toggle } from '@/ui';
import { AlterarPassword } from './AlterarPassword';
import { useAtualizacoes, useSincronizacao } from './estado';
import { Escolha, Grupo, RowCard } from './Linha';

const IDIOMAS: readonly { valor: Lang; label: string }[] = [
  { valor: 'pt', label: 'Português' },
  { valor: 'en', label: 'English' },
];

export function Configuracoes() {
  const { t, lang, setLang } = useI18n();
  const { pref, setPref } = useTheme();
  const tipo = useSessao()?.user.tipo;
  const atualizacoes = useAtualizacoes();
  const temas = [
    { valor: 'dark', label: t('configuracoes.dark'), icon: 'moon' },
    { valor: 'light', label: t('configuracoes.light'), icon: 'sun' },
    { valor: 'system', label: t('configuracoes.system'), icon: 'device-mobile' },
  ] as const satisfies readonly { valor: ThemePref; label: string; icon: string }[];

  return (
    <Screen>
      <BackHeader title={t('configuracoes.title')} />
      <Grupo titulo={t('configuracoes.appearance')}>
        <Escolha titulo={t('configuracoes.appearance')} opcoes={temas} valor={pref} onChange={setPref} />
      </Grupo>
      <Grupo titulo={t('configuracoes.language')}>
        <Escolha titulo={t('configuracoes.language')} opcoes={IDIOMAS} valor={lang} onChange={setLang} />
      </Grupo>
      <Sincronizacao />
      <Grupo titulo={t('configuracoes.updates')}>
        <RowCard
          icon="download"
          title={t('configuracoes.checkUpdates')}
          subtitle={atualizacoes.estado}
          onPress={atualizacoes.procurar}
        />
      </Grupo>
      {tipo === 'atleta' && <FraseDoDia />}
      {tipo === 'treinador' && <Diagnostico />}
      <Grupo titulo={t('configuracoes.account')}>
        <AlterarPassword />
        <RowCard
          icon="shield"
          title={t('configuracoes.privacy')}
          tom="muted"
          abre
          onPress={() => appAlert(t('configuracoes.privacy'), t('configuracoes.privacyBody'))}
        />
      </Grupo>
    </Screen>
  );
}

function Sincronizacao() {
  const { t } = useI18n();
  const { estado, salas, sincronizar, reenviar, tentarDeNovo } = useSincronizacao();
  const perguntar = () =>
    appAlert(t('configuracoes.forceTitle'), t('configuracoes.forceBody'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('configuracoes.resendAll'), style: 'destructive', onPress: () => void reenviar() },
    ]);
  const { pendentes = 0, falhadas = 0, erro } = salas ?? {};

  return (
    <>
      <Grupo titulo={t('configuracoes.sync')}>
        <RowCard icon="refresh" title={t('configuracoes.syncNow')} subtitle={estado} onPress={sincronizar} />
        <RowCard
          icon="alert-triangle"
          title={t('configuracoes.forceResync')}
          subtitle={t('configuracoes.forceResyncSub')}
          tom="danger"
          onPress={perguntar}
        />
      </Grupo>
      {pendentes + falhadas > 0 && (
        <Grupo titulo={t('configuracoes.offlineSessions')}>
          {pendentes > 0 && (
            <RowCard
              icon="refresh"
              title={t('configuracoes.sessionsToSend', { n: pendentes })}
              subtitle={erro ? t('configuracoes.sessionFailed', { erro }) : t('configuracoes.sessionsMadeOffline')}
              tom={erro ? 'danger' : 'muted'}
              onPress={sincronizar}
            />
          )}
          {falhadas > 0 && (
            <RowCard
              icon="alert-triangle"
              title={t('configuracoes.sessionsNotUploaded', { n: falhadas })}
              subtitle={erro ?? t('configuracoes.tapTryAgain')}
              tom="danger"
              onPress={tentarDeNovo}
            />
          )}
        </Grupo>
      )}
    </>
  );
}

function FraseDoDia() {
  const { t } = useI18n();
  const guardada = useCarregarLocal(['fraseNotif'], fraseNotifAtiva);
  const [escolhida, setEscolhida] = useState<boolean>();
  const alternarFrase = (ativa: boolean) => {
    setEscolhida(ativa);
    // When it can't be kept, the switch tells what holds.
    definirFraseNotif(ativa).catch(() => setEscolhida(undefined));
  };
  return (
    <Grupo titulo={t('configuracoes.notifications')}>
      <RowCard icon="bulb" title={t('configuracoes.phraseOfDay')} subtitle={t('configuracoes.phraseSub')}>
        <Toggle
          label={t('configuracoes.phraseOfDay')}
          value={escolhida ?? guardada.dados ?? true}
          onValueChange={alternarFrase}
        />
      </RowCard>
    </Grupo>
  );
}

function Diagnostico() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const linhas = [
    ['device-mobile', t('configuracoes.bleDiag'), t('configuracoes.bleDiagSub'), 'ble-diagnostico'],
    ['ruler-2', t('configuracoes.cameraDiag'), t('configuracoes.cameraDiagSub'), 'camera-diagnostico'],
    ['clipboard-list', 'Spike da prancheta', 'Tres perguntas sobre desenho e gestos', 'prancheta-spike'],
  ] as const;
  return (
    <Grupo titulo={t('configuracoes.diagnostics')}>
      {linhas.map(([icon, title, subtitle, rota]) => (
        <RowCard
          key={rota}
          icon={icon}
          title={title}
          subtitle={subtitle}
          tom="muted"
          abre
          onPress={() => abrir(rota)}
        />
      ))}
    </Grupo>
  );
}
