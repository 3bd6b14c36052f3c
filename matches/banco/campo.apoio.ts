import { onTestFinished } from 'vitest';
import { criarMundo, type Mundo } from '@/data/sync/tempestade/mundo.apoio';
import { emailDe, encherComAmostra } from '@/server/amostra/amostra';
import { FAMILIAS } from '@/server/familias';
import type { BancoDoJogo } from './criarBanco';

async function idDe({ servico }: Mundo, sql: string, ...valores: string[]): Promise<number> {
  return (await servico.db.first<{ id: number }>(sql, valores))?.id ?? 0;
}

/** A simulated phone on which somebody has opened the game's bench. */
async function comBancoAberto(mundo: Mundo, jogo: number, quem: string, nome = quem) {
  const { servico, relogio } = mundo;
  const telefone = await mundo.telefone(nome);
  const recusas: string[] = [];

  // Each start of a phone loads the app anew, and an import gives the code of the latest start: so it is taken at once.
  const tomar = async () => ({ app: telefone.app, ...(await import('./bancoDoJogo')) });
  let tomado = await tomar();

  const aberto = {
    telefone,
    recusas,
    banco: {} as BancoDoJogo,
    /** Does something on the phone, by the phone's own clock. */
    fazer: <T>(passos: () => T | Promise<T>) => relogio.fazer(telefone.processo, async () => passos()),
    async entrar(outro: string) {
      const auth = await servico.entrar(await idDe(mundo, 'SELECT id FROM contas WHERE email = ?', emailDe(outro)));
      await aberto.fazer(() => telefone.app.login.comecarLogin(auth));
    },
    /** Opens the bench as the screen does, which doesn't wait for the server. */
    async abrir() {
      if (tomado.app !== telefone.app) tomado = await tomar();
      return aberto.fazer(async () => {
        aberto.banco = await tomado.bancoDoJogo(String(jogo));
        void aberto.banco.carregar();
        return aberto.banco.abrir((novas) => recusas.push(...novas));
      });
    },
    async reiniciar(tempo?: Parameters<typeof mundo.rede.definir>[1]) {
      await telefone.matar();
      await telefone.ligar();
      mundo.rede.definir(telefone.processo, tempo);
      await aberto.abrir();
    },
  };
  await aberto.entrar(quem);
  await aberto.abrir();
  await relogio.correr(5000);
  return aberto;
}
export type ComBanco = Awaited<ReturnType<typeof comBancoAberto>>;

/** Rui's phone at the bench of today's game: Sub-17, 80 minutes, away, with a line-up. */
export async function noCampo(semente = 1) {
  const mundo = await criarMundo(semente);
  onTestFinished(mundo.fechar);
  const { db } = mundo.servico;
  await db.transaction((tx) => encherComAmostra(tx, FAMILIAS, new Date().toISOString()));
  const jogo = await idDe(
    mundo,
    'SELECT id FROM jogos WHERE adversario = ? AND competicao = ?',
    'União do Vale',
    'Liga Feminina de Juvenis',
  );
  return Object.assign(await comBancoAberto(mundo, jogo, 'rui'), {
    mundo,
    jogo,
    /** Another phone at the same bench, as Sérgio's, who is Rui's assistant. A second one of somebody has a name of its own. */
    aoLado: (quem: string, nome?: string) => comBancoAberto(mundo, jogo, quem, nome),
  });
}
