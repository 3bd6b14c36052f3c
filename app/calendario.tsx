import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/sessions/ecras').then((m) => m.Calendario));
