import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/pose/ecras').then((m) => m.Telestracao));
