/*
 * Chooses one sheet from the editor's state and ties its callbacks to the editor's methods. A
 * piece comes first, then the pitch and the diagram; whatever is left ends at the drawer, so this
 * must be mounted only while something is open.
 */
import { FolhaCampo } from '../folhas/FolhaCampo';
import { FolhaDiagrama } from '../folhas/FolhaDiagrama';
import { FolhaPeca } from '../folhas/FolhaPeca';
import { Gaveta } from '../folhas/Gaveta';
import type { Editor } from './useEditor';

interface Props {
  editor: Editor;
  /** The exercise's name; a draft has none. */
  exercicio?: string;
  aLerSessoes: boolean;
  onAnexar: () => void;
}

/** The sheet or the drawer that is open. */
export function Folhas({ editor, exercicio, aLerSessoes, onAnexar }: Props) {
  const { desenho, peca, folha, definir, fecharFolhas } = editor;
  // Tested before folha, so the piece's sheet wins if both are set. Its callbacks pass on the
  // piece of this render, which spares the sheet from having to name it.
  if (peca) {
    return (
      <FolhaPeca
        elemento={peca}
        onMudar={(partes) => editor.mudarPeca(peca, partes)}
        onDuplicar={() => editor.duplicar(peca)}
        onApagar={() => editor.apagar(peca)}
        onFechar={fecharFolhas}
      />
    );
  }
  if (folha === 'campo') {
    return (
      <FolhaCampo
        desenho={desenho}
        template={editor.template}
        passo={editor.passo}
        onMudar={definir}
        onTerreno={editor.definirTerreno}
        onTemplate={editor.escolherTemplate}
        onFechar={fecharFolhas}
      />
    );
  }
  if (folha === 'diagrama') {
    return (
      <FolhaDiagrama
        desenho={desenho}
        exercicio={exercicio}
        editavel={editor.editavel}
        aLerSessoes={aLerSessoes}
        onMudar={definir}
        onAnexar={onAnexar}
        onFechar={fecharFolhas}
      />
    );
  }
  return (
    <Gaveta
      escolhida={editor.ferramenta}
      registo={desenho.style}
      onEscolher={editor.escolherFerramenta}
      onFechar={fecharFolhas}
    />
  );
}
