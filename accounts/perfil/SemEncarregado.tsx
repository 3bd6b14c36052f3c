import { useConsentimento } from '@/athletes';
import { idadeAnos, precisaDeConsentimento } from '@/data/idade';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';
import { PedidoDaConta } from './PedidoDaConta';

/** The way to a guardian for an athlete of 15 to 17 who has none. It is only an offer: nothing waits for the answer. */
export function SemEncarregado({ atleta: { id, dataNascimento } }: { atleta: Atleta }) {
  const { t } = useI18n();
  const ninguem = useConsentimento().dados?.settled === null;
  if (!ninguem || precisaDeConsentimento(dataNascimento) || idadeAnos(dataNascimento) >= 18) return null;
  return (
    <Cartao title={t('perfil.semEncarregado')} gap={12}>
      <Text letra="nota">{t('perfil.semEncarregadoBody')}</Text>
      <PedidoDaConta atletaId={id} />
    </Cartao>
  );
}
