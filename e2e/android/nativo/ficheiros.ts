/*
 * Keeps the phone's files as entries of one Map from address to content, and plays the picker, the
 * share sheet and the viewer on top of it. Downloads and picks put entries in, Caminho looks at,
 * moves and deletes them, and sharing or opening notes the first bytes that the other app would
 * see. The Map is disco.cache itself, so files outlast the app, and a form upload finds them under
 * the same address.
 */
import { type Aparelho, type Modulos, nada, responde } from './aparelho';
import { pedir } from './rede';

const ESCOLHIDO = {
  uri: 'file:///cache/DocumentPicker/1.pdf',
  name: 'Cartão da Inês.pdf',
  mimeType: 'application/pdf',
};

/** Other apps get at a file only by such an address. */
const PARA_OUTRAS = 'content://cache/';

/** A disk that holds only what was downloaded, picked or left, the picker, and the apps that files are handed to. */
export function ficheiros(aparelho: Aparelho): Modulos {
  const guardados = aparelho.disco.cache;
  const guardar = (uri: string, conteudo: Buffer) => void guardados.set(uri, { conteudo, mudadoEm: Date.now() });
  // Four bytes are enough to tell a PDF in a note, where they read %PDF. An address without a file
  // gives undefined.
  const inicioDe = (uri: string) => guardados.get(uri)?.conteudo.subarray(0, 4);

  // Serves for files and folders alike, since folders have no entries of their own. A folder
  // exists as long as some address begins with its own.
  class Caminho {
    constructor(public uri: string) {}
    validatePath = nada;
    create = nada;
    /**
     * A file finds itself here, a folder what lies under it. The keys are copied into an array
     * first, so delete can remove entries while it goes through them.
     */
    get dentro() {
      return [...guardados.keys()].filter((uri) => uri.startsWith(this.uri));
    }
    get exists() {
      return this.dentro.length > 0;
    }
    get size() {
      // Looks up the exact address, so a folder has size 0, as has a missing file.
      return guardados.get(this.uri)?.conteudo.length ?? 0;
    }
    get lastModified() {
      return guardados.get(this.uri)?.mudadoEm ?? null;
    }
    get contentUri() {
      return this.uri.replace('file:///cache/', PARA_OUTRAS);
    }
    listAsRecords() {
      return this.dentro.map((uri) => ({ isDirectory: false, uri }));
    }
    async move(pasta: Caminho) {
      const ficheiro = guardados.get(this.uri);
      if (!ficheiro) throw new Error(`There is no ${this.uri}`);
      guardados.delete(this.uri);
      this.uri = `${pasta.uri.replace(/\/$/, '')}/${this.uri.split('/').at(-1)}`;
      guardados.set(this.uri, ficheiro);
    }
    delete() {
      for (const uri of this.dentro) {
        guardados.delete(uri);
        aparelho.fez(`apagar ${decodeURI(uri)}`);
      }
    }
  }

  return {
    FileSystem: {
      cacheDirectory: 'file:///cache/',
      documentDirectory: 'file:///documentos/',
      FileSystemDirectory: Caminho,
      FileSystemFile: Caminho,
    },
    ExponentFileSystem: {
      async downloadResumableStartAsync(url: string, uri: string, _id: string, { headers }: RequestInit) {
        const { status, corpo } = await pedir(aparelho, url, { headers });
        // The body is stored whatever the status, so an error page becomes a file too and the
        // caller must look at the status.
        guardar(uri, corpo);
        return { status, uri };
      },
      networkTaskCancelAsync: responde(),
    },
    ExpoDocumentPicker: {
      async getDocumentAsync() {
        guardar(ESCOLHIDO.uri, Buffer.from('%PDF-1.4'));
        return { canceled: false, assets: [ESCOLHIDO] };
      },
    },
    ExponentImagePicker: {
      requestMediaLibraryPermissionsAsync: responde({ granted: true }),
      /** The whole picture stays beside the square that was cut out of it. A clip breaks off while it is copied. */
      async launchImageLibraryAsync({ mediaTypes }: { mediaTypes: string[] }) {
        if (mediaTypes.includes('videos')) {
          // Stored before the error is thrown, so a failed pick leaves its piece in the cache.
          guardar('file:///cache/ImagePicker/meio.mp4', Buffer.from('....ftyp'));
          throw new Error('Failed to read');
        }
        const copias = ['inteira', 'cortada'].map((nome) => `file:///cache/ImagePicker/${nome}.jpeg`);
        for (const uri of copias) guardar(uri, Buffer.from('ffd8ffe0', 'hex'));
        // Names just cortada; the app isn't told the address of inteira, which takes up room until
        // its folder is cleared.
        return { canceled: false, assets: [{ uri: copias[1] }] };
      },
    },
    ExpoSharing: {
      shareAsync: async (uri: string, { mimeType, dialogTitle }: Record<string, string>) =>
        aparelho.fez(`partilhar ${dialogTitle} ${mimeType} ${inicioDe(uri)}`),
    },
    ExpoIntentLauncher: {
      async startActivity(acao: string, { data, type, flags }: { data: string; type: string; flags: number }) {
        if (aparelho.feitio.semLeitor) throw new Error('No Activity found to handle Intent');
        // Without the flag the other app may not read the file.
        const lido = flags === 1 && inicioDe(data.replace(PARA_OUTRAS, 'file:///cache/'));
        // The note ends in %PDF when the other app could read a PDF, in false without the flag,
        // and in undefined when no file lies at the address.
        aparelho.fez(`${acao} ${type} ${lido}`);
        return { resultCode: 0 };
      },
    },
  };
}
