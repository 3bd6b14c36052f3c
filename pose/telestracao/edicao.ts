import type { DadosDeTelestracao, FerramentaDeTelestracao, MarcaDeTelestracao } from '@/data/api';
import { paraGravar } from './documento';
import { temSegundoPonto } from './ferramentas';
import { declarar, PALETA, type Ponto, PROPORCAO } from './marcas';

/** The document as the server last told it, and beside it what the coach has made of it since. */
export interface Edicao {
  documento: DadosDeTelestracao;
  /** What was last loaded or saved, as it would be sent. */
  gravado: string;
  marcas: MarcaDeTelestracao[];
  nota: string;
  visivelAoAtleta: boolean;
  /** 0 while it isn't known. */
  duracaoMs: number;
  ferramenta: FerramentaDeTelestracao;
  selecionada: string | null;
  /** The first point of a tool that needs two. */
  pendente: Ponto | null;
}

export type Mudar = (como: (antes: Edicao) => Edicao) => void;

type Escrito = Pick<Edicao, 'documento' | 'marcas' | 'nota' | 'visivelAoAtleta' | 'duracaoMs'>;

const escritoEm = (documento: DadosDeTelestracao): Escrito => ({
  documento,
  marcas: documento.marcas ?? [],
  nota: documento.nota ?? '',
  visivelAoAtleta: documento.visivel_ao_atleta,
  duracaoMs: documento.duracao_ms ?? 0,
});

/** Without blanks at either end: a service may drop them, and the document would then look changed for good. */
export const aEnviar = (e: Escrito) =>
  paraGravar({
    ...e,
    titulo: e.documento.titulo,
    nota: e.nota.trim(),
    duracaoMs: e.duracaoMs || null,
    marcas: e.marcas.map((marca) => ({ ...marca, texto: marca.texto?.trim() || null })),
  });
const emTexto = (e: Escrito) => JSON.stringify(aEnviar(e));

/** What the coach has drawn and written and not saved, in case Android ends the app. */
export interface EdicaoPorGravar extends Pick<Edicao, 'marcas' | 'nota' | 'visivelAoAtleta'> {
  /** The `conhecidos` of `criarGravador`: what the server's document may be without anybody else having changed it. */
  conhecidos: readonly string[];
}

export const porGravar = (
  { marcas, nota, visivelAoAtleta }: Edicao,
  conhecidos: readonly string[],
): EdicaoPorGravar => ({
  marcas,
  nota,
  visivelAoAtleta,
  conhecidos,
});

export const abrirEdicao = (documento: DadosDeTelestracao, deixada?: EdicaoPorGravar | null): Edicao => ({
  ...escritoEm(documento),
  ...(deixada && { marcas: deixada.marcas, nota: deixada.nota, visivelAoAtleta: deixada.visivelAoAtleta }),
  gravado: emTexto(escritoEm(documento)),
  ferramenta: 'circulo',
  selecionada: null,
  pendente: null,
});

export const estaAlterada = (e: Edicao) => emTexto(e) !== e.gravado;
export const marcaSelecionada = (e: Edicao) => e.marcas.find(({ id }) => id === e.selecionada);

/** `aoPedir` is the document that was held when the save left: a clip that has come since is newer than the reply. */
export function depoisDeGravar(e: Edicao, resposta: DadosDeTelestracao, aoPedir: DadosDeTelestracao): Edicao {
  const { tem_video, expira_em } = e.documento.expira_em === aoPedir.expira_em ? resposta : e.documento;
  return { ...e, documento: { ...resposta, tem_video, expira_em }, gravado: emTexto(escritoEm(resposta)) };
}

export const depoisDeSubir = (e: Edicao, documento: DadosDeTelestracao): Edicao => ({
  ...e,
  documento,
  duracaoMs: documento.duracao_ms ?? 0,
});

export const comFerramenta = (e: Edicao, ferramenta: FerramentaDeTelestracao): Edicao => ({
  ...e,
  ferramenta,
  selecionada: null,
  pendente: null,
});

export const alternarSelecao = (e: Edicao, id: string): Edicao => ({
  ...e,
  selecionada: e.selecionada === id ? null : id,
  pendente: null,
});

export const mudarMarca = (e: Edicao, id: string, como: (marca: MarcaDeTelestracao) => MarcaDeTelestracao): Edicao => ({
  ...e,
  marcas: e.marcas.map((marca) => (marca.id === id ? como(marca) : marca)),
});

/** Deletes a mark. A first point that was set with it goes too: the next tool may have no use for one. */
export const semMarca = (e: Edicao, id: string): Edicao => ({
  ...(e.selecionada === id ? alternarSelecao(e, id) : e),
  marcas: e.marcas.filter((marca) => marca.id !== id),
});

interface ToqueNoPalco {
  ponto: Ponto;
  /** Where the clip stands, in milliseconds. */
  instante: number;
  /** For a new mark: the time of day in milliseconds, and the current tool's label. */
  agora: number;
  rotulo: string;
}

/** A share of the stage's width: two points that are no further apart are a double tap, not an arrow. */
const DISTANCIA_MINIMA = 0.05;
const distancia = (a: Ponto, b: Ponto) => Math.hypot(a.x - b.x, (a.y - b.y) / PROPORCAO);

/** A tap keys the selected mark at this instant; with none selected it begins a new one. */
export function noPalco(e: Edicao, { ponto, instante, agora, rotulo }: ToqueNoPalco): Edicao {
  const marca = marcaSelecionada(e);
  const tipo = marca?.tipo ?? e.ferramenta;
  if (temSegundoPonto(tipo) && !e.pendente) return { ...e, pendente: ponto };
  if (e.pendente && distancia(e.pendente, ponto) <= DISTANCIA_MINIMA) return e;
  const t = Math.round(instante);
  const chave = e.pendente ? { t, ...e.pendente, x2: ponto.x, y2: ponto.y } : { t, ...ponto };
  if (marca) return { ...mudarMarca(e, marca.id, (m) => declarar(m, chave)), pendente: null };
  const quantas = e.marcas.length;
  const nova = {
    id: `${agora}-${quantas}`,
    tipo,
    nome: `${rotulo} ${quantas + 1}`,
    cor: PALETA[quantas % PALETA.length],
    texto: tipo === 'texto' ? '' : null,
    chaves: [chave],
  };
  return { ...e, marcas: [...e.marcas, nova], selecionada: nova.id, pendente: null };
}
