import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/catalogue/ecras').then((m) => m.Exercicios));
