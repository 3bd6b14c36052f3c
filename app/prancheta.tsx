import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/board/ecras').then((m) => m.Prancheta));
