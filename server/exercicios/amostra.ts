import type { Amostra } from '../amostra/amostra';
import { decidirProposta } from './decidirProposta';

/** Exercises that Ana wrote, in each state that a proposal can have. */
const EXERCICIOS_DA_ANA = [
  {
    nome: 'Saída ao cruzamento com opositor passivo',
    descricao: 'O treinador cruza da linha; o guarda-redes sai, chama a bola e agarra no ponto mais alto.',
    estado: 'approved',
  },
  {
    nome: 'Duas balizas, uma decisão',
    descricao: 'Com duas balizas pequenas atrás dele, o guarda-redes lê o corpo de quem remata e fecha a certa.',
    estado: 'pending',
  },
  {
    nome: 'Queda lateral com bola medicinal',
    descricao: 'Quedas alternadas para os dois lados, sempre sobre o colchão.',
    estado: 'rejected',
  },
] as const;

export async function amostra(a: Amostra): Promise<void> {
  for (const [n, { nome, descricao, estado }] of EXERCICIOS_DA_ANA.entries()) {
    const id = `exercicio-da-ana-${n + 1}`;
    const resto = { subcategoria: null, fase: 'formacao', escalaoMin: 'Sub-13', escalaoMax: 'Sénior', duracaoMin: 15 };
    const exercicio = { id, origem: 'custom', nome, descricao, categoria: 'tecnica', publico: 'gr', ...resto };
    const linha = { ...exercicio, intensidade: 3, material: 'bolas, cones', proposalStatus: 'pending', oculto: 0 };
    await a.enviar('ana', 'exercicios', [{ ...linha, createdAt: a.agora }]);
    await decidirProposta(a.db, a.conta('ana').id, id, estado, a.agora);
  }
}
