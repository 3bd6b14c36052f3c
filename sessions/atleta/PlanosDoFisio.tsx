/*
 * Lists the physiotherapist's plans for reading only, one card for each plan with its exercises
 * inside. With no plans it draws nothing, not even the heading.
 */
import type { PlanoFisio } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Pilha, Text } from '@/ui';

export function PlanosDoFisio({ planos }: { planos: readonly PlanoFisio[] }) {
  const { t } = useI18n();
  if (!planos.length) return null;
  // Missing numbers show as "?": 3 series without repetitions read "3×?". A series of 0 would stay
  // "0", because ?? replaces only null and undefined.
  return (
    <Pilha>
      <Text role="heading" letra="titulo">
        {t('meusTreinos.fromPhysio')}
      </Text>
      {planos.map(({ id, titulo, objetivo, itens }) => (
        <Cartao key={id} title={titulo} icon="activity" cor="info">
          {!!objetivo && <Text letra="nota">{objetivo}</Text>}
          {itens.map(({ nome, series, repeticoes, execucao }, ordem) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an item has no id, and a plan may repeat an exercise.
            <Pilha key={ordem} gap={2}>
              <Text letra="nota" cor="text">{`${nome} — ${series ?? '?'}×${repeticoes || '?'}`}</Text>
              {!!execucao && <Text letra="detalhe">{execucao}</Text>}
            </Pilha>
          ))}
        </Cartao>
      ))}
    </Pilha>
  );
}
