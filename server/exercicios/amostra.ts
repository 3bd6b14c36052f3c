import type { Amostra } from '../amostra/amostra';
import { decidirProposta } from './decidirProposta';
import { propor } from './propor';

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

/** Proposals that were written outside their author's library, and name no audience; `ha` so many days ago. */
const ENVIADOS = [
  {
    quem: 'filipa',
    ha: 12,
    nome: 'Equilíbrio num só pé com passe à mão',
    categoria: 'preventivo',
    escalaoMin: 'Sub-11',
    escalaoMax: 'Sénior',
    descricao: 'Um pé no chão, joelho ligeiramente fletido; recebe e devolve a bola sem pousar o outro.',
  },
  {
    quem: 'bartolomeu',
    ha: 4,
    nome: 'Reposição rápida com os pés sob pressão de dois avançados, à escolha entre o lateral e o médio mais recuado',
    categoria: 'especifico',
  },
];

export async function amostra(a: Amostra): Promise<void> {
  for (const [n, { nome, descricao, estado }] of EXERCICIOS_DA_ANA.entries()) {
    const id = `exercicio-da-ana-${n + 1}`;
    const resto = { subcategoria: null, fase: 'formacao', escalaoMin: 'Sub-13', escalaoMax: 'Sénior', duracaoMin: 15 };
    const exercicio = { id, origem: 'custom', nome, descricao, categoria: 'tecnica', publico: 'gr', ...resto };
    const linha = { ...exercicio, intensidade: 3, material: 'bolas, cones', proposalStatus: 'pending', oculto: 0 };
    await a.enviar('ana', 'exercicios', [{ ...linha, createdAt: a.agora }]);
    if (estado !== 'pending') await decidirProposta(a, `${a.conta('ana').id}:${id}`, { estado });
  }
  for (const { quem, ha, ...exercicio } of ENVIADOS) {
    await propor({ ...a.como(quem), agora: a.instante(-ha) }, exercicio);
  }
}
