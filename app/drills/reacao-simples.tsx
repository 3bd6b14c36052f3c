import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/drills/ReacaoSimples').then((m) => m.ReacaoSimples));
