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
const SEM_REDE: Partial<Tempo> = { cortado: 1 };
const TEMPOS: readonly Partial<Tempo>[] = [
  {},
  { demoraMs: 5000 },
  SEM_REDE,
  SEM_REDE,
  { perdido: 0.6, demoraMs: 4000 },
  { cortado: 0.1, perdido: 0.25, recusado: 0.15, portal: 0.1, atrasado: 0.15, demoraMs: 1500 },
];

/** What really happened, and when somebody gets to tell it. */
interface Linha extends DadosDoEvento {
  parte: 1 | 2;
  /** When it happened, by the referee's watch. */
  em: number;
  dizerEm: number;
  /** Both coaches have seen it, and the other one tells it too if he can. */
  porAmbos: boolean;
  /** The phones on which it was told, the first one first. */
  dizem: Set<Telefone>;
  /** The minute at which the first of them put it. */
  dito?: number;
  /** How far its minute may be off. */
  folga: number;
}

type Telefone = ComBanco['telefone'];

const quem = ({ atleta_id, atleta2_id }: DadosDoEvento) => [atleta_id, atleta2_id].filter((id) => id !== null);
const partilham = (a: DadosDoEvento, b: DadosDoEvento) => quem(a).some((id) => quem(b).includes(id));
const eTroca = ({ tipo }: DadosDoEvento) => tipo === 'substituicao';
const iguais = (a: DadosDoEvento, b: DadosDoEvento) => a.tipo === b.tipo && String(quem(a)) === String(quem(b));
/** How close two things alike may be for two coaches to mean the same one, in minutes. */
const MESMO = 5;

/**
 * Two coaches record one match on two phones, each with a clock and a network of its own. The book has what really
 * happened, in that order; either of them tells it, or both do, up to three minutes late and set back by as much. Now
 * and then the assistant's clock starts minutes late, an app is ended, or has no network for a whole half.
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
  /** The coach whose phone has no network for the whole half. */
  let semRede: Treinador | undefined;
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

  const porComecar = ({ aberto }: Treinador) => {
    const { desde, acumulado } = aberto.banco.ver().relogio;
    return desde === null && !acumulado;
  };
  const andar = ({ aberto }: Treinador) => aberto.fazer(() => aberto.banco.andar());
  async function passarASegunda(treinador: Treinador): Promise<void> {
    treinador.parte = 2;
    await treinador.aberto.fazer(() => treinador.aberto.banco.segundaParte());
  }
  /** Starts the clock of a half, which stays behind when the coach thinks of it late. */
  async function comecarTarde(treinador: Treinador): Promise<void> {
    if (treinador.parte < parte) await passarASegunda(treinador);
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
    // Who protests against a yellow card sees the next one at once.
    const avisada = caderno.some((l) => l.tipo === 'amarelo' && l.atleta_id === ela);
    const vezes = tipo === 'amarelo' && !avisada && acaso.sim(0.3) ? 2 : 1;
    for (let vez = 0; vez < vezes; vez++) {
      const porAmbos = acaso.sim(0.5);
      const dizem = new Set<Telefone>();
      caderno.push({ tipo, atleta_id, atleta2_id, minuto, parte, em: jogado(), dizerEm, porAmbos, dizem, folga: 0 });
    }
  }

  /**
   * Whether this coach may tell what happened. Of things alike that follow each other closely one coach tells all: had
   * each told some, nobody could know them from repeats. The phone without network tells no change, since what rests on
   * it would wait for the end of the half.
   */
  function cabeA(treinador: Treinador, linha: Linha): boolean {
    if (eTroca(linha) && treinador === semRede) return false;
    const antes = caderno.slice(0, caderno.indexOf(linha)).filter((l) => iguais(l, linha));
    const ultima = antes.findLast((l) => linha.minuto - (l.dito ?? l.minuto) <= 4 * MESMO);
    return !ultima || [...ultima.dizem][0] === treinador.aberto.telefone;
  }

  /** Whether the phone offers these players. A coach also tells no change that rests on one unknown to his phone. */
  function podeDizer(treinador: Treinador, linha: Linha): boolean {
    const { emCampo, noBanco, podemVerCartao, eventos } = aVista(treinador);
    const [uma = '', outra = ''] = quem(linha);
    if (linha.tipo === 'golo') return emCampo.includes(uma);
    if (!eTroca(linha)) return !uma || podemVerCartao.includes(uma);
    const base = caderno.slice(0, caderno.indexOf(linha)).filter((l) => eTroca(l) && partilham(l, linha));
    const quantas = (lista: readonly DadosDoEvento[], esta: Linha) => lista.filter((l) => iguais(l, esta)).length;
    return (
      emCampo.includes(uma) &&
      noBanco.includes(outra) &&
      base.every((esta) => quantas(eventos, esta) >= quantas(base, esta))
    );
  }

  async function dizer(treinador: Treinador, linha: Linha): Promise<void> {
    const { aberto } = treinador;
    if (linha.parte > treinador.parte || porComecar(treinador)) await comecarTarde(treinador);
    const tarde = Math.round((jogado() - (linha.parte === parte ? linha.em : 0)) / MINUTO);
    // The first half's added time has the same minutes as the beginning of the second.
    const fim = Math.max(DURACAO / 2, ...caderno.filter((l) => l.parte === 1).map((l) => l.minuto));
    const repetido = linha.parte === 1 ? treinador.parte === 2 : linha.minuto < fim;
    const descontos = repetido ? fim - DURACAO / 2 : 0;
    linha.folga = Math.max(linha.folga, tarde + treinador.atraso + descontos);
    await aberto.fazer(() => {
      aberto.banco.registar(linha.tipo, -tarde, linha.atleta_id, linha.atleta2_id);
      const registada = aberto.banco.ver().fila.at(-1);
      if (registada?.op !== 'criar') throw new Error('The bench has not recorded it.');
      linha.dito ??= registada.dados.minuto;
      linha.dizem.add(aberto.telefone);
      if (!eTroca(linha) || linha.dizem.size > 1) return;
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
      if (linha.dizem.size || (!todas && linha.parte === parte && linha.dizerEm > jogado())) continue;
      if (caderno.slice(0, i).some((l) => !l.dizem.size && partilham(l, linha))) continue;
      const porOrdem = acaso.sim(0.5) ? treinadores : [...treinadores].reverse();
      const treinador = porOrdem.find((t) => cabeA(t, linha) && podeDizer(t, linha));
      if (treinador) await dizer(treinador, linha);
    }
    for (const [i, linha] of caderno.entries()) {
      const outro = treinadores.find(({ aberto }) => !linha.dizem.has(aberto.telefone));
      if (!outro || !linha.porAmbos || !linha.dizem.size || acaso.sim(0.5)) continue;
      if (caderno.slice(0, i).some((l) => l.porAmbos && l.dizem.size < 2 && iguais(l, linha))) continue;
      linha.porAmbos = false;
      if (linha.parte === parte && outro.parte === parte && podeDizer(outro, linha)) await dizer(outro, linha);
    }
  }

  for (const estaParte of [1, 2] as const) {
    [parte, antes, apito] = [estaParte, 0, Date.now()];
    await andar(rui);
    const atraso = acaso.entre(0, parte === 1 && acaso.sim(0.5) ? 8 : ATRASO - 1);
    semRede = acaso.sim(0.4) ? acaso.um(treinadores) : undefined;
    if (semRede) rede.definir(semRede.aberto.telefone.processo, SEM_REDE);
    while (jogado() < 42.5 * MINUTO) {
      if ((parte > sergio.parte || porComecar(sergio)) && jogado() > atraso * MINUTO) await comecarTarde(sergio);
      for (const treinador of treinadores) {
        const { aberto } = treinador;
        const { telefone } = aberto;
        const tempo = treinador === semRede ? SEM_REDE : acaso.um(TEMPOS);
        if (acaso.sim(0.1)) rede.definir(telefone.processo, tempo);
        if (!acaso.sim(0.01)) continue;
        // Android ends the app; the phone's own clock goes on.
        const { desvio } = telefone.processo;
        await aberto.reiniciar(tempo);
        telefone.processo.desvio = desvio;
      }
      if (acaso.sim(0.2)) acontecer();
      await dizerOQueHa();
      await relogio.correr(acaso.entre(0, acaso.sim(0.4) ? 90_000 : 8000));
    }
    [antes, apito] = [jogado(), null];
    for (const { aberto } of treinadores) await aberto.fazer(() => aberto.banco.pausar());
    if (semRede) rede.definir(semRede.aberto.telefone.processo, {});
    semRede = undefined;
    if (parte === 2) break;
    for (let i = 0; i < 3; i++) acontecer();
    await dizerOQueHa();
    await relogio.correr(acaso.entre(5, 15) * MINUTO);
    await passarASegunda(rui);
  }

  rede.acalmar();
  for (let i = 0; i < 20 && caderno.some(({ dizem }) => !dizem.size); i++) {
    await relogio.correr(MINUTO);
    await dizerOQueHa(true);
  }
  await relogio.correr(10 * MINUTO);

  const { golos, emCampo, minutos } = contar(titulares, caderno, DURACAO);
  expect(caderno.filter(({ dizem }) => !dizem.size)).toEqual([]);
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
