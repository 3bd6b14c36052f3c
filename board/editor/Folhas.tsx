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
  const { desenho, peca, folha, por, definir } = editor;
  if (peca) {
    return (
      <FolhaPeca
        elemento={peca}
        onMudar={(partes) => editor.mudarPeca(peca, partes)}
        onDuplicar={() => editor.duplicar(peca)}
        onApagar={() => editor.apagar(peca)}
        onFechar={() => por({ peca: null })}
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
        onTemplate={(template) => {
          definir({ template });
          por({ selecao: null, folha: null });
        }}
        onFechar={() => por({ folha: null })}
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
        onFechar={() => por({ folha: null })}
      />
    );
  }
  return (
    <Gaveta
      escolhida={editor.ferramenta}
      registo={desenho.style}
      onEscolher={editor.escolherFerramenta}
      onFechar={() => por({ gaveta: false })}
    />
  );
}
