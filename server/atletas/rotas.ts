import type { apiCoachCode, apiCoachLinks, apiMyCoachLinks } from '@/data/api';
import { idadeAnos } from '@/data/idade';
import { diaMesAno } from '@/ui/datas';
import { escreverCarta } from '../encarregados/escreverCarta';
import { texto } from '../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../http/recusa';
import { type Autor, CONTA, type Direito, rota } from '../http/rota';
import { AUTORIZADA, acertarAcessos, exigirAutorizacao } from '../nucleo/acessos';
import { fundirComVolta } from '../nucleo/apagarOuFundir';
import { avisar } from '../nucleo/avisar';
import { acessoDe, contaDoCodigo } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import { so } from '../nucleo/direitos';
import { fez18 } from '../nucleo/educandos';
import { QUEM_TREINA, terminarLigacao } from '../nucleo/ligacoes';
import { type Linha, lerLinha } from '../nucleo/linhas';
import { nomePublico } from '../nucleo/nomePublico';
import { podeEscrever } from '../sync/receber';

interface Ligacao {
  id: number;
  treinador: number;
  atleta: number;
  estado: 'pendente' | 'aceite' | 'rejeitado' | 'terminada';
}

const ligacaoDe = ({ db, params }: { db: Autor['db']; params: object }) =>
  db.first<Ligacao>('SELECT * FROM ligacoes WHERE id = ?', [(params as { id: string }).id]);

const TREINADOR_DA_LIGACAO: Direito = {
  nome: 'o treinador a quem foi pedida',
  pode: async (pedido) => (await ligacaoDe(pedido))?.treinador === pedido.conta.id,
};
const PARTE_DA_LIGACAO: Direito = {
  nome: 'o treinador e o atleta da ligação',
  async pode(pedido) {
    const ligacao = await ligacaoDe(pedido);
    return ligacao?.treinador === pedido.conta.id || ligacao?.atleta === pedido.conta.id;
  },
};

/** The same answer again is no failure: the reply to the first may have been lost. */
async function responder(pedido: Autor & { params: { id: string } }, estado: 'aceite' | 'rejeitado'): Promise<void> {
  const antes = (await ligacaoDe(pedido))?.estado;
  if (antes === estado) return;
  if (antes !== 'pendente') throw new Recusa(422, 'Este pedido já não está à espera.');
  await pedido.db.run('UPDATE ligacoes SET estado = ?, em = ? WHERE id = ?', [estado, pedido.agora, pedido.params.id]);
}

/** Refuses to merge two athletes with different birth dates. Where either date isn't known, the coach's word counts. */
function exigirMesmoNascimento(...atletas: [Linha, Linha]): void {
  const [uma, outra] = atletas.map(({ dados }) => {
    const data = String(JSON.parse(dados).dataNascimento).slice(0, 10);
    return Number.isNaN(idadeAnos(data)) ? null : diaMesAno(data);
  });
  if (!uma || !outra || uma === outra) return;
  throw new Recusa(
    422,
    `As datas de nascimento são diferentes (${uma}, ${outra}). Se é o mesmo atleta, corrige a que está errada.`,
  );
}

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/coach/code',
    quem: CONTA,
    faz: async ({ conta }): ReturnType<typeof apiCoachCode> => ({ coach_code: conta.codigo }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/coach-links',
    quem: so('treinador'),
    faz: async ({ db, conta }): ReturnType<typeof apiCoachLinks> => ({
      links: await db.all(
        `SELECT g.id, g.estado AS status, c.nome AS athlete_nome, l.id AS atleta_id
         FROM ligacoes g JOIN contas c ON c.id = g.atleta
         LEFT JOIN linhas l ON l.user_id = c.id AND l.tabela = 'atletas' AND l.apagada = 0
         WHERE g.treinador = ? AND g.estado IN ('pendente', 'aceite') AND ${AUTORIZADA} ORDER BY g.em DESC`,
        [conta.id],
      ),
    }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/me/coach-links',
    quem: so('atleta'),
    faz: async ({ db, conta }): ReturnType<typeof apiMyCoachLinks> => ({
      links: await db.all(
        `SELECT g.id, g.estado AS status, ${QUEM_TREINA} AS coach_nome FROM ligacoes g LEFT JOIN contas t ON t.id = g.treinador
         WHERE g.atleta = ? AND g.estado <> 'terminada' ORDER BY g.em DESC`,
        [conta.id],
      ),
    }),
  }),
  rota({
    metodo: 'POST',
    caminho: '/coach-links',
    quem: so('atleta'),
    entrada: { coach_code: texto({ min: 1, max: 40 }) },
    async faz({ db, conta, corpo, agora, confirmarCodigo, depois }) {
      await exigirAutorizacao({ db, conta });
      const treinador = await confirmarCodigo(
        agora,
        `ligar ${conta.id}`,
        'Não há nenhum treinador com este código.',
        () => contaDoCodigo(db, corpo.coach_code).then((c) => c?.tipo === 'treinador' && c),
      );
      const retirada = 'SELECT 1 FROM ligacoes WHERE treinador = ? AND atleta = ? AND retirada';
      if (!fez18(conta, agora) && (await db.first(retirada, [treinador.id, conta.id]))) {
        throw new Recusa(422, 'O teu encarregado de educação retirou o acesso deste treinador.');
      }
      const seu = 'SELECT estado, em FROM ligacoes WHERE treinador = ? AND atleta = ?';
      const antes = await db.first<Pick<Ligacao, 'estado'> & { em: string }>(seu, [treinador.id, conta.id]);
      const valores = [treinador.id, conta.id, agora];
      const { changes } = await db.run(
        `INSERT INTO ligacoes (treinador, atleta, estado, em) VALUES (?, ?, 'pendente', ?)
         ON CONFLICT (treinador, atleta) DO UPDATE SET estado = 'pendente', em = excluded.em, retirada = 0
         WHERE estado <> 'aceite'`,
        valores,
      );
      // The coach isn't told when the two are linked already, or when the same request comes again after a lost reply.
      if (!changes || (antes?.estado === 'pendente' && diaLocal(antes.em) === diaLocal(agora))) return;
      const titulo = 'Novo pedido de ligação';
      const pedido = `${nomePublico(conta.nome)} pediu para se ligar a ti. Responde em Atletas ligados.`;
      await escreverCarta({ db, conta, agora }, treinador.email, titulo, pedido);
      await avisar({ db, depois }, treinador.id, {
        titulo,
        corpo: 'Um atleta pediu para se ligar a ti. Responde em Atletas ligados.',
        data: { screen: 'atletas-ligados' },
      });
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/coach-links/:id/accept',
    quem: TREINADOR_DA_LIGACAO,
    async faz(pedido) {
      if (acessoDe(pedido.conta, pedido.agora) === 'fechado') {
        throw semDireito('Verifica a tua conta para te ligares a atletas com conta.');
      }
      await responder(pedido, 'aceite');
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/coach-links/:id/reject',
    quem: TREINADOR_DA_LIGACAO,
    faz: (pedido) => responder(pedido, 'rejeitado'),
  }),
  rota({
    metodo: 'POST',
    caminho: '/coach-links/:id/revoke',
    quem: PARTE_DA_LIGACAO,
    async faz(pedido) {
      const ligacao = await ligacaoDe(pedido);
      if (ligacao) await terminarLigacao(pedido, ligacao);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/atletas/:origem/merge-into/:destino',
    quem: {
      nome: 'quem criou o primeiro registo e pode escrever no segundo',
      async pode(pedido) {
        await acertarAcessos(pedido.db, pedido.conta, pedido.agora);
        const origem = await lerLinha(pedido.db, 'atletas', 0, pedido.params.origem ?? '');
        const destino = await lerLinha(pedido.db, 'atletas', 0, pedido.params.destino ?? '');
        return origem?.dono === pedido.conta.id && !!destino && podeEscrever(pedido, destino);
      },
    },
    async faz(pedido) {
      const { db, params } = pedido;
      const origem = await lerLinha(db, 'atletas', 0, params.origem);
      const destino = await lerLinha(db, 'atletas', 0, params.destino);
      if (!origem || !destino || destino.apagada) throw naoEncontrado('Este atleta já não existe.');
      if (origem.user_id || origem.id === destino.id) throw new Recusa(422, 'Este perfil não se pode fundir.');
      if (!origem.apagada) {
        exigirMesmoNascimento(origem, destino);
        return fundirComVolta(pedido, origem, destino);
      }
      // The profile is gone. If it went into this same athlete, the request is a repeat after a lost reply and no
      // failure; otherwise it was deleted, or merged into somebody else.
      const feita = await db.first('SELECT 1 FROM fusoes WHERE origem = ? AND destino = ?', [origem.id, destino.id]);
      if (!feita) throw naoEncontrado('Este atleta já não existe.');
    },
  }),
];
