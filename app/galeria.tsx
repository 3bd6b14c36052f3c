import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/ui/Galeria').then((m) => m.Galeria));
