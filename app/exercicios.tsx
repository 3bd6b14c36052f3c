import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/catalogue/Exercicios').then((m) => m.Exercicios));
