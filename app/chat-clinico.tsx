import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/guardians/ecras').then((m) => m.ChatClinico));
