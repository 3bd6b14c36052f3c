import type { ComponentProps, ReactNode } from 'react';
import { type Chave, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { BrandHeader, Pilha, Screen, Tardios, Text } from '@/ui';
import { primeiroNome } from '@/ui/iniciais';
import { type PropsDaHome, saudacao } from './regras';

interface Props extends PropsDaHome {
  /** Stands in for a name that is empty. */
  papel: Extract<Chave, `home.role${string}`>;
  nomeInteiro?: boolean;
  /** What the account has to be told, above the greeting. */
  faixas?: ComponentProps<typeof Tardios>['cartoes'];
  children: ReactNode;
}

/** What all homes have in common: whose phone this is, at the first glance. */
export function Moldura({ nome, agora, papel, nomeInteiro, faixas = {}, children }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Screen>
      <BrandHeader initial={nome} onAvatarPress={() => abrir('conta')} />
      <Tardios nome="faixas" gap={14} cartoes={faixas}>
        <Pilha gap={0} style={{ marginBottom: 16 }}>
          <Text letra="nota">{t(saudacao(agora))}</Text>
          <Text role="heading" letra="figura">
            {(nomeInteiro ? nome : primeiroNome(nome)) || t(papel)}
          </Text>
        </Pilha>
        {children}
      </Tardios>
    </Screen>
  );
}
