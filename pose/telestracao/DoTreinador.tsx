import { apiMinhasTelestracoes } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { Aviso, Carregado, Cartao, Fila, Icon, Label, Pilha, Text } from '@/ui';
import { Pinta } from './Pinta';

/**
 * The clips that coaches have shared with the athlete. Nothing shows while there are none, or without a network, unless
 * they stand alone on the screen.
 */
export function DoTreinador({ sozinhos }: { sozinhos?: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { accent } = useTheme().tokens;
  const carga = useCarregar(['minhasTelestracoes'], ({ token }) => apiMinhasTelestracoes(token));
  const { dados } = carga;
  if (!dados?.telestracoes?.length) {
    return sozinhos && <Carregado carga={carga}>{() => <Aviso texto={t('analises.semAnalises')} />}</Carregado>;
  }
  return (
    <Pilha gap={8}>
      <Label>{t('telestracao.doTreinador')}</Label>
      {dados.telestracoes.map(({ id, titulo, nota, visto_em }) => (
        <Cartao key={id} cor={visto_em ? undefined : 'accent'} onPress={() => abrir('telestracao', { id: String(id) })}>
          <Fila gap={8}>
            <Icon name="video" size={17} cor={visto_em ? 'textMuted' : 'accent'} />
            <Text letra="forte" style={{ flex: 1 }}>
              {titulo || t('telestracao.semNome')}
            </Text>
            {!visto_em && <Pinta cor={accent} role="img" aria-label={t('telestracao.porVer')} />}
          </Fila>
          <Text letra="nota" numberOfLines={2}>
            {nota?.trim() || t('telestracao.semNota')}
          </Text>
        </Cartao>
      ))}
    </Pilha>
  );
}
