import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/sessions/ecras').then((m) => m.SessaoEquipa));
