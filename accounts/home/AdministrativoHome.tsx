import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Pilha, Text } from '@/ui';
import { Moldura } from './Moldura';
import { PessoalEntradas } from './PessoalEntradas';
import type { PropsDaHome } from './regras';

export function AdministrativoHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  useEcrasAPostos(['clube-equipas', 'secretaria']);
  return (
    <Moldura nome={nome} agora={agora} papel="home.roleAdministrativo">
      <Pilha gap={12}>
        <Cartao title={t('home.administrativoTitulo')}>
          <Text letra="nota">{t('home.administrativoTxt')}</Text>
        </Cartao>
        <PessoalEntradas />
      </Pilha>
    </Moldura>
  );
}
