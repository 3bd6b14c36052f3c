import { criarOuvintes } from '@/ble/criarOuvintes';
import { criarRadioDeTeste } from '@/ble/radio.apoio';
import { criarMundo } from '@/data/sync/tempestade/mundo.apoio';
import type { AmbienteDaSala } from './ambiente';
import type { MotorDaSala } from './motorDaSala';
import { ESCOLHAS_INICIAIS, type Escolhas } from './regras';

/** Phones with the app's own records and API, clocks that are minutes apart, and a radio between them. */
export async function criarGinasio() {
  const mundo = await criarMundo();
  const { relogio, servico, acaso } = mundo;
  const ar = { vivo: true, desvio: 0 };
  const radio = criarRadioDeTeste({ aleatorio: acaso.numero, esperar: (ms, fazer) => relogio.em(ms, fazer, ar) });

  async function jogador(nome: string, diferente: Partial<AmbienteDaSala> = {}) {
    const telefone = await mundo.telefone(nome);
    const { app, processo } = telefone;
    const { criarMotorDaSala } = await import('./motorDaSala');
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
    const auth = await servico.entrar(await servico.registar(nome, 'treinador_gr'));
    await fazer(() => app.sessao.comecarSessao(auth));
    const atleta = await fazer(() => app.store.createAtleta({ nome, dataNascimento: '2000-01-01' }));

    const monotonic = () => Date.now() - processo.desvio;
    /** The server's channel, on which the test says what arrives. */
    const canal = criarOuvintes();
    const motor: MotorDaSala = criarMotorDaSala({
      aparelho: radio.telefone(nome, { correr: (passo) => relogio.em(0, passo, processo) }),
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
      ...diferente,
    });

    /** When each stimulus lit, by the right time. The athlete sees it 20 ms later, and takes `reacaoMs` from there. */
    const luzes: { sequence: number; em: number }[] = [];
    const atletaEmCampo = { reacaoMs: 200 as number | null };
    motor.ouvir(() => {
      const { estimulo } = motor.ler();
      if (!estimulo || estimulo.sequence === luzes.at(-1)?.sequence) return;
      const visto = monotonic() + 20;
      luzes.push({ sequence: estimulo.sequence, em: monotonic() });
      const { reacaoMs } = atletaEmCampo;
      setTimeout(() => motor.apareceu(estimulo, visto), 20);
      // The app hears of the finger later than it lands.
      if (reacaoMs !== null) setTimeout(() => motor.tocou(visto + reacaoMs), 50 + reacaoMs);
    });

    const com = (escolhas: Partial<Escolhas>) => ({ ...ESCOLHAS_INICIAIS, atleta, ...escolhas });
    return Object.assign(atletaEmCampo, {
      app,
      auth,
      motor,
      luzes,
      fazer,
      agora: monotonic,
      ouvirDoCanal: (evento: string, payload = {}) => fazer(() => canal.emit(evento, payload)),
      criar: (escolhas: Partial<Escolhas>) => fazer(() => motor.criar(com(escolhas))),
      entrar: (codigo = '', escolhas: Partial<Escolhas> = {}) => fazer(() => motor.entrar(com(escolhas), codigo)),
      ler: <T>(sql: string) => fazer(async () => (await app.store.getDb()).all<T>(sql)),
    });
  }

  return { ...mundo, radio, jogador };
}
export type Ginasio = Awaited<ReturnType<typeof criarGinasio>>;
