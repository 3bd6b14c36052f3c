import { criarPerfil, GESTOS } from './gestos.apoio';
import type { Donos, Livro } from './livro.apoio';
import type { Rede } from './rede.apoio';
import type { Acaso, Relogio } from './relogio.apoio';
import type { Servico } from './servico.apoio';
import { ignorarFaltaDeEspaco, type Telefone } from './telefone.apoio';

/** Whose the rows will be that are written now on a phone. */
interface Epoca {
  /** Of athletes typed now, and of what belongs to them. */
  novos: Set<number>;
  /** Of everything else. */
  resto: Set<number>;
}

interface Mundo {
  relogio: Relogio;
  rede: Rede;
  servico: Servico;
  acaso: Acaso;
  livro: Livro;
  contas: readonly number[];
}

/** Whoever holds a phone: does one thing after the other, and does not wait for the network. */
export function criarPessoa(telefone: Telefone, { relogio, rede, servico, acaso, livro, contas }: Mundo) {
  // Before the first sign-in everything waits for an account.
  const primeira = new Set<number>();
  let epoca: Epoca = { novos: primeira, resto: primeira };
  /** Sets that the next account to sign in joins. */
  let aEspera = [primeira];
  let ocupada = false;

  /** Until a change of account has worked, a row may land with whoever was here before, or with whoever comes next. */
  const duvidar = (...contas: number[]): void => {
    const incerta = new Set([...epoca.resto, ...contas]);
    epoca = { novos: incerta, resto: incerta };
    aEspera.push(incerta);
  };

  async function entrar(conta: number): Promise<void> {
    const auth = await servico.entrar(conta);
    for (const espera of aEspera) espera.add(conta);
    duvidar(conta);
    await telefone.app.login.comecarLogin(auth);
    const sua = new Set([conta]);
    epoca = { novos: sua, resto: sua };
    aEspera = [];
    const corrida = telefone.app.sync.runSync(auth.token).catch(() => {});
    if (auth.user.tipo !== 'atleta') return;
    await corrida;
    await escrever(criarPerfil);
  }

  async function sair(): Promise<void> {
    const { api, login } = telefone.app;
    if (!(await api.getAuth())) return;
    const antes = epoca.resto;
    const novos = new Set<number>();
    duvidar();
    if (acaso.sim(0.3)) {
      await login.terminarLoginNoBloqueio(async () => {});
      epoca = { novos, resto: novos };
    } else {
      await login.terminarLogin(async () => {});
      epoca = { novos, resto: antes };
    }
    aEspera.push(novos);
  }

  async function escrever(gesto = acaso.um(GESTOS)): Promise<void> {
    const { store, api, sync } = telefone.app;
    const { novos, resto } = epoca;
    const donosDe = (chave: string): Donos =>
      chave.startsWith('atletas/') ? [novos] : /^(resultados|athlete_)/.test(chave) ? [novos, resto] : [resto];
    const user = (await api.getAuth())?.user ?? null;
    const momento = { store, api, acaso, livro, user, n: livro.novoNumero(), quem: telefone.nome };
    await livro.escrever(await store.getDb(), donosDe, async () => gesto?.(momento));
    // Most screens ask for a run at once.
    if (acaso.sim(0.5)) sync.syncNow();
  }

  /** Sends by hand what they have just written, and corrects it meanwhile. */
  async function enviar(): Promise<void> {
    const { api, sync } = telefone.app;
    const gesto = acaso.um(GESTOS);
    await escrever(gesto);
    const auth = await api.getAuth();
    if (!auth) return;
    const correr = acaso.sim(0.2) ? sync.reenviarTudo : sync.runSync;
    void correr(auth.token).catch(() => {});
    const { processo } = telefone;
    await new Promise<void>((resolve) => relogio.em(rede.demora(processo), resolve, processo));
    await escrever(gesto);
  }

  async function fazerAlgo(): Promise<void> {
    if (acaso.sim(0.15) && !(await telefone.app.api.getAuth())) return entrar(acaso.um(contas) ?? 0);
    if (acaso.sim(0.9)) return escrever();
    if (acaso.sim(0.5)) return acaso.sim(0.5) ? entrar(acaso.um(contas) ?? 0) : sair();
    return acaso.sim(0.1) ? servico.esquecerLogins() : enviar();
  }

  return {
    telefone,
    entrar,
    /** Ends the app in the middle of whatever it does, and opens it again. */
    async reiniciar(): Promise<void> {
      await telefone.matar();
      await telefone.ligar();
      ocupada = false;
      const auth = await relogio.fazer(telefone.processo, () => telefone.app.api.getAuth());
      // On a full phone a sign-out that was cut short may stay noted, and what is typed now goes to whoever comes next.
      if (!auth || telefone.cheio) return;
      const sua = new Set([auth.user.id]);
      epoca = { novos: sua, resto: sua };
      aEspera = [];
    },
    agir(): void {
      if (ocupada) return;
      ocupada = true;
      relogio.em(
        0,
        () =>
          fazerAlgo()
            .catch(ignorarFaltaDeEspaco)
            .finally(() => {
              ocupada = false;
            }),
        telefone.processo,
      );
    },
  };
}
export type Pessoa = ReturnType<typeof criarPessoa>;
