import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/catalogue/VerDesenho').then((m) => m.VerDesenho));
