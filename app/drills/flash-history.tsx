import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/drills/ecras').then((m) => m.FlashHistory));
