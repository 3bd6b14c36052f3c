import { expect, test } from 'vitest';
import type { Verificacao } from '@/data/tipos';
import { diaPorExtenso, faixaDaVerificacao } from './faixa';
import { faseDaVerificacao, nomeDoPdf } from './fase';

const motivo = 'Ilegível';

test.each<[string, Partial<Verificacao>, string | null]>([
  ['an account that owes nothing', { necessaria: false, pedido: 'rejeitada', acesso: 'fechado', motivo }, null],
  ['a document under review', { pedido: 'pendente', acesso: 'aberto' }, 'info EmAnalise EmAnaliseAberto'],
  [
    'the same with the access closed',
    { pedido: 'pendente', acesso: 'fechado', motivo },
    'info EmAnalise EmAnaliseFechado',
  ],
  ['a closed access', { pedido: null, acesso: 'fechado' }, 'fechado FechadoTitulo Fechado envia'],
  [
    'a refused document',
    { pedido: 'rejeitada', acesso: 'fechado', motivo },
    'fechado FechadoTitulo FechadoRecusado envia Ilegível',
  ],
  [
    'a grace period, also after a refusal',
    { pedido: 'rejeitada', acesso: 'graca', graca_ate: '2026-03-05', motivo },
    'aviso PrazoTitulo Prazo envia 2026-03-05 Ilegível',
  ],
  ['a grace period without an end', { pedido: null, acesso: 'graca' }, 'info AbertoTitulo Aberto envia'],
  [
    'an access that is open',
    { pedido: null, acesso: 'aberto', graca_ate: '2026-03-05' },
    'info AbertoTitulo Aberto envia',
  ],
])('the home tells %s', (_, estado, dito) => {
  const faixa = faixaDaVerificacao({ necessaria: true, ...estado });
  const partes = faixa && [faixa.tom, faixa.titulo, faixa.corpo, faixa.accao && 'envia', faixa.data, faixa.motivo];
  expect(partes?.filter(Boolean).join(' ').replaceAll('verificacao.faixa', '') ?? null).toBe(dito);
});

test('the end of the grace period is a day in words', () => {
  expect(diaPorExtenso('2026-03-05', 'pt-PT')).toBe('5 de março');
  expect(diaPorExtenso('2026-03-05', 'en-GB')).toBe('5 March');
  expect(diaPorExtenso('em breve', 'pt-PT')).toBe('em breve');
});

test('the screen follows the last document, and offers the form when nothing is known', () => {
  const verificacao = { necessaria: true, motivo };
  expect(faseDaVerificacao(undefined)).toEqual({ fase: 'form', recusada: false, motivo: null });
  expect(faseDaVerificacao({ verificado: true, status: null })).toEqual({ fase: 'verificado' });
  expect(faseDaVerificacao({ verificado: false, status: 'pendente' })).toEqual({ fase: 'pendente' });
  expect(faseDaVerificacao({ verificado: false, status: 'rejeitada', verificacao })).toEqual({
    fase: 'form',
    recusada: true,
    motivo,
  });
});

test.each([
  ['Diploma.PDF', 'Diploma.PDF'],
  ['diploma', 'diploma.pdf'],
  [null, 'documento.pdf'],
])('a PDF named %s goes as %s', (nome, enviado) => {
  expect(nomeDoPdf(nome)).toBe(enviado);
});
