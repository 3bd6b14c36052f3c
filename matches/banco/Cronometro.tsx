import { useI18n } from '@/shell/i18n';
import { confirmar, Fila, Ligacao, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import type { BancoDoJogo } from './criarBanco';
import { mostrador, type RelogioDeJogo, segundosDeJogo } from './relogio';
import { useInstante } from './useInstante';

/** No half has more added time, in minutes. */
const DESCONTOS = 10;

interface Props {
  banco: BancoDoJogo;
  relogio: RelogioDeJogo;
  duracao: number;
  /** The latest recorded minute. */
  ultimo: number;
  /** Each tap here puts something else under the finger. */
  assentar: () => void;
}

export function Cronometro({ banco, relogio, duracao, ultimo, assentar }: Props) {
  const { t } = useI18n();
  const agora = useInstante(relogio);
  const tocar = (mudar: () => void) => () => {
    assentar();
    mudar();
  };
  // The clock ran on through the break.
  const tarde = ultimo > Math.floor(duracao / 2) + DESCONTOS && t('banco.passarTarde', { min: ultimo });
  const passar = () =>
    confirmar(t('banco.passarTitulo'), [t('banco.passarCorpo'), tarde].filter(Boolean).join('\n\n'), {
      label: t('banco.passarSegunda'),
      onPress: tocar(banco.segundaParte),
    });
  return (
    // The link keeps away from the button and from the actions below.
    <Pilha gap={6} style={{ marginBottom: 6 }}>
      <Fila gap={10}>
        <Fila quebra gap={0} style={{ flex: 1, columnGap: 10, alignItems: 'baseline' }}>
          <Text
            role="timer"
            letra="figura"
            maxFontSizeMultiplier={1.3}
            style={{ fontSize: 32, fontVariant: ['tabular-nums'] }}
          >
            {mostrador(segundosDeJogo(relogio, agora, duracao))}
          </Text>
          <Text letra="nota">{t(relogio.parte === 1 ? 'banco.parte1' : 'banco.parte2')}</Text>
        </Fila>
        <Pilha style={{ minWidth: 112 }}>
          {relogio.desde === null ? (
            <PrimaryButton label={t('banco.comecar')} onPress={tocar(banco.andar)} />
          ) : (
            <SecondaryButton label={t('banco.pausar')} onPress={tocar(banco.pausar)} />
          )}
        </Pilha>
      </Fila>
      {relogio.parte === 1 && (
        <Ligacao label={t('banco.passarSegunda')} onPress={passar} style={{ alignSelf: 'flex-start' }} />
      )}
    </Pilha>
  );
}
