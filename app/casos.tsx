import { aoAbrir } from '@/shell/aoAbrir';

export default process.env.EXPO_OS === 'web'
  ? aoAbrir(() => import('@/shell/CasosDoStore').then((m) => m.CasosDoStore))
  : () => null;
