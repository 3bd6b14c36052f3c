import { PRODUTO } from '@/data/produto';
import { arranjoDaPrancheta } from '../ferramentas/arranjo';
import { FAMILIA_NOME, ferramentasDe } from '../ferramentas/ferramentas';

export const ARRANJO = arranjoDaPrancheta(PRODUTO.pranchetaDeCampo);

/** The drawer's tools by family, under the names that this edition gives them. */
export const GAVETA = ARRANJO.familias.map((familia) => ({
  familia: FAMILIA_NOME[familia],
  itens: ferramentasDe(familia).map((ferramenta) => ({ ...ferramenta, nome: ARRANJO.nome(ferramenta.id) })),
}));
