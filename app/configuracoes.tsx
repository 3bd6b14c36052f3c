import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/Configuracoes').then((m) => m.Configuracoes));
