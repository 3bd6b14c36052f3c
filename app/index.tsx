import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/Home').then((m) => m.Home));
