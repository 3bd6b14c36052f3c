import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/drills/GoNoGo').then((m) => m.GoNoGo));
