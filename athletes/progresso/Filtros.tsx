import { useI18n } from '@/shell/i18n';
import { Escolha, Label, Pilha, Text } from '@/ui';
import type { Escolhido, Filtro } from './regras';

/** The level and the speed within which results are compared; nothing for a drill without results. */
export function Filtros({ filtro, escolher }: { filtro: Filtro; escolher: (novo: Escolhido) => void }) {
  const { t } = useI18n();
  const { niveis, nivel, velocidades, speed } = filtro;
  if (!nivel) return null;
  const haNiveis = niveis.length > 1;
  const haVelocidades = velocidades.length > 0;
  return (
    <Pilha gap={12}>
      {haNiveis ? (
        <Escolha
          legenda
          desliza
          label={t('drillEvolucao.nivel')}
          opcoes={niveis.map(({ id, label }) => ({ value: id, label }))}
          value={nivel.id}
          onChange={(levelId) => escolher({ levelId })}
        />
      ) : (
        <Pilha gap={0}>
          <Label campo>{t('drillEvolucao.nivel')}</Label>
          <Text letra="forte">{nivel.label}</Text>
        </Pilha>
      )}
      {haVelocidades && (
        <Escolha
          legenda
          desliza
          label={t('drillEvolucao.velocidade')}
          opcoes={velocidades.map(({ speed: value, label }) => ({ value, label }))}
          value={speed}
          onChange={(nova) => escolher({ speed: nova })}
        />
      )}
      {(haNiveis || haVelocidades) && (
        <Text letra="detalhe">
          {t('drillEvolucao.compareHint', { extra: haVelocidades ? t('drillEvolucao.eVelocidade') : '' })}
        </Text>
      )}
    </Pilha>
  );
}
