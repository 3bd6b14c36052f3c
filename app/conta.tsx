import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/Conta').then((m) => m.Conta));
