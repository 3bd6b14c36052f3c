import { useEffect, useState } from 'react';
import type { Diagrama, Elemento, ModId, Terreno } from '@/catalogue/diagrama';
import { useNavegar } from '@/shell/navegar';
import { useVoltar } from '@/shell/useVoltar';
import { appAlert, confirmar } from '@/ui';
import { ARRANJO } from '../controlos/arranjoDaEdicao';
import type { FerramentaId } from '../ferramentas/ferramentas';
import { templateAMostrar } from '../geometria/templates';
import type { DesenhoAberto } from '../guardar/useDesenho';
import { copiaDe, type Edicao, juntar, noPasso, novoId, tirar, trocar } from './edicao';
import { oQueOVoltarFaz } from './oQueOVoltarFaz';

const PASSO_MS = 900;

/** All of the editor's state that is not the drawing. */
interface Estado {
  atual: number;
  ferramenta: FerramentaId;
  selecao: number | null;
  folha: 'campo' | 'diagrama' | null;
  /** A copy of the element whose sheet is open: playback may take the element itself out of sight. */
  peca: Elemento | null;
  gaveta: boolean;
  grelha: boolean;
  fantasma: boolean;
  aReproduzir: boolean;
  foco: boolean;
  apresentar: boolean;
}

const AO_ABRIR: Estado = {
  atual: 0,
  ferramenta: ARRANJO.inicial,
  selecao: null,
  folha: null,
  peca: null,
  gaveta: false,
  grelha: true,
  fantasma: true,
  aReproduzir: false,
  foco: false,
  apresentar: false,
};

const AO_VOLTAR = {
  fecharFolhaDaPeca: { peca: null },
  fecharFolha: { folha: null },
  fecharGaveta: { gaveta: false },
  sairDeApresentar: { apresentar: false },
  sairDoFoco: { foco: false },
} satisfies Record<string, Partial<Estado>>;

/** What the coach is doing with an open drawing: step, tool, sheets and modes, playback, and the way out. */
export function useEditor({ desenho, mudar, editavel, alterado }: DesenhoAberto) {
  const { voltar } = useNavegar();
  const [estado, setEstado] = useState(AO_ABRIR);
  const por = (novo: Partial<Estado>) => setEstado((antes) => ({ ...antes, ...novo }));

  // The saved drawing may have fewer steps than the built-in one that stood in for it.
  const total = desenho.steps.length;
  if (estado.atual >= total) por({ atual: total - 1 });
  if (estado.aReproduzir && total < 2) por({ aReproduzir: false });
  const { atual, aReproduzir, peca, folha, fantasma } = estado;

  useEffect(() => {
    if (!aReproduzir) return;
    const relogio = setInterval(() => setEstado((e) => ({ ...e, atual: (e.atual + 1) % total })), PASSO_MS);
    return () => clearInterval(relogio);
  }, [aReproduzir, total]);

  function sair() {
    if (!alterado) return voltar();
    confirmar('Tens alterações por gravar', 'Se saíres agora, perdes o que desenhaste desde a última gravação.', {
      cancelar: 'Continuar aqui',
      label: 'Sair sem gravar',
      onPress: voltar,
    });
  }
  useVoltar(() => {
    const oQue = oQueOVoltarFaz({ ...estado, folhaDaPeca: !!peca, folha: !!folha });
    if (oQue === 'sairDaPrancheta') sair();
    else por(AO_VOLTAR[oQue]);
  });

  const definir = (partes: Partial<Diagrama>) => mudar((d) => ({ ...d, ...partes }));
  const editar = (passo: number, edicao: Edicao) => mudar((d) => noPasso(d, passo, edicao));
  const seAbriu = (fazer: () => void) => () =>
    editavel ? fazer() : appAlert('O desenho ainda não abriu', 'Só o podes alterar depois de abrir.');

  return {
    ...estado,
    desenho,
    editavel,
    total,
    passo: desenho.steps[atual] ?? [],
    template: templateAMostrar(desenho.template, desenho.view),
    por,
    definir,
    editar,
    sair,
    /** The arrow just drawn stays selected for whoever goes on to turn it. */
    escolherFerramenta: (ferramenta: FerramentaId) =>
      por({ ferramenta, gaveta: false, ...(ferramenta !== 'select' && { selecao: null }) }),
    abrirCampo: seAbriu(() => por({ folha: 'campo' })),
    trocarRegisto: seAbriu(() => definir({ style: desenho.style === 'real' ? 'sym' : 'real' })),
    definirTerreno: (mod: ModId, terreno: Terreno) => mudar((d) => ({ ...d, field: { ...d.field, [mod]: terreno } })),
    novoPasso: seAbriu(() => {
      definir({ steps: [...desenho.steps, []] });
      por({ atual: total });
    }),
    trocarFantasma() {
      if (atual > 0) por({ fantasma: !fantasma });
      else appAlert('Sem passo anterior', 'O passo 1 é o primeiro — não há nada por baixo para mostrar.');
    },
    mudarPeca(e: Elemento, partes: Partial<Elemento>) {
      editar(
        atual,
        trocar(e.id, (noDesenho) => ({ ...noDesenho, ...partes })),
      );
      por({ peca: { ...e, ...partes } });
    },
    duplicar(e: Elemento) {
      // A drawing from a phone whose clock is ahead may already hold this very moment as an id.
      const id = Math.max(Date.now(), novoId(desenho.steps));
      editar(atual, juntar(copiaDe(e, id)));
      por({ selecao: id, peca: null });
    },
    apagar(e: Elemento) {
      editar(atual, tirar(e.id));
      por({ selecao: null, peca: null });
    },
  };
}

export type Editor = ReturnType<typeof useEditor>;
