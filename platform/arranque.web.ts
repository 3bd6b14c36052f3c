/*
 * Runs two modules for their side effects, then keeps the start's state in `telefone`.
 */
import './relogioErrado.web';
import './premir.web';
import { telefone } from './telefone.web';

export const comSplash = (): boolean => telefone.splash;

export function registosAbertos(): void {
  telefone.aAbrirRegistos = false;
}
