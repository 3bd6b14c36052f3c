import { expect, test } from 'vitest';
import { criarLivro } from './tempestade/livro.apoio';
import { criarMundo, type Mundo, sementes } from './tempestade/mundo.apoio';
import { criarPessoa, type Pessoa } from './tempestade/pessoa.apoio';
import { provarServidor, provarTelefone } from './tempestade/prova.apoio';

/** How likely a write finds no room, for a while. */
const ESPACOS = [0, 0, 0, 0.02, 0.2, 1];

/**
 * Several people edit, delete, change accounts and restart on several phones that now and then are full, while the
 * network loses, delays and repeats what it can. When all is quiet, every column of a row stands everywhere as the last
 * that somebody wrote, trainings are done, removed or there as people left them, teams are called and joined as they
 * wanted, and nothing that a phone has kept is missing.
 * A seed repeats its storm: `SEMENTES=7` runs that one, `SEMENTES=1-500` a long soak.
 */
async function tempestade(mundo: Mundo): Promise<string[]> {
  const { acaso, relogio, servico, rede } = mundo;
  const livro = criarLivro();
  const ana = await servico.registar('ana', 'treinador_gr');
  const bia = await servico.registar('bia', 'atleta');
  const contas = [ana, bia, await servico.registar('rui', 'treinador_gr')];
  await servico.ligar(ana, bia);
  const pessoas: Pessoa[] = [];
  for (const nome of ['um', 'dois', 'tres', 'quatro']) {
    pessoas.push(criarPessoa(await mundo.telefone(nome), { relogio, rede, servico, acaso, livro, contas }));
  }

  const agitacao = acaso.entre(0.01, 0.15);
  const pressa = acaso.entre(300, 5000);
  for (let passo = 0; passo < 300; passo++) {
    if (acaso.sim(agitacao)) rede.mudarDeTempo();
    if (acaso.sim(0.05)) for (const { telefone } of pessoas) telefone.cheio = acaso.um(ESPACOS) ?? 0;
    if (acaso.sim(agitacao / 2)) await acaso.um(pessoas)?.reiniciar();
    acaso.um(pessoas)?.agir();
    await relogio.correr(acaso.entre(0, acaso.sim(0.1) ? 60_000 : pressa));
  }

  for (const { telefone } of pessoas) telefone.cheio = 0;
  rede.acalmar();
  await relogio.correr(600_000);
  const aVez = async (fazer: (pessoa: Pessoa, conta: number) => Promise<unknown>) => {
    for (const pessoa of pessoas) {
      for (const conta of contas) {
        await relogio.fazer(pessoa.telefone.processo, () => pessoa.entrar(conta));
        await relogio.correr(10_000);
        await fazer(pessoa, conta);
      }
    }
  };
  // Every account comes by on every phone, twice: what one of them still held reaches the others.
  await aVez(async () => {});
  await aVez(async () => {});
  const faltas = await provarServidor(servico, livro);
  await aVez(async ({ telefone }, conta) => {
    const suas = await relogio.fazer(telefone.processo, () => provarTelefone(servico, telefone.app, conta));
    faltas.push(...suas.map((falta) => `${telefone.nome} as ${conta}: ${falta}`));
  });
  return faltas;
}

test.each(sementes('1-4'))('storm %i leaves no trace', async (semente) => {
  const mundo = await criarMundo(semente);
  try {
    expect(await tempestade(mundo)).toEqual([]);
  } finally {
    await mundo.fechar();
  }
});
