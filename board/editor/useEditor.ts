import { useEffect, useState } from 'react';
import type { Diagrama, Elemento, ModId, Terreno } from '@/catalogue/diagrama';
import { useNavegar } from '@/shell/navegar';
import { useVoltar } from '@/shell/useVoltar';
import { appAlert, confirmar } from '@/ui';
import { ARRANJO } from '../controlos/arranjoDaEdicao';
import type { FerramentaId } from '../ferramentas/ferramentas';
import { type TemplateId, templateAMostrar } from '../geometria/templates';
import type { DesenhoAberto } from '../guardar/useDesenho';
import { passosCheios } from '../passosCheios';
import { copiaDe, type Edicao, juntar, noPasso, novoId, tirar, trocar } from './edicao';
import { oQueOVoltarFaz } from './oQueOVoltarFaz';

const PASSO_MS = 900;

/** What each mode leaves on the screen. A team is shown the exercise, and nothing of what drew it. */
const MODOS = {
  desenhar: { cabecalho: true, passos: true, ferramentas: true },
  foco: { cabecalho: false, passos: false, ferramentas: true },
  apresentar: { cabecalho: false, passos: true, ferramentas: false },
};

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
  modo: keyof typeof MODOS;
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
  modo: 'desenhar',
};

const SEM_FOLHAS = { peca: null, folha: null, gaveta: false } satisfies Partial<Estado>;

/** Presenting ends, and playback with it: what is drawn next would land on whichever step was playing. */
const SEM_APRESENTAR = { modo: 'desenhar', aReproduzir: false } satisfies Partial<Estado>;

const AO_VOLTAR = {
  fecharFolhaDaPeca: { peca: null },
  fecharFolha: { folha: null },
  fecharGaveta: { gaveta: false },
  sairDeApresentar: SEM_APRESENTAR,
  sairDoFoco: { modo: 'desenhar' },
} satisfies Record<string, Partial<Estado>>;

/** What leaving would cost; nothing while all is saved, or a draft is empty. */
function perdaAoSair({ rascunho, desenho, alterado }: DesenhoAberto): string | null {
  if (alterado) return 'Se saíres agora, perdes o que desenhaste desde a última gravação.';
  return rascunho && desenho.steps.some((passo) => passo.length > 0)
    ? 'Um rascunho não fica gravado. Se saíres agora, perdes o que desenhaste.'
    : null;
}

/** What the coach is doing with an open drawing: step, tool, sheets and modes, playback, and the way out. */
export function useEditor(aberto: DesenhoAberto) {
  const { desenho, mudar, editavel } = aberto;
  const { voltar } = useNavegar();
  const [estado, setEstado] = useState(AO_ABRIR);
  const por = (novo: Partial<Estado>) => setEstado((antes) => ({ ...antes, ...novo }));

  // The saved drawing may have fewer steps than the built-in one that stood in for it.
  const todos = desenho.steps.length;
  const cheios = passosCheios(desenho.steps).length;
  if (estado.atual >= todos) por({ atual: todos - 1 });
  if (estado.aReproduzir && cheios < 2) por({ aReproduzir: false });
  const { aReproduzir, peca, folha, gaveta, grelha, fantasma, modo } = estado;
  const mostra = MODOS[modo];
  const total = modo === 'apresentar' ? cheios : todos;
  const atual = Math.min(estado.atual, total - 1);

  useEffect(() => {
    if (!aReproduzir) return;
    const passar = () => setEstado((e) => ({ ...e, atual: e.atual + 1 < cheios ? e.atual + 1 : 0 }));
    const relogio = setInterval(passar, PASSO_MS);
    return () => clearInterval(relogio);
  }, [aReproduzir, cheios]);

  function sair() {
    const perda = perdaAoSair(aberto);
    if (!perda) return voltar();
    confirmar('Tens alterações por gravar', perda, {
      cancelar: 'Continuar aqui',
      label: 'Sair sem gravar',
      onPress() {
        aberto.largar();
        voltar();
      },
    });
  }
  useVoltar(() => {
    const modos = { apresentar: modo === 'apresentar', foco: modo === 'foco' };
    const oQue = oQueOVoltarFaz({ folhaDaPeca: !!peca, folha: !!folha, gaveta, ...modos });
    if (oQue === 'sairDaPrancheta') sair();
    else por(AO_VOLTAR[oQue]);
  });

  const definir = (partes: Partial<Diagrama>) => mudar((d) => ({ ...d, ...partes }));
  const editar = (passo: number, edicao: Edicao) => mudar((d) => noPasso(d, passo, edicao));
  const seAbriu = (fazer: () => void) => () =>
    editavel ? fazer() : appAlert('O desenho ainda não abriu', 'Só o podes alterar depois de abrir.');

  return {
    ...estado,
    atual,
    podeReproduzir: cheios > 1,
    grelha: grelha && mostra.ferramentas,
    fantasma: fantasma && mostra.ferramentas,
    mostra,
    apresentar: modo === 'apresentar',
    comFolha: !!(peca || folha || gaveta),
    desenho,
    editavel,
    total,
    passo: desenho.steps[atual] ?? [],
    template: templateAMostrar(desenho.template, desenho.view),
    definir,
    editar,
    sair,
    /** The arrow just drawn stays selected for whoever goes on to turn it. */
    escolherFerramenta: (ferramenta: FerramentaId) =>
      por({ ferramenta, gaveta: false, ...(ferramenta !== 'select' && { selecao: null }) }),
    selecionar: (selecao: number | null) => por({ selecao }),
    abrirPeca: (e: Elemento) => por({ peca: e, selecao: e.id }),
    abrirGaveta: () => por({ gaveta: true }),
    abrirDiagrama: () => por({ folha: 'diagrama' }),
    fecharFolhas: () => por(SEM_FOLHAS),
    mudarDeModo: (novo: Estado['modo']) => por({ modo: novo, ...(novo === 'apresentar' && { selecao: null }) }),
    fecharApresentacao: () => por(SEM_APRESENTAR),
    irPara: (passo: number) => por({ atual: passo, aReproduzir: false }),
    reproduzir: (sim: boolean) => por({ aReproduzir: sim, ...(sim && atual >= cheios && { atual: 0 }) }),
    trocarGrelha: () => por({ grelha: !grelha }),
    escolherTemplate(template: TemplateId) {
      definir({ template });
      por({ selecao: null, ...SEM_FOLHAS });
    },
    abrirCampo: seAbriu(() => por({ folha: 'campo' })),
    trocarRegisto: seAbriu(() => definir({ style: desenho.style === 'real' ? 'sym' : 'real' })),
    definirTerreno: (mod: ModId, terreno: Terreno) => mudar((d) => ({ ...d, field: { ...d.field, [mod]: terreno } })),
    novoPasso: seAbriu(() => {
      definir({ steps: [...desenho.steps, []] });
      por({ atual: todos });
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
      por({ selecao: id, ...SEM_FOLHAS });
    },
    apagar(e: Elemento) {
      editar(atual, tirar(e.id));
      por({ selecao: null, ...SEM_FOLHAS });
    },
  };
}

export type Editor = ReturnType<typeof useEditor>;
