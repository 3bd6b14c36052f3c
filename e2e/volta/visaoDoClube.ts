/*
 * Lists the stops for a club's overview and its teams, all in the brenn edition, with club ids
 * looked up by name.
 */
import { idDe, type Paragem } from './paragem';

const doClube = (nome: string) => ({ parametros: { entidadeId: idDe('clubes', { nome }) }, edicao: 'brenn' }) as const;
const [RIBEIRA, VALE] = [doClube('Atlético da Ribeira'), doClube('União do Vale')];
/**
 * Holds Ribeira's parameters; visao-clube-vale spreads VALE after it, which replaces parametros
 * whole, and then names amelia over jorge.
 */
const VISAO = { rota: 'visao-clube', ...RIBEIRA, quem: 'jorge' } as const;
const EQUIPAS = { rota: 'clube-equipas', ...RIBEIRA, quem: 'sonia' } as const;

export const VISAO_DO_CLUBE: readonly Paragem[] = [
  { nome: 'visao-clube', ...VISAO, mostra: 'pessoal.ultimos' },
  { nome: 'visao-clube-vale', ...VISAO, ...VALE, quem: 'amelia', mostra: 'pessoal.visaoSoLeitura' },
  { nome: 'clube-equipas', ...EQUIPAS, mostra: 'pessoal.abrirJogos' },
  { nome: 'clube-equipas-atletas', ...EQUIPAS, toques: ['pessoal.atletas'], mostra: { igual: 'Alice Fontes' } },
  { nome: 'clube-equipas-sem-rede', ...EQUIPAS, semRede: true, mostra: 'pessoal.erroLer' },
];
