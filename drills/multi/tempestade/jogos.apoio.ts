import { type EscolhasDaRun, RUN_INICIAL } from '../../flash/regras';
import { ESCOLHAS_INICIAIS, type Escolhas } from '../../sala/regras';
import { CORES_INICIAIS } from '../cores';
import { type Clima, SEM_REDE } from './clima.apoio';
import type { Cena, Jogador } from './jogador.apoio';
import { corDaSala, quemJogaEm } from './livro.apoio';

/** The four ways to play. Each is one room, from its making until all have left, with the worst moments sought out. */
export function criarJogos(cena: Cena, clima: Clima, jogadores: readonly Jogador[]) {
  const { acaso, relogio, servico, radio, livro } = cena;
  const { passar } = clima;
  const inteiro = (de: number, ate: number) => Math.floor(acaso.entre(de, ate + 1));
  const alguem = () => acaso.um(jogadores) as Jogador;

  async function abrir(drill: 'sala' | 'flash', ligacao: Escolhas['ligacao']) {
    cena.sala += 1;
    const escolhas: Escolhas = {
      ...ESCOLHAS_INICIAIS,
      ligacao,
      nivel: inteiro(5, 11),
      valor: String(inteiro(12, 24)),
      cores: { ...CORES_INICIAIS, baseColor: corDaSala(cena.sala) },
    };
    const anfitriao = alguem();
    const convidados = jogadores.filter((jogador) => jogador !== anfitriao);
    const ocupado = ({ app }: Jogador) => app[drill].ler().ocupado;
    const dentro = ({ app }: Jogador) => app[drill].ler().fase !== 'idle';
    // In bad weather hardly anybody gets in.
    if (acaso.sim(0.9)) (ligacao === 'online' ? clima.acalmarRede : clima.acalmarRadio)();
    if (ligacao === 'offline') anfitriao.mudarRede(acaso.sim(0.5) ? SEM_REDE : {});

    const de = ({ nome }: Jogador) => ({ ...escolhas, atleta: quemJogaEm(cena.sala, nome) });
    anfitriao.faz(() => anfitriao.app[drill].criar(de(anfitriao)));
    await passar(30_000, () => !ocupado(anfitriao));
    const codigo = anfitriao.app[drill].ler().sala?.code ?? '';
    /** Whoever is outside tries to get in, also after a restart or in the middle of the game. */
    async function chamar(ms: number): Promise<void> {
      for (const convidado of convidados) {
        convidado.faz(() => convidado.app[drill].entrar(de(convidado), codigo));
      }
      await passar(ms, () => !convidados.some(ocupado));
    }
    /** Now and then a guest leaves in the middle of the game: by Back, or since something else opens. */
    function partir(): void {
      const { faz, app } = acaso.um(convidados) as Jogador;
      if (acaso.sim(0.1)) faz(drill === 'sala' && acaso.sim(0.5) ? app.sala.terminar : app[drill].sair);
    }
    if (dentro(anfitriao)) await chamar(8000);
    await passar(500);

    async function sair(): Promise<void> {
      if (ligacao === 'offline') clima.estragarRede(anfitriao);
      for (const jogador of acaso.sim(0.5) ? [anfitriao, ...convidados] : [...convidados, anfitriao]) {
        jogador.faz(jogador.app[drill].sair);
        await passar(acaso.entre(1, 1000));
      }
      if (ligacao === 'offline') await aCaminhoDeCasa(anfitriao);
    }
    return { anfitriao, convidados, dentro, chamar, partir, sair };
  }

  /** The host's replay meets a network that comes and goes, now and then until it is given up. */
  async function aCaminhoDeCasa(anfitriao: Jogador): Promise<void> {
    if (acaso.sim(0.7)) anfitriao.mudarRede({ perdido: acaso.entre(0.1, 0.4), cortado: 0.05, portal: 0.05 });
    for (let syncs = inteiro(0, 20); syncs > 0; syncs--) {
      anfitriao.faz(anfitriao.app.sync.syncNow);
      await relogio.correr(acaso.entre(200, 2500));
      if (acaso.sim(0.02)) await anfitriao.reiniciar();
    }
  }

  async function salaDeReacao(ligacao: Escolhas['ligacao'], aMeio: () => Promise<void>) {
    const sala = await abrir('sala', ligacao);
    const { anfitriao } = sala;
    const fase = () => anfitriao.app.sala.ler().fase;
    for (let i = 0; i < 10 && (fase() === 'lobby' || fase() === 'running'); i++) {
      anfitriao.faz(anfitriao.app.sala.comecar);
      await passar(acaso.entre(1000, 4000));
      await aMeio();
      sala.partir();
      if (acaso.sim(0.2)) await sala.chamar(1);
      if (acaso.sim(0.02)) anfitriao.faz(anfitriao.app.sala.terminar);
    }
    return sala;
  }

  /** The host's network goes, and she has had enough. */
  async function terminarSemRede({ faz, app, mudarRede }: Jogador): Promise<void> {
    mudarRede(SEM_REDE);
    await relogio.correr(acaso.entre(0, 5000));
    if (app.sala.ler().fase !== 'running') return;
    faz(app.sala.terminar);
    await relogio.correr(2000);
    if (app.sala.ler().fase === 'running') livro.queixar(cena.sala, 'a host without network can not end her room');
  }

  async function salaOnline(): Promise<void> {
    const { anfitriao, sair } = await salaDeReacao('online', async () => {
      for (const jogador of jogadores) if (acaso.sim(0.4)) clima.estragarRede(jogador);
      if (acaso.sim(0.05)) await servico.esquecerLogins();
      if (!acaso.sim(0.15)) return;
      // An app ends while a tap is on its way, and doesn't arrive.
      const { app, mudarRede, reiniciar } = alguem();
      mudarRede({ cortado: 0.9, demoraMs: 4000 });
      await passar(4000, () => !!app.sala.ler().estimulo);
      await relogio.correr(700);
      await reiniciar();
    });
    if (acaso.sim(0.3)) await terminarSemRede(anfitriao);
    // The phones lie in the room, each with the network that it has, for longer than all of a queue's waits together.
    if (acaso.sim(0.4)) await relogio.correr(300_000);
    await sair();
  }

  async function salaBle(): Promise<void> {
    const { anfitriao, convidados, dentro, sair } = await salaDeReacao('offline', async () => {
      // The radio now also loses the answers to writes: what arrived but seemed to fail is sent again.
      if (acaso.sim(0.5)) radio.definir(alguem().nome, { atrasoMs: 20, perda: 0.4 });
    });
    if (dentro(anfitriao) && acaso.sim(0.7)) {
      // Everybody comes close to see the ranking.
      clima.acalmarRadio();
      anfitriao.faz(anfitriao.app.sala.terminar);
      await relogio.correr(60_000);
      for (const { app, entregou } of convidados) if (app.sala.ler().ligacao === 'ligado') entregou();
    }
    await sair();
  }

  async function flash(): Promise<void> {
    const { anfitriao, convidados, dentro, chamar, partir, sair } = await abrir('flash', 'offline');
    const aCorrer = () => ['host-running', 'host-paused'].includes(anfitriao.app.flash.ler().fase);
    const iniciar = (nome: string, escolhas: Partial<EscolhasDaRun>) =>
      anfitriao.faz(async () => {
        const { store, flash } = anfitriao.app;
        const atleta = await store.createAtleta({ nome: `run ${cena.sala}.${nome}`, dataNascimento: '2000-01-01' });
        livro.atleta(atleta);
        flash.novaRun();
        await flash.iniciarRun({
          ...RUN_INICIAL,
          atleta,
          valor: String(inteiro(3, 8)),
          nivel: inteiro(10, 15),
          ...escolhas,
        });
      });

    /** Plays a run without a timeout, during which one of three targets dies for good. */
    async function runEmCalma(): Promise<void> {
      clima.acalmarRadio();
      await chamar(8000);
      cena.calma = true;
      await relogio.correr(20_000);
      const vivo = ({ app }: Jogador) => (app.flash.ler().ligacao ?? 'ligado') === 'ligado';
      const alvos = convidados.filter((convidado) => dentro(convidado) && vivo(convidado));
      if (dentro(anfitriao) && !aCorrer() && alvos.length > 2) {
        iniciar('calma', {});
        await relogio.correr(inteiro(200, 4000));
        await (acaso.um(alvos) as Jogador).reiniciar();
        await relogio.correr(120_000);
        if (aCorrer()) livro.queixar(cena.sala, 'a run with two living targets does not end');
      }
      cena.calma = false;
    }

    for (let run = 1, runs = inteiro(2, 4); run <= runs && dentro(anfitriao) && !aCorrer(); run++) {
      const { flash } = anfitriao.app;
      iniciar(String(run), {
        paragem: acaso.sim(0.5) ? 'targets' : 'duration',
        comTimeout: acaso.sim(0.7),
        timeout: String(inteiro(200, 900)),
      });
      // A run that outlasts the coach's patience is abandoned.
      for (let paciencia = acaso.sim(0.2) ? 3 : 40; paciencia > 0; paciencia--) {
        await passar(700);
        if (!aCorrer()) break;
        // Coming back to the app throws the lit target away, whose report may be on its way.
        anfitriao.faz(acaso.sim(0.2) ? () => flash.regressou(acaso.entre(500, 6000)) : flash.retomar);
        partir();
        if (acaso.sim(0.05)) await chamar(1);
      }
      if (aCorrer() && acaso.sim(0.5)) await anfitriao.reiniciar();
      if (acaso.sim(0.5)) clima.acalmarRadio();
      await chamar(1);
      await passar(acaso.entre(0, 5000));
    }
    await runEmCalma();
    await sair();
  }

  /** Only the command phone's network comes and goes, and the athlete taps whatever lights. */
  async function flashOnline(): Promise<void> {
    const { anfitriao, convidados, dentro, sair } = await abrir('flash', 'online');
    const { flash, store } = anfitriao.app;
    clima.acalmarRede();
    cena.calma = true;
    await relogio.correr(40_000);
    // The command phone still lists a target that left without a word, for a while.
    const vivos = convidados.filter(dentro).length;
    if (dentro(anfitriao) && vivos > 0 && flash.ler().alvos.length === vivos) {
      const aCorrer = () => flash.ler().fase === 'host-running';
      const comTimeout = acaso.sim(0.8);
      anfitriao.faz(async () => {
        const atleta = await store.createAtleta({ nome: `run ${cena.sala}`, dataNascimento: '2000-01-01' });
        livro.atleta(atleta);
        const ritmo = { valor: String(inteiro(4, 10)), nivel: inteiro(10, 15), comTimeout, timeout: '1500' };
        await flash.iniciarRun({ ...RUN_INICIAL, ...ritmo, atleta });
      });
      await relogio.correr(inteiro(200, 3000));
      for (let cortes = inteiro(1, 4); cortes > 0 && aCorrer(); cortes--) {
        anfitriao.mudarRede(SEM_REDE);
        await relogio.correr(inteiro(300, 25_000));
        anfitriao.mudarRede();
        await relogio.correr(inteiro(300, 8000));
      }
      await relogio.correr(60_000);
      if (aCorrer()) livro.queixar(cena.sala, 'a run does not go on when the network is back');
      const misses = flash.ler().runs.at(-1)?.summary.misses;
      if (misses) livro.queixar(cena.sala, `${misses} misses of an athlete who tapped every light`);
    }
    cena.calma = false;
    await sair();
  }

  return [salaOnline, salaBle, flash, flashOnline];
}
