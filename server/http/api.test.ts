import { expect, test, vi } from 'vitest';
import { abrirBase } from '@/platform/sqlite.node';
import { FAMILIAS } from '../familias';
import { prepararBase } from '../nucleo/prepararBase';
import { criarApi } from './api';
import { semDireito } from './recusa';
import { type Rota, rota, TODOS } from './rota';

async function apiCom(...rotas: Rota[]) {
  const db = await abrirBase(':memory:');
  await prepararBase(db, FAMILIAS.tabelas);
  const responder = criarApi(db, { ...FAMILIAS, rotas }, () => '');
  const pedido = { metodo: 'POST', consulta: new URLSearchParams(), corpo: {}, token: null, produto: '' };
  return { db, estadoDe: async (caminho: string) => (await responder({ ...pedido, caminho })).estado };
}

test('two routes with one address stop the start, whatever they call their parameters', async () => {
  const em = (caminho: string) => rota({ metodo: 'POST', caminho, quem: TODOS, faz() {} });
  await expect(apiCom(em('/jogos/:id'), em('/jogos/novo'), em('/jogos/:jogo'))).rejects.toThrow('POST /jogos/:jogo');
});

test('what is left for afterwards sees what was kept, fails nothing, and never follows a refusal', async () => {
  const vistos: unknown[] = [];
  const erros = vi.spyOn(console, 'error').mockImplementation(() => {});
  const api = await apiCom(
    rota({
      metodo: 'POST',
      caminho: '/:como',
      quem: TODOS,
      async faz({ db, params, depois }) {
        depois(() => Promise.reject(new Error('sem ligação')));
        depois(async (): Promise<unknown> => vistos.push(await api.db.all('SELECT origem FROM fusoes')));
        await db.run("INSERT INTO fusoes VALUES (?, '')", [params.como]);
        if (params.como === 'mal') throw semDireito();
      },
    }),
  );

  expect([await api.estadoDe('/mal'), await api.estadoDe('/bem')]).toEqual([403, 204]);
  expect(vistos).toEqual([[{ origem: 'bem' }]]);
  expect(erros).toHaveBeenCalledOnce();
  erros.mockRestore();
});
