import type { Mundo } from '@/data/sync/tempestade/mundo.apoio';

/** The analyses that got their result on some phone, by their id, each with the id of the athlete who was filmed. */
export type Feitas = Map<string, string>;

const DADOS = { nome: 'Bia', dataNascimento: '2002-03-04' };

/** Somebody in the storm, signed in on a phone of their own: does one thing at a time. */
export async function criarPessoa(mundo: Mundo, nome: string, conta: number, feitas: Feitas) {
  const { acaso, relogio, servico } = mundo;
  const telefone = await mundo.telefone(nome);
  // Each start of the app has its own modules, so this function is loaded anew after each.
  const carregar = async () => (await import('./acertarDecisoes')).acertarDecisoes;
  let acertarDecisoes = await carregar();
  let ocupada = false;
  const auth = await servico.entrar(conta);
  const fazer = <T>(passos: () => Promise<T>) => relogio.fazer(telefone.processo, passos);
  const sincronizar = () => telefone.app.sync.runSync(auth.token);

  async function filmar(): Promise<void> {
    const { store } = telefone.app;
    const atleta = acaso.um(await store.listAtletas());
    if (!atleta?.syncedAt) return;
    const trabalho = { status: 'a_processar', jobId: 'j', readToken: 't' } as const;
    await store.createPoseAnalise({ atletaId: atleta.id, atletaNome: atleta.nome, vista: 'frontal', ...trabalho });
  }

  async function acabar(quantas: number): Promise<void> {
    const { store } = telefone.app;
    for (const { id, atletaId } of (await store.getAnalisesPendentes()).slice(0, quantas)) {
      const status = acaso.sim(0.7) ? 'pronta' : 'falhou';
      if ((await store.aplicarResultadoAnalise(id, status)) && status === 'pronta') feitas.set(id, atletaId ?? '');
    }
  }

  async function decidir(): Promise<void> {
    const { store } = telefone.app;
    const analise = acaso.um((await store.listPoseAnalises()).filter(({ status }) => status === 'pronta'));
    if (analise)
      await store.decidirObs(analise.id, 'valgo', analise.atletaId, acaso.sim(0.5) ? 'aceite' : 'descartada');
    void acertarDecisoes();
  }

  async function mexerNoPlantel(): Promise<unknown> {
    const { store, api } = telefone.app;
    if (auth.user.tipo !== 'treinador') return null;
    const atletas = await store.listAtletas();
    const seu = acaso.um(atletas.filter(({ user_id }) => !user_id));
    const ligado = atletas.find(({ user_id }) => user_id);
    if (!seu || acaso.sim(0.3)) return store.createAtleta(DADOS);
    if (acaso.sim(0.3)) return store.deleteAtleta(seu.id);
    return ligado && void api.apiMergeAtletas(auth.token, seu.id, ligado.id).catch(() => {});
  }

  const reenviar = () => telefone.app.sync.reenviarTudo(auth.token);
  const pedirSync = async () => void (acaso.sim(0.2) ? reenviar() : sincronizar()).catch(() => {});
  const gestos = [filmar, filmar, () => acabar(1), () => acabar(1), decidir, mexerNoPlantel, pedirSync];

  await fazer(async () => {
    const { login, store } = telefone.app;
    await login.comecarLogin(auth);
    if (auth.user.tipo === 'atleta') await store.createSelfProfile({ ...DADOS, userId: conta });
    await sincronizar();
  });

  return {
    nome,
    conta,
    agir(): void {
      if (ocupada) return;
      ocupada = true;
      const gesto = async () => {
        await acaso.um(gestos)?.();
        ocupada = false;
      };
      relogio.em(0, gesto, telefone.processo);
    },
    async reiniciar(): Promise<void> {
      await telefone.matar();
      await telefone.ligar();
      acertarDecisoes = await carregar();
      ocupada = false;
    },
    /** What opening the analyses screen does. */
    acertar: () =>
      fazer(async () => {
        await acabar(Number.POSITIVE_INFINITY);
        await sincronizar();
        await acertarDecisoes();
      }),
    /**
     * The phone's analyses, each with its athlete and its decision. A failed one counts only if it outlived its
     * athlete.
     */
    analises: () =>
      fazer(async () => {
        const { store } = telefone.app;
        const atletas = await store.listAtletas();
        const decisoes = await store.getDecisoesObs();
        return (await store.listPoseAnalises())
          .filter(({ status, atletaId }) => status !== 'falhou' || !atletas.some(({ id }) => id === atletaId))
          .map(({ id, atletaId }) => [id, atletaId, decisoes[store.chaveDaDecisao(id, 'valgo')]].join())
          .sort();
      }),
  };
}
