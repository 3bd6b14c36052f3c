/*
 * Pins down how an edition is picked and what follows from it. The first two tests cover the
 * choice, from the id and from the manifest laid over the build's values. The others pass editions
 * in directly, so they don't depend on the one that is running.
 */
import { expect, test } from 'vitest';
import {
  juntarExtra,
  mostraExercicio,
  ondeEOSitio,
  PRODUTOS,
  produtoDe,
  publicoAoCriar,
  publicosQuePodeCriar,
  publicosVisiveis,
  temArea,
} from './produto';

const { orvel_quane, brenn_sulo, quiro_danvel } = PRODUTOS;

test('any id but the three gives the goalkeepers’ edition', () => {
  // 'toString' sits on the prototype of plain objects, so a bare lookup would find it;
  // 'BRENN_SULO' shows that case counts.
  for (const id of [undefined, '', 3, 'BRENN_SULO', 'toString', null]) expect(produtoDe(id)).toBe(orvel_quane);
  expect(produtoDe('quiro_danvel')).toBe(quiro_danvel);
});

test('the manifest of the installed app wins over the build', () => {
  const build = { produto: 'quiro_danvel', googleWebClientId: 'x' };
  expect(juntarExtra(build, '{"extra":{"produto":"brenn_sulo"}}')).toEqual({ ...build, produto: 'brenn_sulo' });
  // Broken JSON, a JSON null and an `extra` that is no object each leave the build's values as
  // they were.
  for (const manifest of [undefined, '{not json', 'null', '{"extra":3}'])
    expect(juntarExtra(build, manifest)).toEqual(build);
});

test('who has an area, and where the others are sent', () => {
  expect(temArea(brenn_sulo, { tipo: 'atleta' })).toBe(false);
  expect(temArea(brenn_sulo, { tipo: 'atleta', is_admin: true })).toBe(true);
  expect(ondeEOSitio(quiro_danvel, 'treinador')).toBe('brenn_sulo_app');
  expect(ondeEOSitio(quiro_danvel, 'atleta')).toBeNull();
});

test('audiences by edition, profile and chosen training', () => {
  // Each row holds edition, profile and chosen training, then the audiences shown, the one a new
  // exercise gets and those that may be picked.
  const casos = [
    [orvel_quane, 'treinador', undefined, 'gr,ambos', 'gr', 'gr,ambos'],
    [quiro_danvel, 'atleta', undefined, 'campo,ambos', 'ambos', 'campo,ambos'],
    [quiro_danvel, 'treinador_gr', undefined, 'ambos', 'gr', 'ambos'],
    [brenn_sulo, 'treinador', 'gr', 'gr,ambos', 'gr', 'gr,campo,ambos'],
    [brenn_sulo, 'treinador', undefined, 'campo,ambos', 'campo', 'gr,campo,ambos'],
    [brenn_sulo, 'fisio', undefined, 'gr,campo,ambos', 'ambos', 'gr,campo,ambos'],
  ] as const;
  for (const [produto, perfil, treino, visiveis, aoCriar, podeCriar] of casos) {
    expect([
      publicosVisiveis(produto, perfil, treino).join(),
      publicoAoCriar(produto, perfil, treino),
      publicosQuePodeCriar(produto, perfil).join(),
    ]).toEqual([visiveis, aoCriar, podeCriar]);
  }
  // An empty audience restricts nothing.
  expect(mostraExercicio(['gr'], { publico: '' })).toBe(true);
  expect(mostraExercicio(['gr'], { publico: 'gr', oculto: 1 })).toBe(false);
  expect(mostraExercicio(['gr'], { publico: 'campo' })).toBe(false);
});
