import { painel, telefone } from './telefone.web';

/** A panel stands in for the share sheet; what is sent from it goes to `telefone.partilhados`. */
export async function partilharTexto(texto: string): Promise<void> {
  const enviar = await painel('Partilhar', texto, [
    { rotulo: 'Enviar', valor: true },
    { rotulo: 'Dispensar', valor: false },
  ]);
  if (enviar) telefone.partilhados.push(texto);
}

export const podePartilharFicheiros = async (): Promise<boolean> => true;

/** Another tab of the browser is the app that shows the file. */
export async function partilharFicheiro(uri: string, mime: string, titulo: string): Promise<void> {
  const abrir = await painel(titulo, mime, [
    { rotulo: 'Abrir o ficheiro', valor: true },
    { rotulo: 'Dispensar', valor: false },
  ]);
  if (abrir) window.open(uri);
}
