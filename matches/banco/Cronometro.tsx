import { useI18n } from '@/shell/i18n';
import { appAlert, confirmar, Fila, Ligacao, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import type { BancoDoJogo } from './criarBanco';
import {
  comecouCedo,
  DESCONTOS,
  inicioDaSegunda,
  meioDoJogo,
  mostrador,
  podeTerSidoEnsaio,
  type RelogioDeJogo,
  segundosDeJogo,
} from './relogio';
import { useInstante } from './useInstante';

interface Props {
  banco: BancoDoJogo;
  relogio: RelogioDeJogo;
  duracao: number;
  /** The latest recorded minute. */
  ultimo: number;
  /** The minute of the latest substitution. */
  ultimaTroca: number;
  /** Nothing is recorded, so the clock may have been a try. */
  porJogar: boolean;
  /** Called with each tap here, which puts something else under the finger. */
  assentar: () => void;
}

export function Cronometro({ banco, relogio, duracao, ultimo, ultimaTroca, porJogar, assentar }: Props) {
  const { t } = useI18n();
  const agora = useInstante(relogio);
  const tocar = (mudar: () => void) => () => {
    assentar();
    mudar();
  };
  // A half this long means that the clock ran on through the break.
  const limite = meioDoJogo(duracao) + DESCONTOS;
  const tarde = ultimaTroca > limite && t('banco.passarTarde', { min: ultimaTroca });
  const passar = () =>
    confirmar(t('banco.passarTitulo'), [t('banco.passarCorpo'), tarde].filter(Boolean).join('\n\n'), {
      label: t('banco.passarSegunda'),
      onPress: tocar(banco.segundaParte),
    });
  const segundos = segundosDeJogo(relogio, agora, duracao);
  const tempo = mostrador(segundos);
  // Before the match a clock that was tried and stopped is there to be started.
  const porPassar = relogio.parte === 1 && segundos > limite * 60 && !(porJogar && relogio.desde === null);
  const Comecar = porPassar ? SecondaryButton : PrimaryButton;
  const comecar = () => {
    const jogo = porJogar && podeTerSidoEnsaio(relogio, Date.now());
    if (!jogo && !comecouCedo(relogio, ultimo, duracao)) return tocar(banco.andar)();
    const inicio = mostrador(jogo ? 0 : segundosDeJogo(inicioDaSegunda(relogio), agora, duracao));
    const titulo = t(jogo ? 'banco.comecarTitulo' : 'banco.comecarSegundaTitulo');
    appAlert(titulo, t(jogo ? 'banco.comecarCorpo' : 'banco.comecarSegundaCorpo', { tempo }), [
      { text: t('common.cancel'), style: 'cancel' },
      {
        text: t('banco.comecarDe', { tempo: inicio }),
        onPress: tocar(jogo ? banco.comecarDeNovo : banco.comecarSegundaDeNovo),
      },
      // This answer stands out, since only the other one can't be taken back.
      { text: t('banco.continuarDe', { tempo }), onPress: tocar(banco.andar) },
    ]);
  };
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
            {tempo}
          </Text>
          <Text letra="nota">{t(relogio.parte === 1 ? 'banco.parte1' : 'banco.parte2')}</Text>
        </Fila>
        <Pilha style={{ minWidth: 112 }}>
          {relogio.desde === null ? (
            <Comecar label={t('banco.comecar')} onPress={comecar} />
          ) : (
            <SecondaryButton label={t('banco.pausar')} onPress={tocar(banco.pausar)} />
          )}
        </Pilha>
      </Fila>
      {relogio.parte === 1 &&
        (porPassar ? (
          // As high as the link, whose place it takes while a finger may be on its way to the actions below.
          <PrimaryButton
            block={false}
            label={t('banco.passarSegunda')}
            onPress={passar}
            style={{ alignSelf: 'flex-start', marginTop: -4, marginBottom: -8 }}
          />
        ) : (
          <Ligacao label={t('banco.passarSegunda')} onPress={passar} style={{ alignSelf: 'flex-start' }} />
        ))}
    </Pilha>
  );
}
