import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/accounts/home/Home').then((m) => m.Home));
