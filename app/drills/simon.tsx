import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/drills/Simon').then((m) => m.Simon));
