import { View } from 'react-native';
import { apiMeusAcessosSuporte } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { localeAtivo, useI18n } from '@/shell/i18n';
import { Icon, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Faixa, TextoDaCaixa } from '../home/Caixa';
import { acessosRecentes } from '../home/regras';

const AZUL = '#4AA3E0';

/** Tells people when the service's support looked into their account, and why. */
export function SupportAccessBanner({ agora }: { agora: Date }) {
  const { t } = useI18n();
  const { tokens, theme } = useAspeto();
  const { dados } = useCarregar(['acessos-do-suporte'], ({ token }) => apiMeusAcessosSuporte(token));
  const acessos = acessosRecentes(dados?.acessos ?? [], agora);
  if (!acessos.length) return null;
  const dia = (em: string) =>
    new Date(em).toLocaleDateString(localeAtivo(), { day: '2-digit', month: 'short', year: 'numeric' });
  return (
    <Faixa borda={`${AZUL}4D`} fundo={theme === 'dark' ? `${AZUL}14` : `${AZUL}0F`}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Icon name="shield" size={18} color={AZUL} />
        <Text style={{ flex: 1, fontSize: 14, fontWeight: 800, color: tokens.text }}>
          {t('supportAccessBanner.title')}
        </Text>
      </View>
      {acessos.map(({ por, motivo, em }) => (
        <TextoDaCaixa key={`${em} ${por} ${motivo}`}>{[por, motivo, dia(em)].join(' · ')}</TextoDaCaixa>
      ))}
      <Text style={{ fontSize: 11, lineHeight: 16, color: tokens.textMuted }}>{t('supportAccessBanner.note')}</Text>
    </Faixa>
  );
}
