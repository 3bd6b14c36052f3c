import { aCaminho } from '@/shell/aCaminho';

export default aCaminho('admin-por-decidir');
