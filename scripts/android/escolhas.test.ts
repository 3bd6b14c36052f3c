import { expect, test } from 'vitest';
import { configuracao, type Definicoes } from '@/app.config';
import { destinoDe } from '@/server/http/telefones';
import { escolher } from './escolhas';

const SERVICO = { API_BASE: 'https://servico.test/api' };
const PUSH = { PUSH_PROJECT_ID: 'p', GOOGLE_SERVICES_FILE: 'google.json' };

function com(pedidas: Definicoes) {
  const escolhas = escolher(pedidas, (ficheiro) => !ficheiro.startsWith('perdido'));
  return { ...escolhas, config: configuracao(escolhas.definicoes) };
}

test('without a service, the app reaches the development server and its channel through the cable', () => {
  const { config, portas, erros } = com({ PORT: '8090' });
  const api = new URL(config.extra?.apiBase);
  expect(api.origin).toBe('http://localhost:8090');
  expect(destinoDe(api.host, api.pathname)).toMatchObject({ telefone: 'android', caminho: '/api' });
  expect(config.extra?.tempoReal).toEqual({
    key: expect.stringMatching(/./),
    host: 'localhost',
    port: 8090,
    scheme: 'http',
  });
  expect([portas, erros]).toEqual([[8090], []]);
});

test('with a service, nothing of the development server gets into the app', () => {
  const { config, portas, erros } = com(SERVICO);
  expect(config.extra).toMatchObject({ apiBase: SERVICO.API_BASE, tempoReal: { key: '', host: '' } });
  expect([portas, erros]).toEqual([[], []]);
});

test.each<[Definicoes, string]>([
  [{ API_BASE: 'http://192.168.1.7:8080/api' }, 'API_BASE'],
  [{ API_BASE: 'http://localhost.exemplo.test/api' }, 'API_BASE'],
  [{ API_BASE: 'servico.test/api' }, 'API_BASE'],
  [{ API_BASE: 'https://servico.test' }, 'API_BASE'],
  [{ ...SERVICO, REVERB_KEY: 'k', REVERB_HOST: 'canal.test', REVERB_SCHEME: 'http' }, 'REVERB_HOST'],
  [{ PRODUTO: 'brenn' }, 'PRODUTO'],
  [{ ...PUSH, GOOGLE_SERVICES_FILE: 'perdido.json' }, 'GOOGLE_SERVICES_FILE'],
])('refuses %o', (pedidas, culpada) => {
  expect(com(pedidas).erros).toEqual([expect.stringContaining(culpada)]);
});

test('push and updates are off until all their settings are there, and what lacks is told', () => {
  const meio = com({ PUSH_PROJECT_ID: 'p', UPDATES_URL: 'https://novo.test' });
  expect(meio.config).toMatchObject({ extra: { pushProjectId: '' }, updates: { enabled: false } });
  expect(meio.resumo.join('\n')).toMatch(/\(GOOGLE_SERVICES_FILE missing\).*\(RUNTIME_VERSION missing\)/s);

  expect(com({ ...PUSH, UPDATES_URL: 'https://novo.test', RUNTIME_VERSION: '1' }).config).toMatchObject({
    extra: { pushProjectId: 'p' },
    android: { googleServicesFile: 'google.json' },
    updates: { url: 'https://novo.test' },
    runtimeVersion: '1',
  });
});
