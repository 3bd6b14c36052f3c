import { telefone } from './telefone.web';

/** The window's shape decides here: the page stops holding the app to a phone's width. */
export function deixarRodar(pode: boolean): void {
  telefone.podeRodar = pode;
  document.documentElement.classList.toggle('janela-inteira', pode);
}
