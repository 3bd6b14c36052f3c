import * as Notifications from 'expo-notifications';
import type { AvisoAgendado, AvisoTocado, PermissaoDeAvisos } from './avisos.tipos';

/** A notice that arrives while the app is open is shown and heard; the badge count stays. */
export function mostrarAvisosComAppAberta(): void {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: true,
      shouldSetBadge: false,
    }),
  });
}

/** From Android 13 on, a permission that was never asked for reads "denied": what tells is whether it may be asked. */
export async function permissaoDeAvisos(): Promise<PermissaoDeAvisos> {
  const { status, canAskAgain } = await Notifications.getPermissionsAsync();
  return status === 'denied' && canAskAgain ? 'undetermined' : status;
}

export async function pedirPermissaoDeAvisos(): Promise<PermissaoDeAvisos> {
  return (await Notifications.requestPermissionsAsync()).status;
}

export async function criarCanal(id: string, nome: string): Promise<void> {
  await Notifications.setNotificationChannelAsync(id, {
    name: nome,
    importance: Notifications.AndroidImportance.DEFAULT,
  });
}

export async function agendarAviso({ id, titulo, corpo, canal, quando }: AvisoAgendado): Promise<void> {
  const { SchedulableTriggerInputTypes: Tipo } = Notifications;
  await Notifications.scheduleNotificationAsync({
    identifier: id,
    content: { title: titulo, body: corpo, sound: true },
    trigger:
      quando.tipo === 'diario'
        ? { type: Tipo.DAILY, hour: quando.hora, minute: quando.minuto, channelId: canal }
        : { type: Tipo.DATE, date: quando.data, channelId: canal },
  });
}

export async function cancelarAviso(id: string): Promise<void> {
  await Notifications.cancelScheduledNotificationAsync(id);
}

export async function tokenDePush(projectId: string): Promise<string | null> {
  return (await Notifications.getExpoPushTokenAsync({ projectId })).data || null;
}

const tocado = ({ notification }: Notifications.NotificationResponse): AvisoTocado => ({
  id: notification.request.identifier,
  data: notification.request.content.data ?? {},
});

export function aoTocarAviso(tratar: (aviso: AvisoTocado) => void): () => void {
  const escuta = Notifications.addNotificationResponseReceivedListener((resposta) => tratar(tocado(resposta)));
  return () => escuta.remove();
}

/** Tells the data of each notice that arrives while the app runs, whether or not it is tapped. */
export function aoReceberAviso(tratar: (data: AvisoTocado['data']) => void): () => void {
  const escuta = Notifications.addNotificationReceivedListener(({ request }) => tratar(request.content.data ?? {}));
  return () => escuta.remove();
}

/** The tap that launched the app, or the last one that the phone remembers. */
export async function ultimoAvisoTocado(): Promise<AvisoTocado | null> {
  const resposta = await Notifications.getLastNotificationResponseAsync();
  return resposta ? tocado(resposta) : null;
}
