import { VerificacaoBanner } from '../verificacao/VerificacaoBanner';
import { SupportAccessBanner } from './SupportAccessBanner';

/** What everybody has to know about the own account. */
export function FaixasDaConta({ agora }: { agora: Date }) {
  return (
    <>
      <SupportAccessBanner agora={agora} />
      <VerificacaoBanner />
    </>
  );
}
