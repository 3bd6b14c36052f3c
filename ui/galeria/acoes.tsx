/*
 * Shows buttons, links and alerts in their variants, with labels mostly taken from the app's own
 * texts. Most presses go to `nada`, so the samples can be pressed without consequence; the alert
 * buttons are the exception and open real alerts through `appAlert` and `confirmar`. Since the
 * texts are read at render, they follow the gallery's language.
 */
import type { BotaoDeAlerta } from '@/shell/alerta';
import { useI18n } from '@/shell/i18n';
import { appAlert, BotaoDeIcone, confirmar, Fila, Ligacao, PrimaryButton, SecondaryButton } from '@/ui';
import { CartaoDeAlerta } from '@/ui/CartaoDeAlerta';
import { nada, Seccao } from './Seccao';

/**
 * Labels and icons vary along with the variants, so that each state is seen with a plausible text.
 * The button with `block={false}` stands in a `Fila` to show it beside others instead of on a line
 * of its own.
 */
export function Botoes() {
  const { t } = useI18n();
  return (
    <Seccao nome="PrimaryButton · SecondaryButton">
      <PrimaryButton label={t('common.save')} onPress={nada} />
      <PrimaryButton icon="player-play" label={t('home.portaEntrar')} onPress={nada} />
      <PrimaryButton liso label="liso" onPress={nada} />
      <PrimaryButton aFazer label={t('common.save')} onPress={nada} />
      <Fila quebra gap={12}>
        <PrimaryButton block={false} icon="plus" label={t('common.add')} onPress={nada} />
      </Fila>
      <SecondaryButton label={t('common.cancel')} onPress={nada} />
      <SecondaryButton icon="refresh" label={t('common.retry')} onPress={nada} />
      <SecondaryButton cor="mau" icon="logout" label={t('conta.terminar')} onPress={nada} />
      <SecondaryButton aFazer label={t('common.retry')} onPress={nada} />
      <SecondaryButton disabled icon="download" label={t('common.loading')} onPress={nada} />
    </Seccao>
  );
}

/**
 * The links in the wrapping row show how they sit side by side; the centred one is outside it,
 * because centring needs the full width. The icon buttons have no visible text, yet still get a
 * `label` to be known by.
 */
export function Ligacoes() {
  const { t } = useI18n();
  return (
    <Seccao nome="Ligacao · BotaoDeIcone">
      <Fila quebra gap={16}>
        <Ligacao label={t('common.edit')} onPress={nada} />
        <Ligacao icon="plus" label={t('common.add')} onPress={nada} />
        <Ligacao cor="mau" label={t('seguranca.disable')} onPress={nada} />
        <Ligacao sublinhada label="sublinhada" onPress={nada} />
        <Ligacao disabled label={t('common.save')} onPress={nada} />
      </Fila>
      <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={nada} />
      <Fila>
        <BotaoDeIcone caixa icon="x" cor="accent" label={t('common.close')} onPress={nada} />
        <BotaoDeIcone icon="x" label={t('common.close')} onPress={nada} />
        <BotaoDeIcone icon="plus" cor="accent" label={t('common.add')} onPress={nada} />
        <BotaoDeIcone icon="refresh" disabled label={t('common.retry')} onPress={nada} />
      </Fila>
    </Seccao>
  );
}

/**
 * Each example is shown twice from the same data: once as a card drawn in the page, where a choice
 * goes to `nada`, and once as a button that opens it with `appAlert`. A new entry in the list
 * therefore appears in both places.
 */
export function Alertas() {
  const { t } = useI18n();
  // One object shared by two examples; it is only read, so sharing it does no harm.
  const cancelar: BotaoDeAlerta = { text: t('common.cancel'), style: 'cancel' };
  // The cases run from no text and no buttons, through two buttons, to three. The destructive one
  // opens a second alert when pressed, which shows one alert following another. Titles must
  // differ, since they are the React keys in both lists below.
  const exemplos: { titulo: string; texto?: string; botoes?: BotaoDeAlerta[] }[] = [
    { titulo: t('common.sessionExpired') },
    { titulo: t('home.naoLigar'), texto: t('home.verificaCodigo'), botoes: [cancelar, { text: t('common.retry') }] },
    {
      titulo: t('conta.terminarLogin'),
      texto: t('conta.terminarBody'),
      botoes: [
        cancelar,
        { text: t('conta.terminar'), style: 'destructive', onPress: () => appAlert(t('common.done')) },
      ],
    },
    {
      titulo: t('common.confirm'),
      botoes: [t('common.edit'), t('common.add'), t('common.save')].map((text) => ({ text })),
    },
  ];
  return (
    <Seccao nome="appAlert · confirmar">
      {exemplos.map(({ titulo, texto, botoes }) => (
        <CartaoDeAlerta key={titulo} title={titulo} message={texto} buttons={botoes} aoEscolher={nada} />
      ))}
      {exemplos.map(({ titulo, texto, botoes }) => (
        <SecondaryButton key={titulo} label={`appAlert: ${titulo}`} onPress={() => appAlert(titulo, texto, botoes)} />
      ))}
      <SecondaryButton
        label="confirmar"
        onPress={() =>
          confirmar(t('conta.terminarLogin'), t('conta.terminarBody'), { label: t('conta.terminar'), onPress: nada })
        }
      />
    </Seccao>
  );
}
