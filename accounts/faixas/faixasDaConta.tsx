import { VerificacaoBanner } from '../verificacao/VerificacaoBanner';
import { SupportAccessBanner } from './SupportAccessBanner';

/** What everybody has to know about the own account, for `Tardios`. */
export const faixasDaConta = (agora: Date) => ({
  suporte: <SupportAccessBanner agora={agora} />,
  verificacao: <VerificacaoBanner />,
});
