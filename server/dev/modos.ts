import type { Condicoes } from '../http/telefones';

/** The states of a phone's network that the page "Telefones" offers. */
export const MODOS = {
  normal: { rotulo: 'Normal', condicoes: {} },
  lento: { rotulo: 'Lenta', condicoes: { atrasoMs: 3000 } },
  semRede: { rotulo: 'Sem rede', condicoes: { semRede: true } },
  recusa: { rotulo: 'Servidor em baixo', condicoes: { falhas: [{ efeito: 'recusar' }] } },
  corta: { rotulo: 'Corta os pedidos', condicoes: { falhas: [{ efeito: 'cortar' }] } },
  perde: { rotulo: 'Perde as respostas', condicoes: { falhas: [{ efeito: 'perder' }] } },
} satisfies Record<string, { rotulo: string; condicoes: Partial<Condicoes> }>;
export type Modo = keyof typeof MODOS;
