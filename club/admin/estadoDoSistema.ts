import type { EstadoDoSistema } from '@/data/api';
import { escreverMomento } from '@/shell/escreverMomento';
import type { RegistoDaTraducao } from '@/shell/i18n';
import { escreverNumero } from '@/ui/numero';

export interface LinhaDeEstado {
  titulo: string;
  sub: string;
  pill: string;
  tom: 'ok' | 'warn' | 'mut';
}

/** From this percentage on the disk is said to be filling up. */
const CHEIO = 85;

/** In decimal units. */
export function fmtBytes(bytes: number | null | undefined): string {
  if (bytes == null) return '—';
  if (bytes >= 1e9) return `${escreverNumero((bytes / 1e9).toFixed(1))} GB`;
  return bytes >= 1e6 ? `${Math.round(bytes / 1e6)} MB` : `${Math.max(1, Math.round(bytes / 1e3))} KB`;
}

/** A moment in the phone's time zone and the app's language. */
export const dataEHora = (valor: string | null | undefined): string =>
  valor ? escreverMomento(new Date(valor), { dateStyle: 'short', timeStyle: 'short' }) : '—';

/** What the server says of its services, a row for each. */
export function linhasEstado(estado: EstadoDoSistema, t: RegistoDaTraducao['t']): LinhaDeEstado[] {
  const { baseDados, email, importador, armazenamento, backup, versoes } = estado;
  const { usadoBytes, totalBytes } = armazenamento;
  const servico = (ok: boolean) =>
    ({ pill: t(ok ? 'adminSistema.operational' : 'adminSistema.unavailable'), tom: ok ? 'ok' : 'warn' }) as const;
  const n = importador.jogos;
  const cheio = usadoBytes != null && totalBytes ? Math.round((usadoBytes / totalBytes) * 100) : null;
  const medido = usadoBytes != null && totalBytes != null;
  return [
    {
      titulo: t('adminSistema.database'),
      sub: t('adminSistema.latency', { ms: escreverNumero(baseDados.latenciaMs) }),
      ...servico(baseDados.ok),
    },
    {
      titulo: t('adminSistema.emailService'),
      sub:
        email.latenciaMs == null
          ? t('adminSistema.emailSub')
          : t('adminSistema.handshake', { ms: escreverNumero(email.latenciaMs) }),
      ...servico(email.ok),
    },
    {
      titulo: t('adminSistema.importer'),
      sub: importador.ultimaSync
        ? t('adminSistema.lastSync', { quando: dataEHora(importador.ultimaSync), n })
        : t('adminSistema.noImport', { n }),
      pill: t(importador.ativo ? 'adminSistema.active' : 'adminSistema.noRecord'),
      tom: importador.ativo ? 'ok' : 'mut',
    },
    {
      titulo: t('adminSistema.storage'),
      sub: medido
        ? t('adminSistema.ofStorage', { usado: fmtBytes(usadoBytes), total: fmtBytes(totalBytes) })
        : t('adminSistema.noRecordLower'),
      pill: cheio === null ? '—' : `${cheio}%`,
      tom: cheio === null ? 'mut' : cheio >= CHEIO ? 'warn' : 'ok',
    },
    {
      titulo: t('adminSistema.lastBackup'),
      sub: backup ? dataEHora(backup.em) : t('adminSistema.noRecordLower'),
      pill: backup ? t(backup.ok ? 'adminSistema.completed' : 'adminSistema.failed') : '—',
      tom: backup ? (backup.ok ? 'ok' : 'warn') : 'mut',
    },
    {
      titulo: t('adminSistema.versions'),
      sub: t('adminSistema.versionsLine', {
        api: versoes.api ?? '—',
        consola: versoes.consola ?? '—',
        app: versoes.app ?? '—',
      }),
      pill: t('adminSistema.info'),
      tom: 'mut',
    },
  ];
}
