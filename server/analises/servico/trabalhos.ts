import { resumo } from '../../http/segredos';
import type { Momento, Tabelas } from '../../nucleo/tabela';
import type { Vista } from './exemplos';

/** The service stands under the API's own address, so that a phone's network conditions hold for both. */
export const CAMINHO_DO_SERVICO = '/servico-de-analise';

/** An upload token lives longer than the phone lets an upload take. */
export const VIDA_DO_TOKEN_MS = 20 * 60_000;
/**
 * A phone fetches the result when somebody next opens the analyses there, and has no copy of the clip left: neither a
 * weekend nor the holidays may cost a coach what was filmed.
 */
export const VIDA_DO_TRABALHO_MS = 30 * 24 * 3_600_000;

export const daquiA = (agora: string, ms: number) => new Date(Date.parse(agora) + ms).toISOString();

interface Trabalho {
  id: string;
  /** Hash of the read token. */
  leitura: string;
  atleta: string;
  autor: number | null;
  vista: Vista;
  /** What a poll gets from `acaba` on, as JSON. */
  resultado: string;
  /** The status with which polls are refused until `acaba`. */
  recusa: number | null;
  acaba: string;
  expira: string;
}

export const tabelas: Tabelas = {
  /** Upload tokens that have not served yet, by their hash. */
  tokens_de_envio: {
    colunas: `
      resumo TEXT PRIMARY KEY, atleta TEXT NOT NULL, autor INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      expira TEXT NOT NULL`,
    atleta: ['atleta'],
    caduca: 'expira <= ?',
  },
  /** The service's jobs. Their videos are never kept. */
  trabalhos_de_analise: {
    colunas: `
      id TEXT PRIMARY KEY, leitura TEXT NOT NULL, atleta TEXT NOT NULL,
      autor INTEGER REFERENCES contas ON DELETE SET NULL, vista TEXT NOT NULL, resultado TEXT NOT NULL, recusa INTEGER,
      acaba TEXT NOT NULL, expira TEXT NOT NULL`,
    atleta: ['atleta'],
    caduca: 'expira <= ?',
  },
  /** What the service was told to answer to each phone's next uploads. */
  respostas_combinadas: {
    colunas: 'id INTEGER PRIMARY KEY AUTOINCREMENT, telefone TEXT NOT NULL, resposta TEXT NOT NULL',
    semPessoas: true,
  },
};

export const lerTrabalho = ({ db, agora }: Momento, id: string) =>
  db.first<Trabalho>('SELECT * FROM trabalhos_de_analise WHERE id = ? AND expira > ?', [id, agora]);

/** The job that this token opens, when it is done. */
export async function trabalhoAcabado(momento: Momento, id: string, token: string): Promise<Trabalho | null> {
  const trabalho = await lerTrabalho(momento, id);
  if (trabalho?.leitura !== resumo(token) || trabalho.acaba > momento.agora) return null;
  return JSON.parse(trabalho.resultado).status === 'done' ? trabalho : null;
}
