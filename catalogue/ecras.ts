export { Exercicios, lerBiblioteca } from './biblioteca/Exercicios';
export { ExercicioEdit } from './editor/ExercicioEdit';
