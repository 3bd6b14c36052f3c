import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/athletes/AtletasNoTelefone').then((m) => m.AtletasNoTelefone));
