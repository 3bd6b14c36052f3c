import { semDireito } from '../http/recusa';
import type { Autor } from '../http/rota';
import { retida } from '../nucleo/acessos';
import { atletaDeHoje } from '../nucleo/atletaConhecido';
import { ehTreinadorDe } from '../nucleo/direitos';
import { type Linha, lerLinha } from '../nucleo/linhas';

export const QUEM_ESCREVE = 'o próprio atleta, o treinador que o criou, ou um com ligação que não seja só de leitura';

/** Who may film an athlete and write about what was filmed. Never a minor without consent, nor anybody about one. */
export async function podeEscreverSobre(autor: Autor, atleta: string): Promise<boolean> {
  const linha = await lerLinha(autor.db, 'atletas', 0, atleta);
  if (!linha || linha.apagada) return false;
  if (linha.user_id === autor.conta.id) return !(await retida(autor.db, autor.conta.id));
  return ehTreinadorDe(autor, atleta);
}

/** The athlete whom a request names, under the id of today: 422 for an unknown one, 403 for who may not write. */
export async function exigirEscrita(autor: Autor, pedido: string): Promise<Linha> {
  // Consent is checked first: without it a child's profile isn't kept, and looking for it would answer 422.
  if (await retida(autor.db, autor.conta.id)) throw semDireito('Falta a autorização do teu encarregado de educação.');
  const linha = await atletaDeHoje(autor.db, pedido);
  if (!(await podeEscreverSobre(autor, linha.id))) throw semDireito('Não podes registar nada sobre este atleta.');
  return linha;
}
