import type { apiListClubes, apiProporClube, PapeisDePessoal } from '@/data/api';
import type { Db } from '@/data/db';
import { texto, umDe } from '../http/entrada';
import { COM_SESSAO, CONTA, rota } from '../http/rota';
import type { Conta } from '../nucleo/conta';
import { A_ESCOLHA } from './aEscolha';
import { proporClube } from './propostas';

interface Quem {
  papel: string;
  quem_nomeia: string;
  pelo_quem: string;
}
const PELO_TREINADOR = { quem_nomeia: 'quem treina a equipa', pelo_quem: 'pelo treinador principal' };
const PELO_CLUBE = { quem_nomeia: 'quem dirige o clube', pelo_quem: 'pelo dirigente do clube' };

const clubesComo = (db: Db, conta: Conta, papel: string) =>
  db.all<{ entidade_id: number; nome: string }>(
    'SELECT c.id AS entidade_id, c.nome FROM papeis p JOIN clubes c ON c.id = p.clube WHERE p.conta = ? AND p.papel = ? ORDER BY c.nome',
    [conta.id, papel],
  );

/** The role for which somebody signed up, while they wait for a coach or a club to give it to them. */
function espera(
  conta: Conta,
  tem: { adjunto: unknown[]; coordenador: unknown[]; administrativo: unknown[] },
): Quem | null {
  if (conta.papel_pretendido === 'adjunto' && !tem.adjunto.length) return { papel: 'adjunto', ...PELO_TREINADOR };
  if (conta.papel_pretendido === 'coordenador' && !tem.coordenador.length)
    return { papel: 'coordenador', ...PELO_CLUBE };
  const administrativo = conta.perfil === 'administrativo' && !tem.administrativo.length;
  return administrativo ? { papel: 'administrativo', ...PELO_CLUBE } : null;
}

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/me/capacidades',
    quem: CONTA,
    async faz({ db, conta }): Promise<{ pessoal: PapeisDePessoal }> {
      const pessoal = {
        coordenador: await clubesComo(db, conta, 'coordenador'),
        administrativo: await clubesComo(db, conta, 'administrativo'),
        adjunto: await db.all<{ team_id: number; equipa: string }>(
          `SELECT e.id AS team_id, e.nome AS equipa FROM adjuntos j JOIN equipas e ON e.id = j.equipa
           WHERE j.conta = ? AND e.apagada = 0 ORDER BY e.nome`,
          [conta.id],
        ),
      };
      const a_espera = espera(conta, pessoal);
      return { pessoal: a_espera ? { a_espera, ...pessoal } : pessoal };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/clubes',
    quem: COM_SESSAO,
    faz: async ({ db, conta }): ReturnType<typeof apiListClubes> => ({
      clubes: await db.all(
        `SELECT id, tipo, estado AS proposal_status,
           iif(count(*) OVER (PARTITION BY nome COLLATE NOCASE) > 1, nome || coalesce(' (' || localidade || ')', ''), nome) AS nome
         FROM clubes WHERE ${A_ESCOLHA} ORDER BY nome`,
        [conta.id],
      ),
    }),
  }),
  rota({
    metodo: 'POST',
    caminho: '/clubes',
    quem: CONTA,
    entrada: { nome: texto({ min: 1, max: 120 }), tipo: umDe('clube', 'escola') },
    faz: (pedido): ReturnType<typeof apiProporClube> => proporClube(pedido, pedido.corpo),
  }),
];
