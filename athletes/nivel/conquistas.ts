import { type Atividade, habitoDe, minutosComBola } from './regras';

/** In the order shown. Names and descriptions are content: Portuguese in both languages. */
export const CONQUISTAS = [
  { id: 'primeiro-jogo', nome: 'Primeiro jogo', descricao: 'Jogaste o teu primeiro jogo registado.' },
  { id: 'uma-hora-de-jogo', nome: 'Uma hora em campo', descricao: 'Jogaste 60 minutos ou mais num jogo.' },
  { id: 'semana-seguida', nome: 'Semana sem falhar', descricao: 'Treinaste 7 dias seguidos.' },
  { id: 'mes-seguido', nome: 'Mês sem falhar', descricao: 'Treinaste 30 dias seguidos.' },
  { id: 'dez-rotinas', nome: 'Dez rotinas', descricao: 'Fizeste 10 rotinas por tua conta.' },
  { id: 'mil-minutos', nome: 'Mil minutos com bola', descricao: 'Chegaste aos 1000 minutos com bola.' },
] as const;

export type Conquista = (typeof CONQUISTAS)[number];

/** Nothing is stored: an achievement holds for as long as the activities show it. */
export function conquistasDe(atividades: readonly Atividade[], hoje: string): Set<Conquista['id']> {
  const jogos = atividades.filter(({ tipo }) => tipo === 'jogo');
  const { melhor } = habitoDe(atividades, hoje);
  const ganha: Record<Conquista['id'], boolean> = {
    'primeiro-jogo': jogos.some(({ minutos }) => minutos > 0),
    'uma-hora-de-jogo': jogos.some(({ minutos }) => minutos >= 60),
    'semana-seguida': melhor >= 7,
    'mes-seguido': melhor >= 30,
    'dez-rotinas': atividades.filter(({ tipo }) => tipo === 'rotina').length >= 10,
    'mil-minutos': minutosComBola(atividades) >= 1000,
  };
  return new Set(CONQUISTAS.map(({ id }) => id).filter((id) => ganha[id]));
}
