import { setTimeout as pausa } from 'node:timers/promises';
import { expect, type Page } from '@playwright/test';
import type { Cena } from '@/platform/camara.tipos';
import type { Telefone as Respostas } from '@/platform/telefone.web';
import type { Condicoes } from '@/server/http/telefones';
import type { CondicoesDoRadio } from '@/server/radio/criarRadio';
import { PALAVRA_PASSE, type Servico } from './servico.apoio';
import type { Edicao } from './volta/paragem';

/** A text is the whole name; a pattern finds a part of it. */
type Nome = string | RegExp;
type NaPagina = { telefone?: Partial<Respostas>; errarRelogio?: (desvioMs: number) => void };

/** A phone in the browser: the app on it, its network, and what its sensors answer. */
export class Telefone {
  /** Set it, like `nome`, before anything else: in another edition it is another phone. */
  edicao: Edicao = 'orvel';
  private respostas: Partial<Respostas> = {};

  private constructor(
    readonly page: Page,
    readonly servico: Servico,
    /** The first part of its host name. */
    public nome: string,
  ) {}

  /** A phone that allows notices and Bluetooth, has the drawn figure before its camera, and starts without the splash. */
  static async novo(page: Page, servico: Servico, nome: string): Promise<Telefone> {
    const telefone = new Telefone(page, servico, nome);
    await telefone.responde({
      splash: false,
      permissaoDeAvisos: 'granted',
      permissaoDeBluetooth: 'granted',
      camara: 'figura',
    });
    return telefone;
  }

  private get anfitriao(): string {
    return `${this.nome}.${this.edicao}`;
  }

  endereco(caminho = '/'): string {
    return `http://${this.anfitriao}.localhost:${this.servico.porta}${caminho}`;
  }

  /** Starts the app at this path, and waits until its records are open. */
  async abrir(caminho = '/'): Promise<void> {
    await this.page.goto(this.endereco(caminho));
    await this.arrancou();
  }

  /** The same, signed in as a sample person or as the owner of an address. The first sync may still be under way. */
  async abrirComo(quem: string, caminho = '/'): Promise<void> {
    await this.abrir(`/_dev/entrar?como=${encodeURIComponent(quem)}#${caminho}`);
  }

  /** Ends the app and starts it again on the same screen. */
  async reabrir(): Promise<void> {
    await this.page.reload();
    await this.arrancou();
  }

  private async arrancou(): Promise<void> {
    await this.page.waitForFunction(
      () =>
        document.querySelector('#root > *') &&
        !document.querySelector('[data-testid=splash]') &&
        !(globalThis as NaPagina).telefone?.aAbrirRegistos,
      null,
      { polling: 20 },
    );
  }

  /** Sets its network; what isn't named goes back to normal. */
  async rede(condicoes: Partial<Condicoes> = {}): Promise<void> {
    await this.servico.pedir('PUT', `/_dev/telefones/${this.anfitriao}`, condicoes);
  }

  /**
   * Cuts the phone off before its server stops: a request that a slow network still holds back would reach it too late.
   */
  desligar = () => this.rede({ semRede: true });

  /**
   * Holds back what it asks of the server at addresses that begin like this: `pediu` settles with the first of them, and
   * `soltar` lets all go.
   */
  async reter(caminho: string): Promise<{ pediu: Promise<void>; soltar: () => void }> {
    let anotar = () => {};
    let soltar = () => {};
    const pediu = new Promise<void>((seguir) => {
      anotar = seguir;
    });
    const solto = new Promise<void>((seguir) => {
      soltar = seguir;
    });
    await this.page.route(
      ({ pathname }) => pathname.startsWith(`/api${caminho}`),
      async (pedido) => {
        anotar();
        await solto;
        // The app may have given up meanwhile.
        await pedido.continue().catch(() => {});
      },
    );
    return { pediu, soltar };
  }

  /** Sets its Bluetooth; what isn't named goes back to normal. */
  async radio(condicoes: Partial<CondicoesDoRadio> = {}): Promise<void> {
    await this.servico.pedir('PUT', `/_dev/radio/${this.anfitriao}`, condicoes);
  }

  /** What its Bluetooth is doing: the code that it advertises, whether it searches, its links. */
  get noAr() {
    return this.servico.radio.atividade(this.anfitriao);
  }

  /** Sets its clock wrong by this much, now and after each start. */
  async relogio(desvioMs: number): Promise<void> {
    await this.servico.pedir('PUT', `/_dev/relogio/${this.anfitriao}`, { desvioMs });
    await this.page.evaluate((ms) => (globalThis as NaPagina).errarRelogio?.(ms), desvioMs);
  }

  /** After `page.clock.install()`: from here on only the test moves its clock, so a busy computer loses no frame. */
  async pararRelogio(): Promise<void> {
    await this.page.clock.pauseAt((await this.page.evaluate(() => Date.now())) + 30_000);
  }

  /** Goes to another app, or comes back. */
  async naFrente(esta: boolean): Promise<void> {
    await this.page.evaluate(
      (value) => {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      },
      esta ? 'visible' : 'hidden',
    );
  }

  /** The app syncs when it comes to the front. */
  sincronizar = () => this.naFrente(true);

  /**
   * Waits until the first sync has written what the pull brought: only then does it ask for the catalogue's changes.
   * Where the network fails before that, the screen loads anew as soon as it is back, and takes its "try again" away.
   */
  async recebeu(): Promise<void> {
    await expect.poll(() => this.pedidos('/catalogo/alteracoes')).not.toHaveLength(0);
  }

  /** How the phone itself answers, now and after each start: its sensor, its permissions, the pace of its drills. */
  async responde(respostas: Partial<Respostas>): Promise<void> {
    this.respostas = { ...this.respostas, ...respostas };
    await this.page.addInitScript((telefone) => void Object.assign(globalThis, { telefone }), this.respostas);
    await this.page.evaluate((novas) => void Object.assign((globalThis as NaPagina).telefone ?? {}, novas), respostas);
  }

  /** From now on its detector reports these scenes; `marcosDaFigura` makes a person. Call it once the app is open. */
  async filmar(...guiao: Cena[]): Promise<void> {
    await this.page.evaluate((novas) => void Object.assign((globalThis as NaPagina).telefone ?? {}, novas), {
      camara: 'guiao',
      guiao,
    });
  }

  /** Where its pose detector runs; null while the camera is off. */
  detetor = () => this.page.evaluate(() => (globalThis as NaPagina).telefone?.detetor?.processador ?? null);

  /** What it has asked of the server at this address, oldest first. */
  pedidos(caminho: Nome) {
    return this.servico.telefones
      .registo(this.anfitriao)
      .filter((p) => (typeof caminho === 'string' ? p.caminho === caminho : caminho.test(p.caminho)))
      .map((p) => ({ ...p, corpo: p.corpo as Record<string, unknown> | null }));
  }

  private papel(papel: Parameters<Page['getByRole']>[0], name: Nome) {
    return this.page.getByRole(papel, { name, exact: true });
  }

  botao = (nome: Nome) => this.papel('button', nome);
  titulo = (nome: Nome) => this.papel('heading', nome);
  campo = (nome: Nome) => this.papel('textbox', nome);
  opcao = (nome: Nome) => this.papel('radio', nome);
  separador = (nome: Nome) => this.papel('tab', nome);
  /** A switch by a part of its name, which ends in the text that explains its row. */
  interruptor = (nome: Nome) => this.page.getByRole('switch', { name: nome });
  /** Finds a part of a text too. */
  texto = (texto: Nome) => this.page.getByText(texto);

  /**
   * Taps the reaction room's light, after as long as a person needs: a quicker tap doesn't count. Another light may have
   * just come in its place, or a busy computer have drawn it late; then it stays up, and is tapped once more.
   */
  async reagir(): Promise<void> {
    const luz = this.botao('TOCA');
    await luz.waitFor();
    do {
      await pausa(250);
      if (await luz.isVisible()) await luz.click();
    } while (await luz.isVisible());
  }

  /** Plays a simple reaction drill of three. Each green stays up after its tap until its first frame has been told. */
  async reagirTresVezes(): Promise<void> {
    for (const feitas of [0, 1, 2]) {
      const verde = this.botao(new RegExp(`^JÁ!.*${feitas}/3$`));
      await verde.waitFor();
      // A quicker tap would count as a guess.
      await pausa(200);
      await verde.click();
    }
  }

  get alerta() {
    return this.page.getByRole('alertdialog');
  }

  /** Expects an alert that says this, and closes it. */
  async ok(diz: Nome): Promise<void> {
    await expect(this.alerta).toContainText(diz);
    await this.alerta.getByRole('button', { name: 'OK', exact: true }).click();
    await expect(this.alerta.filter({ hasText: diz })).toBeHidden();
  }

  /** Presses the button that opens the phone's file picker, and chooses a file of this name there. */
  async anexar(botao: Nome, name: string, mimeType = 'application/pdf', dentro = '%PDF-1.4'): Promise<void> {
    const escolha = this.page.waitForEvent('filechooser');
    await this.botao(botao).click();
    await (await escolha).setFiles({ name, mimeType, buffer: Buffer.from(dentro) });
  }

  /** The phone's Back key. */
  async voltar(): Promise<void> {
    await this.page.keyboard.press('Escape');
  }

  /** Fills in the account screen's form and sends it. */
  async entrar(email: string, palavraPasse = PALAVRA_PASSE): Promise<void> {
    await this.separador('Iniciar sessão').click();
    await this.page.getByPlaceholder('Email').fill(email);
    await this.page.getByPlaceholder('Palavra-passe').fill(palavraPasse);
    await this.botao('Entrar').click();
  }

  /** Signs up on the account screen, as the app offers it to this kind of user. */
  async criarConta(perfil: string, nome: string, email: string): Promise<void> {
    await this.separador('Criar conta').click();
    await this.opcao(perfil).click();
    await this.page.getByPlaceholder('Nome').fill(nome);
    await this.page.getByPlaceholder('Email').fill(email);
    await this.page.getByPlaceholder('Palavra-passe').fill(PALAVRA_PASSE);
    await this.botao('Criar conta').click();
  }

  /** Signs out on the account screen. */
  async sair(): Promise<void> {
    await this.botao('Terminar sessão').click();
    await this.botao('Terminar').click();
    await expect(this.page.getByPlaceholder('Email')).toBeVisible();
  }
}
