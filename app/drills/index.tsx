import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/drills/DrillsHub').then((m) => m.DrillsHub));
