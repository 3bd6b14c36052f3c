import type { Tempo } from '@/data/sync/tempestade/rede.apoio';
import type { CondicoesDoRadio } from '@/server/radio/criarRadio';
import type { Cena, Jogador } from './jogador.apoio';

export const SEM_REDE = { cortado: 1 };

/** The networks that a phone may have. Most of them let a sync get as far as its replay, and break that half-way. */
const REDES: readonly Partial<Tempo>[] = [
  {},
  { perdido: 0.15 },
  { perdido: 0.3, demoraMs: 300 },
  { cortado: 0.08, perdido: 0.08, recusado: 0.08, portal: 0.08, atrasado: 0.04 },
  { portal: 1 },
  { cortado: 0.5, demoraMs: 4000 },
  SEM_REDE,
];

const BOM_RADIO = { atrasoMs: 5, variacaoMs: 25 };
const RADIOS: readonly Partial<CondicoesDoRadio>[] = [
  BOM_RADIO,
  { ...BOM_RADIO, perda: 0.05 },
  { ...BOM_RADIO, perda: 0.35 },
  { ...BOM_RADIO, mtu: 23, perda: 0.03 },
  { atrasoMs: 200, variacaoMs: 600 },
  { cortado: true },
  { desligado: true },
];

/** All that goes wrong in a storm, and the time in which it does. */
export function criarClima({ relogio, radio, servico, acaso }: Cena, jogadores: readonly Jogador[]) {
  /** Accidents per second. */
  const agitacao = acaso.entre(0.2, 0.6);
  const estragarRede = ({ mudarRede }: Jogador) => mudarRede(acaso.um(REDES));

  /** What may happen to a phone; the number says how often, compared with the others. */
  const acidentes: [number, (a: Jogador) => unknown][] = [
    [12, estragarRede],
    [16, ({ nome }) => radio.definir(nome, acaso.um(RADIOS))],
    [8, ({ nome }) => radio.cortar(nome)],
    [4, ({ cortarCanal }) => cortarCanal()],
    [2, ({ acertarRelogio }) => acertarRelogio()],
    [10, ({ faz, app }) => faz(app.sync.syncNow)],
    [3, ({ faz, app }) => faz(() => [app.sala, app.flash].map((m) => m.regressou(acaso.entre(500, 6000))))],
    [1, ({ faz, app }) => faz(() => [app.sala, app.flash].map((m) => m.sair()))],
    [1.5, ({ reiniciar }) => reiniciar()],
    [0.3, servico.esquecerLogins],
  ];
  const total = acidentes.reduce((soma, [peso]) => soma + peso, 0);

  async function acontecer(): Promise<void> {
    let sorte = acaso.entre(0, total);
    const acidente = acidentes.find(([peso]) => {
      sorte -= peso;
      return sorte < 0;
    });
    await acidente?.[1](acaso.um(jogadores) as Jogador);
  }

  return {
    /** Lets `ms` pass, or less once `basta` is true. */
    async passar(ms: number, basta = () => false): Promise<void> {
      for (let falta = ms; falta > 0; ) {
        const passo = acaso.entre(20, 600);
        falta -= passo;
        await relogio.correr(passo);
        if (acaso.sim((agitacao * passo) / 1000)) await acontecer();
        if (basta()) return;
      }
    },
    estragarRede,
    acalmarRadio(): void {
      for (const { nome } of jogadores) radio.definir(nome, BOM_RADIO);
    },
    acalmarRede(): void {
      for (const { mudarRede } of jogadores) mudarRede();
    },
  };
}
export type Clima = ReturnType<typeof criarClima>;
