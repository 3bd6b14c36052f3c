import { entregar, LIMITE_LONGO_MS } from '@/data/api/cliente';
import { apagarDescarga, descarregar } from '@/platform/descargas';
import { partilharFicheiro, podePartilharFicheiros } from '@/platform/partilha';

/** The name comes from whoever sent the file, and becomes part of a path. */
const nomeSeguro = (nome: string) => nome.replace(/[^\w.\- ]+/g, '_').slice(-80) || 'documento';

function apagar(copia: string): void {
  try {
    apagarDescarga(copia);
  } catch {
    // The next start empties the folder.
  }
}

export interface Dizeres {
  /** Of the share sheet; without one it is the file's name. */
  titulo?: string;
  /** Tells every failure to fetch it, in place of the failure's own words. */
  semFicheiro?: string;
}

/**
 * Downloads a file that only some may read, and hands it to an app that shows it. The copy stays until `ecraFechado`
 * fires: that app may not have read it yet when it returns.
 */
export async function abrirFicheiroProtegido(
  url: string,
  token: string,
  nome: string,
  mime: string,
  ecraFechado: AbortSignal,
  { titulo = nome, semFicheiro }: Dizeres = {},
): Promise<void> {
  const copia = `${Date.now()}-${nomeSeguro(nome)}`;
  const { status, uri } = await entregar(token, LIMITE_LONGO_MS, (sinal) =>
    descarregar(url, { Authorization: `Bearer ${token}` }, copia, sinal),
  ).catch((erro: unknown) => {
    apagar(copia);
    throw semFicheiro ? new Error(semFicheiro) : erro;
  });
  if (ecraFechado.aborted) return apagar(copia);
  if (status !== 200) {
    apagar(copia);
    throw new Error(semFicheiro ?? (status === 403 ? 'Sem acesso a este ficheiro.' : `Erro ${status}`));
  }
  ecraFechado.addEventListener('abort', () => apagar(copia));
  if (!(await podePartilharFicheiros())) throw new Error(`Guardado em ${uri}`);
  await partilharFicheiro(uri, mime, titulo);
}
