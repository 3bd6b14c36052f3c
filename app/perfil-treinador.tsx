import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/PerfilTreinador').then((m) => m.PerfilTreinador));
