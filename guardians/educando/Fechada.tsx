import type { Autorizacoes } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Pilha, Text } from '@/ui';
import { AMBAR } from '../cores';
import { dataEscrita } from '../dataEscrita';
import { Direitos } from './Direitos';

/** What stays a guardian's once nobody's yes stands behind the child's account: the rights, and the way back. */
export function Fechada({ sua, por, em, nome }: NonNullable<Autorizacoes['fechada']> & { nome?: string }) {
  const { t } = useI18n();
  const porque = t(`eeConsentimentos.fechada${sua ? 'Sua' : por ? 'Outro' : 'Falta'}`, {
    nome: por ?? '',
    data: dataEscrita(em),
  });
  return (
    <Pilha gap={12}>
      <Cartao cor={AMBAR} tinta gap={6} title={t('eeConsentimentos.fechadaTitulo')}>
        <Text letra="corpo">{porque}</Text>
        <Text letra="nota">
          {t('eeConsentimentos.fechadaVoltar', { nome: nome ?? t('eeConsentimentos.meuEducando') })}
        </Text>
      </Cartao>
      <Direitos nome={nome} />
    </Pilha>
  );
}
