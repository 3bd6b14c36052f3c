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
  /** Nothing is recorded, so the clock may have been a try. */
  porJogar: boolean;
  /** Called with each tap here, which puts something else under the finger. */
  assentar: () => void;
}

export function Cronometro({ banco, relogio, duracao, ultimo, porJogar, assentar }: Props) {
  const { t } = useI18n();
  const agora = useInstante(relogio);
  const tocar = (mudar: () => void) => () => {
    assentar();
    mudar();
  };
  // A record this late means that the clock ran on through the break.
  const tarde = ultimo > meioDoJogo(duracao) + DESCONTOS && t('banco.passarTarde', { min: ultimo });
  const passar = () =>
    confirmar(t('banco.passarTitulo'), [t('banco.passarCorpo'), tarde].filter(Boolean).join('\n\n'), {
      label: t('banco.passarSegunda'),
      onPress: tocar(banco.segundaParte),
    });
  const tempo = mostrador(segundosDeJogo(relogio, agora, duracao));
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
            <PrimaryButton label={t('banco.comecar')} onPress={comecar} />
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
