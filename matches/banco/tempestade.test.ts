import { expect, test } from 'vitest';
import type { DadosDoEvento } from '@/data/api';
import { sementes } from '@/data/sync/tempestade/mundo.apoio';
import type { Tempo } from '@/data/sync/tempestade/rede.apoio';
import { contar } from './caderno.apoio';
import { noCampo } from './campo.apoio';
import { type EventoVisto, eventosVistos } from './fila';
import { quadroDoJogo } from './quadroDoJogo';

const DURACAO = 80;
const MINUTO = 60_000;
const TEMPOS: readonly Partial<Tempo>[] = [
  {},
  { demoraMs: 5000 },
  { cortado: 1 },
  { perdido: 0.6, demoraMs: 4000 },
  { atrasado: 0.5, demoraMs: 6000 },
  { cortado: 0.1, perdido: 0.25, recusado: 0.15, portal: 0.1, atrasado: 0.15, demoraMs: 1500 },
];

const resumo = (eventos: readonly DadosDoEvento[]) =>
  eventos.map(({ minuto, tipo, atleta_id, atleta2_id }) => `${minuto}' ${tipo} ${atleta_id} ${atleta2_id}`);

type Quem = string | null;
type Linha = DadosDoEvento & { parte: 1 | 2 };

/** In the order in which things happened. */
const porOrdem = (caderno: readonly Linha[]) => [...caderno].sort((a, b) => a.parte - b.parte || a.minuto - b.minuto);

/**
 * A coach records a whole match, and notes it in a book too, while the network loses, delays and so repeats what it
 * can, the app is killed, and records are undone. A seed repeats its match: `SEMENTES=7`, or `SEMENTES=1-300` to soak.
 */
test.each(sementes('1-6'))('the sheet of stormy match %i is what the coach recorded', async (n) => {
  const campo = await noCampo(n);
  const { telefone, fazer } = campo;
  const { acaso, relogio, rede, servico } = campo.mundo;
  const aVista = () => {
    const { ficha, fila } = campo.banco.ver();
    if (!ficha) throw new Error('The bench has lost its sheet.');
    return { ...quadroDoJogo(ficha, fila), eventos: eventosVistos(ficha.eventos, fila) };
  };
  const linhas = await servico.db.all<{ atleta: string; slot: number | null }>(
    'SELECT atleta, slot FROM convocados WHERE jogo = ? ORDER BY slot',
    [campo.jogo],
  );
  const plantel = linhas.map(({ atleta }) => atleta);
  const titulares = linhas.filter(({ slot }) => slot !== null).map(({ atleta }) => atleta);
  expect([plantel.length, titulares.length]).toEqual([14, 11]);
  let caderno: Linha[] = [];
  let tempo: Partial<Tempo> = {};
  let aDesfazer: { escrito: Linha; visto: EventoVisto } | undefined;
  let parte: Linha['parte'] = 1;
  /** The latest minute of the first half, once that is over. */
  let fimDaPrimeira = 0;
  /** The goal of which the bench still asks who assisted. */
  let aPerguntar: { linha: Linha; desde: number } | undefined;
  // The coach's own watch of this half. It follows the phone's time, which a restart may set back.
  let [jogado, apito]: [number, number | null] = [0, null];
  const tempoDaParte = () => jogado + (apito === null ? 0 : Math.max(0, Date.now() - apito));

  async function apitar(): Promise<void> {
    await fazer(() => {
      [jogado, apito] = [tempoDaParte(), apito === null ? Date.now() : null];
      if (apito === null) campo.banco.pausar();
      else campo.banco.andar();
    });
  }

  /** The players come from the book, never from what the bench offers. */
  function escolher() {
    const { emCampo, expulsas } = contar(titulares, porOrdem(caderno), DURACAO);
    const jogam = plantel.filter((id) => emCampo.has(id));
    const suplentes = plantel.filter((id) => !emCampo.has(id) && !expulsas.has(id));
    const [uma = null, outra = null, suplente = null] = [jogam, jogam, suplentes].map((lista) => acaso.um(lista));
    return { uma, outra, suplente, quantas: jogam.length };
  }

  const minutosDe = (tipo: DadosDoEvento['tipo'], ...quem: Quem[]) =>
    caderno
      .filter((l) => l.tipo === tipo && quem.some((id) => id && [l.atleta_id, l.atleta2_id].includes(id)))
      .map(({ minuto }) => minuto);

  function registar(tipo: DadosDoEvento['tipo'], acerto: number, atleta_id: Quem = null, atleta2_id?: Quem) {
    const inicio = parte === 1 ? 0 : DURACAO / 2;
    // The second half comes after all that the first has brought, as far as that still stands.
    const primeiro = Math.max(0, ...caderno.map(({ minuto }) => minuto).filter((minuto) => minuto <= fimDaPrimeira));
    const agora = Math.max(primeiro, inicio + Math.ceil(Math.floor(tempoDaParte() / 1000) / 60));
    // A minute moved by hand stays within its half, and a player's second card isn't put before the first.
    const avisos = tipo === 'amarelo' ? minutosDe(tipo, atleta_id) : [];
    const dito = Math.max(primeiro, agora + acerto, ...avisos);
    // Whoever goes off, comes on or is sent off does so after her last change.
    const mexe = tipo === 'substituicao' || tipo === 'vermelho' || avisos.length > 0;
    const minuto = Math.max(dito, ...(mexe ? minutosDe('substituicao', atleta_id, atleta2_id ?? null) : []));
    const linha: Linha = { tipo, minuto, atleta_id, atleta2_id: atleta2_id ?? null, parte };
    caderno.push(linha);
    aPerguntar = undefined;
    if (tipo !== 'golo' || !atleta_id || atleta2_id !== undefined) {
      campo.banco.registar(tipo, dito - agora, atleta_id, atleta2_id);
      return;
    }
    campo.banco.marcar(dito - agora, atleta_id);
    aPerguntar = { linha, desde: Date.now() };
  }

  /** The coach taps "Golo" while the last one's question is open. In its first minute that puts its scorer right. */
  function outroGolo(): void {
    const { uma } = escolher();
    const daPrimeira = aPerguntar && Date.now() - aPerguntar.desde < MINUTO ? aPerguntar.linha : undefined;
    expect(campo.banco.corrigirMarcador()).toBe(!!daPrimeira);
    if (!daPrimeira) {
      registar('golo', 0, uma);
      return;
    }
    campo.banco.marcar(0, uma ?? '');
    const linha = { ...daPrimeira, atleta_id: uma };
    caderno = [...caderno.filter((outra) => outra !== daPrimeira), linha];
    aPerguntar = { linha, desde: Date.now() };
  }

  function responder({ linha }: NonNullable<typeof aPerguntar>): void {
    const { outra } = escolher();
    linha.atleta2_id = outra === linha.atleta_id ? null : outra;
    campo.banco.assistir(linha.atleta2_id);
    aPerguntar = undefined;
  }

  function trocar(): void {
    const { uma, suplente } = escolher();
    if (suplente) registar('substituicao', 0, uma, suplente);
  }

  function jogada(): void {
    const { uma, outra, suplente, quantas } = escolher();
    const jogadas: [DadosDoEvento['tipo'], Quem?, Quem?][] = [
      ['golo'],
      ['golo', uma, outra === uma ? null : outra],
      ['golo', uma],
      ['golo_sofrido'],
      quantas > 7 ? [acaso.sim(0.85) ? 'amarelo' : 'vermelho', uma] : ['golo_sofrido'],
      suplente ? ['substituicao', uma, suplente] : ['golo', uma],
    ];
    const [tipo, ...quem] = acaso.um(jogadas) ?? ['golo_sofrido'];
    registar(tipo, acaso.um([0, 0, 0, -1, -3, 1]) ?? 0, ...quem);
  }

  /** The coach picks a line of the book, and taps the record that stands in its place on the bench. */
  function perguntar(): void {
    const i = caderno.length - 1 - (acaso.um([0, 0, 0, 0, 1, 2, 3, 4]) ?? 0);
    const [escrito, visto] = [caderno[i], aVista().eventos[i]];
    aDesfazer = escrito && visto && { escrito, visto };
  }

  /** Undoes the record, unless later ones rest on it: the bench's question warns the coach of that. */
  function confirmar({ escrito, visto }: NonNullable<typeof aDesfazer>): void {
    aDesfazer = undefined;
    const depois = caderno.slice(caderno.indexOf(escrito) + 1);
    const quem = [escrito.atleta_id, escrito.atleta2_id].filter((id) => id !== null);
    if (escrito.tipo !== 'golo' && depois.some((l) => quem.some((id) => [l.atleta_id, l.atleta2_id].includes(id))))
      return;
    campo.banco.desfazer(visto);
    aPerguntar = undefined;
    caderno = caderno.filter((outro) => outro !== escrito);
  }

  /** Some players are changed before the coach thinks of the clock, some after. */
  async function intervalo(): Promise<void> {
    await apitar();
    await fazer(trocar);
    await relogio.correr(acaso.entre(5, 15) * MINUTO);
    await fazer(() => {
      campo.banco.segundaParte();
      [parte, jogado, fimDaPrimeira] = [2, 0, Math.max(0, ...caderno.map(({ minuto }) => minuto))];
      if (acaso.sim(0.5)) trocar();
    });
  }

  for (const estaParte of [1, 2]) {
    if (estaParte === 2) await intervalo();
    await apitar();
    let pausa = acaso.entre(5, 35) * MINUTO;
    // With added time.
    while (tempoDaParte() < 43 * MINUTO) {
      if (tempoDaParte() > pausa) {
        pausa = Number.POSITIVE_INFINITY;
        await apitar();
        await fazer(jogada);
        await relogio.correr(acaso.entre(1, 5) * MINUTO);
        await apitar();
      }
      if (acaso.sim(0.15)) tempo = acaso.um(TEMPOS) ?? {};
      rede.definir(telefone.processo, tempo);
      if (acaso.sim(0.03)) {
        [aDesfazer, aPerguntar] = [undefined, undefined];
        await campo.reiniciar(tempo);
      }
      await fazer(() => {
        if (aDesfazer) confirmar(aDesfazer);
        else if (aPerguntar && acaso.sim(0.3)) acaso.sim(0.5) ? responder(aPerguntar) : outroGolo();
        else if (acaso.sim(0.5)) jogada();
        // As when the screen gains focus: this load races with the run.
        if (acaso.sim(0.3)) void campo.banco.carregar();
        // The question stays open until the next step.
        if (acaso.sim(0.2)) perguntar();
      });
      await relogio.correr(acaso.entre(0, acaso.sim(0.3) ? 90_000 : 4000));
      const [vista, { golos, emCampo }] = [aVista(), contar(titulares, porOrdem(caderno), DURACAO)];
      expect(resumo(vista.eventos), 'what the bench shows').toEqual(resumo(caderno));
      expect([vista.golos, new Set(vista.emCampo.map((l) => l.atleta_id))]).toEqual([golos, emCampo]);
    }
  }
  // Every match ends with a spell that stops in added time, which earns nobody a minute.
  await fazer(() => {
    const { uma, suplente } = escolher();
    registar(suplente ? 'substituicao' : 'vermelho', 0, uma, suplente);
  });
  expect(caderno.at(-1)?.minuto).toBeGreaterThan(DURACAO);

  rede.acalmar();
  await relogio.correr(600_000);
  expect([campo.banco.ver().fila, campo.recusas]).toEqual([[], []]);
  await fazer(() => campo.banco.fechar(DURACAO));
  const { api } = telefone.app;
  const { apiFicha } = await import('@/data/api/jogos');
  const ficha = await fazer(async () => apiFicha((await api.getAuth())?.token ?? '', campo.jogo));

  const { golos, minutos, sofridos } = contar(titulares, porOrdem(caderno), DURACAO);
  expect(caderno.length).toBeGreaterThan(5);
  expect(resumo(ficha.eventos)).toEqual(resumo(caderno));
  expect(ficha.jogo).toMatchObject({ golos_casa: golos.deles, golos_fora: golos.nossos });
  for (const id of plantel) {
    const linha = ficha.convocatoria.find(({ atleta_id }) => atleta_id === id);
    const seus = minutos.get(id) ?? 0;
    expect(linha).toMatchObject({ minutos: seus, golos_sofridos: sofridos.get(id) ?? null });
    expect(ficha.contas?.[id]?.minutos ?? 0).toBe(seus);
  }
});
