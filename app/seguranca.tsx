import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/Seguranca').then((m) => m.Seguranca));
