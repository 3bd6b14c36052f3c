/*
 * Draws one called-up athlete's card and turns taps and typing into partial changes for `mudar`.
 * What it shows is the server's row with the unanswered changes laid over it, so they are visible
 * before the reply. Two things stay local until they are complete: the answer "can't play" waits
 * for a reason, and a shirt number waits until its field is left.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import type { LinhaDeConvocatoria, MudancaDaLinha, RespostaAConvocatoria } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, Fila, Input, Pilha, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { COR_DA_AUSENCIA } from '@/ui/constantes';
import { porPontos } from '@/ui/porPontos';
import { MOTIVOS } from '../registos/convocatoria';
import { soDigitos } from '../soDigitos';

/**
 * The card takes its colour from the stored or pending answer, not from the open question, so it
 * doesn't turn to absence until a reason is picked.
 */
const COR_DA_RESPOSTA = { pendente: 'line', confirmado: 'bom', nao_pode: COR_DA_AUSENCIA } as const;

interface Props {
  linha: LinhaDeConvocatoria;
  nome: string;
  /** This athlete's changes that the server hasn't answered yet, oldest first. */
  porGuardar: readonly MudancaDaLinha[];
  /**
   * Takes only the fields that change; adding the athlete's id is left to the caller.
   */
  mudar: (campos: Omit<MudancaDaLinha, 'atleta_id'>) => void;
  /** The number's field takes the focus, or loses it. */
  aoEscrever: (escreve: boolean) => void;
}

/** A called-up athlete's number, presence and answer. */
export function LinhaConvocado({ linha, nome, porGuardar, mudar, aoEscrever }: Props) {
  const { t } = useI18n();
  // Later objects win in `Object.assign`, which is why `porGuardar` must run from oldest to
  // newest: with 7 stored and 8 then 9 waiting, 9 is shown. The empty first object keeps `linha`
  // itself unchanged.
  const vista: LinhaDeConvocatoria = Object.assign({}, linha, ...porGuardar);
  // "Can't play" is sent only with its reason. The question stays open until the stored answer changes.
  const [perguntadoEm, perguntar] = useState<RespostaAConvocatoria | null>(null);
  // React allows a component to set its own state while rendering and renders again at once. The
  // state is null by then, so this can't loop.
  if (perguntadoEm && perguntadoEm !== vista.resposta) perguntar(null);
  const resposta = perguntadoEm ? 'nao_pode' : vista.resposta;

  // Tapping "can't play" on a 'pendente' row stores 'pendente' and shows the reasons, but sends
  // nothing. The chosen reason then goes out together with the answer. Any other answer drops the
  // question and is sent straight away.
  function responder(nova: RespostaAConvocatoria) {
    perguntar(nova === 'nao_pode' ? vista.resposta : null);
    if (nova !== 'nao_pode') mudar({ resposta: nova });
  }

  // A reason is marked as chosen only when the server's own row already says 'nao_pode'; until
  // then none is, even if a waiting change carries one.
  return (
    <Cartao testID="convocado" cor={COR_DA_RESPOSTA[vista.resposta]} gap={12} style={{ padding: 12 }}>
      <Fila gap={10}>
        <Camisola
          label={t('ficha.numeroDe', { nome })}
          numero={vista.numero}
          mudar={(numero) => mudar({ numero })}
          aoEscrever={aoEscrever}
        />
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{nome}</Text>
          {!!linha.resposta_papel && (
            <Text letra="miudo">{t('ficha.respondeu', { quem: t(`ficha.papel_${linha.resposta_papel}`) })}</Text>
          )}
        </Pilha>
        <Presenca nome={nome} presente={vista.presente} mudar={(presente) => mudar({ presente })} />
      </Fila>
      <Escolha<RespostaAConvocatoria>
        enche
        label={nome}
        opcoes={[
          { value: 'pendente', label: t('ficha.semResposta') },
          { value: 'confirmado', label: t('ficha.confirmou') },
          { value: 'nao_pode', label: t('ficha.naoPode') },
        ]}
        value={resposta}
        onChange={responder}
      />
      {resposta === 'nao_pode' && (
        <Escolha
          legenda
          suave
          enche
          label={t('ficha.motivo')}
          opcoes={MOTIVOS.map((value) => ({ value, label: t(`ficha.motivo_${value}`) }))}
          value={linha.resposta === 'nao_pode' ? vista.resposta_motivo : null}
          onChange={(resposta_motivo) => mudar({ resposta: 'nao_pode', resposta_motivo })}
        />
      )}
    </Cartao>
  );
}

interface CamisolaProps extends Pick<Props, 'aoEscrever'> {
  label: string;
  numero: number | null;
  mudar: (numero: number | null) => void;
}

function Camisola({ label, numero, mudar, aoEscrever }: CamisolaProps) {
  // Null means that nothing is being typed and the field follows `numero`. An empty string is
  // different: the field was cleared, and that is saved as no number.
  const [escrito, setEscrito] = useState<string | null>(null);
  // Leaving the field and unmounting can both call this. The first call puts `escrito` back to
  // null, so a later one finds nothing to save.
  function terminar() {
    aoEscrever(false);
    if (escrito === null) return;
    setEscrito(null);
    const novo = escrito === '' ? null : Number(escrito);
    // The comparison is between numbers, so typing 07 over 7 sends nothing. `?? null` makes a
    // missing number equal to a cleared field.
    if (novo !== (numero ?? null)) mudar(novo);
  }
  // Android tells a field nothing when its tab or its screen goes away while it has the focus.
  const aoSair = useEffectEvent(terminar);
  // The empty list leaves the cleanup for the unmount, and the effect event lets it read the
  // latest text; a plain closure would hold the first render's null.
  useEffect(() => () => aoSair(), []);
  // Android tells the field nothing either when Back puts the keyboard away: the number would look saved, and not be.
  const aEscrever = escrito !== null;
  // `Keyboard.dismiss` takes the focus from the field, and its `onBlur` then saves the number
  // through `terminar`. Depending on the boolean and not on the text keeps one listener through
  // all the keystrokes.
  useEffect(() => {
    if (!aEscrever) return;
    const escuta = Keyboard.addListener('keyboardDidHide', () => Keyboard.dismiss());
    return () => escuta.remove();
  }, [aEscrever]);
  return (
    <Input
      aria-label={label}
      placeholder="#"
      inputMode="numeric"
      selectTextOnFocus
      value={escrito ?? String(numero ?? '')}
      onChangeText={(texto) => setEscrito(soDigitos(texto, 2))}
      onFocus={() => aoEscrever(true)}
      onBlur={terminar}
      style={{ width: 46, paddingHorizontal: 0, textAlign: 'center' }}
    />
  );
}

interface PresencaProps {
  nome: string;
  /** Null while nothing was marked. */
  presente: boolean | null;
  mudar: (presente: boolean) => void;
}

/**
 * One checkbox shows three states. A tap takes null to true, true to false and false to true, so a
 * row once marked can't go back to unmarked from here. Null and false are both unchecked, hence
 * the extra word for absence in the label.
 */
function Presenca({ nome, presente, mudar }: PresencaProps) {
  const { t } = useI18n();
  const { cores, pintar } = useAspeto();
  const faltou = presente === false;
  const cor = presente ? 'bom' : faltou ? COR_DA_AUSENCIA : undefined;
  return (
    <Toque
      role="checkbox"
      aria-checked={!!presente}
      aria-label={porPontos(t('ficha.esteveDe', { nome }), faltou && t('ficha.faltou'))}
      onPress={() => mudar(!presente)}
      style={{
        minWidth: 84,
        minHeight: 44,
        justifyContent: 'center',
        paddingHorizontal: 6,
        borderRadius: 10,
        borderWidth: 1,
        borderColor: cor ? pintar(cor) : cores.borda,
      }}
    >
      <Text letra="detalhe" centro peso={600} cor={cor}>
        {faltou ? t('ficha.faltou') : `${presente ? '✓ ' : ''}${t('ficha.presente')}`}
      </Text>
    </Toque>
  );
}
