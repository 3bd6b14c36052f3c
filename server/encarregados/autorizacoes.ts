import type { Autorizacoes, apiAtualizarAutorizacoes, apiAutorizacoes } from '@/data/api';
import { definirAnaliseTecnica } from '../analises/interruptor';
import { logico, opcional, texto } from '../http/entrada';
import { semDireito } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import { novoCodigo } from '../http/segredos';
import { retida } from '../nucleo/acessos';
import { analiseTecnicaLigada } from '../nucleo/analiseTecnicaLigada';
import { ehEncarregado, so } from '../nucleo/direitos';
import { comConta, type Educando, encarregadoQueLe, exigirEducando, exigirQueDecida } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { consentimentoDe, quemLeOEndereco, responderAoPedido } from './consentimento';
import { fotoAutorizada } from './fotoNoRanking';

/** Keeps a guardian's answer about the photo in rankings as if it came by letter, whether or not the child has asked. */
async function decidirFoto(pedido: Autor, educando: Educando, sim: boolean): Promise<void> {
  const { db, conta, agora } = pedido;
  const { linha, atleta } = educando;
  exigirQueDecida(pedido, atleta);
  const estado = sim ? 'aceite' : 'recusado';
  const antes = await consentimentoDe(db, atleta.id, 'ranking');
  // The other parent's no stands already, and stays theirs to take back.
  if (!sim && antes?.estado === estado) return;
  if (antes) return responderAoPedido(pedido, atleta, antes, { de: conta.email, estado });
  await db.run(
    `INSERT INTO consentimentos (conta, atleta, genero, email, nome, estado, codigo, em, respondido_em, endereco_respondeu)
     VALUES (?, ?, 'ranking', ?, ?, ?, ?, ?, ?, 1)`,
    [atleta.id, linha.id, conta.email, conta.nome, estado, novoCodigo(8), agora, agora],
  );
}

const lerInterruptores = async ({ db, agora }: Autor, { linha, atleta }: Educando) => ({
  allow_ranking: await fotoAutorizada(db, atleta, agora),
  allow_pose: await analiseTecnicaLigada(db, linha.id),
});

/** Why the caller may read nothing of their own child; null while they may. */
async function porqueFechada({ db, conta }: Autor, atletaId: string | null): Promise<Autorizacoes['fechada'] | null> {
  const educando = atletaId && (await comConta(db, atletaId));
  if (!educando || !(await ehEncarregado(db, conta, educando.atleta.id)) || !(await retida(db, educando.atleta.id))) {
    return null;
  }
  const pedido = await consentimentoDe(db, educando.atleta.id, 'dados');
  const recusou = pedido?.estado === 'recusado' && pedido.email;
  const quem = recusou ? await encarregadoQueLe(db, educando.atleta.id, recusou) : null;
  const sua = quem?.id === conta.id;
  return {
    sua,
    pode_voltar: sua || pedido?.estado === 'pendente',
    // Guardians know each other by name, and needn't know each other's address.
    por: recusou ? (quem?.nome ?? (await quemLeOEndereco(db, recusou))) : null,
    em: recusou ? pedido.respondido_em : null,
  };
}

/** A guardian's yes to the account itself, in the app: after their own no, or in place of the answer to a letter. */
async function voltarAAutorizar(pedido: Autor, atletaId: string): Promise<void> {
  const { db, conta } = pedido;
  const atleta = (await comConta(db, atletaId))?.atleta;
  if (!atleta || !(await ehEncarregado(db, conta, atleta.id))) throw semDireito();
  const daConta = await consentimentoDe(db, atleta.id, 'dados');
  if (!daConta) throw semDireito();
  // Done already: only the reply to an earlier try was lost.
  if (daConta.estado === 'aceite') return;
  await responderAoPedido(pedido, atleta, daConta, { de: conta.email, estado: 'aceite' });
}

/** What a guardian allows of one child. */
export const AUTORIZACOES: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/guardian/autorizacoes',
      quem: so('encarregado'),
      async faz(pedido): ReturnType<typeof apiAutorizacoes> {
        const atletaId = pedido.consulta.get('atleta_id');
        // While the account has no consent, a guardian can read nothing of the child, but learns here why.
        const fechada = await porqueFechada(pedido, atletaId);
        if (fechada) return { granted_at: null, allow_ranking: false, allow_pose: false, fechada };
        const educando = await exigirEducando(pedido, atletaId);
        const daConta = await consentimentoDe(pedido.db, educando.atleta.id, 'dados');
        return {
          granted_at: daConta?.estado === 'aceite' ? daConta.respondido_em : null,
          ...(await lerInterruptores(pedido, educando)),
        };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/guardian/autorizacoes',
      quem: so('encarregado'),
      entrada: {
        atleta_id: texto({ min: 1, max: 100 }),
        allow_ranking: opcional(logico),
        allow_pose: opcional(logico),
        allow_account: opcional(logico),
      },
      async faz(pedido): ReturnType<typeof apiAtualizarAutorizacoes> {
        const { atleta_id, allow_ranking, allow_pose, allow_account } = pedido.corpo;
        if (allow_account) await voltarAAutorizar(pedido, atleta_id);
        const educando = await exigirEducando(pedido, atleta_id);
        if (allow_ranking !== undefined) await decidirFoto(pedido, educando, allow_ranking);
        // From the 18th birthday on a guardian can't switch technical analysis off, but can still take back a "no" of
        // earlier days: the athlete has no such switch.
        if (allow_pose === false) exigirQueDecida(pedido, educando.atleta);
        if (allow_pose !== undefined) await definirAnaliseTecnica(pedido, educando.linha.id, allow_pose);
        return lerInterruptores(pedido, educando);
      },
    }),
  ],
};
