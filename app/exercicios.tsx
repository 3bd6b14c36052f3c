import { aCaminho } from '@/shell/aCaminho';

export default aCaminho('exercicios');
