import { useI18n } from '@/shell/i18n';
import { Barra, Pilha, Text } from '@/ui';
import type { NivelProgresso } from './regras';

/** The level, its minutes and the way to the next one; `grande` on the level's own screen. */
export function ComBola({ nivel: { nivel, minutos, progresso }, grande }: { nivel: NivelProgresso; grande?: boolean }) {
  const { t } = useI18n();
  const titulo = t('diaDeJogo.nivel', { n: nivel });
  return (
    <Pilha gap={2}>
      <Text letra={grande ? 'figura' : 'destaque'} cor="accent">
        {titulo}
      </Text>
      <Text letra={grande ? 'corpo' : 'detalhe'}>{t('diaDeJogo.minutosComBola', { min: minutos })}</Text>
      <Barra
        label={titulo}
        value={Math.round(progresso * 100) / 100}
        style={grande ? { marginTop: 10 } : { marginTop: 6, height: 5 }}
      />
    </Pilha>
  );
}
