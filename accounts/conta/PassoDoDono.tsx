import type { ContaPorReconhecer } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { BackHeader, Cartao, confirmar, Ligacao, Pilha, PrimaryButton, Screen, SecondaryButton, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import type { Entrada } from './useEntrada';

/** How many of the linked people are named: a whole squad would push the buttons away. */
const A_VISTA = 12;

/** Somebody may have signed up with this person's address: before the account opens, its owner says whose it is. */
export function PassoDoDono({ entrada, conta }: { entrada: Entrada; conta: ContaPorReconhecer }) {
  const { t } = useI18n();
  const { mudar, aFazer, reconhecer } = entrada;
  const { nome, email, ligados } = conta;
  const aMais = ligados.length - A_VISTA;
  const nomes = ligados.slice(0, A_VISTA).join(', ');
  const negar = () =>
    confirmar(t('conta.naoFuiEu'), t('conta.naoFuiEuBody'), {
      label: t('conta.naoFuiEu'),
      onPress: () => reconhecer('nao'),
    });
  return (
    <Screen>
      <BackHeader title={t('conta.titulo')} />
      <Pilha gap={14}>
        <Text role="heading" letra="titulo">
          {t('conta.criasteTitulo')}
        </Text>
        <Text letra="corpo" cor="textMuted">
          {t('conta.criasteBody', { email })}
        </Text>
        <Cartao title={nome} gap={6}>
          {ligados.length > 0 && <Text letra="detalhe">{t('conta.criasteLigados')}</Text>}
          <Text letra="corpo">
            {ligados.length === 0 && t('conta.criasteSemLigados')}
            {nomes}
            {aMais > 0 && ` ${t('conta.criasteMais', { n: aMais })}`}
          </Text>
        </Cartao>
        <PrimaryButton label={t('conta.fuiEu')} aFazer={aFazer} onPress={() => reconhecer('sim')} />
        <SecondaryButton label={t('conta.naoFuiEu')} disabled={aFazer} onPress={negar} />
        <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={() => mudar({ porReconhecer: null })} />
      </Pilha>
      <Resguardo />
    </Screen>
  );
}
