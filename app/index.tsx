import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/home/Home').then((m) => m.Home));
