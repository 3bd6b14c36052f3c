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
  const nivel = nivelDe(minutosComBola(atividades));
  const seguidos = t(atual === 1 ? 'diaDeJogo.diaSeguido' : 'diaDeJogo.diasSeguidos');
  const deHoje = t(hojeFeito ? 'diaDeJogo.hojeFeito' : 'diaDeJogo.hojeFalta');
  // A screen reader reads the name in place of the card's texts, so they follow as its hint.
  const figuras = [
    t('diaDeJogo.nivel', { n: nivel.nivel }),
    t('diaDeJogo.minutosComBola', { min: nivel.minutos }),
    `${atual} ${seguidos}`,
    deHoje,
  ].join(', ');
  return (
    <Cartao aria-label={t('diaDeJogo.nivelTitulo')} accessibilityHint={figuras} onPress={onPress}>
      <Fila gap={16}>
        <Pilha style={{ flex: 3 }}>
          <ComBola nivel={nivel} />
        </Pilha>
        <Pilha gap={0} style={{ flex: 2 }}>
          <Text letra="figura" centro>
            {atual}
          </Text>
          <Text letra="miudo" peso={700} centro style={{ marginBottom: 4 }}>
            {seguidos}
          </Text>
          <Text letra="miudo" centro>
            {deHoje}
          </Text>
        </Pilha>
      </Fila>
    </Cartao>
  );
}
