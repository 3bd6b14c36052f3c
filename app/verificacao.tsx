import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/Verificacao').then((m) => m.Verificacao));
