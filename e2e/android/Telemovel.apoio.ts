import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pausa } from 'node:timers/promises';
import type { ExpoConfig } from 'expo/config';
import { configuracao } from '@/app.config';
import type { Orientacao } from '@/platform/camara.tipos';
import { escolher } from '@/scripts/android/escolhas';
import { EDICOES } from '@/server/http/telefones';
import { abrirLogin, type Conta } from '@/server/nucleo/conta';
import type { Servico } from '../servico.apoio';
import type { Edicao } from '../volta/paragem';
import { executar } from './execucao.apoio';
import type { Disco, Feitio } from './nativo/aparelho';
import { ehControlo, faltasDeAcesso, nomeDe } from './nativo/leitor';
import { ehTexto, textoDe, type Vista } from './nativo/vistas';
import { explicar } from './pacote.apoio';

const PACIENCIA_MS = 60_000;
const CALMA_MS = 80;
/** A screen that never rests is taken as it is after this long. */
const DESASSOSSEGO_MS = 5000;

const normal = (texto: string) => texto.replace(/\s+/g, ' ').trim().toLowerCase();
const chama = (vista: Vista) => normal(nomeDe(vista));

/** An Android phone with the app that `npm run android` would put on it, at the cable of a development server. */
export class Telemovel {
  /** What the app made the phone do, oldest first. */
  readonly feito: string[] = [];
  readonly feitio: Feitio = { recusaAvisos: false, semLeitor: false };
  private readonly faltas = new Set<string>();
  private readonly disco: Disco = {
    segredos: new Map(),
    cache: new Map(),
    pasta: mkdtempSync(join(tmpdir(), 'telemovel-')),
  };
  private readonly config: ExpoConfig;
  private app?: ReturnType<typeof executar>;

  constructor(
    private readonly servico: Servico,
    edicao: Edicao,
  ) {
    const pedidas = {
      PORT: String(servico.porta),
      PRODUTO: EDICOES[edicao]?.produto,
      GOOGLE_WEB_CLIENT_ID: 'de-teste',
    };
    this.config = configuracao(escolher(pedidas, () => false).definicoes);
  }

  private ligacao = (caminho: string) => `${this.config.scheme}:/${caminho}`;

  /** Signs a sample person in, for the next start. It takes no password: to check one is slow. */
  async entrarComo(quem: string): Promise<void> {
    const { db } = this.servico;
    const [conta] = await db.all<Conta>('SELECT * FROM contas WHERE email = ?', [`${quem}@exemplo.test`]);
    if (!conta) throw new Error(`There is no "${quem}" in the sample.`);
    const { token, user } = await abrirLogin(db, conta, new Date().toISOString());
    this.disco.segredos.set('authToken', token).set('authUser', JSON.stringify(user));
  }

  /** Puts a file into the app's cache, as if it had been written there this long ago. */
  deixarNaCache(caminho: string, haMinutos = 0): void {
    const ficheiro = { conteudo: Buffer.from(caminho), mudadoEm: Date.now() - haMinutos * 60_000 };
    this.disco.cache.set(`file:///cache/${caminho}`, ficheiro);
  }

  /** Starts the app anew, by its icon or by a link, and waits until it has nothing more to load. */
  async arrancar(caminho?: string): Promise<void> {
    this.app?.terminar();
    this.app = executar({
      config: this.config,
      disco: this.disco,
      feitio: this.feitio,
      ligacaoInicial: caminho ? this.ligacao(caminho) : null,
      falta: (texto, pilha) => this.faltas.add(explicar(texto, pilha)),
      fez: (oQue) => this.feito.push(oQue),
    });
    await this.ate(
      'The app did not start',
      () => this.textos().length && !this.vistas().some((v) => v.props.testID === 'splash'),
    );
    await this.sossegar();
  }

  /** Follows a link while the app runs. */
  async abrir(caminho: string): Promise<void> {
    this.app?.emitir('url', { url: this.ligacao(caminho) });
    await this.sossegar();
  }

  /** Goes to another app and comes back. */
  async sairEVoltar(): Promise<void> {
    for (const estado of ['background', 'active']) this.app?.emitir('appStateDidChange', { app_state: estado });
    await this.sossegar();
  }

  /** Tells the open camera that the screen has turned. */
  async rodarCamara(para: Orientacao): Promise<void> {
    const camara = await this.ate('No camera is open', () => this.vistas().find((v) => v.tipo === 'CameraView'));
    this.app?.vistas.emitir(camara, 'topPreviewOrientationChanged', { previewOrientation: para });
    this.app?.vistas.emitir(camara, 'topOutputOrientationChanged', { outputOrientation: para });
    await this.sossegar();
  }

  cortarRede = () => this.servico.telefones.definir('android', { semRede: true });

  vistas = (): Vista[] => this.app?.vistas.visiveis() ?? [];
  textos = (): string[] => this.vistas().filter(ehTexto).map(textoDe).filter(Boolean);

  /** Waits for a text, or a part of one, on the screen in front. */
  async ver(texto: string): Promise<void> {
    await this.ate(`"${texto}" does not show`, () => this.textos().some((t) => normal(t).includes(normal(texto))));
  }

  /** Presses the control with this label, or else the first whose label contains it. */
  async tocar(nome: string): Promise<void> {
    const controlo = await this.ate(`There is no "${nome}" to press`, () => {
      const controlos = this.vistas().filter((v) => ehControlo(v) && !v.props.accessibilityState?.disabled);
      return controlos.find((v) => chama(v) === normal(nome)) ?? controlos.find((v) => chama(v).includes(normal(nome)));
    });
    if (controlo.tipo === 'AndroidSwitch')
      return this.app?.vistas.emitir(controlo, 'topChange', { value: !controlo.props.on });
    for (const evento of ['topTouchStart', 'topTouchEnd']) {
      const dedo = {
        identifier: 0,
        target: controlo.identidade.etiqueta,
        timestamp: performance.now(),
        pageX: 1,
        pageY: 1,
        locationX: 1,
        locationY: 1,
      };
      this.app?.vistas.emitir(controlo, evento, {
        ...dedo,
        changedTouches: [dedo],
        touches: evento === 'topTouchEnd' ? [] : [dedo],
      });
    }
  }

  /** Gives a control's command from the screen reader's menu, without a finger. */
  async mandar(nome: string, actionName: string): Promise<void> {
    const controlo = await this.ate(`"${nome}" offers no "${actionName}"`, () =>
      this.vistas().find(
        (v) =>
          chama(v).includes(normal(nome)) &&
          v.props.accessibilityActions?.some(({ name }: { name: string }) => name === actionName),
      ),
    );
    this.app?.vistas.emitir(controlo, 'topAccessibilityAction', { actionName });
  }

  /** Waits until the screen reader was told to say this. */
  ouvir = (texto: string): Promise<unknown> =>
    this.ate(`"${texto}" was not said`, () => this.feito.some((f) => f.startsWith('falar ') && f.includes(texto)));

  /** One touch event on the view with this label: the fingers on it, counted from its middle. The last is the one concerned. */
  async dedos(nome: string, evento: 'Start' | 'Move' | 'End', ...pontos: [x: number, y: number][]): Promise<void> {
    const vista = await this.ate(`There is no "${nome}" to touch`, () =>
      this.vistas().find((v) => chama(v) === normal(nome)),
    );
    const { etiqueta: target, caixa: { width = 0, height = 0 } = {} } = vista.identidade;
    const dedos = pontos.map(([dx, dy], identifier) => {
      const [x, y] = [width / 2 + dx, height / 2 + dy];
      return { identifier, target, timestamp: performance.now(), pageX: x, pageY: y, locationX: x, locationY: y };
    });
    this.app?.vistas.emitir(vista, `topTouch${evento}`, {
      ...dedos.at(-1),
      changedTouches: dedos.slice(-1),
      touches: evento === 'End' ? dedos.slice(0, -1) : dedos,
    });
  }

  /** The Back key. */
  async voltar(): Promise<void> {
    this.app?.emitir('hardwareBackPress', {});
    await this.sossegar();
  }

  /** Types into the field with this label or placeholder. The keyboard stays up. */
  async escrever(nome: string, text: string): Promise<void> {
    const campo = await this.ate(`There is no field "${nome}"`, () =>
      this.vistas().find(
        ({ tipo, props }) =>
          tipo === 'AndroidTextInput' && [props.accessibilityLabel, props.placeholder].includes(nome),
      ),
    );
    this.app?.vistas.emitir(campo, 'topFocus');
    this.app?.vistas.emitir(campo, 'topChange', { text, eventCount: (campo.props.mostRecentEventCount ?? 0) + 1 });
    await this.sossegar();
  }

  /** Waits until the app has nothing more to load or draw. */
  async sossegar(): Promise<void> {
    const limite = performance.now() + DESASSOSSEGO_MS;
    // Twice in a row: after a stall of this process, the app's timers are due only now.
    for (let calmas = 0; calmas < 2 && performance.now() < limite; ) {
      await pausa(CALMA_MS / 2);
      calmas = (this.app?.paradaHa() ?? CALMA_MS) >= CALMA_MS / 2 ? calmas + 1 : 0;
    }
    this.conferir();
  }

  /** Waits until `procurar` finds something; a fault ends the wait. */
  async ate<T>(senao: string, procurar: () => T | Promise<T>): Promise<NonNullable<T>> {
    for (const limite = performance.now() + PACIENCIA_MS; performance.now() < limite; await pausa(20)) {
      this.conferir();
      const achado = await procurar();
      if (achado) return achado;
    }
    throw this.erro(`${senao}.`);
  }

  /** Throws what has gone wrong since it was last asked. */
  conferir(): void {
    if (this.vistas().some((v) => v.props.testID === 'ecra-falhado') && !this.faltas.size)
      this.faltas.add('The screen failed.');
    const faltas = [...this.faltas];
    this.faltas.clear();
    if (faltas.length) throw this.erro(faltas.slice(0, 5).join('\n'));
  }

  /** Throws what keeps somebody with a screen reader from using the screen in front. */
  conferirAcesso(): void {
    const faltas = faltasDeAcesso(this.vistas());
    if (faltas.length) throw this.erro(faltas.join('\n'));
  }

  private erro(texto: string): Error {
    const erro = new Error(
      `${texto}\nOn the screen: ${this.textos().join(' | ').replaceAll('\n', ' ').slice(0, 600) || 'nothing'}`,
    );
    // Where the test stood says less than the message does.
    erro.stack = erro.message;
    return erro;
  }

  desligar(): void {
    this.app?.terminar();
    this.cortarRede();
    rmSync(this.disco.pasta, { recursive: true, force: true });
  }
}
