/*
 * Serves telestrations to the coach who draws them and the athlete they are about, from making one
 * to marking it as seen. Routes with an id in the path leave the question of rights to `quem`, so
 * their bodies don't ask again. The lists can't be judged by one right, so they fetch candidates
 * with `procurar` and sift them row by row with `soAsQue`.
 */
import type {
  apiMinhasTelestracoes,
  apiTelestracao,
  apiTelestracaoCriar,
  apiTelestracaoGravar,
  apiTelestracaoVisto,
  apiTelestracoesDoExercicio,
} from '@/data/api';
import { texto } from '../../http/entrada';
import { CONTA, rota } from '../../http/rota';
import { so } from '../../nucleo/direitos';
import { inserir } from '../../nucleo/inserir';
import { perfilDe } from '../../nucleo/linhas';
import { exigirEscrita } from '../direitos';
import { DOCUMENTO } from './campos';
import { ehOAtleta, ehOTreinador, O_ATLETA, O_TREINADOR, OS_DOIS, soAsQue } from './direitos';
import { comoDados, gravarTelestracao, lerTelestracao, procurar, responderCom } from './registos';

/**
 * The values passed with this condition have to come in the same order: coach, then item.
 */
const DO_ITEM = 't.treinador = ? AND t.item = ?';

export const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/telestracoes',
    quem: { ...so('treinador'), nome: 'um treinador que pode escrever sobre o atleta' },
    entrada: { atleta_id: texto({ min: 1 }), instance_item_id: texto({ min: 1, max: 200 }), titulo: DOCUMENTO.titulo },
    // The item isn't looked up: a session made on the pitch may not have been pushed yet.
    async faz(pedido): ReturnType<typeof apiTelestracaoCriar> {
      const { atleta_id, instance_item_id: item, titulo } = pedido.corpo;
      const treinador = pedido.conta.id;
      const { id: atleta } = await exigirEscrita(pedido, atleta_id);
      // Asking twice gives the same telestration: the row found is answered as it stands, and the
      // title sent with the second request is ignored. After a merge of two athletes several rows
      // can match, and the oldest is taken.
      const [primeira] = await procurar(pedido, `${DO_ITEM} AND t.atleta = ?`, [treinador, item, atleta]);
      const id = primeira?.id ?? (await inserir(pedido.db, 'telestracoes', { treinador, atleta, item, titulo }));
      return responderCom(pedido, id);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/telestracoes',
    quem: so('treinador'),
    async faz(pedido): ReturnType<typeof apiTelestracoesDoExercicio> {
      const doItem = await procurar(pedido, DO_ITEM, [pedido.conta.id, pedido.consulta.get('instance_item_id') ?? '']);
      // One exercise can have telestrations of several athletes. Those whose athlete the coach may
      // no longer write about are left out, without refusing the rest.
      return { telestracoes: (await soAsQue(ehOTreinador, pedido, doItem)).map((t) => comoDados(pedido, t)) };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/me/telestracoes',
    quem: CONTA,
    async faz(pedido): ReturnType<typeof apiMinhasTelestracoes> {
      const perfil = await perfilDe(pedido.db, pedido.conta.id);
      // An account without an athlete's profile gets an empty list, not an error.
      const suas = perfil ? await procurar(pedido, 't.atleta = ?', [perfil.id]) : [];
      // `procurar` gives the oldest first, so the list is turned round to start with the newest.
      return { telestracoes: (await soAsQue(ehOAtleta, pedido, suas)).reverse().map((t) => comoDados(pedido, t)) };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/telestracoes/:id',
    quem: OS_DOIS,
    faz: (pedido): ReturnType<typeof apiTelestracao> => responderCom(pedido, pedido.params.id),
  }),
  rota({
    metodo: 'PUT',
    caminho: '/telestracoes/:id',
    quem: O_TREINADOR,
    entrada: DOCUMENTO,
    async faz(pedido): ReturnType<typeof apiTelestracaoGravar> {
      await gravarTelestracao(pedido.db, pedido.params.id, pedido.corpo);
      return responderCom(pedido, pedido.params.id);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/telestracoes/:id',
    quem: O_TREINADOR,
    async faz({ db, params }) {
      // The clip and its addresses go too, through the `ON DELETE CASCADE` of their tables.
      await db.run('DELETE FROM telestracoes WHERE id = ?', [params.id]);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/telestracoes/:id/visto',
    quem: O_ATLETA,
    async faz(pedido): ReturnType<typeof apiTelestracaoVisto> {
      // The first time is the one that stays: if it was seen at 10:00 and the call comes again at
      // 10:05, 10:00 is written back and answered.
      const visto_em = (await lerTelestracao(pedido, pedido.params.id)).visto_em ?? pedido.agora;
      await pedido.db.run('UPDATE telestracoes SET visto_em = ? WHERE id = ?', [visto_em, pedido.params.id]);
      return { visto_em };
    },
  }),
];
