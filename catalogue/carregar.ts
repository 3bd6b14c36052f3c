import { mostraNoCatalogo, PRODUTO } from '@/data/produto';
import type { EntradaDoCatalogo } from './catalogo';
import type { Diagrama } from './diagrama/diagrama';
import { EXERCICIOS_POR_SERIE } from './field/porSerie';
import { eDeCampo } from './publicos';

// The built-in content loads when it is first needed, in two pieces: what every edition has, and the field exercises.
// Only the `import()`s of this file reach them. What two pieces both import lands in the script that the start loads.

const carregarConteudo = () => import('./conteudo');

const TEM_CAMPO = mostraNoCatalogo(PRODUTO, 'campo');

const carregarCampo = async () => (TEM_CAMPO ? (await import('./field/exerciciosDeCampo')).EXERCICIOS_DE_CAMPO : []);

/** Another number makes every phone of the edition seed the catalogue's new rows. */
export const VERSAO_DO_CATALOGO =
  22 + (TEM_CAMPO ? Object.values<number>(EXERCICIOS_POR_SERIE).reduce((soma, n) => soma + n, 0) : 0);

/** The built-in exercises, in the order in which the store seeds them; those for field players only where they show. */
export async function carregarCatalogo(): Promise<readonly EntradaDoCatalogo[]> {
  const [{ montarCatalogo }, campo] = await Promise.all([carregarConteudo(), carregarCampo()]);
  return montarCatalogo(campo);
}

/** The built-in drawing of an exercise, ready to play; null when there is none. */
export async function carregarDesenho(id: string): Promise<Diagrama | null> {
  const [{ comMovimento, DESENHOS_GR }, campo] = await Promise.all([
    carregarConteudo(),
    eDeCampo(id) ? carregarCampo() : [],
  ]);
  const desenho = DESENHOS_GR[id] ?? campo.find((e) => e.id === id)?.desenho;
  return desenho ? comMovimento(desenho) : null;
}

export const carregarRotinas = carregarConteudo;
