import { expect, test } from 'vitest';
import { categoriaLivreInfo, rotinaByKey, rotinasAgrupadas } from './rotinas';
import { CATEGORIAS_CAMPO_LIVRES, ROTINAS_CAMPO } from './rotinasCampo.dados';
import { CATEGORIAS_LIVRES, ROTINAS_LIVRES } from './rotinasGr.dados';
import type { Rotina } from './tipos';

const TODAS: readonly Rotina[] = [...ROTINAS_LIVRES, ...ROTINAS_CAMPO];

// Runs on phones point to a routine by its key and to its exercises by their place.
const EXERCICIOS_POR_ROTINA = `
  mob-completa-gr:6 flex-baliza:5 forca-base:6 explosao-saida:5 queda-segura:4 maos-seguras:5 postura-cadeia:5
  mente-antes:4 mente-depois:3 mob-express:5 mob-anca:5 mob-ombros-punhos:5 flex-pernas:5 flex-recuperacao:5
  forca-pernas-transicao:5 forca-core:5 forca-superior:5 forca-prevencao:5 maos-dedos:5 maos-reacao:5
  explosao-pliometria:5 explosao-lateral:5 explosao-reacao:4 queda-mergulho:5 queda-recuperacao-rapida:4
  postura-costas-core:5 postura-cervical:5 mente-confianca:4 mente-foco-jogo:4 mente-porque:4 mente-nao-apetece:5
  mente-mais-forte-que-o-nao:4 campo-bola-toques-base:4 campo-bola-malabarismo:4 campo-bola-primeiro-toque:3
  campo-bola-dominio-aereo:3 campo-bola-pe-fraco:3 campo-passe-parede-base:3 campo-passe-alvos:3 campo-passe-longo:3
  campo-passe-rapido:3 campo-finta-slalom:3 campo-finta-mudancas:3 campo-finta-fintas:4 campo-finta-protecao:3
  campo-pos-def-desarme:4 campo-pos-def-jogo-aereo:3 campo-pos-med-receber-rodar:3 campo-pos-med-passe-curto:3
  campo-pos-ala-cruzamento:3 campo-pos-ala-1x1:3 campo-pos-av-finalizacao:3 campo-pos-av-desmarcacao:3
  campo-corpo-mobilidade:4 campo-corpo-velocidade:3 campo-corpo-forca:4 campo-corpo-recuperar:4
  campo-mente-depois-do-erro:3 campo-mente-antes-do-jogo:3 campo-mente-sem-vontade:3
`;

test('stored runs keep their routines and exercises', () => {
  expect(TODAS.map((r) => `${r.key}:${r.exercicios.length}`)).toEqual(EXERCICIOS_POR_ROTINA.trim().split(/\s+/));
});

test('the texts join into descriptions, and none is said twice', () => {
  const exercicios = TODAS.flatMap((r) => r.exercicios.map((e) => ({ onde: `${r.key}: ${e.nome}`, ...e })));
  const malFeitos = exercicios.filter(
    ({ alvo, medida, dica, erro }) =>
      [alvo, medida].some((texto) => !texto || /[.\s]$/.test(texto)) ||
      [dica, erro].some((texto) => texto !== undefined && !/^[\p{Lu}«].*[^.\s]\.$/u.test(texto)),
  );
  expect(malFeitos.map((e) => e.onde)).toEqual([]);

  const dicas = exercicios.flatMap((e) => e.dica ?? []);
  expect(dicas.filter((dica, i) => dicas.indexOf(dica) !== i)).toEqual([]);
});

const contar = (...pedido: Parameters<typeof rotinasAgrupadas>) =>
  rotinasAgrupadas(...pedido).map(({ info, rotinas }) => `${info.id} ${rotinas.length}`);

test('athletes see the routines of their list and position', () => {
  const gr = ['mente 7', 'mobilidade 4', 'flexibilidade 3', 'forca 5', 'explosao 4', 'queda 3', 'maos 3', 'postura 3'];
  expect(contar()).toEqual(gr);
  expect(contar(false, 'def')).toEqual(gr);

  const campo = (posicao: number) => ['mente 3', 'bola 5', 'passe 4', 'finta 4', `posicao ${posicao}`, 'corpo 4'];
  for (const posicao of [undefined, null, '', 'GR', 'campo']) expect(contar(true, posicao)).toEqual(campo(8));
  for (const posicao of ['def', 'med', 'ala', 'av']) {
    expect(contar(true, posicao)).toEqual(campo(2));
    const suas = rotinasAgrupadas(true, posicao).flatMap((g) => g.rotinas.flatMap((r) => r.posicao ?? []));
    expect(suas).toEqual([posicao, posicao]);
  }
});

test('a run of either list finds its routine and category', () => {
  expect(rotinaByKey('maos-dedos')?.categoria).toBe('maos');
  expect(rotinaByKey('campo-bola-toques-base')?.categoria).toBe('bola');
  expect(rotinaByKey('')).toBeNull();

  expect(categoriaLivreInfo('posicao')).toBe(CATEGORIAS_CAMPO_LIVRES[4]);
  expect(categoriaLivreInfo('desconhecida')).toBe(CATEGORIAS_LIVRES[0]);
});
