import { painel, telefone } from './telefone.web';

/** A panel stands in for the share sheet; what is sent from it goes to `telefone.partilhados`. */
export async function partilharTexto(texto: string): Promise<void> {
  const enviar = await painel('Partilhar', texto, [
    { rotulo: 'Enviar', valor: true },
    { rotulo: 'Dispensar', valor: false },
  ]);
  if (enviar) telefone.partilhados.push(texto);
}
