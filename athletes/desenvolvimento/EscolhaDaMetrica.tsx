import { useWindowDimensions } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { METRICAS, type Metrica } from './metricas';

/** Below this width the longest name doesn't fit a fifth of the row, and each button is as wide as it needs. */
const LARGURA_PARA_IGUAIS = 360;

export function EscolhaDaMetrica({ value, onChange }: { value: Metrica; onChange: (metrica: Metrica) => void }) {
  const { t } = useI18n();
  const { tokens, letra } = useAspeto();
  const { width } = useWindowDimensions();
  const iguais = width / letra >= LARGURA_PARA_IGUAIS;
  return (
    <Cartao style={{ padding: 3, borderRadius: 13 }}>
      <Fila role="tablist" aria-label={t('desenvolvimento.title')} gap={0} quebra={!iguais}>
        {METRICAS.map((metrica) => (
          <Toque
            key={metrica}
            role="tab"
            aria-selected={metrica === value}
            onPress={() => onChange(metrica)}
            style={[
              { flexGrow: 1, minWidth: 44, minHeight: 44, justifyContent: 'center', borderRadius: 10 },
              iguais ? { flexBasis: 0 } : { paddingHorizontal: 4 },
              metrica === value && { backgroundColor: tokens.accent },
            ]}
          >
            <Text letra="miudo" peso={700} centro cor={metrica === value ? 'onAccent' : undefined}>
              {t(`desenvolvimento.metric_${metrica}`)}
            </Text>
          </Toque>
        ))}
      </Fila>
    </Cartao>
  );
}
