import { aCaminho } from '@/shell/aCaminho';

export default aCaminho('drills/go-no-go');
