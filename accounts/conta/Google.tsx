import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { BackHeader, Screen, Text } from '@/ui';
import { ContaBotao } from './ContaBotao';
import { ContaLigacao } from './ContaLigacao';
import { ContaPerfis } from './EscolhaDoPerfil';
import type { Entrada } from './useEntrada';

/** A Google account that is new here chooses its profile. */
export function ContaGoogle({ entrada, email }: { entrada: Entrada; email: string }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { campos, mudar, aFazer, criarComGoogle } = entrada;
  return (
    <Screen>
      <BackHeader title={t('conta.criarConta')} />
      <View style={{ gap: 14 }}>
        <Text style={{ fontSize: 14, lineHeight: 20, color: tokens.textMuted }}>
          {t('conta.googlePapelHint', { email })}
        </Text>
        <ContaPerfis escolhida={campos.opcao} onEscolher={(opcao) => mudar({ opcao })} />
        <ContaBotao label={t('conta.criarConta')} aFazer={aFazer} onPress={criarComGoogle} />
        <ContaLigacao label={t('common.cancel')} onPress={() => mudar({ google: null })} />
      </View>
    </Screen>
  );
}
