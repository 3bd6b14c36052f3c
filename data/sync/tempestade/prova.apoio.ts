/*
 * Holds the server's tables and one phone's store against what people wrote, and returns each
 * disagreement as a line of text, so an empty list means agreement. provarServidor indexes the
 * live rows by table and id, walks the histories of the Livro against them, then adds what the
 * team and training checks find in the same database. provarTelefone compares the rows that an
 * account may see with the phone's own lists. It changes the phone as it goes, because it marks
 * all rows unsent to be able to list them, so what is truly unsent has to be read first.
 */
import type { Db } from '@/data/db';
import { type ListaDoSync, TABELA_DA_LISTA, type TabelaDoSync } from '@/data/tipos';
import type { Livro, MARCAS } from './livro.apoio';
import type { Servico } from './servico.apoio';
import type { App } from './telefone.apoio';

interface Linha {
  tabela: keyof typeof MARCAS;
  id: string;
  dono: number;
  atleta: string | null;
  dados: string;
}

const chaveDe = ({ tabela, id }: Pick<Linha, 'tabela' | 'id'>) => `${tabela}/${id}`;

/**
 * A mark is either a column or, with a dot, a column and an athlete. An athlete who is listed in
 * presencas and also has an absence gives both joined, so "presente" and "doente" become
 * "presentedoente" and neither hides the other. An athlete with neither gives an empty string.
 */
function marcaDe({ dados }: Linha, marca: string): string {
  const lidos = JSON.parse(dados);
  const [coluna = '', atleta] = marca.split('.');
  if (!atleta) return String(lidos[coluna] ?? '');
  const falta = lidos.ausencias?.[atleta] ?? '';
  return lidos.presencas.includes(atleta) ? `presente${falta}` : falta;
}

/** With which position every own profile begins, on each phone that makes it. */
const POSICAO_INICIAL = 'GR';

/**
 * True when somebody wrote over this version having seen it. Athletes count as present without a mark, so any other
 * mark goes over "presente".
 */
const ultrapassada = (versoes: ReadonlyMap<string, ReadonlySet<string>>, marca: string): boolean =>
  marca === 'presente'
    ? [...versoes.keys()].some((versao) => versao && versao !== marca)
    : marca !== POSICAO_INICIAL && [...versoes.values()].some((anteriores) => anteriores.has(marca));

/** What is wrong with the server's records, given what people wrote. */
export async function provarServidor({ db }: Servico, livro: Livro): Promise<string[]> {
  const faltas: string[] = [];
  // The ids left out here are those of the base plans that telefone.apoio.ts hands to each phone,
  // not something a person wrote.
  const linhas = await db.all<Linha>(
    "SELECT tabela, id, dono, atleta, dados FROM linhas WHERE apagada = 0 AND id NOT LIKE 'sp-%' AND id NOT LIKE 'spi-%'",
  );
  const porChave = new Map(linhas.map((linha) => [chaveDe(linha), linha]));
  // The map keeps one row for each key, so three rows under two keys leave a size of two.
  if (porChave.size < linhas.length) faltas.push('a row stands twice on the server');
  // A profile merged into another has no live row of its own, and that doesn't count as a loss.
  const fundidos = new Set((await db.all<{ id: string }>('SELECT origem AS id FROM fusoes')).map((f) => f.id));

  for (const [chave, historia] of livro.historias) {
    const linha = porChave.get(chave);
    // Deleting a parent accounts for its children too, even when they were not deleted by name.
    const foi = livro.apagadas.has(chave) || livro.apagadas.has(historia.pai);
    if (!linha) {
      if (!foi && !fundidos.has(chave.slice('atletas/'.length))) faltas.push(`${chave} is lost`);
      continue;
    }
    // What belongs to an athlete belongs to whoever keeps the athlete.
    const atleta = linha.tabela !== 'atletas' && porChave.get(`atletas/${linha.atleta}`);
    // The histories decide the owner only for profiles themselves and for rows whose athlete has
    // no live row.
    const certo = atleta ? atleta.dono === linha.dono : historia.donos.some((donos) => donos.has(linha.dono));
    if (!certo) faltas.push(`${chave} has reached ${linha.dono}`);
    if (foi) faltas.push(`${chave} came back after its deletion`);
    const { inicio, fim } = JSON.parse(linha.dados);
    // Rows without these fields pass, since a comparison with undefined is false.
    if (inicio > fim) faltas.push(`${chave} begins on ${inicio} and ends on ${fim}`);
    // Each column is judged on its own, so a row may rightly combine the edits of several people.
    for (const [coluna, versoes] of historia.versoes) {
      const marca = marcaDe(linha, coluna);
      if (!versoes.has(marca)) faltas.push(`${chave}: nobody wrote "${marca}"`);
      else if (ultrapassada(versoes, marca)) {
        faltas.push(`${chave}: "${marca}" stands again over a later edit`);
      }
    }
  }
  return [...faltas, ...(await provarEquipas(db, livro)), ...(await provarTreinos(db, livro))];
}

async function atletasVivos(db: Db): Promise<Set<string>> {
  const atletas = await db.all<{ id: string }>("SELECT id FROM linhas WHERE tabela = 'atletas' AND apagada = 0");
  return new Set(atletas.map((a) => a.id));
}

async function provarEquipas(db: Db, { equipas, membros }: Livro): Promise<string[]> {
  // A deleted team comes back with a null name, and one without members with the text "[]".
  const feitas = await db.all<{ id: string; nome: string | null; atletas: string }>(
    `SELECT client_op_id AS id, iif(apagada, NULL, nome) AS nome,
       (SELECT json_group_array(atleta) FROM membros m WHERE m.equipa = e.id) AS atletas FROM equipas e`,
  );
  const porId = new Map(feitas.map((equipa) => [equipa.id, equipa]));
  const vivos = await atletasVivos(db);
  return [
    ...(feitas.length === porId.size ? [] : ['a team was made twice']),
    ...[...equipas].flatMap(([id, nomes]) => {
      // A team that never arrived and one that was deleted both count as null from here on.
      const nome = porId.get(id)?.nome ?? null;
      // Any name that somebody may have left is accepted. With {A} and {B} the team may be called
      // A or B; with {A} and {null} it must be gone; with {A} and {B, null} all three outcomes
      // pass.
      const finais = [...nomes.values()].flatMap((deles) => [...deles]);
      // Whoever removes a team removes it for all.
      const certo = finais.includes(nome) && (nome === null || ![...nomes.values()].some((deles) => soNull(deles)));
      return certo ? [] : [`team ${id} is called ${nome}, not ${finais}`];
    }),
    ...[...membros].flatMap(([chave, palavra]) => {
      const [id = '', atleta = ''] = chave.split('/');
      const equipa = porId.get(id);
      const dentro = !!equipa && JSON.parse(equipa.atletas).includes(atleta);
      const certo = [...palavra.values()].some((deles) => deles.has(dentro));
      // Membership says nothing once the team or the athlete is gone, so those pairs are skipped.
      return !equipa?.nome || !vivos.has(atleta) || certo
        ? []
        : [`${atleta} is ${dentro ? '' : 'not '}in ${equipa.nome}`];
    }),
  ];
}

/**
 * A set that holds null beside a name is an uncertain removal and doesn't forbid the name.
 */
const soNull = (nomes: ReadonlySet<string | null>) => nomes.size === 1 && nomes.has(null);

async function provarTreinos(db: Db, { treinos, guardados, feitos, retirados }: Livro): Promise<string[]> {
  // With one row for each title, the other columns speak for a single assignment only when n is 1.
  const dados = await db.all<{ titulo: string; atleta: string; n: number; feito: number; fica: number }>(
    `SELECT titulo, atleta, count(*) AS n, estado = 'completed' AS feito, apagada = 0 AS fica
     FROM atribuicoes GROUP BY titulo`,
  );
  const rotinas = await db.all<{ id: string }>('SELECT id FROM rotinas');
  // guardados is keyed by title for a coach's training and by id for an athlete's routine, so both
  // kinds of key are gathered here.
  const chegaram = new Set([...dados.map((d) => d.titulo), ...rotinas.map((r) => r.id)]);
  const vivos = await atletasVivos(db);
  return [
    ...dados.flatMap(({ titulo, n }) => (n === 1 && treinos.has(titulo) ? [] : [`${titulo} was given ${n} times`])),
    ...dados.flatMap(({ titulo, atleta, feito, fica }) => {
      // A removed assignment, or one whose athlete is gone, owes nothing more.
      if (!fica || !vivos.has(atleta)) return [];
      if (retirados.has(titulo)) return [`${titulo} is still there`];
      return feitos.has(titulo) && !feito ? [`${titulo} is still to be done`] : [];
    }),
    ...[...guardados].flatMap(([treino, atleta]) =>
      chegaram.has(treino) || !vivos.has(atleta) ? [] : [`${treino} has never arrived`],
    ),
  ];
}

/** What one phone shows of the signed-in account that differs from the server's records. */
export async function provarTelefone({ db }: Servico, { store }: App, conta: number): Promise<string[]> {
  const faltas: string[] = [];
  // This has to come before markAllUnsynced, after which sent and unsent rows look alike.
  const { listas: porEnviar } = await store.getUnsynced();
  for (const [lista, linhas] of Object.entries(porEnviar)) {
    if (linhas.length) faltas.push(`${linhas.length} ${lista} were never sent`);
  }
  if ((await store.listDeletions()).length) faltas.push('deletions were never sent');

  const vistas = await db.all<Linha>(
    `SELECT l.tabela, l.id, l.dono, l.dados FROM vistas v
     JOIN linhas l ON l.tabela = v.tabela AND l.espaco = v.espaco AND l.id = v.id WHERE v.conta = ? AND v.apagada = 0`,
    [conta],
  );
  // Keys are struck off as the phone shows them; what remains at the end is missing there.
  const faltam = new Map(vistas.map((linha) => [chaveDe(linha), linha]));
  await store.markAllUnsynced();
  const { listas } = await store.getUnsynced();
  for (const [lista, tabela] of Object.entries(TABELA_DA_LISTA) as [ListaDoSync, TabelaDoSync][]) {
    for (const linha of listas[lista] as unknown as Record<string, unknown>[]) {
      const chave = `${tabela}/${linha.id}`;
      const doServidor = faltam.get(chave);
      faltam.delete(chave);
      const dados = JSON.parse(doServidor?.dados ?? '{}') as Record<string, unknown>;
      // Two phones that made the same profile keep each its own time of creation.
      delete dados.createdAt;
      // Only the fields that the server holds are compared, so extra ones on the phone pass, but a
      // null on the server differs from a field the phone lacks.
      const outros = Object.keys(dados).filter(
        (campo) => JSON.stringify(dados[campo]) !== JSON.stringify(linha[campo]),
      );
      if (!doServidor) faltas.push(`${chave} is only on this phone`);
      else if (outros.length) faltas.push(`${chave} differs in ${outros}`);
    }
  }
  for (const chave of faltam.keys()) faltas.push(`${chave} is missing`);
  return faltas;
}
