import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/catalogue/ecras').then((m) => m.Exercicios));
