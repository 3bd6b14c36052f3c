import type { apiAtualizarAutorizacoes, apiAutorizacoes } from '@/data/api';
import { definirAnaliseTecnica } from '../analises/interruptor';
import { logico, opcional, texto } from '../http/entrada';
import { type Autor, rota } from '../http/rota';
import { novoCodigo } from '../http/segredos';
import { analiseTecnicaLigada } from '../nucleo/analiseTecnicaLigada';
import { so } from '../nucleo/direitos';
import { type Educando, exigirEducando, exigirQueDecida } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { consentimentoDe } from './consentimento';
import { fotoAutorizada } from './fotoNoRanking';

/** The guardian answers as to a letter, whether or not the child has asked. */
async function decidirFoto(autor: Autor, educando: Educando, sim: boolean): Promise<void> {
  const { db, conta, agora } = autor;
  const { linha, atleta } = educando;
  exigirQueDecida(autor, atleta);
  await db.run(
    `INSERT INTO consentimentos (conta, atleta, genero, email, nome, estado, codigo, em, respondido_em, endereco_respondeu)
     VALUES (?, ?, 'ranking', ?, ?, ?, ?, ?, ?, 1) ON CONFLICT (conta, genero) DO UPDATE SET
     email = excluded.email, nome = excluded.nome, estado = excluded.estado,
     respondido_em = excluded.respondido_em, endereco_respondeu = 1`,
    [atleta.id, linha.id, conta.email, conta.nome, sim ? 'aceite' : 'recusado', novoCodigo(8), agora, agora],
  );
}

const lerInterruptores = async ({ db, agora }: Autor, { linha, atleta }: Educando) => ({
  allow_ranking: await fotoAutorizada(db, atleta, agora),
  allow_pose: await analiseTecnicaLigada(db, linha.id),
});

/** What a guardian allows of one child. */
export const AUTORIZACOES: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/guardian/autorizacoes',
      quem: so('encarregado'),
      async faz(pedido): ReturnType<typeof apiAutorizacoes> {
        const educando = await exigirEducando(pedido, pedido.consulta.get('atleta_id'));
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
      },
      async faz(pedido): ReturnType<typeof apiAtualizarAutorizacoes> {
        const { atleta_id, allow_ranking, allow_pose } = pedido.corpo;
        const educando = await exigirEducando(pedido, atleta_id);
        if (allow_ranking !== undefined) await decidirFoto(pedido, educando, allow_ranking);
        // An adult has no such switch, so a guardian can still take back a "no" of earlier days.
        if (allow_pose === false) exigirQueDecida(pedido, educando.atleta);
        if (allow_pose !== undefined) await definirAnaliseTecnica(pedido, educando.linha.id, allow_pose);
        return lerInterruptores(pedido, educando);
      },
    }),
  ],
};
