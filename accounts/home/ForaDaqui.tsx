import { ondeEOSitio, PRODUTO, type Tipo } from '@/data/produto';
import { translate, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { BrandHeader, PrimaryButton, Screen, Text } from '@/ui';
import { Caixa, TextoDaCaixa, TituloDaCaixa } from './Caixa';

/** The door of an edition that needs an account, or, for a user type without an area here, the way to the right app. */
export function ForaDaqui({ nome, tipo }: { nome: string; tipo: Tipo | null }) {
  const { t, lang } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const conta = () => abrir('conta');
  const sitio = tipo && (ondeEOSitio(PRODUTO, tipo) ?? 'orvel_quane_app');
  return (
    <Screen>
      <BrandHeader initial={nome} onAvatarPress={conta} />
      <Text role="heading" style={{ fontSize: 24, fontWeight: 800, marginBottom: 16, color: tokens.text }}>
        {PRODUTO.nome}
      </Text>
      <Caixa>
        <TituloDaCaixa>{t(sitio ? 'home.foraTitulo' : 'home.portaTitulo')}</TituloDaCaixa>
        <TextoDaCaixa>{sitio ? translate(lang, `home.fora_${PRODUTO.id}_${sitio}`) : t('home.portaTxt')}</TextoDaCaixa>
        <PrimaryButton
          label={t(sitio ? 'home.foraConta' : 'home.portaEntrar')}
          onPress={conta}
          style={{ marginTop: 8 }}
        />
      </Caixa>
    </Screen>
  );
}
