import { getDb, getSetting, setSetting, uuid } from '@/data/store';

const CHAVE = 'deviceId';

/** The name of this phone in every room: made at its first use, and kept for as long as the app is installed. */
export async function getDeviceId(): Promise<string> {
  return (await getDb()).transaction(async (tx) => {
    const guardado = await getSetting(CHAVE, tx);
    if (guardado) return guardado;
    const novo = uuid();
    await setSetting(CHAVE, novo, tx);
    return novo;
  });
}
