import type { apiConsentStatus } from '@/data/api';
import type { Db } from '@/data/db';
import { escalaoDoNascimento } from '@/data/escaloes';
import { precisaDeConsentimento } from '@/data/idade';
import { Recusa } from '../http/recusa';
import { novoCodigo } from '../http/segredos';
import { ENDERECO_BLOQUEADO, VALE_O_SIM } from '../nucleo/acessos';
import { acabarConcessoes, type ComTabelas, responderPor } from '../nucleo/concessoes';
import type { Conta } from '../nucleo/conta';
import {
  encarregadoQueLe,
  encarregadosDe,
  fez18,
  guardarNascimento,
  quemResponde,
  quemRespondeu,
} from '../nucleo/educandos';
import { gravar, perfilDe } from '../nucleo/linhas';
import { nomePublico } from '../nucleo/nomePublico';

export type Genero = 'dados' | 'ranking';
export interface Consentimento {
  id: number;
  conta: number;
  atleta: string;
  genero: Genero;
  email: string;
  nome: string | null;
  /** `desconhecido`: whoever reads that address doesn't know the child. `declinado`: a no to what was `soUmaOferta`. */
  estado: 'pendente' | 'aceite' | 'recusado' | 'declinado' | 'desconhecido';
  recusado_antes: 0 | 1;
  nascimento_dito: string;
  codigo: string;
  em: string;
  respondido_em: string | null;
}

/** What was last asked, and its answer. A yes that nobody stands behind any more is as good as never asked for. */
export const consentimentoDe = (db: Db, conta: number, genero: Genero) =>
  db.first<Consentimento>(
    `SELECT * FROM consentimentos k WHERE conta = ? AND genero = ? AND (estado <> 'aceite' OR ${VALE_O_SIM})`,
    [conta, genero],
  );

/** Whether the account of whoever last answered a request is blocked. */
export const respondeuBloqueado = async (db: Db, pedido: number): Promise<boolean> =>
  !!(await db.first(`SELECT 1 FROM consentimentos k WHERE id = ? AND ${ENDERECO_BLOQUEADO}`, [pedido]));

/**
 * An address has no say in a child any more, or never had one. Its yes passes to another linked guardian, with a code
 * that the first has never read, or ends; a no of somebody who did answer for the child holds until the next yes. Only
 * the child whom it doesn't know still reads which address that was.
 */
export async function esquecerEndereco(db: Db, email: string, crianca?: number): Promise<void> {
  const [deQuem, valores] =
    crianca === undefined ? ['email = ?', [email]] : ['email = ? AND conta = ?', [email, crianca]];
  const outro = `SELECT o.email FROM educandos e JOIN contas o ON o.id = e.encarregado
    WHERE e.atleta = consentimentos.conta AND NOT o.bloqueada AND o.email <> ? ORDER BY o.id LIMIT 1`;
  const passam = await db.all<{ id: number; para: string }>(
    `SELECT id, (${outro}) AS para FROM consentimentos WHERE ${deQuem} AND estado = 'aceite' AND para IS NOT NULL`,
    [email, ...valores],
  );
  for (const { id, para } of passam) {
    await db.run('UPDATE consentimentos SET email = ?, nome = NULL, codigo = ? WHERE id = ?', [
      para,
      novoCodigo(8),
      id,
    ]);
  }
  if (crianca !== undefined) {
    await db.run(
      `UPDATE consentimentos SET estado = 'desconhecido', nome = NULL, respondido_em = NULL,
       recusado_antes = recusado_antes AND NOT endereco_respondeu, endereco_respondeu = 0 WHERE ${deQuem}`,
      valores,
    );
    return;
  }
  await db.run(
    `UPDATE consentimentos SET estado = 'recusado', email = '', nome = NULL, endereco_respondeu = 0
     WHERE ${deQuem} AND (estado = 'recusado' OR recusado_antes)`,
    valores,
  );
  await db.run(`DELETE FROM consentimentos WHERE ${deQuem}`, valores);
}

/**
 * Whether nothing waits for the answer: the athlete was 15 or more when asking, by all that they have told of their age,
 * and no earlier no holds. A no then closes and settles nothing, also one that takes back a yes.
 */
const soUmaOferta = ({ genero, recusado_antes, nascimento_dito, em }: Consentimento, { nascimento }: Conta): boolean =>
  genero === 'dados' &&
  !recusado_antes &&
  [nascimento_dito || nascimento, nascimento].every((dito) => !precisaDeConsentimento(dito ?? '', new Date(em)));

/** Whoever asked as a child, and has told since to be an adult, is still that child to a guardian who refuses. */
function aQuemRecusam(conta: Conta, { genero, nascimento_dito: dito, em }: Consentimento, agora: string): Conta {
  const pediuEmCrianca = genero === 'dados' && !!dito && precisaDeConsentimento(dito, new Date(em));
  const fezSeAdulto = pediuEmCrianca && fez18(conta, agora) && !fez18({ nascimento: dito }, agora);
  return fezSeAdulto ? { ...conta, nascimento: dito } : conta;
}

/**
 * Takes a birth date back to the one that the account has here, also in the athlete's row and so on the phones. What the
 * athlete has granted as an adult ends.
 */
async function reporNascimento(momento: ComTabelas, atleta: Conta): Promise<void> {
  const { db, agora } = momento;
  await guardarNascimento(momento, atleta);
  await acabarConcessoes(momento, atleta.id);
  const perfil = await perfilDe(db, atleta.id);
  if (!perfil) return;
  const { nascimento: dataNascimento } = atleta;
  const escalao = escalaoDoNascimento(dataNascimento, new Date(agora));
  const dados = JSON.stringify({ ...JSON.parse(perfil.dados), dataNascimento, escalao });
  await gravar(db, { ...perfil, dados }, agora);
}

interface Resposta {
  /** The address whose reader answers. */
  de: string;
  estado: 'aceite' | 'recusado';
}

/**
 * Keeps a guardian's answer under the address of whoever gave it. The letter may be old: once guardians are linked to
 * the child only they answer, and the no of another one holds until the child asks again. Whoever said yes can take it
 * back until the athlete decides.
 */
export async function responderAoPedido(
  momento: ComTabelas,
  conta: Conta,
  pedido: Consentimento,
  { de, estado }: Resposta,
): Promise<void> {
  const { db, agora } = momento;
  const atleta = estado === 'recusado' ? aQuemRecusam(conta, pedido, agora) : conta;
  const quem = await encarregadoQueLe(db, atleta.id, de);
  const oMesmo =
    de === pedido.email || (!!quem && quem.id === (await encarregadoQueLe(db, atleta.id, pedido.email))?.id);
  const respondem = await quemResponde(db, atleta, pedido, agora);
  const retira =
    respondem.length > 0 &&
    pedido.estado === 'aceite' &&
    estado === 'recusado' &&
    oMesmo &&
    !(await respondeuBloqueado(db, pedido.id));
  if (!retira && !(respondem.length && quem) && !respondem.some(({ email }) => email === de)) {
    throw new Recusa(422, `${de} já não responde por ${atleta.nome}.`);
  }
  // From 15 on an athlete's profile asks no guardian about the photo: the no of somebody who has gone, or is blocked, is
  // then the other guardian's to take back.
  const pedeDeNovo = pedido.genero === 'dados' || atleta.menor === 1;
  const recusouQuemFicou = pedido.email !== '' && !(await respondeuBloqueado(db, pedido.id));
  if (pedido.estado === 'recusado' && !oMesmo && (pedeDeNovo || recusouQuemFicou)) {
    const eAgora = pedeDeNovo
      ? `Já houve uma recusa. ${atleta.nome} pode voltar a pedir, no perfil da app.`
      : 'Já houve uma recusa, e só quem a deu pode voltar atrás.';
    throw new Recusa(422, eAgora);
  }
  if (atleta !== conta) await reporNascimento(momento, atleta);
  const declina = estado === 'recusado' && soUmaOferta(pedido, atleta);
  await db.run(
    `UPDATE consentimentos SET estado = ?, respondido_em = ?, endereco_respondeu = ?, email = ?,
     codigo = iif(email = ?, codigo, ?) WHERE id = ?`,
    [declina ? 'declinado' : estado, agora, declina ? 0 : 1, de, de, novoCodigo(8), pedido.id],
  );
  const vale = estado === 'aceite' && !(await respondeuBloqueado(db, pedido.id));
  if (pedido.genero === 'dados' && vale) await responderPor(momento, atleta.id, de);
}

const O_QUE = {
  dados: 'guardar e partilhar os dados de treino.',
  ranking:
    'mostrar a fotografia nas classificações. Aparece ao lado do primeiro nome, da inicial do apelido, do escalão e do clube.',
};

/** The letter with a child's request. Its link leads to the page that stands for the one on which guardians answer. */
export async function cartaDoPedido(db: Db, { id, nome }: Pick<Conta, 'id' | 'nome'>, genero: Genero) {
  const pedido = await consentimentoDe(db, id, genero);
  return {
    assunto: 'Pedido de autorização',
    texto: [
      `${nomePublico(nome)} pede a tua autorização para ${O_QUE[genero]}`,
      `Vê o pedido e responde aqui: /_dev/decisoes#autorizacao-${pedido?.id}`,
    ].join('\n'),
  };
}

/**
 * Who answered, so that the family notices a stranger: always by the address, and by the name of its account rather than
 * the one that the child has typed. A blocked account is named nowhere.
 */
export async function quemLeOEndereco(db: Db, email: string): Promise<string | null> {
  const conta = await db.first<Pick<Conta, 'nome' | 'bloqueada'>>(
    'SELECT nome, bloqueada FROM contas WHERE email = ?',
    [email],
  );
  if (conta?.bloqueada) return null;
  // A name could pass for another address.
  return conta && !conta.nome.includes('@') ? `${conta.nome} (${email})` : email;
}

/** What guardians' answers have settled for an athlete; a no outlasts whoever gave it. */
export async function assente(db: Db, conta: number): Promise<Awaited<ReturnType<typeof apiConsentStatus>>['settled']> {
  if ((await encarregadosDe(db, conta)).length || (await quemRespondeu(db, conta))) return 'guardian';
  const nao = "SELECT 1 FROM consentimentos WHERE conta = ? AND (estado = 'recusado' OR recusado_antes)";
  return (await db.first(nao, [conta])) ? 'birth_date' : null;
}
