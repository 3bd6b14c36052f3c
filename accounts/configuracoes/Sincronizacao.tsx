import { textoDaFalha } from '@/shell/falha';
import { useI18n } from '@/shell/i18n';
import { confirmar, Linha } from '@/ui';
import { Grupo } from './Grupo';
import { useSincronizacao } from './useSincronizacao';

/** Syncing by hand, and the rooms played without a network that still wait for it. */
export function Sincronizacao() {
  const { t } = useI18n();
  const { estado, salas, sincronizar, reenviar, tentarDeNovo } = useSincronizacao();
  const { pendentes = 0, falhadas = 0 } = salas ?? {};
  const erro = textoDaFalha(salas?.erro);
  const forcar = () =>
    confirmar(t('configuracoes.forceTitle'), t('configuracoes.forceBody'), {
      label: t('configuracoes.resendAll'),
      onPress: reenviar,
    });

  return (
    <>
      <Grupo title={t('configuracoes.sync')}>
        <Linha icon="refresh" title={t('configuracoes.syncNow')} subtitle={estado} onPress={sincronizar} />
        <Linha
          perigo
          icon="alert-triangle"
          title={t('configuracoes.forceResync')}
          subtitle={t('configuracoes.forceResyncSub')}
          onPress={forcar}
        />
      </Grupo>
      {pendentes + falhadas > 0 && (
        <Grupo title={t('configuracoes.offlineSessions')}>
          {pendentes > 0 && (
            <Linha
              perigo={!!erro}
              icon="refresh"
              cor="textMuted"
              title={t('configuracoes.sessionsToSend', { n: pendentes })}
              subtitle={erro ? t('configuracoes.sessionFailed', { erro }) : t('configuracoes.sessionsMadeOffline')}
              onPress={sincronizar}
            />
          )}
          {falhadas > 0 && (
            <Linha
              perigo
              icon="alert-triangle"
              title={t('configuracoes.sessionsNotUploaded', { n: falhadas })}
              subtitle={erro || t('configuracoes.tapTryAgain')}
              onPress={tentarDeNovo}
            />
          )}
        </Grupo>
      )}
    </>
  );
}
