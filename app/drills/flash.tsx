import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/drills/ecras').then((m) => m.FlashScreen));
