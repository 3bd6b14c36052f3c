import { type Aparelho, type Modulos, nada, responde } from './aparelho';
import { pedir } from './rede';

const ESCOLHIDO = {
  uri: 'file:///cache/DocumentPicker/1.pdf',
  name: 'Cartão da Inês.pdf',
  mimeType: 'application/pdf',
};

/** A disk that holds only what was downloaded or picked, the picker, and the share sheet that reads from it. */
export function ficheiros(aparelho: Aparelho): Modulos {
  const guardados = aparelho.disco.cache;

  class Caminho {
    constructor(public uri: string) {}
    validatePath = nada;
    create = nada;
    get dentro() {
      return [...guardados.keys()].filter((uri) => uri.startsWith(this.uri));
    }
    get exists() {
      return this.dentro.length > 0;
    }
    async move(pasta: Caminho) {
      const conteudo = guardados.get(this.uri);
      if (!conteudo) throw new Error(`There is no ${this.uri}`);
      guardados.delete(this.uri);
      this.uri = `${pasta.uri.replace(/\/$/, '')}/${this.uri.split('/').at(-1)}`;
      guardados.set(this.uri, conteudo);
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
    ExpoDocumentPicker: {
      async getDocumentAsync() {
        guardados.set(ESCOLHIDO.uri, Buffer.from('%PDF-1.4'));
        return { canceled: false, assets: [ESCOLHIDO] };
      },
    },
    ExpoSharing: {
      shareAsync: async (uri: string, { mimeType, dialogTitle }: Record<string, string>) =>
        aparelho.fez(`partilhar ${dialogTitle} ${mimeType} ${guardados.get(uri)?.subarray(0, 4)}`),
    },
  };
}
