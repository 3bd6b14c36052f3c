import { apiEscolarResumo } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Fila, Icon, Text } from '@/ui';
import { semPartir } from '@/ui/semPartir';

const COM_ALERTAS = { borderWidth: 1, borderColor: '#E0A73E88' };

/** The way to an athlete's tests and grades; it shows only while the server gives their summary. */
export function EscolarFichaCard({ atletaId, nome = '' }: { atletaId: string; nome?: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados, estado } = useCarregar(
    ['escolar-resumo', atletaId],
    ({ token }) => apiEscolarResumo(token, atletaId),
    { esquecer: true },
  );
  if (estado !== 'pronto' || !dados) return null;
  return (
    <Cartao gap={6} style={dados.alertas > 0 && COM_ALERTAS} onPress={() => abrir('escolar', { atletaId, nome })}>
      <Fila>
        <Icon name="school" size={17} />
        <Text letra="cartao" style={{ flex: 1 }}>
          {t('escolar.fichaTitulo')}
        </Text>
        <Icon name="chevron-right" size={15} cor="textMuted" />
      </Fila>
      <Text letra="nota">{semPartir(t('escolar.fichaResumo', { p: dados.proximos, a: dados.alertas }))}</Text>
      <Text letra="nota" peso={600} cor="accent">
        {t('escolar.fichaAbrir')}
      </Text>
    </Cartao>
  );
}
