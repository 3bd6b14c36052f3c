import type { LinhaDeConvocatoria } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text } from '@/ui';
import { nomeDe } from './registos/nomes';
import { formatoDoSistema } from './registos/sistema';

interface Props {
  sistema: string | null | undefined;
  titulares: number;
  linhas: readonly LinhaDeConvocatoria[];
}

/** Names the athletes who have left the team, for as long as the line-up isn't full without them. */
export function FaltaNoOnze({ sistema, titulares, linhas }: Props) {
  const { t } = useI18n();
  const sairam = linhas.filter(({ saiu, estado, titular }) => saiu && estado === 'convocado' && !titular);
  if (!sistema || !titulares || titulares >= formatoDoSistema(sistema) || !sairam.length) return null;
  return (
    <Cartao cor="aviso">
      <Text letra="nota" cor="text">
        {t('onze.sairam', { nomes: sairam.map(nomeDe).join(', ') })}
      </Text>
    </Cartao>
  );
}
