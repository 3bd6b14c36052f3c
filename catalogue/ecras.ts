export { ExercicioEdit } from './ExercicioEdit';
export { Exercicios, lerBiblioteca } from './Exercicios';
export { VerDesenho } from './VerDesenho';
