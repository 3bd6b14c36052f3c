import { useConsentimento } from '@/athletes';
import { idadeAnos, precisaDeConsentimento } from '@/data/idade';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';
import { PedidoDaConta } from './PedidoDaConta';

/** The way to a guardian for an athlete of 15 to 17 who has none. For what they first ask there, nothing waits. */
export function SemEncarregado({ atleta, retido }: { atleta: Atleta; retido: boolean }) {
  const { t } = useI18n();
  const { settled, status } = useConsentimento().dados ?? {};
  const { id, dataNascimento } = atleta;
  if (settled === undefined || settled === 'guardian') return null;
  // A closed account asks where it says so.
  if (retido || status === 'recusado') return null;
  if (precisaDeConsentimento(dataNascimento) || idadeAnos(dataNascimento) >= 18) return null;
  return (
    <Cartao title={t('perfil.semEncarregado')} gap={12}>
      <Text letra="nota">
        {t('perfil.semEncarregadoBody')}
        {/* Not after a request that waits, or went astray: who made it up to 14 still depends on the answer. */}
        {status !== 'pendente' && status !== 'desconhecido' && ` ${t('perfil.semEncarregadoOferta')}`}
      </Text>
      <PedidoDaConta atletaId={id} />
    </Cartao>
  );
}
