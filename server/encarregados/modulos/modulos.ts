import type { ConsentimentoModulo, DecisaoDoModulo, EstadoDoModulo } from '@/data/api';
import type { Db } from '@/data/db';
import { clubesDoAtleta } from '../../clubes/atletasDoClube';
import { type Educando, fez18 } from '../../nucleo/educandos';

/** The kinds of data that take a consent of their own, and the tables that are emptied when there is none any more. */
export const MODULOS: Readonly<Record<string, { nome: string; tabelas: readonly string[] }>> = {
  escolar: { nome: 'Acompanhamento escolar', tabelas: ['testes_escolares'] },
  nutricao: { nome: 'Acompanhamento da alimentação', tabelas: [] },
};

interface Factos {
  /** The latest answer. */
  ultima: Pick<DecisaoDoModulo, 'decisao' | 'papel'> | undefined;
  /** The latest answer was a yes, and ended with the guardian who gave it. */
  acabou: boolean;
  /** A club has asked since. */
  pedido: boolean;
  temTexto: boolean;
  adulto: boolean;
}

/** A guardian's grant ends with the 18th birthday, or for the next guardian to answer; any no holds until a club asks again. */
function estadoDe({ ultima, acabou, pedido, temTexto, adulto }: Factos): EstadoDoModulo {
  // Granted as an adult, by somebody whose birth date was put right since.
  const deMenor = ultima?.decisao === 'aceite' && ultima.papel === 'atleta' && !adulto;
  if (acabou || deMenor) return temTexto ? 'por_responder' : 'sem_texto';
  if (ultima?.decisao === 'aceite') return adulto && ultima.papel === 'encarregado' ? 'caducado' : 'aceite';
  if (ultima && !pedido) return ultima.decisao;
  return temTexto ? 'por_responder' : 'sem_texto';
}

type DoModulo = Pick<ConsentimentoModulo, 'estado' | 'texto' | 'clubes' | 'historico'>;

/** How one athlete's consent for a module stands, whoever asks. */
export async function moduloDe(db: Db, { linha, atleta }: Educando, modulo: string, agora: string): Promise<DoModulo> {
  const texto = await db.first<NonNullable<ConsentimentoModulo['texto']>>(
    'SELECT id, versao, titulo, corpo FROM textos_de_modulos WHERE modulo = ? ORDER BY versao DESC LIMIT 1',
    [modulo],
  );
  const historico = await db.all<DecisaoDoModulo>(
    `SELECT d.id, d.decisao, c.nome AS por, d.papel, d.versao, d.em FROM decisoes_de_modulos d
     LEFT JOIN contas c ON c.id = d.conta WHERE d.atleta = ? AND d.modulo = ? ORDER BY d.em DESC, d.id DESC`,
    [linha.id, modulo],
  );
  const seus = (await clubesDoAtleta(db, linha.id)).map((clube) => clube.entidade_id);
  const pedidos = await db.all<{ nome: string; respondido: number }>(
    `SELECT c.nome, p.respondido FROM pedidos_de_modulos p JOIN clubes c ON c.id = p.clube
     WHERE p.atleta = ? AND p.modulo = ? AND p.clube IN (SELECT value FROM json_each(?)) ORDER BY c.nome`,
    [linha.id, modulo, JSON.stringify(seus)],
  );
  const acabou = await db.first('SELECT 1 FROM decisoes_de_modulos WHERE id = ? AND acabou_em IS NOT NULL', [
    historico[0]?.id ?? 0,
  ]);
  const estado = estadoDe({
    ultima: historico[0],
    acabou: !!acabou,
    pedido: pedidos.some(({ respondido }) => !respondido),
    temTexto: !!texto,
    adulto: fez18(atleta, agora),
  });
  return { estado, texto: texto ?? null, clubes: pedidos.map(({ nome }) => nome), historico };
}
