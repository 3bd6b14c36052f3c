/*
 * Edits the competence and notes of a drawing and offers the way to attach it to a session. It
 * holds no state: each key typed or option pressed goes up through `onMudar` as a partial drawing,
 * and the new `desenho` comes back as props. `exercicio` only picks the text that says where
 * saving goes.
 */
import type { Diagrama } from '@/catalogue/diagrama';
import { Escolha, Input, Text } from '@/ui';
import { Folha } from '../controlos/Folha';
import { Legenda } from '../controlos/Legenda';
import { Linha } from '../controlos/Linha';
import { CATS } from '../guardar/competencias';

/**
 * The category serves as both stored value and label, so changing its wording would also change
 * what is written to `cat`.
 */
const COMPETENCIAS = CATS.map((cat) => ({ value: cat, label: cat }));

/**
 * `editavel` holds back the competence and the notes, but not the attach row.
 */
interface Props {
  desenho: Diagrama;
  /** The exercise's name; a draft has none. */
  exercicio?: string;
  /** A drawing that hasn't opened can still be read. */
  editavel: boolean;
  /**
   * Changes the title of the attach row only; a press still reaches `onAnexar`.
   */
  aLerSessoes: boolean;
  onMudar: (partes: Partial<Diagrama>) => void;
  onAnexar: () => void;
  onFechar: () => void;
}

/** What a drawing is for: its competence, the coach's notes, and the way into a session. */
export function FolhaDiagrama({ desenho, exercicio, editavel, aLerSessoes, onMudar, onAnexar, onFechar }: Props) {
  // An undefined `cat` means not declared, and pressing the chosen competence again returns to
  // that. Missing notes become an empty string, so the input has a text value from the start.
  const { cat, notes = '' } = desenho;
  return (
    <Folha titulo="Diagrama" onFechar={onFechar}>
      <Text letra="nota">
        {exercicio
          ? `Este desenho é do exercício «${exercicio}». Guardar grava direto nele.`
          : 'Rascunho: sem exercício, não há onde gravar. Abre a prancheta a partir de um exercício da biblioteca para poderes guardar.'}
      </Text>
      <Legenda texto={cat ? 'Competência' : 'Competência · não declarada'} />
      <Escolha<string>
        label="Competência"
        opcoes={COMPETENCIAS}
        value={cat}
        disabled={!editavel}
        onChange={(nova) => onMudar({ cat: nova === cat ? undefined : nova })}
        style={{ rowGap: 12 }}
      />
      <Legenda texto="Notas do treinador" />
      <Input
        aria-label="Notas do treinador"
        multiline
        numberOfLines={4}
        disableFullscreenUI
        readOnly={!editavel}
        value={notes}
        placeholder="O que este drill treina, o que observar, o que corrigir"
        onChangeText={(texto) => onMudar({ notes: texto })}
        style={{ minHeight: 104, lineHeight: 20, textAlignVertical: 'top' }}
      />
      <Text letra="detalhe">Gravam com o desenho, no exercício.</Text>
      <Linha icone="copy" titulo={aLerSessoes ? 'A ler as sessões…' : 'Anexar a uma sessão'} onPress={onAnexar} />
    </Folha>
  );
}
