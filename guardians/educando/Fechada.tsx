import { type Autorizacoes, apiVoltarAAutorizar } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { consultas } from '@/shell/login';
import { Cartao, Pilha, PrimaryButton, Text } from '@/ui';
import { AMBAR } from '../cores';
import { dataEscrita } from '../dataEscrita';
import { Direitos } from './Direitos';

type Props = NonNullable<Autorizacoes['fechada']> & { atletaId: string; nome?: string };

/**
 * What a guardian still has of a child whose account no guardian allows any more: the data rights, and the way to allow
 * it again.
 */
export function Fechada({ sua, por, em, pode_voltar, atletaId, nome }: Props) {
  const { t } = useI18n();
  const autorizar = useAcao(
    async ({ token }) => {
      await apiVoltarAAutorizar(token, atletaId);
      await consultas.invalidateQueries();
    },
    { titulo: t('eeConsentimentos.guardarErroTitulo'), semMensagem: t('eeConsentimentos.guardarErroTxt') },
  );
  const porque = t(`eeConsentimentos.fechada${sua ? 'Sua' : por ? 'Outro' : 'Falta'}`, {
    nome: por ?? '',
    data: dataEscrita(em),
  });
  return (
    <Pilha gap={12}>
      <Cartao cor={AMBAR} tinta gap={6} title={t('eeConsentimentos.fechadaTitulo')}>
        <Text letra="corpo">{porque}</Text>
        {pode_voltar ? (
          <>
            <Text letra="nota">{t('eeConsentimentos.fechadaAqui')}</Text>
            <PrimaryButton
              label={t('eeConsentimentos.autorizarConta')}
              aFazer={autorizar.aFazer}
              onPress={autorizar.fazer}
              style={{ marginTop: 6 }}
            />
          </>
        ) : (
          <Text letra="nota">
            {t('eeConsentimentos.fechadaVoltar', { nome: nome ?? t('eeConsentimentos.meuEducando') })}
          </Text>
        )}
      </Cartao>
      <Direitos nome={nome} />
    </Pilha>
  );
}
