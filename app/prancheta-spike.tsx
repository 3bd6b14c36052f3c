import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/board/ecras').then((m) => m.PranchetaSpike));
