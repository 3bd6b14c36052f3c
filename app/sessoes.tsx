import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/sessions/Sessoes').then((m) => m.Sessoes));
