import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/guardians/ecras').then((m) => m.EEMedicoes));
