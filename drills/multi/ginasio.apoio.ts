import { criarOuvintes } from '@/ble/criarOuvintes';
import { criarRadioDeTeste } from '@/ble/radio.apoio';
import { criarMundo } from '@/data/sync/tempestade/mundo.apoio';
import type { Telefone } from '@/data/sync/tempestade/telefone.apoio';
import type { AmbienteDaSala } from './ambiente';
import { criarCanal } from './tempestade/canal.apoio';

/**
 * Phones with the app's own records and API, clocks that are minutes apart, and a radio between them. With `comCanal`
 * they hear the server's own channels; without it a test says what arrives.
 */
export async function criarGinasioVazio({ comCanal = false } = {}) {
  const mundo = await criarMundo();
  const canais = comCanal ? criarCanal(mundo) : null;
  const { relogio, servico, acaso } = mundo;
  const ar = { vivo: true, desvio: 0 };
  const radio = criarRadioDeTeste({ aleatorio: acaso.numero, esperar: (ms, fazer) => relogio.em(ms, fazer, ar) });

  /** What the app on a phone does and hears, until it is ended. */
  async function abrir({ nome, app, processo }: Telefone) {
    /** Does something on this phone, and lets no more time pass than that takes. */
    async function fazer<T>(passos: () => T | Promise<T>): Promise<T> {
      let acabou = false;
      const feito = new Promise<T>((resolve) => relogio.em(0, () => resolve((async () => passos())()), processo));
      const fim = () => {
        acabou = true;
      };
      feito.then(fim, fim);
      for (let i = 0; i < 6000 && !acabou; i++) await relogio.correr(10);
      return feito;
    }

    const monotonic = () => Date.now() - processo.desvio;
    const aparelho = radio.telefone(nome, { correr: (passo) => relogio.em(0, passo, processo) });
    /** The server's channel, on which the test says what arrives. */
    const canal = criarOuvintes();
    const ambiente: AmbienteDaSala = {
      aparelho,
      monotonic,
      pedirPermissoesBle: async () => true,
      tempoReal: { key: 'chave', host: 'canal.test', port: 1, scheme: 'http' },
      criarCanal: () => ({
        on: canal.on,
        join: async () => {},
        send: async () => {},
        leave: async () => {},
        timeProbe: () => new Promise((resolve) => setTimeout(() => resolve({ serverMs: monotonic() - 10 }), 20)),
      }),
      aoMudarRede: () => () => {},
      ...(canais && {
        tempoReal: canais.definicoes(nome, processo),
        criarCanal: (await import('./ambiente')).ESTE_TELEFONE.criarCanal,
      }),
    };
    const cortarCanal = () => canais?.cortar(processo);

    return {
      nome,
      app,
      processo,
      ambiente,
      fazer,
      cortarCanal,
      matar(): void {
        aparelho.matar();
        cortarCanal();
      },
      agora: monotonic,
      ouvirDoCanal: (evento: string, payload = {}) => fazer(() => canal.emit(evento, payload)),
      ler: <T>(sql: string) => fazer(async () => (await app.store.getDb()).all<T>(sql)),
    };
  }

  /**
   * A signed-in phone with one athlete, on an account of its own unless one is given. An engine that is imported next,
   * before another phone is made, is this one's.
   */
  async function novoTelefone(nome: string, conta?: number) {
    const telefone = await mundo.telefone(nome);
    const { app, fazer, ...aberto } = await abrir(telefone);
    const auth = await servico.entrar(conta ?? (await servico.registar(nome, 'treinador_gr')));
    await fazer(() => app.login.comecarLogin(auth));
    const atleta = await fazer(() => app.store.createAtleta({ nome, dataNascimento: '2000-01-01' }));
    /** The battery is empty. */
    async function morrer(): Promise<void> {
      await telefone.matar();
      aberto.matar();
    }
    return {
      ...aberto,
      app,
      fazer,
      auth,
      atleta,
      morrer,
      /** Ends the app in the middle of whatever it does, and opens it again. */
      async reabrir() {
        await morrer();
        await telefone.ligar();
        return { ...(await abrir(telefone)), auth, atleta, morrer };
      },
    };
  }

  return { ...mundo, radio, novoTelefone };
}
