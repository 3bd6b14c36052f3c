import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Pilha, Text } from '@/ui';
import { ComBola } from './ComBola';
import { habitoDe, minutosComBola, nivelDe } from './regras';
import { useAtividades } from './useAtividades';

/** The athlete's level and run of days on the home; nothing shows until the activities are read. */
export function NivelCard({ hoje, onPress }: { hoje: string; onPress: () => void }) {
  const { t } = useI18n();
  const atividades = useAtividades().dados?.atividades;
  if (!atividades) return null;
  const { atual, hojeFeito } = habitoDe(atividades, hoje);
  return (
    <Cartao aria-label={t('diaDeJogo.nivelTitulo')} onPress={onPress}>
      <Fila gap={16}>
        <Pilha style={{ flex: 3 }}>
          <ComBola nivel={nivelDe(minutosComBola(atividades))} />
        </Pilha>
        <Pilha gap={0} style={{ flex: 2 }}>
          <Text letra="figura" centro>
            {atual}
          </Text>
          <Text letra="miudo" centro>
            {t(hojeFeito ? 'diaDeJogo.hojeFeito' : 'diaDeJogo.hojeFalta')}
          </Text>
        </Pilha>
      </Fila>
    </Cartao>
  );
}
