import { aCaminho } from '@/shell/aCaminho';

export default aCaminho('calendario-importar');
