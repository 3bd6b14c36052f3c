import { aCaminho } from '@/shell/aCaminho';

export default aCaminho('dia-de-jogo');
