import type { apiFisiosEE, apiResumosFisio } from '@/data/api';
import { texto } from '../http/entrada';
import { rota } from '../http/rota';
import { AUTORIZADA } from '../nucleo/acessos';
import { ATLETAS_COM_CONTA } from '../nucleo/atletaDaConta';
import { type Conta, chegaLhe, contaDoCodigo } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import { so } from '../nucleo/direitos';
import { encarregadoLe, exigirEducando, exigirFamilia, exigirQueDecida, FEZ_18, fez18 } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { resumosDe } from '../saude/notasDoFisio';

interface VinculoDoEducando extends Conta {
  vinculo: number;
  atleta_id: string;
  status: 'pendente' | 'aceite';
}

/** The physiotherapists whom a guardian links to a child. From the 18th birthday on they are the athlete's to remove. */
export const FISIOS: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/guardian/fisios',
      quem: so('encarregado', 'atleta'),
      async faz({ db, conta, agora }): ReturnType<typeof apiFisiosEE> {
        const fisios = await db.all<VinculoDoEducando>(
          `SELECT f.*, v.id AS vinculo, a.id AS atleta_id, v.estado AS status
           FROM vinculos v JOIN contas f ON f.id = v.fisio JOIN contas c ON c.id = v.atleta AND ${AUTORIZADA}
           JOIN ${ATLETAS_COM_CONTA} a ON a.conta = c.id
           WHERE v.estado IN ('pendente', 'aceite')
           AND ((c.id = ? AND ${FEZ_18}) OR c.id IN (SELECT atleta FROM educandos WHERE encarregado = ?)) ORDER BY f.nome`,
          [conta.id, diaLocal(agora), conta.id],
        );
        return {
          fisios: fisios.map(({ vinculo: id, atleta_id, status, ...fisio }) => ({
            id,
            atleta_id,
            fisio_nome: fisio.nome,
            status,
            sem_acesso: !chegaLhe(fisio, agora),
          })),
        };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/guardian/fisios',
      quem: so('encarregado'),
      entrada: { atleta_id: texto({ min: 1, max: 100 }), codigo: texto({ min: 1, max: 40 }) },
      async faz(pedido) {
        const { db, conta, corpo, agora, confirmarCodigo } = pedido;
        const { atleta } = await exigirEducando(pedido, corpo.atleta_id);
        exigirQueDecida(pedido, atleta);
        const fisio = await confirmarCodigo(
          agora,
          `fisio ${conta.id}`,
          'Não há nenhum fisioterapeuta com este código.',
          () => contaDoCodigo(db, corpo.codigo).then((c) => c?.tipo === 'fisio' && c),
        );
        await db.run(
          `INSERT INTO vinculos (fisio, atleta, estado, em) VALUES (?, ?, 'pendente', ?)
           ON CONFLICT (fisio, atleta) DO UPDATE SET estado = 'pendente', em = excluded.em WHERE estado <> 'aceite'`,
          [fisio.id, atleta.id, agora],
        );
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/guardian/fisios/:id/retirar',
      quem: so('encarregado', 'atleta'),
      async faz(pedido) {
        const { db, conta, params, agora } = pedido;
        const vinculo = await db.first<{ fisio: number; atleta: number }>(
          'SELECT fisio, atleta FROM vinculos WHERE id = ?',
          [params.id],
        );
        // The link has ended with the physiotherapist's account, which may have gone while the list stood open.
        if (!vinculo) return;
        const seu = vinculo.atleta === conta.id && fez18(conta, agora);
        const { linha, atleta } = await (seu ? exigirFamilia : exigirEducando)(pedido, vinculo.atleta);
        if (!seu) exigirQueDecida(pedido, atleta);
        await db.run(
          `UPDATE vinculos SET antes = iif(estado = 'aceite', json_insert(antes, '$[#]', json_array(em, ?)), antes),
           estado = 'retirado', em = ? WHERE id = ? AND estado <> 'retirado'`,
          [agora, agora, params.id],
        );
        // A prescription doesn't outlast whoever answers for it.
        await db.run(
          'UPDATE planos_fisio SET arquivado_em = ? WHERE fisio = ? AND atleta = ? AND arquivado_em IS NULL',
          [agora, vinculo.fisio, linha.id],
        );
      },
    }),
    rota({
      metodo: 'GET',
      caminho: '/guardian/resumos-fisio',
      quem: so('encarregado'),
      async faz(pedido): ReturnType<typeof apiResumosFisio> {
        const { linha, atleta } = await exigirEducando(pedido, pedido.consulta.get('atleta_id'));
        const resumos = await resumosDe(pedido.db, linha.id);
        return { resumos: resumos.filter(({ em }) => encarregadoLe(atleta, em, pedido.agora)) };
      },
    }),
  ],
};
