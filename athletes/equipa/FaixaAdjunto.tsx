import { useI18n } from '@/shell/i18n';
import { Badge, Cartao, Fila, Ligacao, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { comAlfa } from '@/ui/cor';

/** Tells an assistant what the role is, and offers to step down. */
export function FaixaAdjunto({ onSair }: { onSair: () => void }) {
  const { t } = useI18n();
  const verde = useAspeto().pintar('bom');
  return (
    <Cartao cor="bom" style={{ borderColor: comAlfa(verde, 0.4), backgroundColor: comAlfa(verde, 0.08) }}>
      <Fila>
        <Badge cor="bom" label={t('pessoal.adjunto')} style={{ alignSelf: 'center' }} />
        <Text letra="forte" style={{ flex: 1 }}>
          {t('pessoal.eAdjunto')}
        </Text>
      </Fila>
      <Text letra="nota">{t('pessoal.eAdjuntoTxt')}</Text>
      <Ligacao sublinhada cor="danger" label={t('pessoal.sair')} onPress={onSair} style={{ alignSelf: 'flex-start' }} />
    </Cartao>
  );
}
