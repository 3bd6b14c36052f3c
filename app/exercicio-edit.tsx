import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/catalogue/ExercicioEdit').then((m) => m.ExercicioEdit));
