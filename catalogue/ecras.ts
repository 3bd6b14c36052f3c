export { Exercicios, lerBiblioteca } from './biblioteca/Exercicios';
export { VerDesenho } from './desenho/VerDesenho';
export { ExercicioEdit } from './editor/ExercicioEdit';
