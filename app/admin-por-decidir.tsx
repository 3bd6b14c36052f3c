import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/club/ecras').then((m) => m.AdminPorDecidir));
