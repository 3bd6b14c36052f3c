/*
 * Keeps the school tests and grades of athletes, serves them, and warns guardians when a grade
 * drops. Alerts and counts are not stored: each read takes the rows from `testesDe` and works them
 * out again. Adding a test and changing a grade both run inside `comAviso`, which looks at the
 * alerts before and after the write; deleting a test goes straight to the table. Both reading
 * routes have a short form, `resumo=1`, that answers with counts and records no access, while the
 * full form records it, except for a reader for whom `daEscola` finds a row.
 */
import type { apiEscolar, apiEscolarResumo, apiEscolarTreinador, ContaEscolar, TesteEscolar } from '@/data/api';
import type { Db } from '@/data/db';
import type { Amostra } from '../amostra/amostra';
import { registarAcesso } from '../encarregados/modulos/acessos';
import { dia, numero, opcional, ouNulo, texto } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import { retida } from '../nucleo/acessos';
import { avisar } from '../nucleo/avisar';
import { diaLocal } from '../nucleo/diaLocal';
import { so } from '../nucleo/direitos';
import { type Educando, encarregadosDe, fez18 } from '../nucleo/educandos';
import { exigirQueChegou } from '../nucleo/exigirQueChegou';
import type { Familia } from '../nucleo/familia';
import { guardarFormulario, ID_DO_FORMULARIO } from '../nucleo/guardarFormulario';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';
import { acompanhados, daEscola, ESCREVE, exigirEscola, LE, lerTeste, MODULO, noTeste } from './direitosDaEscola';
import { alertasDe, contarAlertas, resumoEscolar, semTeste } from './resumoEscolar';

const tabelas: Tabelas = {
  testes_escolares: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      disciplina TEXT NOT NULL, data TEXT NOT NULL, nota REAL, nota_max INTEGER NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
};

/** Oldest first. */
const testesDe = (db: Db, atleta: string) =>
  db.all<TesteEscolar>(
    'SELECT id, disciplina, data, nota, nota_max FROM testes_escolares WHERE atleta = ? ORDER BY data, id',
    [atleta],
  );

/**
 * Checks the upper limit alone; the lower one comes from `NOTA`. A null grade means a test still
 * without one and passes. With a `max` of 20, a 20 passes and a 20.5 is refused with 422.
 */
function exigirNota(nota: number | null, max: number): void {
  if (nota !== null && nota > max) throw new Recusa(422, `A nota tem de estar entre 0 e ${max}.`);
}

/** Writes grades, and tells the guardians of a drop that wasn't there before. The notice says no grade. */
async function comAviso(autor: Autor, deQuem: Educando, escrever: () => Promise<unknown>): Promise<void> {
  const { db, agora } = autor;
  const { linha, atleta } = deQuem;
  // Has to be read before `escrever` runs: afterwards an old alert could not be told from one that
  // this write caused.
  const antes = alertasDe(await testesDe(db, linha.id));
  await escrever();
  // Alerts are matched by `teste` alone, so one that stood before the write is not told again,
  // even if the grade behind it changed once more.
  const novos = alertasDe(await testesDe(db, linha.id)).filter((a) => !antes.some(({ teste }) => teste === a.teste));
  // The grade is already written here. These conditions hold back only the notice: no new alert,
  // an athlete who has turned 18, or an account for which `retida` says yes.
  if (!novos.length || fez18(atleta, agora) || (await retida(db, atleta.id))) return;
  // The name travels in the notice's `data`, for the screen it opens, and stays out of the text.
  const { nome } = JSON.parse(linha.dados);
  for (const encarregado of await encarregadosDe(db, atleta.id)) {
    await avisar(autor, encarregado.id, {
      titulo: 'Acompanhamento escolar',
      corpo: 'Uma nota do teu educando desceu.',
      data: { screen: 'escolar', atletaId: linha.id, nome },
    });
  }
}

/**
 * Shared by adding and correcting. Null is let through on purpose of the type, so a PATCH with
 * null takes a grade away again. The upper limit depends on the scale of each test and so is left
 * to `exigirNota`.
 */
const NOTA = ouNulo(numero({ min: 0 }));

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/escolar',
    quem: so('treinador'),
    async faz(pedido): Promise<ContaEscolar | Awaited<ReturnType<typeof apiEscolarTreinador>>> {
      const seus = await acompanhados(pedido);
      // A home and each athlete's file ask for the counts each time; that opens nobody's data.
      if (pedido.consulta.get('resumo') === '1') {
        // The day is fixed once, from the moment of the request, so that the athletes are all
        // counted against the same day.
        const hoje = diaLocal(pedido.agora);
        let total = 0;
        const resumos: ContaEscolar['resumos'] = [];
        for (const { atleta_id } of seus) {
          const testes = await testesDe(pedido.db, atleta_id);
          const { proximos, alertas } = resumoEscolar(testes, hoje);
          resumos.push({ atleta_id, proximos: proximos.length, alertas: alertas.length });
          // The total is a count of its own by `contarAlertas`, not the sum of the lengths pushed
          // just above.
          total += contarAlertas(testes, hoje);
        }
        return { n: seus.length, alertas: total, resumos };
      }
      const atletas = seus.map(async (a) => {
        // The access is recorded before that athlete's tests are read. If recording fails,
        // `Promise.all` rejects and the coach gets no list at all.
        await registarAcesso(pedido, { atleta: a.atleta_id, modulo: MODULO, como: 'lista' });
        // The summary is spread last, so its fields win over those of the athlete if both have the
        // same name.
        return { ...a, ...resumoEscolar(await testesDe(pedido.db, a.atleta_id), diaLocal(pedido.agora)) };
      });
      return { atletas: await Promise.all(atletas) };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/escolar/:atletaId',
    quem: LE,
    async faz(pedido): Promise<Awaited<ReturnType<typeof apiEscolar> | ReturnType<typeof apiEscolarResumo>>> {
      const { db, agora, params, consulta } = pedido;
      const escola = await daEscola(pedido, params.atletaId);
      // With a row from `daEscola` its own id is used; a reader without one has been let in by
      // `LE`, and the id from the path serves.
      const testes = await testesDe(db, escola?.linha.id ?? params.atletaId);
      if (consulta.get('resumo') === '1') {
        // The short form is for the other readers. Whoever gets here through `daEscola` is refused
        // it and has to ask for the full answer.
        if (escola) throw semDireito();
        const { proximos, alertas } = resumoEscolar(testes, diaLocal(agora));
        return { proximos: proximos.length, alertas: alertas.length };
      }
      const alertas = alertasDe(testes).map(semTeste);
      if (escola) {
        // The rights go along with the tests, so the screen knows whether to offer writing and
        // deleting. This way out records no access.
        const { estado, pode_escrever, pode_apagar } = escola;
        return { estado, pode_escrever, pode_apagar, testes, alertas };
      }
      // Recorded before the answer leaves: if it fails, the tests are not sent.
      await registarAcesso(pedido, { atleta: params.atletaId, modulo: MODULO, como: 'dados' });
      // These readers have no row with a state or rights of its own, so the answer has the same
      // shape with fixed values: accepted, and read only.
      return { estado: 'aceite', pode_escrever: false, pode_apagar: false, testes, alertas };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/escolar/:atletaId/testes',
    quem: ESCREVE,
    entrada: {
      disciplina: texto({ min: 1, max: 80 }),
      data: dia,
      nota: NOTA,
      nota_max: numero(),
      client_op_id: opcional(ID_DO_FORMULARIO),
    },
    async faz(pedido) {
      const { disciplina, data, nota, nota_max, client_op_id } = pedido.corpo;
      // `numero()` takes other numbers too, so the scales are limited here. It comes before the
      // check of the grade, so that a 6 on a scale of 7 is refused for its scale and not let
      // through as a fitting grade.
      if (![20, 5, 100].includes(nota_max)) throw new Recusa(422, 'Esta escala não existe.');
      exigirNota(nota, nota_max);
      // A test may be written down before its day, but not its grade.
      if (nota !== null) exigirQueChegou(data, pedido.agora);
      // Gives the row to write to as well as checking the right: the test is stored under
      // `escola.linha.id`, not under the text from the path.
      const escola = await exigirEscola(pedido, pedido.params.atletaId, 'pode_escrever');
      const teste = { atleta: escola.linha.id, disciplina: disciplina.trim(), data, nota, nota_max };
      // The write is handed over as a function and not started here, because `comAviso` must read
      // the old alerts first.
      await comAviso(pedido, escola, () => guardarFormulario(pedido, client_op_id, 'testes_escolares', teste));
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/escolar/testes/:testeId',
    quem: noTeste('pode_escrever', 'quem pode escrever os testes do atleta'),
    entrada: { nota: NOTA },
    async faz(pedido) {
      const { db, corpo, params } = pedido;
      const teste = await lerTeste(db, params.testeId);
      // The limit is the scale stored with the test, since the request brings only the grade. If
      // `lerTeste` finds nothing the limit is 0: a 12 ends here with 422, while null or 0 goes on
      // to `exigirEscola` without an athlete.
      exigirNota(corpo.nota, teste?.nota_max ?? 0);
      // A grade that stands there already can be put right.
      if (teste?.nota === null && corpo.nota !== null) exigirQueChegou(teste.data, pedido.agora);
      const escola = await exigirEscola(pedido, teste?.atleta, 'pode_escrever');
      const sql = 'UPDATE testes_escolares SET nota = ? WHERE id = ?';
      await comAviso(pedido, escola, () => db.run(sql, [corpo.nota, params.testeId]));
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/escolar/testes/:testeId',
    quem: noTeste('pode_apagar', 'quem pode escrever os testes do atleta e, aos 18 anos, o próprio antes de responder'),
    // Doesn't pass through `comAviso`, so a deletion sends no notice. The result of `run` is
    // dropped and the route answers with nothing.
    faz: ({ db, params }) =>
      db.run('DELETE FROM testes_escolares WHERE id = ?', [params.testeId]).then(() => undefined),
  }),
];

/**
 * Days count from the sample's own day: -50 lies behind it, 4 ahead. Tests ahead have no grade, as
 * the POST route would demand. Tomás falls from 15 to 11 in Matemática and rises from 13 to 14 in
 * Português, so both directions are there.
 */
const TESTES: readonly [quem: string, disciplina: string, dias: number, nota: number | null][] = [
  ['tomas', 'Matemática', -50, 15],
  ['tomas', 'Português', -40, 13],
  ['tomas', 'Português', -12, 14],
  ['tomas', 'Matemática', -8, 11],
  ['tomas', 'Física e Química', 4, null],
  ['tomas', 'Inglês', 9, null],
  ['matilde', 'História', -10, 16],
  ['matilde', 'Geografia', 6, null],
  ['gabriel', 'Economia', -30, 13],
  ['gabriel', 'Inglês', 7, null],
];

async function amostra(a: Amostra): Promise<void> {
  for (const [quem, disciplina, dias, nota] of TESTES) {
    // Inserted directly and not through `comAviso`, so filling the sample notifies nobody.
    await inserir(a.db, 'testes_escolares', {
      atleta: a.atleta(quem),
      disciplina,
      data: a.dia(dias),
      nota,
      nota_max: 20,
    });
  }
}

export const ESCOLAR: Familia = { tabelas, rotas, amostra };
