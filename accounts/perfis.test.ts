import { afterEach, expect, test } from 'vitest';
import { PRODUTOS } from '@/data/produto';
import { setActiveLang } from '@/shell/traducao';
import { notaDoRegisto, opcoesRegisto, precisaVerificacao } from './perfis';

afterEach(() => setActiveLang('pt'));

test.each([
  [
    'orvel_quane',
    [
      'treinador_gr: Treinador de GR, perfilTecnicoHint',
      'atleta: Atleta, soTecnicoHint',
      'encarregado: Encarregado de Educação, soTecnicoHint',
      'fisio: Fisioterapeuta, perfilTecnicoHint',
    ],
  ],
  [
    'brenn_sulo',
    [
      'treinador_gr: Treinador de GR, perfilTecnicoHint',
      'treinador: Treinador (principal), perfilTecnicoHint',
      'treinador+adjunto: Treinador adjunto, depois_adjunto',
      'treinador+coordenador: Coordenador, depois_coordenador',
      'fisio: Fisioterapeuta, perfilTecnicoHint',
      'administrativo: Administrativo, depois_administrativo',
    ],
  ],
  ['quiro_danvel', ['atleta: Atleta, soTecnicoHint', 'encarregado: Encarregado de Educação, soTecnicoHint']],
] as const)('%s offers its profiles at sign-up, each with its hint', (edicao, esperadas) => {
  const { registoNaApp, papeisPretendidos } = PRODUTOS[edicao];
  const vistas = opcoesRegisto(registoNaApp, papeisPretendidos).map((opcao) => {
    const enviado = opcao.papelPretendido ? `${opcao.perfil}+${opcao.papelPretendido}` : opcao.perfil;
    return `${enviado}: ${opcao.label}, ${notaDoRegisto(opcao).replace('conta.', '')}`;
  });
  expect(vistas).toEqual(esperadas);
});

test('roles come only with the coach, who is a head coach only beside them', () => {
  expect(opcoesRegisto(['atleta'], ['adjunto']).map((o) => o.id)).toEqual(['atleta']);
  expect(opcoesRegisto(['treinador'], []).map((o) => o.label)).toEqual(['Treinador']);
});

test('a label follows the language', () => {
  const [opcao] = opcoesRegisto(['fisio'], []);
  setActiveLang('en');
  expect(opcao?.label).toBe('Physiotherapist');
});

test('no document is asked of an unknown profile', () => {
  expect(precisaVerificacao(undefined)).toBe(false);
});
