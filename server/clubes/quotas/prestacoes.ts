import type { apiMinhasQuotas, apiPrestacoes, EstadoDePrestacao, Prestacao } from '@/data/api';
import { ouNulo, texto, umDe } from '../../http/entrada';
import { naoEncontrado, Recusa } from '../../http/recusa';
import { CONTA, type Pedido, rota } from '../../http/rota';
import { decididoDeNovo } from '../../nucleo/apagarOuFundir';
import { diaLocal } from '../../nucleo/diaLocal';
import { DIA_ESCRITO } from '../campos';
import { clubesDaFamilia } from '../clubesDaFamilia';
import { clubeDoPedido, SECRETARIA } from '../direitos';
import { registarSuporte } from '../registarSuporte';
import { nomesNoClube, quemConsta } from '../registosDoClube';
import { emDia, passaNoFiltro, prestacoesDe, totaisDe } from './livro';

const FILTRO = ouNulo(umDe('pendente', 'em_atraso', 'paga', 'isenta', 'anulada'));
const NOTA = ouNulo(texto({ max: 300 }));
const UMA = '/entidades/:clube/prestacoes/:prestacao';

type Registado = Pick<Prestacao, 'pago_em' | 'metodo' | 'nota'>;

/**
 * An instalment only ever leaves "pendente" or goes back to it. Reopening keeps what was recorded, so that a payment
 * that was reopened by mistake can be put back.
 */
async function passarA(
  estado: EstadoDePrestacao,
  pedido: Pedido<{ clube: string; prestacao: string }>,
  registar: (antes: Registado) => Registado = (antes) => antes,
): Promise<void> {
  const { db, params } = pedido;
  const prestacao = await db.first<
    Registado & { id: number; estado: EstadoDePrestacao; atleta: string; quota: string; clube: string }
  >(
    `SELECT p.id, p.estado, p.pago_em, p.metodo, p.nota, p.atleta, q.nome AS quota, c.nome AS clube
     FROM prestacoes p JOIN quotas q ON q.id = p.quota JOIN clubes c ON c.id = q.clube WHERE q.clube = ? AND p.id = ?`,
    [params.clube, params.prestacao],
  );
  if (!prestacao) throw naoEncontrado('Esta prestação não existe.');
  const porPagar = prestacao.estado === 'pendente';
  if (porPagar === (estado === 'pendente')) {
    throw new Recusa(422, `Esta prestação já está ${porPagar ? 'por pagar' : prestacao.estado}.`);
  }
  const { pago_em, metodo, nota } = registar(prestacao);
  await db.run('UPDATE prestacoes SET estado = ?, pago_em = ?, metodo = ?, nota = ? WHERE id = ?', [
    estado,
    pago_em,
    metodo,
    nota,
    prestacao.id,
  ]);
  await decididoDeNovo(db, 'prestacoes', prestacao.id, 'estado');
  const { atleta, quota, clube } = prestacao;
  await registarSuporte(pedido, SECRETARIA, { atleta, motivo: `Quota ${estado}: ${quota}, ${clube}` });
}

const dispensar = (acao: 'isentar' | 'anular', estado: EstadoDePrestacao) =>
  rota({
    metodo: 'POST',
    caminho: `${UMA}/${acao}` as const,
    quem: SECRETARIA,
    entrada: { nota: NOTA },
    faz: (pedido) =>
      passarA(estado, pedido, ({ nota }) => ({
        pago_em: null,
        metodo: null,
        nota: pedido.corpo.nota?.trim() || nota,
      })),
  });

export const rotasDasPrestacoes = [
  rota({
    metodo: 'GET',
    caminho: '/entidades/:clube/prestacoes',
    quem: SECRETARIA,
    async faz(pedido): ReturnType<typeof apiPrestacoes> {
      const { db, agora, consulta } = pedido;
      const filtro = FILTRO.ler(consulta.get('estado') || null, 'estado');
      const { id: clube } = await clubeDoPedido(pedido);
      const nomes = new Map<string | null, string>(
        (await quemConsta(pedido, clube, 'prestacoes')).map(({ atleta_id, nome }) => [atleta_id, nome]),
      );
      const nomeDe = await nomesNoClube(pedido, clube);
      const todas = await prestacoesDe(db, clube, diaLocal(agora));
      return {
        prestacoes: todas
          .filter((prestacao) => !filtro || passaNoFiltro(prestacao, filtro))
          .map(({ atleta: id, nome: guardado, ...prestacao }) => {
            const nome = guardado ?? nomes.get(id);
            return { ...prestacao, atleta_nome: nome && nomeDe({ id, nome }) };
          }),
        totais: totaisDe(todas),
      };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: `${UMA}/pagar`,
    quem: SECRETARIA,
    entrada: { metodo: texto({ min: 1, max: 60 }), pago_em: DIA_ESCRITO, nota: NOTA },
    faz(pedido) {
      if (pedido.corpo.pago_em > diaLocal(pedido.agora)) {
        throw new Recusa(422, 'A data do pagamento não pode ser depois de hoje.');
      }
      const { metodo, pago_em, nota } = pedido.corpo;
      return passarA('paga', pedido, () => ({ pago_em, metodo: metodo.trim(), nota: nota?.trim() || null }));
    },
  }),
  dispensar('isentar', 'isenta'),
  dispensar('anular', 'anulada'),
  rota({ metodo: 'POST', caminho: `${UMA}/reabrir`, quem: SECRETARIA, faz: (pedido) => passarA('pendente', pedido) }),
  rota({
    metodo: 'GET',
    caminho: '/me/quotas',
    quem: CONTA,
    async faz({ db, conta, agora }): ReturnType<typeof apiMinhasQuotas> {
      const noClube = async (entidade_id: number, atleta_id: string, atleta_nome: string) => {
        const suas = await prestacoesDe(db, entidade_id, diaLocal(agora), atleta_id);
        const prestacoes = suas.map(({ atleta, nome, ...prestacao }) => ({ ...prestacao, atleta_nome }));
        return { entidade_id, em_dia: emDia(suas), por_pagar_centimos: totaisDe(suas).pendente, prestacoes };
      };
      const atletas = (await clubesDaFamilia(db, conta)).map(async ({ atleta_id, atleta_nome, clubes }) => ({
        atleta_id,
        clubes: await Promise.all(clubes.map(({ entidade_id }) => noClube(entidade_id, atleta_id, atleta_nome))),
      }));
      return { atletas: await Promise.all(atletas) };
    },
  }),
];
