/*
 * Defines the stored form of a drawing and the way between text and object. Reading goes from
 * `desserializar` through `lerPasso` and `lerElemento`, which drop or replace values of the wrong
 * type, and ends in `novoDiagrama`. Writing passes through `novoDiagrama` as well, so defaults,
 * rounding, key order and version number are settled in one place. The version is worked out from
 * the contents and not copied from the input.
 */
import { arredondar, MOD_IDS, type ModId, type Terreno } from './campo';
import { DIAGRAMA_VERSAO, DIAGRAMA_VERSAO_MATERIAL, isMaterial } from './deOrigem';
import { type Elemento, isPosicao, levaPosicao } from './elementos';

export const DIAGRAMA_VERSAO_POSICOES = 3;
/**
 * Reading refuses anything above this, so it must not fall below the highest number that
 * `versaoDe` can return, or the board couldn't open its own drawings.
 */
export const VERSAO_MAXIMA = DIAGRAMA_VERSAO_MATERIAL;

const VISTAS = ['cima', 'frente', 'persp'] as const;
export type Vista = (typeof VISTAS)[number];
export type Passo = Elemento[];

export interface Diagrama {
  v: number;
  steps: Passo[];
  mod: ModId;
  view: Vista;
  /** The id of the board template that frames the drawing. */
  template: string;
  style: 'real' | 'sym';
  field?: Partial<Record<ModId, Terreno>>;
  /** The corner that the corner templates show: -1 left, 1 right, absent for both. */
  ladoCanto?: number;
  nome?: string;
  cat?: string;
  notes?: string;
}

type Leitura = { ok: true; migrado: boolean; diagrama: Diagrama } | { ok: false; motivo: string };

// Documents are compared as text to find unsaved changes, so the order of the keys here is part of the format.
function limparElemento(e: Elemento): Elemento {
  // Properties not named here are dropped. `x2` decides whether there is an end point: with it, a
  // missing `y2` or `z2` becomes 0; without it, both are left out. A declared height of 0 is kept.
  // Rotation keeps its sign, so 450 becomes 90 and -90 stays -90.
  return {
    id: e.id,
    t: e.t,
    x: arredondar(e.x),
    y: arredondar(e.y),
    z: arredondar(e.z ?? 0),
    ...(e.x2 != null && { x2: arredondar(e.x2), y2: arredondar(e.y2 ?? 0), z2: arredondar(e.z2 ?? 0) }),
    ...(e.alturaDeclarada != null && { alturaDeclarada: arredondar(e.alturaDeclarada) }),
    ...(e.rot && { rot: (Math.round(e.rot) % 360) + 0 }),
    ...(e.lbl && { lbl: e.lbl }),
    ...(levaPosicao(e.t) && isPosicao(e.pos) && { pos: e.pos }),
  };
}

function versaoDe(steps: Passo[]) {
  const elementos = steps.flat();
  // Material is tested first because its version is the higher one: a drawing with both material
  // and positions needs 4, not 3.
  if (elementos.some((e) => isMaterial(e.t))) return DIAGRAMA_VERSAO_MATERIAL;
  return elementos.some((e) => e.pos) ? DIAGRAMA_VERSAO_POSICOES : DIAGRAMA_VERSAO;
}

/**
 * An empty `field` object is left out, so it gives the same text as no field at all.
 */
const temChaves = (valor: unknown) => typeof valor === 'object' && valor !== null && Object.keys(valor).length > 0;

export function novoDiagrama(partes: Partial<Diagrama>): Diagrama {
  // Missing steps become one empty step, but an empty list stays empty. The elements are rebuilt,
  // so the caller's own are not changed.
  const steps = (partes.steps ?? [[]]).map((passo) => passo.map(limparElemento));
  return {
    v: versaoDe(steps),
    steps,
    mod: partes.mod ?? 'f11',
    view: partes.view ?? 'cima',
    template: partes.template ?? 'area',
    style: partes.style === 'real' ? 'real' : 'sym',
    ...(temChaves(partes.field) && { field: partes.field }),
    ...(partes.ladoCanto && { ladoCanto: partes.ladoCanto }),
    ...(partes.nome && { nome: partes.nome }),
    ...(partes.cat && { cat: partes.cat }),
    ...(partes.notes && { notes: partes.notes }),
  };
}

export const diagramaVazio = () => novoDiagrama({});

/** The only way in which a drawing becomes text. */
export const serializar = (diagrama: Diagrama) => JSON.stringify(novoDiagrama(diagrama));

type Solto = Record<string, unknown>;
const eNumero = (valor: unknown): valor is number => typeof valor === 'number' && Number.isFinite(valor);
const eTexto = (valor: unknown): valor is string => typeof valor === 'string';
const eObjeto = (valor: unknown): valor is Solto => typeof valor === 'object' && valor !== null;
/**
 * Returns undefined for a value outside the list, which lets `novoDiagrama` put in its default.
 */
const umDe = <T>(lista: readonly T[], valor: unknown) => lista.find((item) => item === valor);
/**
 * Accepts numbers written as text: '2.5' gives 2.5, while 'abc' or a missing value gives 0.
 */
const emNumero = (valor: unknown) => {
  const numero = eTexto(valor) ? Number(valor) : valor;
  return eNumero(numero) ? numero : 0;
};

function lerElemento(e: Solto & { t: string; x: number; y: number }, id: number, comAlturas: boolean): Elemento {
  // Heights are read only when `comAlturas` is set, which `desserializar` does from version 2 on.
  // Negative ones are ignored.
  const altura = e.alturaDeclarada;
  return {
    id,
    t: e.t,
    x: e.x,
    y: e.y,
    z: eNumero(e.z) ? e.z : 0,
    ...(eNumero(e.x2) && { x2: e.x2, y2: emNumero(e.y2), z2: emNumero(e.z2) }),
    ...(comAlturas && eNumero(altura) && altura >= 0 && { alturaDeclarada: altura }),
    ...(eNumero(e.rot) && { rot: e.rot }),
    ...(eTexto(e.lbl) && { lbl: e.lbl }),
    ...(isPosicao(e.pos) && { pos: e.pos }),
  };
}

function lerPasso(itens: unknown[], comAlturas: boolean): Passo {
  const legiveis = itens.filter(
    (item): item is Solto & { t: string; x: number; y: number } =>
      eObjeto(item) && eTexto(item.t) && eNumero(item.x) && eNumero(item.y),
  );
  // The stored ids are collected before any is handed out, so a new id can't take one that appears
  // later in the step. With ids none, 1, none, the first element finds 1 taken and gets 2, and the
  // third gets 3 from its place in the list.
  const usados = new Set(legiveis.map((e) => e.id).filter(eNumero));
  let maior = 0;
  for (const id of usados) maior = Math.max(maior, id);
  return legiveis.map((e, i) => {
    if (eNumero(e.id)) return lerElemento(e, e.id, comAlturas);
    const id = usados.has(i + 1) ? maior + 1 : i + 1;
    usados.add(id);
    maior = Math.max(maior, id);
    return lerElemento(e, id, comAlturas);
  });
}

const recusa = (motivo: string): Leitura => ({ ok: false, motivo });

/** Reads a stored drawing. Never throws: what can't be read comes back as a reason for the person. */
export function desserializar(texto: string | null | undefined): Leitura {
  // Null, undefined and empty text all count as nothing stored.
  if (!texto) return recusa('Sem diagrama guardado.');
  let lido: unknown;
  try {
    lido = JSON.parse(texto);
  } catch {
    return recusa('O diagrama guardado não é JSON válido.');
  }
  if (!eObjeto(lido)) return recusa('O diagrama guardado não tem a forma esperada.');

  // A missing or non-numeric version counts as 0, so such a document is read as an old one and
  // reported as migrated.
  const versao = typeof lido.v === 'number' ? lido.v : 0;
  // This comes before the steps are looked at, so a newer document is refused whole instead of
  // being read in part.
  if (versao > VERSAO_MAXIMA)
    return recusa(
      `Este diagrama foi guardado numa versão mais recente da prancheta (v${versao}). Atualiza a prancheta para o abrir.`,
    );
  const migrado = versao < DIAGRAMA_VERSAO;
  if (!Array.isArray(lido.steps) || !lido.steps.every(Array.isArray))
    return recusa('O diagrama guardado não tem passos legíveis.');
  const steps = (lido.steps as unknown[][]).map((passo) => lerPasso(passo, !migrado));

  // An empty list of steps is passed as undefined, so that the opened drawing still has one empty
  // step. Each value that fails its check goes the same way and gets the default or is left out.
  const diagrama = novoDiagrama({
    steps: steps.length ? steps : undefined,
    mod: umDe(MOD_IDS, lido.mod),
    view: umDe(VISTAS, lido.view),
    template: eTexto(lido.template) ? lido.template : undefined,
    style: umDe(['real', 'sym'] as const, lido.style),
    field: lido.field as Diagrama['field'],
    ladoCanto: umDe([-1, 1], lido.ladoCanto),
    nome: eTexto(lido.nome) ? lido.nome : undefined,
    cat: eTexto(lido.cat) ? lido.cat : undefined,
    notes: eTexto(lido.notes) ? lido.notes : undefined,
  });
  return { ok: true, migrado, diagrama };
}
