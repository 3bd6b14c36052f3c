import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/ecras').then((m) => m.Conta));
