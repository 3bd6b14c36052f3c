import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/pose/ecras').then((m) => m.Analises));
