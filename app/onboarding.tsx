import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/accounts/Onboarding').then((m) => m.Onboarding));
