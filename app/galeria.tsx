import { aoAbrir } from '@/frame/aoAbrir';

// For those who build the app: an installed one shows nothing here.
export default __DEV__ || process.env.EXPO_OS === 'web'
  ? aoAbrir(() => import('@/ui/galeria/Galeria').then((m) => m.Galeria))
  : () => null;
