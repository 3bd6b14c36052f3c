import { expect, test, vi } from 'vitest';
import { appAlert, type BotaoDeAlerta, papelDoBotao, receberAlertas } from './alerta';

const papeis = (...botoes: BotaoDeAlerta['style'][]) =>
  botoes.map((style, i) => papelDoBotao({ text: '', style }, i === botoes.length - 1));

test('the look of a button follows its style, and without one its place', () => {
  expect(papeis('cancel', undefined)).toEqual(['neutro', 'principal']);
  expect(papeis(undefined, undefined, undefined)).toEqual(['neutro', 'neutro', 'principal']);
  expect(papeis('default', 'destructive')).toEqual(['principal', 'perigo']);
  expect(papeis('destructive', 'cancel')).toEqual(['perigo', 'neutro']);
});

test('the last host to mount receives the alerts, and one that leaves later takes nothing from it', () => {
  const [velho, novo] = [vi.fn(), vi.fn()];
  const sairVelho = receberAlertas(velho);
  const sairNovo = receberAlertas(novo);
  sairVelho();
  appAlert('Olá');
  expect(velho).not.toHaveBeenCalled();
  expect(novo).toHaveBeenCalledWith({ title: 'Olá' });
  sairNovo();
});
