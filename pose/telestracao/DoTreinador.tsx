import { View } from 'react-native';
import { apiMinhasTelestracoes } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { Cartao, Fila, Label, Pilha, Text } from '@/ui';

/** The clips that coaches have shared with the athlete. Nothing shows while there are none, or without a network. */
export function DoTreinador() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { accent } = useTheme().tokens;
  const { dados } = useCarregar(['minhasTelestracoes'], ({ token }) => apiMinhasTelestracoes(token));
  if (!dados?.telestracoes?.length) return null;
  return (
    <Pilha gap={8}>
      <Label>{t('telestracao.doTreinador')}</Label>
      {dados.telestracoes.map(({ id, titulo, nota, visto_em }) => (
        <Cartao key={id} cor={visto_em ? undefined : 'accent'} onPress={() => abrir('telestracao', { id: String(id) })}>
          <Fila gap={8}>
            <Text letra="forte" numberOfLines={1} style={{ flex: 1 }}>
              {titulo || t('telestracao.semNome')}
            </Text>
            {!visto_em && (
              <View
                role="img"
                aria-label={t('telestracao.porVer')}
                style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: accent }}
              />
            )}
          </Fila>
          <Text letra="nota" numberOfLines={2}>
            {nota?.trim() || t('telestracao.semNota')}
          </Text>
        </Cartao>
      ))}
    </Pilha>
  );
}
