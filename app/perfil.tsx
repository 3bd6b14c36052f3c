import { aoAbrir } from '@/frame/aoAbrir';

export default aoAbrir(() => import('@/accounts/ecras').then((m) => m.Perfil));
