import { expect, test } from 'vitest';
import type { DadosDoEvento } from '@/data/api';
import { sementes } from '@/data/sync/tempestade/mundo.apoio';
import type { Tempo } from '@/data/sync/tempestade/rede.apoio';
import { noCampo } from './campo.apoio';
import { type EventoVisto, eventosVistos } from './fila';
import { quadroDoJogo } from './quadroDoJogo';

const DURACAO = 80;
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

/** Counted one minute at a time, without the app's or the server's rules. */
function minutosJogados(titulares: readonly string[], caderno: readonly DadosDoEvento[]): Map<string | null, number> {
  const emCampo = new Set<string | null>(titulares);
  const avisadas = new Set<string | null>();
  const minutos = new Map<string | null, number>();
  for (let minuto = 0; minuto < DURACAO; minuto++) {
    for (const { tipo, atleta_id: quem, atleta2_id: entra } of caderno.filter((e) => e.minuto === minuto)) {
      if (tipo === 'substituicao' || tipo === 'vermelho' || (tipo === 'amarelo' && avisadas.has(quem))) {
        emCampo.delete(quem);
      }
      if (tipo === 'substituicao') emCampo.add(entra);
      if (tipo === 'amarelo') avisadas.add(quem);
    }
    for (const quem of emCampo) minutos.set(quem, (minutos.get(quem) ?? 0) + 1);
  }
  return minutos;
}

/**
 * A coach records a whole match, and notes it in a book too, while the network loses, delays and so repeats what it
 * can, the app is killed, and records are undone. A seed repeats its match: `SEMENTES=7`, or `SEMENTES=1-300` to soak.
 */
test.each(sementes('1-6'))(
  'the sheet of stormy match %i is what the coach recorded',
  { timeout: 120_000 },
  async (n) => {
    const campo = await noCampo(n);
    const { telefone, fazer } = campo;
    const { acaso, relogio, rede, servico } = campo.mundo;
    const aVista = () => {
      const { ficha, fila } = campo.banco.ver();
      if (!ficha) throw new Error('The bench has lost its sheet.');
      return { ...quadroDoJogo(ficha, fila), eventos: eventosVistos(ficha.eventos, fila) };
    };
    const onze = 'SELECT atleta FROM convocados WHERE jogo = ? AND slot IS NOT NULL';
    const titulares = (await servico.db.all<{ atleta: string }>(onze, [campo.jogo])).map(({ atleta }) => atleta);
    expect(titulares).toHaveLength(11);
    let caderno: (DadosDoEvento & { cop?: string })[] = [];
    let tempo: Partial<Tempo> = {};
    let aDesfazer: EventoVisto | undefined;

    function registar(inicio: number, apito: number): void {
      const { emCampo, noBanco } = aVista();
      const [uma, outra, suplente] = [emCampo, emCampo, noBanco].map((lista) => acaso.um(lista)?.atleta_id ?? null);
      const jogadas: [DadosDoEvento['tipo'], (string | null)?, (string | null)?][] = [
        ['golo'],
        ['golo', uma, outra === uma ? null : outra],
        ['golo_sofrido'],
        [acaso.sim(0.85) ? 'amarelo' : 'vermelho', uma],
        suplente ? ['substituicao', uma, suplente] : ['golo', uma],
      ];
      const [tipo, atleta_id = null, atleta2_id = null] = (uma && acaso.um(jogadas)) || ['golo_sofrido'];
      const acerto = acaso.um([0, 0, 0, -1, -3, 1]) ?? 0;
      const segundos = Math.max(0, Math.floor((Date.now() - apito) / 1000));
      const minuto = Math.max(0, inicio + Math.ceil(segundos / 60) + acerto);
      campo.banco.registar(tipo, acerto, atleta_id, atleta2_id);
      caderno.push({ tipo, minuto, atleta_id, atleta2_id, cop: campo.banco.ver().fila.at(-1)?.cop });
    }

    function confirmar(evento: EventoVisto): void {
      campo.banco.desfazer(evento);
      caderno = caderno.filter(({ cop }) => cop !== evento.client_op_id);
      aDesfazer = undefined;
    }

    for (const inicio of [0, DURACAO / 2]) {
      const apito = await fazer(() => {
        if (inicio) campo.banco.segundaParte();
        campo.banco.andar();
        return Date.now();
      });
      // With added time.
      while (Date.now() < apito + 43 * 60_000) {
        if (acaso.sim(0.15)) tempo = acaso.um(TEMPOS) ?? {};
        rede.definir(telefone.processo, tempo);
        if (acaso.sim(0.03)) {
          aDesfazer = undefined;
          await campo.reiniciar(tempo);
        }
        await fazer(() => {
          if (aDesfazer) confirmar(aDesfazer);
          else if (acaso.sim(0.5)) registar(inicio, apito);
          // As when the screen gains focus: this load races with the run.
          if (acaso.sim(0.3)) void campo.banco.carregar();
          // The question stays open until the next step.
          if (acaso.sim(0.2)) aDesfazer = acaso.sim(0.6) ? aVista().eventos.at(-1) : acaso.um(aVista().ultimos);
        });
        await relogio.correr(acaso.entre(0, acaso.sim(0.3) ? 90_000 : 4000));
        expect(resumo(aVista().eventos), 'what the bench shows').toEqual(resumo(caderno));
      }
    }

    rede.acalmar();
    await relogio.correr(600_000);
    expect([campo.banco.ver().fila, campo.recusas]).toEqual([[], []]);
    await fazer(() => campo.banco.fechar(DURACAO));
    const { api } = telefone.app;
    const ficha = await fazer(async () => api.apiFicha((await api.getAuth())?.token ?? '', campo.jogo));

    const quantos = (tipo: string) => caderno.filter((evento) => evento.tipo === tipo).length;
    const minutos = minutosJogados(titulares, caderno);
    expect(caderno.length).toBeGreaterThan(5);
    expect(resumo(ficha.eventos)).toEqual(resumo(caderno));
    expect(ficha.jogo).toMatchObject({ golos_casa: quantos('golo_sofrido'), golos_fora: quantos('golo') });
    expect(ficha.convocatoria.map((l) => l.minutos)).toEqual(
      ficha.convocatoria.map((l) => minutos.get(l.atleta_id) ?? 0),
    );
  },
);
