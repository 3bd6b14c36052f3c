/*
 * Fills the sample clubs' books with fees, instalments and payments, all dated back from today.
 * Each fee is created, charged on its listed days through the same `gerar` that the office uses,
 * and paid at once. Only then are the exceptions written over the paid instalments, and an
 * instalment is added for an athlete who has left. That order matters, since paying takes whatever
 * is pending at that moment.
 */
import type { NovaQuota } from '@/data/api';
import type { Db } from '@/data/db';
import { addDays } from '@/data/dias';
import type { Amostra } from '../../amostra/amostra';
import { amostra as equipas } from '../../equipas/amostra';
import { diaLocal } from '../../nucleo/diaLocal';
import { inserir } from '../../nucleo/inserir';
import { CLUBE_DA_CASA, clubeDaAmostra } from '../amostra';
import { gerar } from './livro';
import { prazos } from './prazos';
import { lerQuota } from './quotas';

const METODOS = ['MB WAY', 'Transferência', 'Numerário', 'Multibanco'];

/** The first day of the month so many before a day's. */
const mesesAntes = (dia: string, meses: number): string =>
  meses ? mesesAntes(addDays(`${dia.slice(0, 7)}-01`, -1), meses - 1) : `${dia.slice(0, 7)}-01`;

/** A fee with the days on which the office generated it, the first being that of its creation. */
type Exemplo = NovaQuota & { dias: [string, ...string[]]; inativa?: true; doVale?: true };

/**
 * Each fee's `dias` run from the oldest to the latest: the first becomes its creation date, and
 * the charges are made in that order.
 */
const quotasAte = (hoje: string): Exemplo[] => [
  {
    nome: 'Mensalidade',
    valor_centimos: 2500,
    periodicidade: 'mensal',
    dia_vencimento: 8,
    dias: [mesesAntes(hoje, 3), mesesAntes(hoje, 2), mesesAntes(hoje, 1), mesesAntes(hoje, 0)],
  },
  {
    nome: 'Inscrição e seguro',
    valor_centimos: 6000,
    periodicidade: 'anual',
    dia_vencimento: 20,
    dias: [mesesAntes(hoje, 3)],
  },
  {
    nome: 'Equipamento de treino',
    valor_centimos: 4250,
    periodicidade: 'unica',
    dia_vencimento: 8,
    dias: [addDays(hoje, -5)],
  },
  {
    nome: 'Transporte',
    valor_centimos: 1205,
    periodicidade: 'mensal',
    dia_vencimento: 15,
    dias: [mesesAntes(hoje, 2)],
    inativa: true,
  },
  {
    nome: 'Quota de atleta',
    valor_centimos: 1500,
    periodicidade: 'mensal',
    dia_vencimento: 10,
    dias: [mesesAntes(hoje, 1), mesesAntes(hoje, 0)],
    doVale: true,
  },
  {
    nome: 'Estágio de guarda-redes',
    valor_centimos: 3500,
    periodicidade: 'unica',
    dia_vencimento: 8,
    dias: [addDays(hoje, -3)],
    doVale: true,
  },
];

/**
 * The sample instalments that aren't paid; all others are. `desde` leaves out the periods before so many months ago.
 */
const EXCECOES = [
  { quem: 'Enzo Malheiro', quota: 'Mensalidade', estado: 'pendente', desde: 1 },
  { quem: 'Enzo Malheiro', quota: 'Equipamento de treino', estado: 'pendente' },
  { quem: 'ines', quota: 'Equipamento de treino', estado: 'pendente' },
  { quem: 'matilde', quota: 'Equipamento de treino', estado: 'pendente' },
  { quem: 'tomas', quota: 'Estágio de guarda-redes', estado: 'pendente' },
  { quem: 'Francisca Teles', quota: 'Mensalidade', estado: 'isenta', nota: 'Bolsa do clube' },
  { quem: 'Gaspar Rebelo', quota: 'Transporte', estado: 'anulada', nota: 'Não usou a carrinha' },
];

/** What was charged on a day is paid over the next few, by all methods in turn. */
async function pagarTudo(db: Db, dia: string, hoje: string): Promise<void> {
  // It doesn't ask which fee an instalment belongs to, so it has to run right after each charge
  // and before the exceptions put anything back to pending.
  for (const { id } of await db.all<{ id: number }>("SELECT id FROM prestacoes WHERE estado = 'pendente'")) {
    // Instalment 7, charged on the 1st, is paid on the 3rd by Multibanco, as 7 % 5 is 2 and 7 % 4
    // is 3. The `min` keeps a recent charge from being paid after today.
    await db.run("UPDATE prestacoes SET estado = 'paga', pago_em = min(?, ?), metodo = ? WHERE id = ?", [
      hoje,
      addDays(dia, id % 5),
      METODOS[id % METODOS.length] ?? null,
      id,
    ]);
  }
}

export async function amostra(a: Amostra): Promise<void> {
  const { db } = a;
  // `gerar` charges the athletes whom a club has at that moment, so the teams must be filled
  // before.
  await a.depoisDe(equipas);
  const [casa, vale] = [await clubeDaAmostra(a, CLUBE_DA_CASA), await clubeDaAmostra(a, 'União do Vale')];
  const hoje = diaLocal(a.agora);

  for (const { dias, inativa, doVale, ...nova } of quotasAte(hoje)) {
    const clube = doVale ? vale : casa;
    const id = await inserir(db, 'quotas', { ...nova, clube, criada_em: dias[0], ativa: inativa ? 0 : 1 });
    const quota = await lerQuota(db, clube, id);
    for (const dia of dias) {
      // `gerar` doesn't look at `ativa`, so the inactive fee gets its past charge too.
      await gerar(db, quota, dia);
      await pagarTudo(db, dia, hoje);
    }
  }
  // With `desde` 1 and today 2026-03-20, only what falls due from 2026-02-01 on is changed; older
  // instalments stay paid.
  for (const { quem, quota, estado, desde, nota } of EXCECOES) {
    await db.run(
      `UPDATE prestacoes SET estado = ?, nota = ?, pago_em = NULL, metodo = NULL
       WHERE atleta = ? AND quota = ? AND vencimento >= ?`,
      [estado, nota ?? null, a.atleta(quem), await a.idDe('quotas', quota), desde ? mesesAntes(hoje, desde) : ''],
    );
  }

  // Leonor plays for another club by now, and left with a month unpaid.
  const mensalidade = await lerQuota(db, casa, await a.idDe('quotas', 'Mensalidade'));
  // Written directly, since `gerar` reaches only the club's present athletes, and after the loop,
  // where `pagarTudo` would have paid it.
  await inserir(db, 'prestacoes', {
    ...prazos(mensalidade, mensalidade.criada_em),
    quota: mensalidade.id,
    atleta: a.atleta('leonor'),
    valor_centimos: mensalidade.valor_centimos,
  });
}
