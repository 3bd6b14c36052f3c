/*
 * Keeps one still for each analysis and hands it out for six months, to the athlete and to who
 * filmed it. A phone never uploads the picture: it names a finished job, and the job gives the
 * athlete, the author and the view. The still may come before its analysis, so both routes look
 * for the analysis but can do without it.
 */
import type { Db } from '@/data/db';
import { texto } from '../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../http/recusa';
import { CONTA, Conteudo, rota } from '../http/rota';
import { atletasDoTreinador } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { perfilDe } from '../nucleo/linhas';
import type { Momento, Tabelas } from '../nucleo/tabela';
import { exigirEscrita, QUEM_ESCREVE } from './direitos';
import { exigirAnaliseLigada } from './interruptor';
import { lerAnalise } from './lerAnalise';
import { fotogramaDeExemplo } from './servico/exemplos';
import { trabalhoAcabado } from './servico/trabalhos';

interface Fotograma {
  analise: string;
  atleta: string;
  /** Who filmed it; null once that account is gone. */
  autor: number | null;
  base64: string;
  em: string;
}

/**
 * The placeholder takes the present moment. Reading and expiry share this one condition, so a
 * still past its time isn't served even if its row is still there: one of 1 January 10:00 ends on
 * 1 July at 10:00.
 */
const EM_PRAZO = "datetime(em, '+6 months') > datetime(?)";

const tabelas: Tabelas = {
  /** The still of an analysis' measured moment, a PNG. It usually arrives before the analysis. */
  fotogramas: {
    colunas: `
      analise TEXT PRIMARY KEY, atleta TEXT NOT NULL, autor INTEGER REFERENCES contas ON DELETE SET NULL,
      base64 TEXT NOT NULL, em TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
    caduca: `NOT ${EM_PRAZO}`,
  },
};

const lerFotograma = ({ db, agora }: Momento, analise: string) =>
  db.first<Fotograma>(`SELECT * FROM fotogramas WHERE analise = ? AND ${EM_PRAZO}`, [analise, agora]);

/** The first still of an analysis stays. */
export const guardarFotograma = (db: Db, { analise, atleta, autor, base64, em }: Fotograma) =>
  db.run('INSERT OR IGNORE INTO fotogramas (analise, atleta, autor, base64, em) VALUES (?, ?, ?, ?, ?)', [
    analise,
    atleta,
    autor,
    base64,
    em,
  ]);

const id = texto({ min: 1, max: 100 });
const semImagem = () => naoEncontrado('Não há imagem guardada desta análise.');

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/pose/snapshot',
    quem: { ...CONTA, nome: QUEM_ESCREVE },
    entrada: { analise_id: id, atleta_id: id, job_id: id, read_token: id },
    async faz(pedido) {
      const { db, agora, corpo } = pedido;
      const atleta = (await exigirEscrita(pedido, corpo.atleta_id)).id;
      await exigirAnaliseLigada(db, atleta);
      const trabalho = await trabalhoAcabado(pedido, corpo.job_id, corpo.read_token);
      // A 403 and not a 401, which would sign the phone out.
      if (trabalho?.atleta !== atleta) throw semDireito('O serviço não tem esta análise acabada para este atleta.');
      const analise = await lerAnalise(db, corpo.analise_id);
      if (analise?.apagada) throw new Recusa(422, 'Esta análise foi apagada.');
      if (analise && analise.atleta !== atleta) throw semDireito('Esta análise não é deste atleta.');
      const base64 = fotogramaDeExemplo(trabalho.vista);
      // The author is the one recorded in the job, not the caller, because it decides later which
      // coach may see the picture.
      await guardarFotograma(db, { analise: corpo.analise_id, atleta, autor: trabalho.autor, base64, em: agora });
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/pose/snapshot/:id',
    quem: { ...CONTA, nome: 'o próprio atleta, e o treinador que o filmou enquanto tiver acesso' },
    async faz(pedido) {
      const { db, conta, params } = pedido;
      const fotograma = await lerFotograma(pedido, params.id);
      // The analysis goes first, so that an athlete whose still is gone or expired is still known
      // and the checks below can run. The still's own athlete serves while the analysis hasn't
      // arrived.
      const atleta = (await lerAnalise(db, params.id))?.atleta ?? fotograma?.atleta;
      if (!atleta) throw semImagem();
      const proprio = (await perfilDe(db, conta.id))?.id === atleta;
      if (!proprio && !(await atletasDoTreinador(pedido)).some((a) => a.atleta === atleta)) throw semDireito();
      // Comes before the check for a missing still: switching off deletes the pictures, and the
      // answer must then be 403 for the switch and not 404.
      await exigirAnaliseLigada(db, atleta);
      if (fotograma?.atleta !== atleta) throw semImagem();
      // Once the author's account is gone `autor` is null and equals no account, which leaves the
      // picture to the athlete alone.
      if (!proprio && fotograma.autor !== conta.id) throw semDireito('Só o atleta e quem o filmou veem esta imagem.');
      return new Conteudo('image/png', Buffer.from(fotograma.base64, 'base64'));
    },
  }),
];

export const FOTOGRAMAS: Familia = { tabelas, rotas };
