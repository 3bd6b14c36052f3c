import { expect, test } from 'vitest';
import { type Diagrama, desserializar } from '@/catalogue/diagrama';
import type { DesenhoPorGravar } from '@/data/store';
import { criarMundo, type Mundo, sementes } from '@/data/sync/tempestade/mundo.apoio';
import type { Tempo } from '@/data/sync/tempestade/rede.apoio';
import type { Gravacao } from './criarEnvio';

const HISTORIAS = 50;
/** Slow answers let saves, sync runs and what is drawn meanwhile overlap. */
const TEMPOS: readonly Partial<Tempo>[] = [
  { demoraMs: 1500 },
  { demoraMs: 1500 },
  { cortado: 1 },
  { cortado: 0.1, perdido: 0.15, atrasado: 0.05, demoraMs: 800 },
];
const GESTOS = [
  ...(['desenhar', 'desenhar', 'gravar', 'gravarEContinuar', 'gravarEContinuar', 'gravarEContinuar'] as const),
  ...(['tempo', 'tempo', 'sincronizar', 'responder', 'reabrir'] as const),
];

type Pecas = ReadonlySet<number>;
/** A drawing's pieces by their ids: no two are ever drawn with the same. */
const pecasDe = (desenho: Diagrama): Pecas => new Set(desenho.steps.flat().map(({ id }) => id));
const menos = (umas: Pecas, outras: Pecas) => [...umas].filter((peca) => !outras.has(peca));

/** A phone of the coach's, on which she opens the board. `caderno` has the pieces that she drew and hasn't given up. */
async function telefoneDela(mundo: Mundo, nome: string, conta: number) {
  const { relogio, rede, acaso, servico } = mundo;
  const { app, processo } = await mundo.telefone(nome);
  const { store, sync, login } = app;
  const [{ criarGuarda }, { repoApp }] = [await import('./guarda'), await import('./repositorio')];
  const auth = await servico.entrar(conta);
  await relogio.fazer(processo, () => login.comecarLogin(auth));

  function abrir(ex: string, caderno: Set<number>) {
    let aberta = true;
    const guarda = criarGuarda(ex, {
      repositorio: repoApp(),
      rascunho: {
        ler: () => store.lerRascunho<DesenhoPorGravar>('desenho', ex),
        guardar: (desenho) => void (aberta && store.guardarRascunho('desenho', ex, desenho)),
      },
      daPlataforma: async () => null,
      originalDe: async () => null,
      daquiA(ms, passos) {
        const espera = setTimeout(passos, ms);
        return () => clearTimeout(espera);
      },
    });
    const contar = (gravacao: Gravacao) => {
      if (gravacao.tipo === 'falhou' && gravacao.emEspera) sync.syncNow();
    };
    const pararDeOuvir = sync.aoEnviar(() => void guarda.abrir());
    void guarda.abrir();
    function desenhar() {
      if (!aberta || !guarda.estado().editavel) return;
      const id = Math.round(acaso.numero() * 1e12);
      caderno.add(id);
      guarda.mudar((d) => ({ ...d, steps: [[...(d.steps[0] ?? []), { id, t: 'cone', x: 0, y: 5, z: 0 }]] }));
    }
    return {
      desenhar,
      gravar: () => void guarda.gravar(contar),
      /** She draws one more piece while the save runs. */
      gravarEContinuar() {
        void guarda.gravar(contar);
        setTimeout(desenhar, 300);
      },
      sincronizar: () => sync.syncNow(),
      /** Of two drawings that grew from one she keeps the larger, and of two others any. */
      responder() {
        const { outro, desenho, aGravar } = guarda.estado();
        if (!outro || aGravar) return;
        const [daqui, dali] = [pecasDe(desenho), pecasDe(outro.copia.diagrama)];
        const este = !menos(dali, daqui).length || (!!menos(daqui, dali).length && acaso.sim(0.5));
        for (const peca of este ? menos(dali, daqui) : menos(daqui, dali)) caderno.delete(peca);
        void guarda.escolher(este ? 'daqui' : 'outro', contar);
      },
      /** As when the app is ended: what it was doing goes on without it. */
      acabar() {
        aberta = false;
        pararDeOuvir();
        guarda.fechar();
      },
    };
  }
  return {
    abrir,
    fazer: (passos: () => void) => relogio.em(0, passos, processo),
    /** Each network that comes begins a sync run, as it does in the app. */
    mudarDeTempo() {
      rede.definir(processo, acaso.um(TEMPOS));
      if (rede.temRede(processo)) relogio.em(0, sync.syncNow, processo);
    },
  };
}
type Telefone = Awaited<ReturnType<typeof telefoneDela>>;

/** Draws one exercise on both phones, and tells what went wrong with it on the server. */
async function historia({ acaso, relogio, rede, servico }: Mundo, telefones: Telefone[], ex: string) {
  const caderno = new Set<number>();
  const mesas: { telefone: Telefone; prancheta: ReturnType<Telefone['abrir']> }[] = [];
  for (const telefone of telefones) {
    telefone.fazer(() => mesas.push({ telefone, prancheta: telefone.abrir(ex, caderno) }));
  }
  await relogio.correr(1000);
  for (let n = 0; n < 25; n++) {
    const [mesa, gesto] = [acaso.um(mesas), acaso.um(GESTOS)];
    if (!mesa || !gesto) continue;
    const { telefone } = mesa;
    if (gesto === 'tempo') telefone.mudarDeTempo();
    else if (gesto !== 'reabrir') telefone.fazer(() => mesa.prancheta[gesto]());
    else if (acaso.sim(0.4)) {
      telefone.fazer(() => {
        mesa.prancheta.acabar();
        mesa.prancheta = telefone.abrir(ex, caderno);
      });
    }
    await relogio.correr(acaso.entre(0, acaso.sim(0.8) ? 1000 : 5000));
  }

  rede.acalmar();
  await relogio.correr(500_000);
  for (const { telefone, prancheta } of [...mesas, ...mesas, ...mesas]) {
    for (const gesto of ['responder', 'gravar', 'responder', 'gravar'] as const) {
      telefone.fazer(() => prancheta[gesto]());
      await relogio.correr(10_000);
    }
  }
  for (const { prancheta } of mesas) prancheta.acabar();

  const copias = await servico.db.all<{ diagrama: string }>('SELECT diagrama FROM copias WHERE ex = ?', [ex]);
  const faltas: string[] = [];
  let antes: Pecas = new Set();
  for (const { diagrama } of copias) {
    const lida = desserializar(diagrama);
    const agora: Pecas = lida.ok ? pecasDe(lida.diagrama) : new Set();
    const perdidas = menos(antes, agora).filter((peca) => caderno.has(peca));
    if (perdidas.length) faltas.push(`${ex} went back by ${perdidas.length}`);
    antes = agora;
  }
  const faltam = menos(caderno, antes);
  return faltam.length ? [...faltas, `${ex} lacks ${faltam.length}`] : faltas;
}

/**
 * A coach draws exercise after exercise on two phones, while the network delays and loses what it can. No saved drawing
 * goes back to an earlier one, and nothing is missing that she hasn't given up. `SEMENTES=1-120` plays 6000 stories.
 */
test.each(sementes('1'))('storm %i over two boards loses no piece', async (semente) => {
  const mundo = await criarMundo(semente);
  try {
    await mundo.servico.db.exec(`
      CREATE TABLE copias (ex TEXT, diagrama TEXT);
      CREATE TRIGGER copiar AFTER INSERT ON diagramas BEGIN
        INSERT INTO copias VALUES (NEW.exercicio_id, NEW.diagrama);
      END`);
    const conta = await mundo.servico.registar('ana', 'treinador_gr');
    const telefones = [await telefoneDela(mundo, 'um', conta), await telefoneDela(mundo, 'dois', conta)];
    const faltas: string[] = [];
    for (let n = 0; n < HISTORIAS; n++) faltas.push(...(await historia(mundo, telefones, `ex-${n}`)));
    expect(faltas).toEqual([]);
  } finally {
    await mundo.fechar();
  }
});
