/*
 * Holds a list of labels in `telefone.acordado`; releasing one label leaves the others in place.
 */
import { telefone } from './telefone.web';

export function manterAcordado(etiqueta: string): () => void {
  const outras = () => telefone.acordado.filter((outra) => outra !== etiqueta);
  telefone.acordado = [...outras(), etiqueta];
  return () => {
    telefone.acordado = outras();
  };
}
