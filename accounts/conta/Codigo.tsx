import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { BackHeader, Input, Screen, Text } from '@/ui';
import { ContaBotao } from './ContaBotao';
import { ContaLigacao } from './ContaLigacao';
import type { Entrada } from './useEntrada';

/** The second factor of a sign-in. */
export function ContaCodigo({ entrada }: { entrada: Entrada }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { campos, mudar, aFazer, verificar } = entrada;
  return (
    <Screen>
      <BackHeader title={t('conta.verificacaoTitulo')} />
      <View style={{ gap: 14 }}>
        <Text style={{ fontSize: 14, lineHeight: 20, color: tokens.textMuted }}>{t('conta.verificacaoHint')}</Text>
        <Input
          placeholder="000000"
          aria-label={t('conta.verificacaoHint')}
          value={campos.codigo}
          onChangeText={(codigo) => mudar({ codigo })}
          onSubmitEditing={verificar}
          autoFocus
          autoComplete="one-time-code"
          inputMode="numeric"
        />
        <ContaBotao label={t('conta.verificar')} aFazer={aFazer} onPress={verificar} />
        <ContaLigacao label={t('common.back')} onPress={() => mudar({ desafio: null, codigo: '' })} />
      </View>
    </Screen>
  );
}
