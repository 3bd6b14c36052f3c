import type { GestorBle, Subscricao } from './bluetooth.tipos';

/**
 * The library has one manager for the whole app: making a second gives the first again, even while that is being
 * destroyed. So whoever asks gets a share of it. The last to leave destroys it, and the next waits for that to end.
 */
export function partilharGestor(criar: () => GestorBle): () => GestorBle {
  let atual: Promise<GestorBle> | null = null;
  let destruido: Promise<unknown> = Promise.resolve();
  let partes = 0;
  /** The searches of all shares. The manager's only scan runs while there is any, and tells them all. */
  const procuras = new Map<object, Parameters<GestorBle['startDeviceScan']>[2]>();

  return () => {
    atual ??= destruido.then(criar);
    const gestor = atual;
    partes += 1;
    let largado = false;

    async function com<T>(usar: (gestor: GestorBle) => Promise<T>): Promise<T> {
      if (largado) throw new Error('BleManager was destroyed');
      return usar(await gestor);
    }

    function subscrever(fazer: (gestor: GestorBle) => Subscricao): Subscricao {
      let removida = false;
      let subscricao: Subscricao | undefined;
      // A manager that couldn't be made is no failure here: the calls that come before any subscription tell it.
      com(async (g) => {
        if (!removida) subscricao = fazer(g);
      }).catch(() => {});
      return {
        remove() {
          removida = true;
          subscricao?.remove();
        },
      };
    }

    const parte: GestorBle = {
      startDeviceScan: (filtro, opcoes, ouvinte) =>
        com(async (g) => {
          if (procuras.set(parte, ouvinte).size > 1) return;
          await g.startDeviceScan(filtro, opcoes, (...relato) => {
            for (const contar of [...procuras.values()]) contar(...relato);
          });
        }),
      async stopDeviceScan() {
        const g = await gestor;
        if (procuras.delete(parte) && !procuras.size) await g.stopDeviceScan();
      },
      connectToDevice: (id) => com((g) => g.connectToDevice(id)),
      requestMTUForDevice: (...dados) => com((g) => g.requestMTUForDevice(...dados)),
      discoverAllServicesAndCharacteristicsForDevice: (id) =>
        com((g) => g.discoverAllServicesAndCharacteristicsForDevice(id)),
      writeCharacteristicWithResponseForDevice: (...dados) =>
        com((g) => g.writeCharacteristicWithResponseForDevice(...dados)),
      // A share that was given up may still cancel: its connection may complete late, and others keep the manager.
      cancelDeviceConnection: async (id) => (await gestor).cancelDeviceConnection(id),
      monitorCharacteristicForDevice: (...dados) => subscrever((g) => g.monitorCharacteristicForDevice(...dados)),
      onDeviceDisconnected: (...dados) => subscrever((g) => g.onDeviceDisconnected(...dados)),
      onStateChange: (...dados) => subscrever((g) => g.onStateChange(...dados)),
      async destroy() {
        if (largado) return;
        largado = true;
        partes -= 1;
        if (partes) return;
        atual = null;
        // Nothing is left to do about a manager that won't go.
        destruido = gestor.then((g) => g.destroy()).catch(() => {});
        await destruido;
      },
    };
    return parte;
  };
}
