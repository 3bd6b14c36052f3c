import { expect, test } from 'vitest';
import type { TipoDeEvento } from '@/data/api';
import { quemEstaEmCampo } from './emCampo';
import { encaixar } from './encaixar';

/** Reads events from a text like "43 substituicao A C, 42 amarelo C". */
const ler = (texto: string) =>
  texto.split(', ').map((evento) => {
    const [minuto, tipo, atleta_id = null, atleta2_id = null] = evento.split(' ');
    return { minuto: Number(minuto), tipo: tipo as TipoDeEvento, atleta_id, atleta2_id };
  });

const AQUI = false;
const DE_OUTRO = true;

test.each([
  [
    'a substitute of half-time goes off early in the second half',
    AQUI,
    '43 substituicao A C, 42 substituicao C D',
    '43 43',
    'BD',
  ],
  ['a change of others holds nobody up', AQUI, '43 substituicao A C, 42 substituicao B D', '43 42', 'CD'],
  ['she is soon back', AQUI, '43 substituicao A C, 44 substituicao C A, 42 substituicao A C', '43 44 44', 'BC'],
  ['a substitute of half-time is sent off', AQUI, '43 substituicao A C, 42 vermelho C', '43 43', 'B'],
  ['a card told late stays where it was told', AQUI, '43 substituicao A C, 42 amarelo C', '43 42', 'BC'],
  ['a goal moves freely', AQUI, '43 substituicao A C, 42 golo C', '43 42', 'BC'],
  ['an older phone puts a change too early', DE_OUTRO, '43 substituicao A C, 42 substituicao C D', '43 43', 'BD'],
  ['who came on is sent off before that arrives', DE_OUTRO, '42 vermelho C, 43 substituicao A C', '44 43', 'B'],
  [
    'who came on is booked twice before that arrives',
    DE_OUTRO,
    '20 amarelo C, 42 amarelo C, 43 substituicao A C',
    '20 44 43',
    'B',
  ],
  [
    'she goes off again before her return arrives',
    DE_OUTRO,
    '10 substituicao A C, 42 substituicao A D, 43 substituicao C A',
    '10 44 43',
    'BD',
  ],
  [
    'the other coach tells a change too',
    DE_OUTRO,
    '20 substituicao A C, 30 substituicao C A, 21 substituicao A C',
    '20 30 21',
    'AB',
  ],
  [
    'he does so by a clock that is ahead',
    DE_OUTRO,
    '41 substituicao A C, 42 substituicao C D, 43 substituicao A C',
    '41 44 43',
    'BD',
  ],
])('%s', (_caso, deOutro, texto, minutos, emCampo) => {
  const eventos = ler(texto);
  const novo = eventos.at(-1);
  if (!novo) throw new Error('Nothing was told.');
  const mudados = encaixar(['A', 'B'], eventos.slice(0, -1), novo, deOutro);
  const acertados = eventos.map((evento) => ({ ...evento, minuto: mudados.get(evento) ?? evento.minuto }));
  expect(acertados.map(({ minuto }) => minuto).join(' ')).toBe(minutos);
  expect(quemEstaEmCampo(['A', 'B'], acertados).emCampo.sort().join('')).toBe(emCampo);
});
