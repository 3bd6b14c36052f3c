import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { criarLivro } from './tempestade/livro';
import { criarPessoa } from './tempestade/pessoa';
import { provarServidor, provarTelefone } from './tempestade/prova';
import { criarRede } from './tempestade/rede';
import { criarAcaso, criarRelogio } from './tempestade/relogio';
import { criarServico } from './tempestade/servico';
import { criarTelefone } from './tempestade/telefone';

/**
 * Several people edit, delete, change accounts and restart on several phones, while the network loses, delays and
 * repeats what it can. When all is quiet, every row stands everywhere as one and the same of the versions written.
 * A seed repeats its storm: `SEMENTES=7` runs that one, `SEMENTES=1-500` a long soak.
 */
const [primeira = 1, ultima = primeira] = (process.env.SEMENTES ?? '1-4').split('-').map(Number);
const sementes = Array.from({ length: ultima - primeira + 1 }, (_, i) => primeira + i);

let pasta = '';
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
  rmSync(pasta, { recursive: true, force: true });
});

async function tempestade(semente: number): Promise<string[]> {
  pasta = mkdtempSync(join(tmpdir(), 'tempestade-'));
  const acaso = criarAcaso(semente);
  const relogio = criarRelogio();
  relogio.instalar();
  const servico = await criarServico();
  const rede = criarRede(servico, relogio, acaso);
  rede.instalar();
  const livro = criarLivro(acaso.sim(0.2));
  const ana = await servico.registar('ana', 'treinador_gr');
  const bia = await servico.registar('bia', 'atleta');
  const contas = [ana, bia, await servico.registar('rui', 'treinador_gr')];
  await servico.ligar(ana, bia);
  const pessoas = ['um', 'dois', 'tres', 'quatro'].map((nome) =>
    criarPessoa(criarTelefone(nome, { relogio, rede, acaso, pasta }), { relogio, servico, acaso, livro, contas }),
  );
  for (const { telefone } of pessoas) await telefone.ligar();

  for (let passo = 0; passo < 300; passo++) {
    if (acaso.sim(0.05)) rede.mudarDeTempo();
    if (acaso.sim(0.02)) await acaso.um(pessoas)?.reiniciar();
    acaso.um(pessoas)?.agir();
    await relogio.correr(acaso.entre(0, acaso.sim(0.1) ? 60_000 : 3000));
  }

  rede.acalmar();
  await relogio.correr(600_000);
  // Every account comes by on every phone, twice: what one of them still held reaches the others.
  for (let volta = 0; volta < 2; volta++) {
    for (const pessoa of pessoas) {
      for (const conta of contas) {
        await relogio.fazer(pessoa.telefone.processo, () => pessoa.entrar(conta));
        await relogio.correr(10_000);
      }
    }
  }
  const faltas = await provarServidor(servico, livro);
  for (const { telefone, entrar } of pessoas) {
    for (const conta of contas) {
      await relogio.fazer(telefone.processo, () => entrar(conta));
      await relogio.correr(10_000);
      const suas = await relogio.fazer(telefone.processo, () => provarTelefone(servico, telefone.app, conta));
      faltas.push(...suas.map((falta) => `${telefone.nome} as ${conta}: ${falta}`));
    }
    await telefone.matar();
  }
  await servico.db.close();
  return faltas;
}

test.each(sementes)('storm %i leaves no trace', { timeout: 60_000 }, async (semente) => {
  expect(await tempestade(semente)).toEqual([]);
});
