import { ondeEOSitio, PRODUTO, type Tipo } from '@/data/produto';
import { translate, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { BrandHeader, Cartao, Pilha, PrimaryButton, Screen, Tardios, Text } from '@/ui';
import { useLoginExpirado } from './Entrar';

/** The door of an edition that needs an account, or, for a user type without an area here, the way to the right app. */
export function ForaDaqui({ nome, tipo }: { nome: string; tipo: Tipo | null }) {
  const { t, lang } = useI18n();
  const { abrir } = useNavegar();
  const conta = () => abrir('conta');
  const expirou = useLoginExpirado();
  const sitio = tipo && (ondeEOSitio(PRODUTO, tipo) ?? 'orvel_quane_app');
  return (
    <Screen>
      <BrandHeader initial={nome} onAvatarPress={conta} />
      <Pilha gap={16}>
        <Text role="heading" letra="figura">
          {PRODUTO.nome}
        </Text>
        <Tardios nome="porta" cartoes={{ expirou: expirou && <Text letra="forte">{t('common.sessionExpired')}</Text> }}>
          <Cartao title={t(sitio ? 'home.foraTitulo' : 'home.portaTitulo')}>
            <Text letra="nota">{sitio ? translate(lang, `home.fora_${PRODUTO.id}_${sitio}`) : t('home.portaTxt')}</Text>
            <PrimaryButton
              label={t(sitio ? 'home.foraConta' : 'home.portaEntrar')}
              onPress={conta}
              style={{ marginTop: 8 }}
            />
          </Cartao>
        </Tardios>
      </Pilha>
    </Screen>
  );
}
