import { type Aparelho, type Modulos, nada, responde } from './aparelho';
import { pedir } from './rede';

/** A disk that holds only what was downloaded, and the share sheet that reads from it. */
export function ficheiros(aparelho: Aparelho): Modulos {
  const guardados = new Map<string, Buffer>();

  class Caminho {
    constructor(readonly uri: string) {}
    validatePath = nada;
    create = nada;
    get dentro() {
      return [...guardados.keys()].filter((uri) => uri.startsWith(this.uri));
    }
    get exists() {
      return this.dentro.length > 0;
    }
    delete() {
      for (const uri of this.dentro) {
        guardados.delete(uri);
        aparelho.fez(`apagar ${decodeURI(uri)}`);
      }
    }
  }

  return {
    FileSystem: { cacheDirectory: 'file:///cache/', FileSystemDirectory: Caminho, FileSystemFile: Caminho },
    ExponentFileSystem: {
      async downloadResumableStartAsync(url: string, uri: string, _id: string, { headers }: RequestInit) {
        const { status, corpo } = await pedir(aparelho, url, { headers });
        guardados.set(uri, corpo);
        return { status, uri };
      },
      networkTaskCancelAsync: responde(),
    },
    ExpoSharing: {
      shareAsync: async (uri: string, { mimeType, dialogTitle }: Record<string, string>) =>
        aparelho.fez(`partilhar ${dialogTitle} ${mimeType} ${guardados.get(uri)?.subarray(0, 4)}`),
    },
  };
}
