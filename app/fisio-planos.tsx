import { aCaminho } from '@/shell/aCaminho';

export default aCaminho('fisio-planos');
