import { APOIO } from './apoio';
import { EXTRA } from './produto';

const definicao = (valor: unknown, porDefeito: string) => (typeof valor === 'string' && valor) || porDefeito;

/** Where families send their requests about a child's data. The addresses of a build that sets none reach nobody. */
export const EMAIL_DE_APOIO = definicao(EXTRA.emailDeApoio, APOIO);
export const PAGINA_DE_PRIVACIDADE = definicao(EXTRA.paginaDePrivacidade, 'https://orvelquane.example/privacidade');
