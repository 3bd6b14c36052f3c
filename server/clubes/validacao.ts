import type { apiEnviarDocumentoDoClube } from '@/data/api';
import { APOIO } from '@/data/apoio';
import type { Db } from '@/data/db';
import { addDays } from '@/data/dias';
import { diaMesAno } from '@/ui/datas';
import { Recusa } from '../http/recusa';
import { rota } from '../http/rota';
import { escreverEmail } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import type { Familia } from '../nucleo/familia';
import type { Momento, Tabelas } from '../nucleo/tabela';
import { PAPEL_ENVIADO } from './campos';
import { type Clube, clubeDoPedido, contasComPapel, PROVAR_CLUBE } from './direitos';
import { juntarClubes } from './eliminarClube';
import { paginaDoClube } from './paginaDoClube';
import { homonimosDe } from './propostas';

const DIAS_PARA_OUTRO_DOCUMENTO = 30;

const tabelas: Tabelas = {
  /** The document that waits for a decision. It is about whoever sent it, and goes with that account. */
  provas_de_clube: {
    colunas: `
      clube INTEGER PRIMARY KEY REFERENCES clubes ON DELETE CASCADE,
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      nome TEXT NOT NULL, tipo TEXT NOT NULL, base64 TEXT NOT NULL, em TEXT NOT NULL`,
    // A club that only its director ever saw goes too.
    aoApagarConta: ({ db }, conta) =>
      db.run(
        `DELETE FROM clubes WHERE estado = 'registado'
         AND id IN (SELECT clube FROM papeis WHERE conta = ? AND papel = 'dirigente')`,
        [conta.id],
      ),
  },
};

/** Anybody can type a tax number: it is taken only by who has proved to be that club, or is about to. */
export async function exigirNifLivre(db: Db, nif: string | null, menos: number | null = null): Promise<void> {
  const ocupado = "SELECT 1 FROM clubes WHERE nif = ? AND validacao IN ('pendente', 'validada') AND id IS NOT ?";
  if (await db.first(ocupado, [nif, menos])) {
    throw new Recusa(
      422,
      `Já há um clube registado com este NIF. Se és o novo dirigente, envia a ata de tomada de posse ao apoio ao utilizador: ${APOIO}`,
    );
  }
}

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/entidades/:clube/validacao',
    quem: PROVAR_CLUBE,
    entrada: { documento: PAPEL_ENVIADO },
    async faz(pedido): ReturnType<typeof apiEnviarDocumentoDoClube> {
      const { db, conta, corpo, agora } = pedido;
      const { id, validacao, nif } = await clubeDoPedido(pedido);
      if (validacao === 'validada') throw new Recusa(422, 'O clube já está validado.');
      await exigirNifLivre(db, nif, id);
      const { nome, tipo, base64 } = corpo.documento;
      await db.run(
        'INSERT OR REPLACE INTO provas_de_clube (clube, conta, nome, tipo, base64, em) VALUES (?, ?, ?, ?, ?, ?)',
        [id, conta.id, nome, tipo, base64, agora],
      );
      await db.run("UPDATE clubes SET validacao = 'pendente', motivo = NULL, prazo = NULL WHERE id = ?", [id]);
      return paginaDoClube(pedido, id);
    },
  }),
];

/** A decision uses the document up, and the director is told. */
async function encerrar({ db, agora }: Momento, clube: Clube, assunto: string, texto: string): Promise<void> {
  const { changes } = await db.run('DELETE FROM provas_de_clube WHERE clube = ?', [clube.id]);
  if (!changes) throw new Recusa(422, 'Este clube não tem nenhum documento em análise.');
  for (const { email } of await contasComPapel(db, clube.id, 'dirigente')) {
    await escreverEmail(db, email, assunto, texto, agora);
  }
}

/**
 * Coaches may have proposed the club before its director came. Its teams are then the proved club's. One that names no
 * town takes none from namesakes of different towns: it can't be both, and would read the children of a stranger's club.
 */
async function juntarHomonimos({ db }: Momento, clube: Clube): Promise<void> {
  const homonimos = await homonimosDe(db, clube, clube.id);
  const terras = new Set(homonimos.flatMap(({ localidade }) => localidade?.toLowerCase() ?? []));
  for (const { id, deserto, localidade } of homonimos) {
    if (deserto && !(localidade && terras.size > 1)) await juntarClubes(db, id, clube.id);
  }
}

export async function validarClube(momento: Momento, clube: Clube): Promise<void> {
  await encerrar(momento, clube, 'Clube validado', `O clube «${clube.nome}» está validado. Já podes juntar pessoas.`);
  await momento.db.run("UPDATE clubes SET validacao = 'validada', estado = 'approved' WHERE id = ?", [clube.id]);
  await juntarHomonimos(momento, clube);
}

export async function recusarProva(momento: Momento, clube: Clube, motivo: string): Promise<void> {
  if (!motivo) throw new Recusa(422, 'Escreve o motivo da recusa.');
  const prazo = addDays(diaLocal(momento.agora), DIAS_PARA_OUTRO_DOCUMENTO);
  const texto = `O documento de «${clube.nome}» não foi aceite: «${motivo}» Envia outro até ${diaMesAno(prazo)}.`;
  await encerrar(momento, clube, 'O documento do clube não foi aceite', texto);
  await momento.db.run("UPDATE clubes SET validacao = 'recusada', motivo = ?, prazo = ? WHERE id = ?", [
    motivo,
    prazo,
    clube.id,
  ]);
}

/** The proof that a director represents the club, and what is decided about it. */
export const VALIDACAO: Familia = { tabelas, rotas };
