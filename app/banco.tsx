import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/matches/ecras').then((m) => m.Banco));
