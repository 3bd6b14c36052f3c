import type { DadosEscolares, TesteEscolar } from '@/data/api';
import type { Db } from '@/data/db';
import { moduloDe } from '../encarregados/modulos/modulos';
import { semDireito } from '../http/recusa';
import type { Autor, Direito } from '../http/rota';
import { atletasDoTreinador, ehTreinadorDe } from '../nucleo/direitos';
import { comConta, daFamilia, type Educando, fez18 } from '../nucleo/educandos';

export const MODULO = 'escolar';

const autorizado = async ({ db, agora }: Autor, deQuem: Educando) =>
  (await moduloDe(db, deQuem, MODULO, agora)).estado === 'aceite';

/** The athletes whose school follow-up this coach may see, by name. */
export async function acompanhados(autor: Autor): Promise<{ atleta_id: string; atleta_nome: string }[]> {
  const seus = (await atletasDoTreinador(autor)).filter((a) => !a.so_leitura).map((a) => a.atleta);
  const comResposta = await autor.db.all<{ atleta: string }>(
    `SELECT DISTINCT atleta FROM decisoes_de_modulos
     WHERE modulo = ? AND decisao = 'aceite' AND atleta IN (SELECT value FROM json_each(?))`,
    [MODULO, JSON.stringify(seus)],
  );
  const achados: { atleta_id: string; atleta_nome: string }[] = [];
  for (const { atleta } of comResposta) {
    const deQuem = await comConta(autor.db, atleta);
    if (!deQuem || !(await autorizado(autor, deQuem))) continue;
    achados.push({ atleta_id: atleta, atleta_nome: JSON.parse(deQuem.linha.dados).nome });
  }
  return achados.sort((a, b) => a.atleta_nome.localeCompare(b.atleta_nome, 'pt'));
}

async function acompanha(autor: Autor, atletaId: string): Promise<boolean> {
  const deQuem = (await ehTreinadorDe(autor, atletaId)) && (await comConta(autor.db, atletaId));
  return !!deQuem && (await autorizado(autor, deQuem));
}

type Acesso = Educando & Pick<DadosEscolares, 'estado' | 'pode_escrever' | 'pode_apagar'>;

/**
 * What the athlete and, until the 18th birthday, the guardians may do. A guardian's grant ends that day: until the
 * athlete answers, the tests are the athlete's alone, to read and to delete.
 */
export async function daEscola(autor: Autor, atletaId: string | undefined): Promise<Acesso | null> {
  const deQuem = await daFamilia(autor, atletaId);
  const proprio = deQuem?.atleta.id === autor.conta.id;
  if (!deQuem || (!proprio && fez18(deQuem.atleta, autor.agora))) return null;
  const { estado } = await moduloDe(autor.db, deQuem, MODULO, autor.agora);
  const aceite = estado === 'aceite';
  return { ...deQuem, estado, pode_escrever: aceite, pode_apagar: aceite || estado === 'caducado' };
}

export const LE: Direito = {
  nome: 'o atleta, o encarregado até aos 18 anos e, com autorização, o treinador do atleta',
  pode: async (pedido) =>
    !!(await daEscola(pedido, pedido.params.atletaId)) || acompanha(pedido, pedido.params.atletaId ?? ''),
};

/** The athlete or a guardian, where they may do this; also for a test that is named by its id. */
export async function exigirEscola(autor: Autor, atletaId: string | undefined, pode: 'pode_escrever' | 'pode_apagar') {
  const escola = await daEscola(autor, atletaId);
  if (!escola?.[pode]) throw semDireito('Sem autorização válida para o acompanhamento escolar.');
  return escola;
}

export const ESCREVE: Direito = {
  nome: 'o atleta e o encarregado até aos 18 anos, enquanto o acompanhamento escolar estiver autorizado',
  pode: async (pedido) => !!(await exigirEscola(pedido, pedido.params.atletaId, 'pode_escrever')),
};

export const lerTeste = (db: Db, id: string | undefined) =>
  db.first<TesteEscolar & { atleta: string }>('SELECT * FROM testes_escolares WHERE id = ?', [id ?? '']);

export const noTeste = (pode: 'pode_escrever' | 'pode_apagar', nome: string): Direito => ({
  nome,
  async pode(pedido) {
    const atleta = (await lerTeste(pedido.db, pedido.params.testeId))?.atleta;
    // Somebody else's test and one that isn't there get the same answer, so that nobody finds out which tests there
    // are.
    if (!(await daEscola(pedido, atleta))) throw semDireito('Este teste já foi apagado, ou não é teu.');
    return !!(await exigirEscola(pedido, atleta, pode));
  },
});
