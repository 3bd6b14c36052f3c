import { expect, test } from 'vitest';
import type { DadosDoEvento } from '@/data/api';
import { sementes } from '@/data/sync/tempestade/mundo.apoio';
import type { Tempo } from '@/data/sync/tempestade/rede.apoio';
import { contar } from './caderno.apoio';
import { type ComBanco, noCampo } from './campo.apoio';
import { eventosVistos } from './fila';
import { quadroDoJogo } from './quadroDoJogo';

const DURACAO = 80;
const MINUTO = 60_000;
/** The longest that a coach takes to tell what happened, or to start the second half's clock, in minutes. */
const ATRASO = 3;
const TEMPOS: readonly Partial<Tempo>[] = [
  {},
  { demoraMs: 5000 },
  { cortado: 1 },
  { cortado: 1 },
  { perdido: 0.6, demoraMs: 4000 },
  { cortado: 0.1, perdido: 0.25, recusado: 0.15, portal: 0.1, atrasado: 0.15, demoraMs: 1500 },
];

/** What really happened, and when somebody gets to tell it. */
interface Linha extends DadosDoEvento {
  parte: 1 | 2;
  /** By the referee's watch. */
  em: number;
  dizerEm: number;
  /** The id under which a phone recorded it. */
  cop?: string;
  /** How far its minute may be off. */
  folga: number;
}

const quem = ({ atleta_id, atleta2_id }: DadosDoEvento) => [atleta_id, atleta2_id].filter((id) => id !== null);
const partilham = (a: DadosDoEvento, b: DadosDoEvento) => quem(a).some((id) => quem(b).includes(id));
const eTroca = ({ tipo }: DadosDoEvento) => tipo === 'substituicao';

/**
 * Two coaches record one match on two phones, each with a clock and a network of its own. The book has what really
 * happened, in that order; either of them tells it, up to three minutes late and set back by as much. Now and then
 * an app is ended.
 */
test.each(sementes('1-6'))('in stormy match %i two phones have as many on the pitch as there are', async (n) => {
  const campo = await noCampo(n);
  const { mundo, jogo } = campo;
  const { acaso, relogio, rede, servico } = mundo;
  // Whoever went off may come on again, and as often as it takes.
  await servico.db.run('UPDATE jogos SET escalao = NULL, duracao_min = ? WHERE id = ?', [DURACAO, jogo]);
  const linhas = await servico.db.all<{ atleta: string; slot: number | null }>(
    'SELECT atleta, slot FROM convocados WHERE jogo = ? ORDER BY slot',
    [jogo],
  );
  const plantel = linhas.map(({ atleta }) => atleta);
  const titulares = linhas.filter(({ slot }) => slot !== null).map(({ atleta }) => atleta);
  const rui = { aberto: campo as ComBanco, parte: 1, atraso: 0 };
  const sergio = { aberto: await campo.aoLado('sergio'), parte: 1, atraso: 0 };
  type Treinador = typeof rui;
  const treinadores = [rui, sergio];
  await campo.fazer(() => void campo.banco.carregar());
  await relogio.correr(5000);

  const caderno: Linha[] = [];
  let parte: Linha['parte'] = 1;
  // The referee's watch: it stands between the halves.
  let [antes, apito]: [number, number | null] = [0, Date.now()];
  const jogado = () => antes + (apito === null ? 0 : Date.now() - apito);

  const aVista = ({ aberto }: Treinador) => {
    const { ficha, fila } = aberto.banco.ver();
    if (!ficha) throw new Error('The bench has lost its sheet.');
    const { emCampo, noBanco, podemVerCartao, golos } = quadroDoJogo(ficha, fila);
    const ids = (lista: typeof emCampo) => lista.map(({ atleta_id }) => atleta_id);
    const eventos = eventosVistos(ficha.eventos, fila);
    return { eventos, golos, emCampo: ids(emCampo), noBanco: ids(noBanco), podemVerCartao: ids(podemVerCartao) };
  };

  const andar = ({ aberto }: Treinador) => aberto.fazer(() => aberto.banco.andar());
  async function passarASegunda(treinador: Treinador): Promise<void> {
    treinador.parte = 2;
    await treinador.aberto.fazer(() => treinador.aberto.banco.segundaParte());
  }
  /** The clock of whoever thinks of it late stays behind. */
  async function comecarSegunda(treinador: Treinador): Promise<void> {
    if (treinador.parte === 1) await passarASegunda(treinador);
    treinador.atraso = Math.ceil(jogado() / MINUTO);
    await andar(treinador);
  }

  function acontecer(): void {
    const { emCampo, expulsas } = contar(titulares, caderno, DURACAO);
    const jogam = plantel.filter((id) => emCampo.has(id));
    const suplente = acaso.um(plantel.filter((id) => !emCampo.has(id) && !expulsas.has(id)));
    // Whoever has just come on is the likeliest to be told of again: that is where two phones differ.
    const recente = caderno.filter(eTroca).at(-1)?.atleta2_id ?? null;
    const ela = emCampo.has(recente) && acaso.sim(0.5) ? recente : (acaso.um(jogam) ?? null);
    const cartao = acaso.sim(0.6) ? 'amarelo' : 'vermelho';
    const troca = suplente ? (['substituicao', ela, suplente] as const) : (['golo', ela] as const);
    const [tipo, atleta_id = null, atleta2_id = null] =
      acaso.um<readonly [DadosDoEvento['tipo'], (string | null)?, (string | null)?]>([
        ['golo', ela],
        ['golo_sofrido'],
        jogam.length > 7 ? [cartao, ela] : ['golo_sofrido'],
        troca,
        troca,
        troca,
      ]) ?? troca;
    const minuto = Math.ceil(jogado() / MINUTO) + (parte === 2 ? DURACAO / 2 : 0);
    const dizerEm = jogado() + acaso.entre(0, acaso.sim(0.5) ? ATRASO : 0.2) * MINUTO;
    caderno.push({ tipo, atleta_id, atleta2_id, minuto, parte, em: jogado(), dizerEm, folga: 0 });
  }

  /** A phone offers no others, and a coach tells no change that rests on one that his phone hasn't heard of. */
  function podeDizer(treinador: Treinador, linha: Linha): boolean {
    const { emCampo, noBanco, podemVerCartao, eventos } = aVista(treinador);
    const [uma = '', outra = ''] = quem(linha);
    if (linha.tipo === 'golo') return emCampo.includes(uma);
    if (!eTroca(linha)) return !uma || podemVerCartao.includes(uma);
    const vistos = eventos.map(({ client_op_id }) => client_op_id);
    const base = caderno.slice(0, caderno.indexOf(linha)).filter((l) => eTroca(l) && partilham(l, linha));
    return emCampo.includes(uma) && noBanco.includes(outra) && base.every(({ cop = '' }) => vistos.includes(cop));
  }

  async function dizer(treinador: Treinador, linha: Linha): Promise<void> {
    const { aberto } = treinador;
    if (linha.parte > treinador.parte) await comecarSegunda(treinador);
    const tarde = Math.round((jogado() - (linha.parte === parte ? linha.em : 0)) / MINUTO);
    // The first half's added time has the same minutes as the beginning of the second.
    const fim = Math.max(DURACAO / 2, ...caderno.filter((l) => l.parte === 1).map((l) => l.minuto));
    const repetido = linha.parte === 1 ? treinador.parte === 2 : linha.minuto < fim;
    const descontos = repetido ? fim - DURACAO / 2 : 0;
    linha.folga = tarde + treinador.atraso + descontos;
    await aberto.fazer(() => {
      aberto.banco.registar(linha.tipo, -tarde, linha.atleta_id, linha.atleta2_id);
      linha.cop = aberto.banco.ver().fila.at(-1)?.cop;
      if (!eTroca(linha)) return;
      const { emCampo } = aVista(treinador);
      expect(
        quem(linha).map((id) => emCampo.includes(id)),
        'on the pitch, once they were told to go off and to come on',
      ).toEqual([false, true]);
    });
  }

  /** Of one athlete, what happened first is told first. */
  async function dizerOQueHa(todas = false): Promise<void> {
    for (const [i, linha] of caderno.entries()) {
      if (linha.cop || (!todas && linha.parte === parte && linha.dizerEm > jogado())) continue;
      if (caderno.slice(0, i).some((l) => !l.cop && partilham(l, linha))) continue;
      const porOrdem = acaso.sim(0.5) ? treinadores : [...treinadores].reverse();
      const treinador = porOrdem.find((t) => podeDizer(t, linha));
      if (treinador) await dizer(treinador, linha);
    }
  }

  for (const estaParte of [1, 2] as const) {
    [parte, antes, apito] = [estaParte, 0, Date.now()];
    for (const treinador of treinadores) if (treinador.parte === parte) await andar(treinador);
    while (jogado() < 42.5 * MINUTO) {
      if (parte > sergio.parte && jogado() > (ATRASO - 1) * MINUTO) await comecarSegunda(sergio);
      for (const { aberto } of treinadores) {
        const { telefone } = aberto;
        if (acaso.sim(0.1)) rede.definir(telefone.processo, acaso.um(TEMPOS));
        if (!acaso.sim(0.01)) continue;
        // Android ends the app; the phone's own clock goes on.
        const { desvio } = telefone.processo;
        await aberto.reiniciar(acaso.um(TEMPOS));
        telefone.processo.desvio = desvio;
      }
      if (acaso.sim(0.2)) acontecer();
      await dizerOQueHa();
      await relogio.correr(acaso.entre(0, acaso.sim(0.4) ? 90_000 : 8000));
    }
    [antes, apito] = [jogado(), null];
    for (const { aberto } of treinadores) await aberto.fazer(() => aberto.banco.pausar());
    if (parte === 2) break;
    for (let i = 0; i < 3; i++) acontecer();
    await dizerOQueHa();
    await relogio.correr(acaso.entre(5, 15) * MINUTO);
    await passarASegunda(rui);
  }

  rede.acalmar();
  for (let i = 0; i < 20 && caderno.some(({ cop }) => !cop); i++) {
    await relogio.correr(MINUTO);
    await dizerOQueHa(true);
  }
  await relogio.correr(10 * MINUTO);

  const { golos, emCampo, minutos } = contar(titulares, caderno, DURACAO);
  expect(caderno.filter(({ cop }) => !cop)).toEqual([]);
  for (const treinador of treinadores) {
    const vista = aVista(treinador);
    expect([treinador.aberto.banco.ver().fila, treinador.aberto.recusas]).toEqual([[], []]);
    expect([vista.eventos.length, vista.golos]).toEqual([caderno.length, golos]);
    expect(vista.emCampo.sort()).toEqual([...emCampo].sort());
  }
  await campo.fazer(() => campo.banco.fechar(DURACAO));
  for (const { atleta_id, minutos: contados } of campo.banco.ver().ficha?.convocatoria ?? []) {
    const seus = minutos.get(atleta_id) ?? 0;
    const folga = caderno.filter((l) => quem(l).includes(atleta_id)).reduce((total, l) => total + 1 + l.folga, 0);
    expect(Math.abs((contados ?? 0) - seus), `${contados} minutes for ${seus}`).toBeLessThanOrEqual(folga);
  }
});
