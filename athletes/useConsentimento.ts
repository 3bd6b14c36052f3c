import { apiConsentStatus } from '@/data/api';
import { useCarregar } from '@/shell/carregar';

/** What the guardian of the athlete who is signed in was asked, at which address, and what the answer is. */
export const useConsentimento = () => useCarregar(['consentimento'], ({ token }) => apiConsentStatus(token));
