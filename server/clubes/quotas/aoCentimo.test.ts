/*
 * Plays a club's office at random against the service and against a small model of its books in
 * memory, and expects both to agree after every step. Each step sends a request and makes the same
 * change in the model's debts, members and merges. Then the office's list, the families' accounts
 * and the coach's warnings are compared with the model. The office is checked first, because that
 * is where new debts learn the ids that the other checks and later steps need.
 */
import { expect, test } from 'vitest';
import type { EstadoDePrestacao, Periodicidade, SinaisDoClube } from '@/data/api';
import { addDays } from '@/data/dias';
import { sementes } from '@/data/sync/tempestade/mundo.apoio';
import { minhasQuotas, secretaria } from './secretaria.apoio';

const PASSOS = 120;

/**
 * A fee as the model knows it. `criada` fixes the month in which the periods of a yearly fee
 * begin, and `dia` the day of the month on which it falls due.
 */
interface Quota {
  id: number;
  nome: string;
  valor: number;
  periodicidade: Periodicidade;
  dia: number;
  criada: string;
  ativa: boolean;
}
/**
 * One instalment in the model. The same object stays in `dividas` through merges and their
 * undoing, so that sets and snapshots can point to it.
 */
interface Divida {
  quota: Quota;
  atleta: string;
  periodo: string;
  valor: number;
  vence: string;
  /** When it was due before the fee's day moved and gave more time. */
  vencia?: string;
  estado: EstadoDePrestacao;
  /** Whose it was before a merge: the books go on saying who owed it. */
  nome?: string;
  /** Learnt from the office's list when it first shows there. */
  id?: number;
}

/**
 * What is needed to take a merge back. `antes` holds copies made before the merge, each with a
 * link to the living debt.
 */
interface Fusao {
  id: number;
  origem: string;
  destino: string;
  em: string;
  /** The debts that the merge changed, as they were. */
  antes: (Divida & { divida: Divida })[];
  /** Cancelled by the merge, and not touched by the office since. */
  anuladas: Set<Divida>;
  /** Whether each was in the team, and whether the second has left it since. */
  membros: { origem: boolean; destino: boolean };
  saiu: boolean;
}

/**
 * A generator that gives the same numbers for the same seed, so that a failing run can be
 * repeated. `Math.imul` and `>>> 0` keep the state within 32 unsigned bits, and `ate(n)` gives a
 * whole number from 0 to n - 1.
 */
function sorte(semente: number) {
  let estado = semente;
  const ate = (n: number) => {
    estado = (Math.imul(estado, 1_664_525) + 1_013_904_223) >>> 0;
    return Math.floor((estado / 2 ** 32) * n);
  };
  // An empty list gives undefined, which the steps that may meet one have to check.
  return { ate, de: <T>(lista: readonly T[]) => lista[ate(lista.length)] };
}

/** Counts forward from the fee's creation, as an office would on a calendar. */
function periodoDe({ periodicidade, criada }: Quota, hoje: string): string {
  if (periodicidade !== 'anual') return periodicidade === 'unica' ? 'unica' : hoje.slice(0, 7);
  // A yearly period starts on the first of the month of creation: a fee created on 2026-01-15 is
  // in `2026-01` until 2026-12-31, and in `2027-01` from 2027-01-01.
  let ano = Number(criada.slice(0, 4));
  while (`${ano + 1}${criada.slice(4, 7)}-01` <= hoje) ano++;
  return ano + criada.slice(4, 7);
}

const soma = (dividas: Divida[]) => dividas.reduce((total, { valor }) => total + valor, 0);

test.each(sementes('1-3'))(
  'office, families and coach agree to the cent, whatever happens: seed %i',
  async (semente) => {
    const { ate, de } = sorte(semente);
    let hoje = '2026-01-15';
    const s = await secretaria(`${hoje}T12:00:00Z`);
    const [ana, helena, tomas, ines] = await Promise.all([
      s.como('ana'),
      s.como('helena'),
      s.como('tomas'),
      s.como('ines'),
    ]);
    const equipa = await s.idDe('equipas', 'Guarda-redes da formação');
    // The model starts without members, so the service must too.
    await s.db.run('DELETE FROM membros');

    // Which session reads each athlete's fees. These athletes are never deleted or merged into
    // another, as `semConta` passes them over, so each family keeps its one athlete.
    const familias = new Map([
      [`self-${ines.id}`, helena],
      [`self-${tomas.id}`, tomas],
    ]);
    /** The athletes' names, also of those who were deleted: the books go on naming them. */
    const nomes = new Map([
      [`self-${ines.id}`, 'Inês Carvalhal'],
      [`self-${tomas.id}`, 'Tomás Nogueira'],
    ]);
    const atletas = new Set(nomes.keys());
    const membros = new Set<string>();
    /** The merges that can be taken back, the latest last. */
    const fusoes: Fusao[] = [];
    const quotas: Quota[] = [];
    const dividas: Divida[] = [];
    let novos = 0;

    const semConta = () => de([...atletas].filter((id) => !familias.has(id)));
    const pendentes = (lista: Divida[]) => lista.filter(({ estado }) => estado === 'pendente');
    // A debt due today isn't late yet, and one of zero cents never is.
    const atrasadas = (lista: Divida[]) => pendentes(lista).filter(({ vence, valor }) => vence < hoje && valor);
    const doAtleta = (id: string) => dividas.filter(({ atleta }) => atleta === id);
    const doPeriodo = (id: string, { quota, periodo }: Pick<Divida, 'quota' | 'periodo'>) =>
      doAtleta(id).filter((d) => d.quota === quota && d.periodo === periodo);

    /** Every third reply is lost, and the request is sent again. */
    async function enviar<T>(pedido: () => Promise<T>): Promise<T> {
      // The first reply is the one that counts: a repeated payment, for example, finds the debt
      // already paid. The repeat must leave the books as they were, or the next check fails.
      const resposta = await pedido();
      if (!ate(3)) await pedido();
      return resposta;
    }

    function prazoDe(quota: Quota) {
      const periodo = periodoDe(quota, hoje);
      // On 2026-01-15 a monthly fee due on the 20th falls due on 2026-01-20. Due on the 8th, a day
      // already gone, it gets thirty days from today, until 2026-02-14. A single fee gets the
      // thirty days too.
      const marcado = periodo === 'unica' ? hoje : addDays(`${periodo}-01`, quota.dia - 1);
      const porVir = marcado > hoje;
      return { periodo, porVir, vence: porVir ? marcado : addDays(hoje, 30) };
    }

    // The model's own `gerar`: it returns how many were charged, to be compared with the service's
    // count.
    function cobrar(quota: Quota): number {
      const { periodo, vence } = prazoDe(quota);
      const feitas = dividas.filter((d) => d.quota === quota && d.periodo === periodo);
      // Also true when nothing was charged yet. Once one debt of the period stands, a cancelled
      // one keeps its athlete from being charged again.
      const deNovo = feitas.every(({ estado }) => estado === 'anulada');
      const faltam = [...membros].filter((id) => deNovo || !doPeriodo(id, { quota, periodo }).length);
      for (const atleta of faltam)
        dividas.push({ quota, atleta, periodo, valor: quota.valor, vence, estado: 'pendente' });
      return faltam.length;
    }

    /** Takes a merge back: each of the two has their own debts again, but for what the office has decided since. */
    function separar({ origem, destino, antes, anuladas, membros: eram, saiu }: Fusao) {
      for (const { divida, atleta, nome, estado } of antes) {
        // The old state comes back only where the merge's own cancelling still stands. Amount and
        // due date aren't restored, so that edits made since the merge remain.
        const foiAnulada = divida.estado === 'anulada' && anuladas.has(divida);
        Object.assign(divida, { atleta, nome, ...(foiAnulada && { estado }) });
      }
      atletas.add(origem);
      if (eram.origem) membros.add(origem);
      // The second athlete was in the team only through the merge, and so goes out again, unless
      // they have left since: if they are in it now, they came back by themselves.
      if (eram.origem && !eram.destino && !saiu) membros.delete(destino);
    }

    /** Deletes an athlete. Whoever was merged into them goes as an athlete of their own, and can still come back. */
    function esquecer(atleta: string) {
      // The latest merge is undone first, since its copies show the debts as the earlier ones had
      // left them. The list is copied because `reverse` would turn `fusoes` itself around.
      for (const fusao of [...fusoes].reverse()) {
        if (fusao.destino !== atleta || addDays(fusao.em, 30) < hoje) continue;
        separar(fusao);
        const membrosDele = { origem: membros.has(fusao.origem), destino: true };
        // Nothing of the debts is left to give back, so undoing this merge later only returns the
        // athlete, and their place in the team if they had one. `destino: true` keeps `separar`
        // from taking anybody out.
        Object.assign(fusao, { destino: '', antes: [], anuladas: new Set(), membros: membrosDele });
        // Others may have been merged into this athlete before, and they are set free in the same
        // way.
        esquecer(fusao.origem);
      }
      for (const de of [atletas, membros]) de.delete(atleta);
    }

    async function entrar(atleta_id = de([...atletas])) {
      await enviar(() => ana.pedir('POST', `/teams/${equipa}/members`, { atleta_id }));
      if (atleta_id) membros.add(atleta_id);
    }

    const passos = {
      entrar,
      async novoAtleta() {
        const id = `novo-${++novos}`;
        nomes.set(id, `Atleta ${novos}`);
        atletas.add(id);
        await ana.push({ atletas: [{ id, nome: nomes.get(id) }] });
        await entrar(id);
      },
      async sair() {
        const atleta = de([...membros]) ?? '';
        const membro = await s.db.first<{ id: number }>('SELECT id FROM membros WHERE atleta = ?', [atleta]);
        await enviar(() => ana.pedir('DELETE', `/teams/${equipa}/members/${membro?.id}`));
        membros.delete(atleta);
        // Recorded for each merge into this athlete, as `separar` must not undo a membership that
        // has ended already.
        for (const fusao of fusoes) fusao.saiu ||= fusao.destino === atleta;
      },
      async apagar() {
        const atleta = semConta();
        if (!atleta) return;
        await enviar(() => ana.pedir('DELETE', `/sync/atletas/${atleta}`));
        esquecer(atleta);
      },
      async fundir() {
        const [origem, destino] = [semConta(), de([...atletas])];
        if (!origem || !destino || origem === destino) return;
        await enviar(() => ana.pedir('POST', `/atletas/${origem}/merge-into/${destino}`));
        // Whether the athlete has a debt for the same fee and period that isn't cancelled.
        const conta = (id: string, d: Divida) => doPeriodo(id, d).some(({ estado }) => estado !== 'anulada');
        // One athlete can't owe a period twice. If both have it pending, the first one's is
        // cancelled and the second one's stays. If the first has paid and the second hasn't, the
        // second one's is cancelled. Both lists are made before any state changes, or the first
        // would sway the second.
        const aAnular = [
          ...pendentes(doAtleta(origem)).filter((d) => conta(destino, d)),
          ...pendentes(doAtleta(destino)).filter((d) => conta(origem, d) && !pendentes(doPeriodo(origem, d)).length),
        ];
        const ultima = await s.db.first<{ id: number }>('SELECT max(id) AS id FROM fusoes_guardadas');
        // The copies in `antes` must be taken here, before the loops below change the debts'
        // state, name and owner.
        fusoes.push({
          id: ultima?.id ?? 0,
          origem,
          destino,
          em: hoje,
          anuladas: new Set(aAnular),
          saiu: false,
          antes: [...new Set([...doAtleta(origem), ...aAnular])].map((divida) => ({ ...divida, divida })),
          membros: { origem: membros.has(origem), destino: membros.has(destino) },
        });
        for (const divida of aAnular) divida.estado = 'anulada';
        for (const divida of doAtleta(origem)) {
          // After several merges a debt keeps the name of the athlete who owed it first.
          divida.nome ??= nomes.get(origem);
          divida.atleta = destino;
        }
        // `delete` says whether the first was in the team; if so, the second takes the place.
        if (membros.delete(origem)) membros.add(destino);
        atletas.delete(origem);
      },
      /** As the service's support does for a coach who merged two children. */
      async desfazer() {
        const fusao = fusoes.at(-1);
        // A merge can be taken back for thirty days, the last of them included.
        if (!fusao || addDays(fusao.em, 30) < hoje) return;
        await s.acao('fusoes', { desfazer: String(fusao.id) });
        fusoes.pop();
        separar(fusao);
      },
      async criar() {
        const periodicidade = de(['mensal', 'anual', 'unica'] as const) as Periodicidade;
        // Days stop at 28, so that each month has them.
        const nova = { nome: `Quota ${quotas.length}`, valor: ate(20_000), periodicidade, dia: 1 + ate(28) };
        const { corpo } = await enviar(() =>
          s.criar({ ...nova, valor_centimos: nova.valor, dia_vencimento: nova.dia }),
        );
        const quota = { ...nova, id: corpo.quota.id, criada: hoje, ativa: true };
        quotas.push(quota);
        expect(corpo.geradas).toBe(cobrar(quota));
      },
      async editar() {
        const quota = de(quotas) as Quota;
        const outroDia = quota.periodicidade !== 'unica' && !ate(2) ? 1 + ate(28) : quota.dia;
        const mudouDeDia = outroDia !== quota.dia;
        // One time in five the amount is zero, which is still pending but never overdue.
        Object.assign(quota, { valor: ate(5) && ate(20_000), dia: outroDia, ativa: ate(3) > 0 });
        const corpo = {
          valor_centimos: quota.valor,
          ativa: quota.ativa,
          ...(mudouDeDia && { dia_vencimento: quota.dia }),
        };
        await enviar(() => s.pedir('PATCH', `quotas/${quota.id}`, corpo));
        const { periodo, porVir, vence } = prazoDe(quota);
        for (const divida of pendentes(dividas).filter((d) => d.quota === quota && d.periodo === periodo)) {
          divida.valor = quota.valor;
          if (!mudouDeDia) continue;
          // Who is late stays late, unless the new day gives them time, and until it is taken back.
          const passou = divida.vence < hoje ? divida.vence : divida.vencia;
          // Due on 2026-02-10 and today the 15th: a move to the 20th makes it due on 2026-02-20
          // and keeps the 10th in `vencia`. A move to the 5th, which has passed, then brings the
          // 10th back and clears `vencia`.
          divida.vence = porVir ? vence : (divida.vencia ?? divida.vence);
          divida.vencia = porVir ? passou : undefined;
        }
      },
      async gerar(quota = de(quotas) as Quota) {
        const resposta = await enviar(() => s.pedir('POST', `quotas/${quota.id}/gerar`, {}));
        // `cobrar` changes the model, so it runs only for an active fee; an inactive one must be
        // refused and charge nobody.
        expect(resposta).toMatchObject(quota.ativa ? { corpo: { geradas: cobrar(quota) } } : { estado: 422 });
      },
      async mudar() {
        const mudancas = { pagar: 'paga', isentar: 'isenta', anular: 'anulada', reabrir: 'pendente' } as const;
        for (const [acao, estado] of Object.entries(mudancas)) {
          const divida = de(dividas) as Divida;
          const corpo = { metodo: 'MB WAY', pago_em: hoje };
          const resposta = await enviar(() => s.pedir('POST', `prestacoes/${divida.id}/${acao}`, corpo));
          // Only a pending debt can be paid, exempted or cancelled, and only one that isn't
          // pending can be reopened.
          const pode = acao === 'reabrir' ? divida.estado !== 'pendente' : divida.estado === 'pendente';
          expect(resposta.estado === 422).toBe(!pode);
          if (!pode) continue;
          divida.estado = estado;
          // The office has now decided about this debt itself, so undoing a merge must no longer
          // change its state.
          for (const { anuladas } of fusoes) anuladas.delete(divida);
        }
      },
      /** The office looks into a debt that a merge has cancelled, and cancels it itself. */
      async anularDeVez() {
        const fusao = fusoes.at(-1);
        const [divida] = fusao?.anuladas ?? [];
        if (!divida) return;
        for (const acao of ['reabrir', 'anular']) await s.pedir('POST', `prestacoes/${divida.id}/${acao}`, {});
        // The debt's state is the same as before, but from now on it stays cancelled even if the
        // merge is taken back.
        fusao?.anuladas.delete(divida);
      },
      /** Cancels all that is owed of a fee's period and charges it anew, as after a fee that was made by mistake. */
      async anularPeriodo() {
        const quota = de(quotas) as Quota;
        const { periodo } = prazoDe(quota);
        for (const divida of pendentes(dividas).filter((d) => d.quota === quota && d.periodo === periodo)) {
          await s.pedir('POST', `prestacoes/${divida.id}/anular`, {});
          divida.estado = 'anulada';
        }
        // If nobody had paid or been exempted, the whole period is now cancelled and every member
        // is charged anew; otherwise only those without any debt for it are.
        await passos.gerar(quota);
      },
      async esperar() {
        hoje = addDays(hoje, 1 + ate(60));
        s.relogio.agora = `${hoje}T12:00:00Z`;
      },
    };

    const linhaDe = (d: Divida) => ({
      id: d.id,
      quota: d.quota.nome,
      periodo: d.periodo,
      valor_centimos: d.valor,
      vencimento: d.vence,
      estado: d.estado,
      em_atraso: atrasadas([d]).length > 0,
    });
    // Sorted by id on both sides, so that the order of the service's list plays no part.
    const porId = <T extends { id?: number }>(lista: T[]) => [...lista].sort((a, b) => (a.id ?? 0) - (b.id ?? 0));

    async function conferirSecretaria() {
      const { prestacoes, totais } = await s.livro();
      // A period charged anew gives an athlete two rows with the same fee, period and name, so a
      // row that another debt has already claimed is passed over.
      for (const nova of dividas.filter(({ id }) => !id)) {
        const { quota, periodo, atleta } = nova;
        nova.id = prestacoes.find(
          (p) =>
            p.quota === quota.nome &&
            p.periodo === periodo &&
            p.atleta_nome === nomes.get(atleta) &&
            !dividas.some(({ id }) => id === p.id),
        )?.id;
      }
      expect(porId(prestacoes)).toMatchObject(porId(dividas).map(linhaDe));
      expect(porId(prestacoes).map(({ atleta_nome }) => atleta_nome)).toEqual(
        porId(dividas).map(({ atleta, nome }) => nome ?? nomes.get(atleta)),
      );
      const pagas = dividas.filter(({ estado }) => estado === 'paga');
      const porFiltro = { pendente: pendentes(dividas), em_atraso: atrasadas(dividas), paga: pagas };
      // What is overdue is also pending, and counts in both sums.
      expect(totais).toEqual({
        pendente: soma(porFiltro.pendente),
        em_atraso: soma(porFiltro.em_atraso),
        paga: soma(pagas),
      });

      const [filtro, esperadas] = de(Object.entries(porFiltro)) as [string, Divida[]];
      const filtrado = await s.livro(filtro);
      expect(porId(filtrado.prestacoes)).toMatchObject(porId(esperadas).map(linhaDe));
      // A filter narrows the list but not the totals.
      expect(filtrado.totais).toEqual(totais);
    }

    async function conferirFamilias() {
      for (const [atleta_id, familia] of familias) {
        const suas = doAtleta(atleta_id);
        const conta = { em_dia: !atrasadas(suas).length, por_pagar_centimos: soma(pendentes(suas)) };
        // A family sees the club while the athlete is in its team or still owes it money; paid
        // debts alone don't keep it there.
        const clubes = membros.has(atleta_id) || soma(pendentes(suas)) ? [{ entidade_id: s.clube, ...conta }] : [];
        const atletas = await minhasQuotas(familia);
        expect(atletas).toMatchObject([{ atleta_id, clubes }]);
        const prestacoes = atletas[0]?.clubes[0]?.prestacoes;
        if (prestacoes) expect(porId(prestacoes)).toMatchObject(porId(suas).map(linhaDe));
      }
    }

    async function conferirTreinadora() {
      type Resumo = { atletas: { atleta_id: string; clubes: SinaisDoClube[] }[] };
      const { atletas } = (await ana.pedir<Resumo>('GET', '/treinador/clube-resumo')).corpo;
      // Only false is a warning: null means that the club charges nothing.
      const avisados = atletas.filter(({ clubes }) => clubes.some(({ quotas_em_dia }) => quotas_em_dia === false));
      // The coach hears only of those in the team now, even if somebody who left still owes.
      expect(new Set(avisados.map(({ atleta_id }) => atleta_id))).toEqual(
        new Set([...membros].filter((atleta) => atrasadas(doAtleta(atleta)).length)),
      );
    }

    for (const atleta of familias.keys()) await entrar(atleta);
    const { criar, novoAtleta, gerar, mudar, esperar } = passos;
    // Repeated entries come up more often: charging and changing debts have three chances each,
    // new athletes and waiting two.
    const baralho = [...Object.values(passos), novoAtleta, gerar, gerar, mudar, mudar, esperar];
    for (let passo = 0; passo < PASSOS; passo++) {
      // The first step always creates a fee, and both athletes are in the team by then, so later
      // steps never draw from an empty list of fees or debts.
      await (passo ? de(baralho) : criar)?.();
      await conferirSecretaria();
      await conferirFamilias();
      await conferirTreinadora();
    }
  },
  120_000,
);
