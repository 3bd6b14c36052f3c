import { aCaminho } from '@/shell/aCaminho';

export default aCaminho('clube-equipas');
