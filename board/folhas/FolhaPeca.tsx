/*
 * Shows the controls that suit one element, chosen by its type `t`: position, apex height, or the
 * label, ground height and rotation of a piece. Each section takes the same `elemento` and
 * `onMudar` and sends up only the field it changes. The parent merges that part and passes the
 * element back, so the sliders and captions follow the stored value. Duplicate, delete and close
 * are left to the parent.
 */
import { useState } from 'react';
import {
  ALTURA_DECLARAVEL,
  type Elemento,
  fmt,
  isAerial,
  isPiece,
  LETRA_DA_POSICAO,
  levaPosicao,
  NOME_DA_POSICAO,
  POSICOES,
  TEXTO_DA_CONVENCAO,
  temLetrasNoDisco,
} from '@/catalogue/diagrama';
import { PRODUTO } from '@/data/produto';
import { Fila, Input, Pilha, Text } from '@/ui';
import { DifficultySlider } from '@/ui/DifficultySlider';
import { ARRANJO } from '../controlos/arranjoDaEdicao';
import { Folha } from '../controlos/Folha';
import { Legenda } from '../controlos/Legenda';
import { Linha } from '../controlos/Linha';
import { Opcao } from './Opcao';
import { ondeEsta } from './ondeEsta';

/**
 * Held as the input's limit, unless the label was already longer when the section mounted.
 */
const ETIQUETA_MAXIMA = 12;
/**
 * Placeholders by element type; they are shown and not stored. A type that isn't listed gets «Sem
 * etiqueta».
 */
const SUGESTAO: Partial<Record<string, string>> = { att: 'A', mate: 'J', coach: 'T' };

/**
 * What each section needs; `FolhaPeca` spreads the same props into them all.
 */
interface DoElemento {
  elemento: Elemento;
  /** A part given as `undefined` is removed. */
  onMudar: (partes: Partial<Elemento>) => void;
}

interface Props extends DoElemento {
  onDuplicar: () => void;
  onApagar: () => void;
  onFechar: () => void;
}

/** Edits one piece or line; every change applies at once. */
export function FolhaPeca({ onDuplicar, onApagar, onFechar, ...props }: Props) {
  // The position section also opens for a piece that already has a position when the product flag
  // is off, so that position can still be changed or removed.
  const { t, pos } = props.elemento;
  // The position joins the title only if the type takes one and it is set; a leftover `pos` on
  // another type is ignored.
  const titulo = levaPosicao(t) && pos ? `${ARRANJO.nome(t)} · ${NOME_DA_POSICAO[pos]}` : ARRANJO.nome(t);
  return (
    <Folha titulo={titulo} onFechar={onFechar}>
      <Text letra="nota">{ondeEsta(props.elemento)}</Text>
      {levaPosicao(t) && (PRODUTO.pranchetaDeCampo || !!pos) && <Posicao {...props} />}
      {isAerial(t) && <Vertice {...props} />}
      {isPiece(t) && (
        <>
          <Etiqueta {...props} />
          <Altura {...props} />
          <Orientacao {...props} />
        </>
      )}
      <Pilha style={{ marginTop: 8 }}>
        <Linha icone="copy" titulo="Duplicar" onPress={onDuplicar} />
        <Linha icone="trash" titulo="Apagar" perigo onPress={onApagar} />
      </Pilha>
    </Folha>
  );
}

/**
 * Works as a toggle: pressing the chosen position sends `undefined`, which removes it, and
 * pressing another replaces it.
 */
function Posicao({ elemento: { pos }, onMudar }: DoElemento) {
  return (
    <>
      <Legenda texto={pos ? 'Posição' : 'Posição · nenhuma'} />
      <Fila>
        {POSICOES.map((posicao) => (
          <Opcao
            key={posicao}
            aria-label={NOME_DA_POSICAO[posicao]}
            texto={LETRA_DA_POSICAO[posicao]}
            legenda={NOME_DA_POSICAO[posicao]}
            escolhida={posicao === pos}
            onPress={() => onMudar({ pos: posicao === pos ? undefined : posicao })}
          />
        ))}
      </Fila>
    </>
  );
}

/**
 * An emptied field sends `undefined` rather than an empty string, so the label is removed. The
 * limit is fixed at mount: a label of 30 characters keeps a limit of 30 even after it is
 * shortened, while one of 5 gets 12.
 */
function Etiqueta({ elemento: { t, lbl }, onMudar }: DoElemento) {
  // The catalogue's notes are longer: held to the limit, Android would cut them at the first letter typed.
  const [maximo] = useState(() => Math.max(ETIQUETA_MAXIMA, lbl?.length ?? 0));
  return (
    <>
      <Legenda texto="Etiqueta" />
      <Input
        aria-label="Etiqueta"
        value={lbl ?? ''}
        placeholder={SUGESTAO[t] ?? 'Sem etiqueta'}
        maxLength={maximo}
        autoCorrect={false}
        disableFullscreenUI
        onChangeText={(texto) => onMudar({ lbl: texto || undefined })}
      />
      <Text letra="detalhe">
        {temLetrasNoDisco(t)
          ? 'Até 3 caracteres no disco; um nome, até 12, por baixo.'
          : 'Aparece por baixo da peça. Até 12 caracteres.'}
      </Text>
    </>
  );
}

/**
 * Undefined and 0 differ here: 0 is a declared height, while undefined hands the slider `null` and
 * shows the convention's text instead of the button that removes the height. Tests must therefore
 * compare with `undefined`, not check for truth. The slider's value is sent on only when it
 * differs, so an unchanged height makes no edit.
 */
function Vertice({ elemento: { alturaDeclarada: altura }, onMudar }: DoElemento) {
  return (
    <>
      <Legenda texto={`Altura do vértice · ${altura === undefined ? 'não declarada' : `${fmt(altura)} m`}`} />
      <DifficultySlider
        label="Altura do vértice"
        {...ALTURA_DECLARAVEL}
        value={altura ?? null}
        formata={fmt}
        extremos={['0 m', '3 m']}
        onChange={(nova) => nova !== altura && onMudar({ alturaDeclarada: nova })}
      />
      {altura === undefined ? (
        <Text letra="detalhe">{TEXTO_DA_CONVENCAO}</Text>
      ) : (
        <Fila>
          <Opcao texto="Deixar por declarar" onPress={() => onMudar({ alturaDeclarada: undefined })} />
        </Fila>
      )}
    </>
  );
}

/**
 * Height above the ground in metres, from 0 to 3 in steps of 0.1. A value equal to the current `z`
 * is dropped, so it makes no edit.
 */
function Altura({ elemento: { z }, onMudar }: DoElemento) {
  return (
    <>
      <Legenda texto={`Altura do chão · ${fmt(z)} m`} />
      <DifficultySlider
        label="Altura do chão"
        min={0}
        max={3}
        passo={0.1}
        value={z}
        formata={fmt}
        extremos={['chão', '3 m']}
        onChange={(nova) => nova !== z && onMudar({ z: nova })}
      />
    </>
  );
}

/**
 * An element without `rot` counts as 0°. The buttons turn it relative to its present angle, while
 * the slider sets the angle itself; the slider ends at 355 because 360 would be 0 again.
 */
function Orientacao({ elemento: { rot = 0 }, onMudar }: DoElemento) {
  // 360 is added before the remainder because `%` keeps the sign in JavaScript: from 0, −45 gives
  // 315 and not −45. Past the full turn it wraps, so 340 + 45 gives 25.
  const rodar = (texto: string, graus: number) => (
    <Opcao texto={texto} aria-label={`Rodar ${texto}`} onPress={() => onMudar({ rot: (rot + graus + 360) % 360 })} />
  );
  return (
    <>
      <Legenda texto={`Orientação · ${Math.round(rot)}°`} />
      <Fila>
        {rodar('−45°', -45)}
        {rodar('+45°', 45)}
        <Opcao texto="0°" aria-label="Repor a orientação" onPress={() => onMudar({ rot: 0 })} />
      </Fila>
      <DifficultySlider
        label="Orientação"
        min={0}
        max={355}
        passo={5}
        value={rot}
        formata={(graus) => `${graus}°`}
        extremos={['0° · à baliza', '355°']}
        onChange={(nova) => nova !== rot && onMudar({ rot: nova })}
      />
    </>
  );
}
