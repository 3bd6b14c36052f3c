import type { apiEeSugestoes } from '@/data/api';
import type { Db } from '@/data/db';
import { type Direito, rota } from '../http/rota';
import { umaVez } from '../http/umaVez';
import type { Conta } from '../nucleo/conta';
import { so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { perfilDe } from '../nucleo/linhas';

interface Sugestao {
  id: number;
  treinador: string;
  em: string;
  atleta: number;
  atleta_nome: string;
}

/** Made up, one from each coach of the guardian's children, until analyses have records of their own. */
const sugestoesPara = (db: Db, conta: Conta) =>
  db.all<Sugestao>(
    `SELECT l.id, t.nome AS treinador, l.em, a.id AS atleta, a.nome AS atleta_nome
     FROM educandos e JOIN ligacoes l ON l.atleta = e.atleta AND l.estado = 'aceite'
     JOIN contas t ON t.id = l.treinador JOIN contas a ON a.id = l.atleta
     WHERE e.encarregado = ? AND NOT EXISTS (
       SELECT 1 FROM operacoes o WHERE o.conta = e.encarregado AND o.id = 'sugestao-' || l.id)
     ORDER BY l.id`,
    [conta.id],
  );

const DO_ENCARREGADO: Direito = {
  nome: 'o encarregado a quem foi feita a sugestão',
  pode: async ({ db, conta, params }) => (await sugestoesPara(db, conta)).some((s) => String(s.id) === params.id),
};

const responder = (resposta: 'aceitar' | 'dispensar') =>
  rota({
    metodo: 'POST',
    caminho: `/guardian/sugestoes/:id/${resposta}`,
    quem: DO_ENCARREGADO,
    faz: (pedido) => umaVez(pedido, `sugestao-${(pedido.params as { id: string }).id}`, async () => ({ resposta })),
  });

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/guardian/sugestoes',
    quem: so('encarregado'),
    async faz({ db, conta }): ReturnType<typeof apiEeSugestoes> {
      const sugestoes = (await sugestoesPara(db, conta)).map(async ({ atleta, ...resto }) => ({
        ...resto,
        vista: 'frontal',
        atleta_id: (await perfilDe(db, atleta))?.id ?? `self-${atleta}`,
      }));
      return { sugestoes: await Promise.all(sugestoes) };
    },
  }),
  responder('aceitar'),
  responder('dispensar'),
];

export const SUGESTOES: Familia = { rotas };
