import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/athletes/ecras').then((m) => m.AtletaAvaliacao));
