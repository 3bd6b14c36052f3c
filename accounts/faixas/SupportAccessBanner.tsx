/*
 * Fetches the support's accesses to the account, keeps the recent ones through `acessosRecentes`,
 * and lists who, why and on which day. The window is counted from the `agora` that the parent
 * passes in.
 */
import { apiMeusAcessosSuporte } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { escreverMomento } from '@/shell/escreverMomento';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Cartao, Fila, Icon, Text } from '@/ui';
import { acessosRecentes } from './acessosRecentes';

const AZUL = '#4AA3E0';
/**
 * The suffixes are alpha values: `14` is 20 of 255, about 8%, and `0F` is 15, about 6%.
 */
const FUNDO = { dark: `${AZUL}14`, light: `${AZUL}0F` };

/** Tells people when the service's support looked into their account, and why. */
export function SupportAccessBanner({ agora }: { agora: Date }) {
  const { t } = useI18n();
  const { theme } = useTheme();
  const { dados } = useCarregar(['acessos-do-suporte'], ({ token }) => apiMeusAcessosSuporte(token));
  // Without an answer the list is empty, so loading and failure show nothing.
  const acessos = acessosRecentes(dados?.acessos ?? [], agora);
  if (!acessos.length) return null;
  const dia = (em: string) => escreverMomento(new Date(em), { day: '2-digit', month: 'short', year: 'numeric' });
  return (
    <Cartao cor={AZUL} style={{ borderColor: `${AZUL}4D`, backgroundColor: FUNDO[theme] }}>
      <Fila>
        <Icon name="shield" size={18} color={AZUL} />
        <Text letra="forte" peso={800} style={{ flex: 1 }}>
          {t('supportAccessBanner.title')}
        </Text>
      </Fila>
      {acessos.map(({ por, motivo, em }) => (
        <Text key={`${em} ${por} ${motivo}`} letra="nota">
          {[por, motivo, dia(em)].join(' · ')}
        </Text>
      ))}
      <Text letra="miudo">{t('supportAccessBanner.note')}</Text>
    </Cartao>
  );
}
