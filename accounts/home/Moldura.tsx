import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Chave, useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { BrandHeader, Screen, Text } from '@/ui';
import { SupportAccessBanner } from '../faixas/SupportAccessBanner';
import { VerificacaoBanner } from '../verificacao/VerificacaoBanner';
import { type PropsDaHome, primeiroNome, saudacao } from './regras';

interface Props extends PropsDaHome {
  /** Stands in for a name that is empty. */
  papel: Extract<Chave, `home.role${string}`>;
  nomeInteiro?: boolean;
  /** What the account has to be told, above the greeting. */
  faixas?: ReactNode;
  children: ReactNode;
}

/** What all homes have in common: whose phone this is, at the first glance. */
export function Moldura({ nome, agora, papel, nomeInteiro, faixas, children }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  return (
    <Screen>
      <BrandHeader initial={nome} onAvatarPress={() => abrir('conta')} />
      {faixas}
      <Text style={{ fontSize: 13, color: tokens.textMuted }}>{t(saudacao(agora))}</Text>
      <Text role="heading" style={[estilos.nome, { color: tokens.text }]}>
        {(nomeInteiro ? nome : primeiroNome(nome)) || t(papel)}
      </Text>
      {children}
    </Screen>
  );
}

/** What everybody has to know about the own account. */
export function FaixasDaConta({ agora }: { agora: Date }) {
  return (
    <>
      <SupportAccessBanner agora={agora} />
      <VerificacaoBanner />
    </>
  );
}

/** Blocks one below the other; what draws nothing takes no room. */
export function Pilha({ children }: { children: ReactNode }) {
  return <View style={estilos.pilha}>{children}</View>;
}

const estilos = StyleSheet.create({
  nome: { fontSize: 24, lineHeight: 30, fontWeight: 800, marginTop: 2, marginBottom: 16 },
  pilha: { gap: 12, marginBottom: 12 },
});
