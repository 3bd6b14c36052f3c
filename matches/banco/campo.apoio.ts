import { onTestFinished } from 'vitest';
import { criarMundo } from '@/data/sync/tempestade/mundo.apoio';
import { emailDe, encherComAmostra } from '@/server/amostra/amostra';
import { FAMILIAS } from '@/server/familias';
import type { BancoDoJogo } from './criarBanco';

/** A simulated phone on which Rui has opened the bench of today's game: Sub-17, 80 minutes, away, with a line-up. */
export async function noCampo(semente = 1) {
  const mundo = await criarMundo(semente);
  onTestFinished(mundo.fechar);
  const { servico, relogio } = mundo;
  await servico.db.transaction((tx) => encherComAmostra(tx, FAMILIAS, new Date().toISOString()));
  const idDe = async (sql: string, ...valores: string[]) =>
    (await servico.db.first<{ id: number }>(sql, valores))?.id ?? 0;
  const jogo = await idDe(
    'SELECT id FROM jogos WHERE adversario = ? AND competicao = ?',
    'União do Vale',
    'Liga Feminina de Juvenis',
  );
  const telefone = await mundo.telefone();
  const recusas: string[] = [];

  const campo = {
    ...{ mundo, telefone, jogo, recusas },
    banco: {} as BancoDoJogo,
    /** Does something on the phone, by the phone's own clock. */
    fazer: <T>(passos: () => T | Promise<T>) => relogio.fazer(telefone.processo, async () => passos()),
    async entrar(quem: string) {
      const auth = await servico.entrar(await idDe('SELECT id FROM contas WHERE email = ?', emailDe(quem)));
      await campo.fazer(() => telefone.app.sessao.comecarSessao(auth));
    },
    /** As the screen does; it doesn't wait for the server. */
    async abrir() {
      const { bancoDoJogo } = await import('./bancoDoJogo');
      return campo.fazer(async () => {
        campo.banco = await bancoDoJogo(String(jogo));
        void campo.banco.carregar();
        return campo.banco.abrir((novas) => recusas.push(...novas));
      });
    },
    async reiniciar(tempo?: Parameters<typeof mundo.rede.definir>[1]) {
      await telefone.matar();
      await telefone.ligar();
      mundo.rede.definir(telefone.processo, tempo);
      await campo.abrir();
    },
  };
  await campo.entrar('rui');
  await campo.abrir();
  await relogio.correr(5000);
  return campo;
}
