import type { apiAtualizarQuota, apiCriarQuota, apiGerarQuota, apiQuotas, Quota } from '@/data/api';
import type { Db, Valor } from '@/data/db';
import { type Campo, logico, opcional, texto, umDe } from '../../http/entrada';
import { naoEncontrado, Recusa } from '../../http/recusa';
import { rota } from '../../http/rota';
import { diaLocal } from '../../nucleo/diaLocal';
import { inserir } from '../../nucleo/inserir';
import { mudar } from '../../nucleo/mudar';
import { clubeDoPedido, SECRETARIA } from '../direitos';
import { mesmoNome } from '../mesmoNome';
import { acertarPendentes, gerar, type QuotaGuardada } from './livro';
import { prazos } from './prazos';

// The office reads these refusals as they are, so they speak of the form and not of its fields' names.
const inteiroEntre = (min: number, max: number, recusa: string): Campo<number> => ({
  ler(valor) {
    if (typeof valor === 'number' && Number.isInteger(valor) && valor >= min && valor <= max) return valor;
    throw new Recusa(422, recusa);
  },
});
const CENTIMOS = inteiroEntre(0, 10_000_000, 'O valor tem de estar entre 0 e 100 000 €, em cêntimos inteiros.');
const DIA_DO_MES = inteiroEntre(1, 28, 'O dia de vencimento tem de estar entre 1 e 28.');
const NOME = texto({ min: 2, max: 120 });

const quotasDe = (db: Db, clube: number) =>
  db.all<QuotaGuardada>('SELECT * FROM quotas WHERE clube = ? ORDER BY id', [clube]);

export async function lerQuota(db: Db, clube: Valor, id: Valor): Promise<QuotaGuardada> {
  const quota = await db.first<QuotaGuardada>('SELECT * FROM quotas WHERE clube = ? AND id = ?', [clube, id]);
  if (!quota) throw naoEncontrado('Esta quota não existe.');
  return quota;
}

function paraFora(guardada: QuotaGuardada, hoje: string): Quota {
  const { clube, criada_em, ativa, ...quota } = guardada;
  return { ...quota, ativa: !!ativa, periodo: prazos(guardada, hoje).periodo };
}

/**
 * Refuses a name that another fee of the club has. That also keeps a request that is sent again after a lost reply from
 * charging everybody twice.
 */
async function nomeLivre(db: Db, clube: number, pedido: string, daQuota?: number): Promise<string> {
  const nome = pedido.trim();
  const repetido = (await quotasDe(db, clube)).some((outra) => outra.id !== daQuota && mesmoNome(outra.nome, nome));
  if (repetido) throw new Recusa(422, 'O clube já tem uma quota com este nome.');
  return nome;
}

export const rotasDasQuotas = [
  rota({
    metodo: 'GET',
    caminho: '/entidades/:clube/quotas',
    quem: SECRETARIA,
    async faz(pedido): ReturnType<typeof apiQuotas> {
      const quotas = await quotasDe(pedido.db, (await clubeDoPedido(pedido)).id);
      return { quotas: quotas.map((quota) => paraFora(quota, diaLocal(pedido.agora))) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/entidades/:clube/quotas',
    quem: SECRETARIA,
    entrada: {
      nome: NOME,
      valor_centimos: CENTIMOS,
      periodicidade: umDe('mensal', 'anual', 'unica'),
      dia_vencimento: DIA_DO_MES,
    },
    async faz(pedido): ReturnType<typeof apiCriarQuota> {
      const { db, corpo } = pedido;
      const { id: clube } = await clubeDoPedido(pedido);
      const hoje = diaLocal(pedido.agora);
      const id = await inserir(db, 'quotas', {
        clube,
        nome: await nomeLivre(db, clube, corpo.nome),
        valor_centimos: corpo.valor_centimos,
        periodicidade: corpo.periodicidade,
        dia_vencimento: corpo.dia_vencimento,
        criada_em: hoje,
      });
      const quota = await lerQuota(db, clube, id);
      return { quota: paraFora(quota, hoje), geradas: await gerar(db, quota, hoje) };
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/entidades/:clube/quotas/:quota',
    quem: SECRETARIA,
    entrada: {
      nome: opcional(NOME),
      valor_centimos: opcional(CENTIMOS),
      dia_vencimento: opcional(DIA_DO_MES),
      ativa: opcional(logico),
    },
    async faz({ db, params, corpo, agora }): ReturnType<typeof apiAtualizarQuota> {
      const { id, clube, ...antes } = await lerQuota(db, params.clube, params.quota);
      const { valor_centimos, dia_vencimento, ativa } = corpo;
      const nome = corpo.nome === undefined ? undefined : await nomeLivre(db, clube, corpo.nome, id);
      await mudar(db, 'quotas', { id }, { nome, valor_centimos, dia_vencimento, ativa });
      const quota = await lerQuota(db, clube, id);
      const hoje = diaLocal(agora);
      const nadaMuda = Object.values(corpo).every((valor) => valor === undefined);
      await acertarPendentes(db, quota, hoje, {
        valor: valor_centimos !== undefined || nadaMuda,
        dia: quota.dia_vencimento !== antes.dia_vencimento && quota.periodicidade !== 'unica',
      });
      return { quota: paraFora(quota, hoje) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/entidades/:clube/quotas/:quota/gerar',
    quem: SECRETARIA,
    entrada: { periodo: opcional(texto()) },
    async faz({ db, params, corpo, agora }): ReturnType<typeof apiGerarQuota> {
      const quota = await lerQuota(db, params.clube, params.quota);
      if (!quota.ativa) throw new Recusa(422, 'Uma quota inativa não gera prestações.');
      const hoje = diaLocal(agora);
      // The question was read on a screen that may stand open since another month.
      if (corpo.periodo !== undefined && corpo.periodo !== prazos(quota, hoje).periodo) {
        throw new Recusa(409, 'Entretanto isto já mudou. Vê como está agora.');
      }
      return { geradas: await gerar(db, quota, hoje) };
    },
  }),
];
