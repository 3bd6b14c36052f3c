import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/club/ecras').then((m) => m.SubscricaoScreen));
