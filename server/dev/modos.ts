/*
 * Pairs each network state on offer with its label and the conditions it stands for. The labels
 * are functions, so `dizer` chooses the language while a page is being made, not when the module
 * loads.
 */
import type { Condicoes } from '../http/telefones';
import { dizer } from './lingua';

/** The states of a phone's network that the page "Phones" offers. */
export const MODOS = {
  normal: { rotulo: () => 'Normal', condicoes: {} },
  lento: { rotulo: () => dizer('Lenta', 'Slow'), condicoes: { atrasoMs: 3000 } },
  semRede: { rotulo: () => dizer('Sem rede', 'No network'), condicoes: { semRede: true } },
  recusa: { rotulo: () => dizer('Servidor em baixo', 'Server down'), condicoes: { falhas: [{ efeito: 'recusar' }] } },
  corta: { rotulo: () => dizer('Corta os pedidos', 'Cuts requests'), condicoes: { falhas: [{ efeito: 'cortar' }] } },
  perde: { rotulo: () => dizer('Perde as respostas', 'Loses answers'), condicoes: { falhas: [{ efeito: 'perder' }] } },
} satisfies Record<string, { rotulo: () => string; condicoes: Partial<Condicoes> }>;
/**
 * `satisfies` keeps the literal keys, so this is a union of names, not just string.
 */
export type Modo = keyof typeof MODOS;
