import type { Page } from '@playwright/test';
import type { Lang } from '@/shell/traducao';
import type { Telefone } from './Telefone.apoio';
import { enderecoDe } from './volta';
import type { Paragem } from './volta/paragem';
import { ler } from './volta/texto';

/** Runs in the page: notes when the app last had to do with the server or its database, and when it last drew. */
function vigiar(): void {
  const vigia = { pedidos: 0, trabalhou: 0, desenhou: 0 };
  Object.assign(globalThis, { vigia });
  const contar = <T>(pedido: Promise<T>) => {
    vigia.pedidos += 1;
    return pedido.finally(() => {
      vigia.pedidos -= 1;
      vigia.trabalhou = performance.now();
    });
  };
  const { fetch } = globalThis;
  globalThis.fetch = (...argumentos: Parameters<typeof fetch>) => contar(fetch(...argumentos));
  // An answer's body may come long after its head.
  for (const ler of ['arrayBuffer', 'blob', 'json', 'text'] as const) {
    const original = Response.prototype[ler] as () => Promise<unknown>;
    Object.assign(Response.prototype, {
      [ler](this: Response) {
        return contar(original.call(this));
      },
    });
  }
  const { postMessage } = Worker.prototype;
  const porResponder = new WeakMap<Worker, Set<unknown>>();
  Worker.prototype.postMessage = function (this: Worker, mensagem, ...resto) {
    const ids = porResponder.get(this) ?? new Set();
    if (!porResponder.has(this)) {
      porResponder.set(this, ids);
      this.addEventListener('message', ({ data }) => {
        if (!ids.delete(data?.id)) return;
        vigia.pedidos -= 1;
        vigia.trabalhou = performance.now();
      });
    }
    // The database's worker answers each message under its id.
    if (mensagem?.id !== undefined && !mensagem.isSync) {
      ids.add(mensagem.id);
      vigia.pedidos += 1;
    }
    Reflect.apply(postMessage, this, [mensagem, ...resto]);
  };
  new MutationObserver(() => {
    vigia.desenhou = performance.now();
  }).observe(document, { subtree: true, childList: true, characterData: true, attributes: true });
}

/** Waits until the app has nothing more to load or draw. A screen that never rests is taken as it is. */
export async function sossegar(page: Page, calmaMs = 150): Promise<void> {
  await page.evaluate(async (calma) => {
    const { vigia } = globalThis as unknown as { vigia: { pedidos: number; trabalhou: number; desenhou: number } };
    const inicio = performance.now();
    for (let agora = inicio, antes = inicio; agora - inicio < 10_000; antes = agora, agora = performance.now()) {
      // After a stall of the page, the app has yet to do what was due meanwhile.
      if (agora - antes > calma) vigia.trabalhou = agora;
      const semTrabalho = vigia.pedidos ? 0 : agora - Math.max(inicio, vigia.trabalhou);
      if (semTrabalho > 1500 || Math.min(semTrabalho, agora - vigia.desenhou) > calma) break;
      await new Promise((seguir) => setTimeout(seguir, 20));
    }
    await document.fonts.ready;
  }, calmaMs);
}

/** Stops that one phone can show, one after the other. */
export type PorTelefone = [Paragem, ...Paragem[]];

const POR_TELEFONE = 15;

/** The stops by phone: a few of one person, who needn't sign in for each. Those without network have their own. */
export function porTelefone(paragens: readonly Paragem[]): PorTelefone[] {
  const abertos = new Map<string, PorTelefone>();
  const todos: PorTelefone[] = [];
  for (const p of paragens) {
    const chave = `${p.quem}.${p.edicao}.${p.semRede}.${p.acrescento}`;
    const aberto = abertos.get(chave);
    if (aberto && aberto.length < POR_TELEFONE) aberto.push(p);
    else {
      const novo: PorTelefone = [p];
      abertos.set(chave, novo);
      todos.push(novo);
    }
  }
  return todos.sort((a, b) => b.length - a.length);
}

/** Makes a new phone that of a stop's person, with their records on it. */
export async function preparar(
  telefone: Telefone,
  { quem, edicao, semRede }: Pick<Paragem, 'quem' | 'edicao' | 'semRede'>,
): Promise<void> {
  telefone.edicao = edicao;
  // The server keeps a phone's network under its name, and an earlier phone of that name may have ended without one.
  await telefone.rede();
  await telefone.page.addInitScript(vigiar);
  await telefone.responde({ google: 'paulo@exemplo.test' });
  if (semRede === 'nunca') await telefone.rede({ semRede: true });
  if (quem) {
    await telefone.abrirComo(quem);
    await sossegar(telefone.page);
  }
  if (semRede) await telefone.rede({ semRede: true });
}

/** The gallery stores the language of its address, as the settings would. */
export async function falar(telefone: Telefone, lang: Lang): Promise<void> {
  await telefone.abrir(`/galeria?lang=${lang}`);
  await telefone.page.getByRole('heading').first().waitFor();
  await sossegar(telefone.page);
}

const CONTROLOS = ['button', 'tab', 'radio', 'link', 'switch', 'checkbox'] as const;

/** The control with this label, or else the first whose label contains it, as a card's does its title. */
async function tocar(page: Page, name: string): Promise<void> {
  const com = (exact: boolean) =>
    CONTROLOS.map((papel) => page.getByRole(papel, { name, exact })).reduce((uns, outro) => uns.or(outro));
  await com(false).first().waitFor();
  await sossegar(page);
  await com((await com(true).count()) > 0)
    .first()
    .click();
}

/** Opens a stop on a prepared phone. Fails when its text doesn't show, or the screen throws. */
export async function visitar(telefone: Telefone, paragem: Paragem, lang: Lang = 'pt'): Promise<void> {
  const { page } = telefone;
  await telefone.abrir(await enderecoDe(paragem, telefone.servico.db));
  for (const toque of paragem.toques ?? []) await tocar(page, ler(toque, lang));
  const falhado = page.getByTestId('ecra-falhado');
  await page.getByText(ler(paragem.mostra, lang)).filter({ visible: true }).or(falhado).first().waitFor();
  await sossegar(page);
  if (await falhado.count()) throw new Error('O ecrã falhou ao desenhar.');
}
