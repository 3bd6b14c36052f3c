import { aoAbrir } from '@/frame/aoAbrir';

export default process.env.EXPO_OS === 'web'
  ? aoAbrir(() => import('@/frame/CasosDoStore').then((m) => m.CasosDoStore))
  : () => null;
