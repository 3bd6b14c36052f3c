import type { EscopoDaPartilha } from '@/data/api';
import type { Db } from '@/data/db';
import { enderecoPublico } from '../../dev/paginaPublica';
import type { Campo } from '../../http/entrada';
import { Recusa } from '../../http/recusa';
import { type Origem, type Pedido, rota, TODOS } from '../../http/rota';
import { confirmaPalavraPasse, resumo } from '../../http/segredos';
import { type Conta, contaDe } from '../../nucleo/conta';
import { analisesAcabadas, medicoesDe } from '../../nucleo/corpoDoAtleta';
import { exigirEducando, fez18 } from '../../nucleo/educandos';
import { paginaDoCodigo, paginaDosDados, paginaFechada } from './paginas';

const CAMINHO = '/partilha';

export const enderecoDaPartilha = (token: string, origem?: Origem): string =>
  enderecoPublico(`${CAMINHO}/${token}`, origem);

interface Partilha {
  id: number;
  atleta: string;
  encarregado: number;
  codigo: string;
  escopo: string;
  expira_em: string;
  revogada_em: string | null;
}

/** Whether a link opens: until its time is over or somebody withdraws it, and while its guardian has a say. */
export const abre = (
  { revogada_em, expira_em }: Pick<Partilha, 'revogada_em' | 'expira_em'>,
  { bloqueada }: Pick<Conta, 'bloqueada'>,
  atleta: Conta,
  agora: string,
): boolean => !revogada_em && expira_em > agora && !bloqueada && !fez18(atleta, agora);

type Visita = Pick<Pedido, 'db' | 'agora' | 'login' | 'tabelas' | 'depois'> & { params: { token: string } };

/** The link of this address and its child, while the link is open: it shows what its guardian may read at this moment. */
async function partilhaAberta(visita: Visita) {
  const { db, agora, params } = visita;
  const partilha = await db.first<Partilha>('SELECT * FROM partilhas WHERE resumo = ?', [resumo(params.token)]);
  const conta = partilha && (await contaDe(db, partilha.encarregado));
  if (!conta) return null;
  const educando = await exigirEducando({ ...visita, conta }, partilha.atleta).catch((erro: unknown) => {
    if (erro instanceof Recusa) return null;
    throw erro;
  });
  return educando && abre(partilha, conta, educando.atleta, agora) ? { ...partilha, linha: educando.linha } : null;
}

const contar = (db: Db, coluna: 'aberturas' | 'tentativas_falhadas', id: number) =>
  db.run(`UPDATE partilhas SET ${coluna} = ${coluna} + 1 WHERE id = ?`, [id]);

/**
 * A code as people type it, with blanks, dashes or small letters. It refuses nothing, since a refusal is JSON and no
 * page.
 */
const codigoEscrito: Campo<string> = {
  ler: (valor) => (typeof valor === 'string' ? valor.slice(0, 100).replace(/\W/g, '').toUpperCase() : ''),
};

export const rotasDaPagina = [
  rota({
    metodo: 'GET',
    caminho: `${CAMINHO}/:token`,
    quem: TODOS,
    faz: async (visita) => ((await partilhaAberta(visita)) ? paginaDoCodigo() : paginaFechada()),
  }),
  rota({
    metodo: 'POST',
    caminho: `${CAMINHO}/:token`,
    quem: TODOS,
    entrada: { codigo: codigoEscrito },
    async faz(visita) {
      const { db, agora, corpo, confirmar } = visita;
      const partilha = await partilhaAberta(visita);
      if (!partilha) return paginaFechada();
      let errado = false;
      try {
        await confirmar(agora, `partilha ${partilha.id}`, 'O código não está certo.', () => {
          errado = !confirmaPalavraPasse(corpo.codigo, partilha.codigo);
          return !errado;
        });
      } catch (recusa) {
        if (!(recusa instanceof Recusa)) throw recusa;
        // A page is returned and no refusal thrown, which would undo the count.
        if (errado) await contar(db, 'tentativas_falhadas', partilha.id);
        return paginaDoCodigo(recusa.message);
      }
      await contar(db, 'aberturas', partilha.id);
      const escopo: EscopoDaPartilha[] = JSON.parse(partilha.escopo);
      return paginaDosDados({
        nome: JSON.parse(partilha.linha.dados).nome,
        ate: partilha.expira_em,
        medicoes: escopo.includes('crescimento') ? await medicoesDe(db, partilha.linha.id) : undefined,
        analises: escopo.includes('postura') ? await analisesAcabadas(db, partilha.linha.id) : undefined,
      });
    },
  }),
];
