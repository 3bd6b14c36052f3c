/*
 * Shows the form that adds or corrects one match event, and saves or deletes it through `agir`.
 * The open edit lives in the parent as an `Edicao` that records the touched fields; each render
 * lays those over the event on the current sheet to get what the fields show. A change goes from a
 * field through `mudar` into `setEdicao` and comes back as new props. The typed minute also
 * decides which athletes the pickers offer. A successful save or deletion closes the editor, and a
 * failed one leaves it open with what was typed.
 */
import { type Dispatch, type SetStateAction, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { DadosDaFicha, TipoDeEvento } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { Campo, Cartao, Chip, confirmar, Escolha, Fila, Ligacao, Pilha } from '@/ui';
import { avisoAoDesfazer } from '../banco/quadroDoJogo';
import { candidatos } from '../registos/emCampo';
import { eventoCompleto, type FormularioDeEvento, PARES, precisaDeAtleta } from '../registos/eventos';
import { porNome } from '../registos/nomes';
import { soDigitos } from '../soDigitos';
import { BotoesDoFormulario } from './BotoesDoFormulario';
import { camposDe, comMudanca, type Edicao, guardarEdicao } from './edicao';
import type { Nomes } from './leitura';
import { apagarEvento } from './pedidos';
import type { Agir } from './useFicha';

interface Props {
  ficha: DadosDaFicha;
  nomes: Nomes;
  agir: Agir;
  edicao: Edicao;
  setEdicao: Dispatch<SetStateAction<Edicao | null>>;
  rolarAte: (y: number) => void;
}

type Mudar = (campos: Partial<FormularioDeEvento>) => void;

export function EditorDeEvento({ ficha, nomes, agir, edicao, setEdicao, rolarAte }: Props) {
  const { t } = useI18n();
  const { modo, evento } = edicao;
  const formulario = camposDe(edicao, ficha);
  const par = PARES[modo];
  // The title of an existing event uses the type it had at opening, so switching between the types
  // of a pair leaves the title as it was.
  const titulo = evento ? t('ficha.editarTitulo', { tipo: t(`ficha.ev_${evento.tipo}`) }) : t(`ficha.modo_${modo}`);

  // A reply may come when another editor has taken this one's place.
  const fechar = () => setEdicao((aberta) => (aberta?.numero === edicao.numero ? null : aberta));
  // Closing depends on the result of `agir`, so a failed save loses nothing that was typed.
  const guardar = useAcaoLocal(async () => {
    if (await agir((token) => guardarEdicao(token, edicao, ficha))) fechar();
  });
  const apagar = useAcaoLocal(async (id: number) => {
    if (await agir((token) => apagarEvento(token, ficha.jogo.id, id), t('ficha.naoApagou'))) fechar();
  });
  // Looked up in the sheet as it is now, not in the copy taken at opening, so the warning takes
  // later corrections into account. A new event, or one that has gone from the sheet, gives
  // undefined and so no warning.
  const guardado = ficha.eventos.find(({ id }) => id === evento?.id);
  const aviso = guardado && avisoAoDesfazer(guardado, ficha.eventos, ficha.convocatoria);
  // One flag for both requests: whichever runs, it holds back field changes, disables the delete
  // link and silences the question on leaving.
  const aFazer = guardar.aFazer || apagar.aFazer;
  // An editor that was opened and left untouched has an empty `tocados`, so leaving it asks
  // nothing.
  usePerguntarAoSair(Object.keys(edicao.tocados).length > 0 && !aFazer);
  // Builds on the latest state, not on this render's `edicao`, so two changes in quick succession
  // both count. If the editor was closed meanwhile, the state is null and stays null.
  const mudar: Mudar = (campos) => {
    // What changed during a save would be lost with the editor.
    if (!aFazer) setEdicao((aberta) => aberta && comMudanca(aberta, ficha, campos));
  };

  // The editor opens above the events, which may be a screenful away from the one that was tapped.
  const mostrado = useRef(false);
  // `onLayout` fires again whenever the form's size or place changes, for example when the assist
  // choices appear. Only the first call scrolls; otherwise the screen would jump while the coach
  // fills in the form.
  function mostrar({ nativeEvent }: LayoutChangeEvent) {
    if (!mostrado.current) rolarAte(nativeEvent.layout.y);
    mostrado.current = true;
  }

  return (
    <Pilha role="group" aria-label={t('ficha.editor')} onLayout={mostrar}>
      <Cartao title={titulo} cor="accent" gap={16}>
        {par && (
          <Escolha<TipoDeEvento>
            forma="segmentos"
            label={titulo}
            opcoes={par.map((value) => ({ value, label: t(`ficha.par_${value}`) }))}
            value={formulario.tipo}
            onChange={(tipo) => mudar({ tipo })}
          />
        )}
        <Campo
          label={t('ficha.minuto')}
          inputMode="numeric"
          value={formulario.minuto}
          onChangeText={(texto) => mudar({ minuto: soDigitos(texto, 3) })}
          style={{ width: 96 }}
        />
        <Atletas ficha={ficha} nomes={nomes} edicao={edicao} formulario={formulario} mudar={mudar} />
        <BotoesDoFormulario
          label={t('common.save')}
          completo={eventoCompleto(formulario)}
          aFazer={aFazer}
          confirmar={guardar.fazer}
          cancelar={fechar}
        />
        {evento && (
          <Ligacao
            centro
            cor="danger"
            label={t('ficha.apagar')}
            disabled={aFazer}
            onPress={() =>
              confirmar(t('ficha.apagarTitulo'), [t('ficha.apagarCorpo'), aviso].filter(Boolean).join('\n\n'), {
                label: t('common.delete'),
                // Runs from the confirmation's own button, so pressing the link alone deletes
                // nothing.
                onPress: () => apagar.fazer(evento.id),
              })
            }
          />
        )}
      </Cartao>
    </Pilha>
  );
}

interface AtletasProps extends Pick<Props, 'ficha' | 'nomes' | 'edicao'> {
  formulario: FormularioDeEvento;
  mudar: Mudar;
}

/** Who an event of this mode names, among those whom the minute allows. */
function Atletas({ ficha, nomes, edicao, formulario, mudar }: AtletasProps) {
  const { t } = useI18n();
  const { modo, evento } = edicao;
  const { tipo, minuto, atleta, atleta2, penalti } = formulario;
  // An empty minute goes in as null because `Number('')` is 0, which would pass for a typed minute
  // zero.
  const { quemJoga, noBanco, convocados } = candidatos(
    ficha.convocatoria,
    ficha.eventos,
    ficha.regresso_permitido,
    minuto === '' ? null : Number(minuto),
    evento,
  );
  // These shared props are spread first in the pickers below, so that a later prop can replace
  // one, as the scorer's own `onChange` does.
  const primeiro = { nomes, value: atleta, onChange: (id: string) => mudar({ atleta: id }) };
  const segundo = { nomes, value: atleta2, onChange: (id: string) => mudar({ atleta2: id }) };

  if (modo === 'substituicao') {
    return (
      <>
        <EscolhaDeAtleta {...primeiro} label={t('ficha.sai')} ids={quemJoga} />
        <EscolhaDeAtleta {...segundo} label={t('ficha.entra')} ids={noBanco} />
      </>
    );
  }
  if (modo !== 'golo') {
    // A card can name anybody called up, whether on the pitch or not; the other modes that reach
    // this line offer only those playing.
    const ids = modo === 'cartao' ? convocados : quemJoga;
    // This asks the type and not the mode, since the two types of a pair share one mode and need
    // not both name an athlete.
    return precisaDeAtleta(tipo) && <EscolhaDeAtleta {...primeiro} label={t('ficha.atleta')} ids={ids} />;
  }
  // Nobody can assist their own goal. If 'b' holds the assist and is then picked as scorer, the
  // change sent is `atleta: 'b', atleta2: ''`, and the assist list leaves 'b' out. The assist and
  // penalty choices appear only once there is a scorer.
  return (
    <>
      <EscolhaDeAtleta
        {...primeiro}
        label={t('ficha.quemMarcou')}
        ids={quemJoga}
        ninguem={t('ficha.autogoloDeles')}
        onChange={(id) => mudar({ atleta: id, atleta2: id === atleta2 ? '' : atleta2 })}
      />
      {!!atleta && (
        <>
          <EscolhaDeAtleta
            {...segundo}
            label={t('ficha.assistencia')}
            ids={quemJoga.filter((id) => id !== atleta)}
            ninguem={t('ficha.semAssistencia')}
          />
          <Fila>
            <Chip label={t('ficha.dePenalti')} active={penalti} onPress={() => mudar({ penalti: !penalti })} />
          </Fila>
        </>
      )}
    </>
  );
}

interface EscolhaDeAtletaProps {
  label: string;
  ids: readonly string[];
  nomes: Nomes;
  /** The label of the empty choice, where there is one. */
  ninguem?: string;
  value: string;
  onChange: (atleta: string) => void;
}

/**
 * The `Set` keeps a chosen athlete who is also in `ids` from being listed twice, and
 * `filter(Boolean)` drops the empty value of no choice. With `ids` of 'a' and 'b' and a value of
 * 'c', three athletes are offered, ordered by name.
 */
function EscolhaDeAtleta({ ids, nomes, ninguem, ...escolha }: EscolhaDeAtletaProps) {
  // Whoever was chosen before the minute changed is still who would be saved, so they stay in sight.
  const atletas = [...new Set([...ids, escolha.value])]
    .filter(Boolean)
    .map((value) => ({ value, label: nomes(value) }))
    .sort((a, b) => porNome(a.label, b.label));
  // The empty choice is added after the sorting, so it stays first whatever its label.
  return <Escolha legenda {...escolha} opcoes={ninguem ? [{ value: '', label: ninguem }, ...atletas] : atletas} />;
}
