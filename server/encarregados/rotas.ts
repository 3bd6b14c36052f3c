import type { apiConsentStatus, apiEducandos, apiGuardianClaim, Educando } from '@/data/api';
import { email, opcional, texto } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import { novoCodigo } from '../http/segredos';
import { ENDERECO_BLOQUEADO } from '../nucleo/acessos';
import { ATLETAS_COM_CONTA } from '../nucleo/atletaDaConta';
import { type Conta, contaDe } from '../nucleo/conta';
import { so } from '../nucleo/direitos';
import { exigirQueDecida, quemDecide, quemResponde } from '../nucleo/educandos';
import { lerLinha } from '../nucleo/linhas';
import {
  assente,
  type Consentimento,
  cartaDoPedido,
  consentimentoDe,
  type Genero,
  quemLeOEndereco,
  respondeuBloqueado,
} from './consentimento';
import { escreverCarta } from './escreverCarta';

interface PedidoAoEncarregado {
  atleta_id: string;
  guardian_email: string;
  guardian_name?: string;
}

async function pedir(autor: Autor, genero: Genero, corpo: PedidoAoEncarregado): Promise<void> {
  const { db, conta, agora } = autor;
  // The record of a minor may still be on the phone alone; one that the server holds has to be the athlete's own.
  const linha = await lerLinha(db, 'atletas', 0, corpo.atleta_id);
  if (linha && linha.dono !== conta.id) throw semDireito();
  // A consent that was given can't be asked for again: that would write over who gave it.
  if ((await consentimentoDe(db, conta.id, genero))?.estado === 'aceite') {
    throw new Recusa(422, 'O teu encarregado de educação já autorizou.');
  }
  const indicado = { email: corpo.guardian_email, nome: corpo.guardian_name ?? null };
  const respondem = await quemResponde(db, conta, indicado, agora);
  const [primeiro] = respondem;
  if (!primeiro) throw new Recusa(422, 'Já fizeste 18 anos: decides por ti, e não precisas de autorização.');
  await db.run(
    `INSERT INTO consentimentos (conta, atleta, genero, email, nome, estado, codigo, em, nascimento_dito)
     VALUES (?, ?, ?, ?, ?, 'pendente', ?, ?, ?) ON CONFLICT (conta, genero) DO UPDATE SET
     atleta = excluded.atleta, email = excluded.email, nome = excluded.nome, em = excluded.em, estado = 'pendente',
     respondido_em = NULL, nascimento_dito = max(nascimento_dito, excluded.nascimento_dito),
     recusado_antes = recusado_antes OR estado = 'recusado',
     codigo = iif(email = excluded.email, codigo, excluded.codigo),
     endereco_respondeu = endereco_respondeu AND email = excluded.email`,
    [conta.id, corpo.atleta_id, genero, primeiro.email, primeiro.nome, novoCodigo(8), agora, conta.nascimento ?? ''],
  );
  const { assunto, texto } = await cartaDoPedido(db, conta, genero);
  for (const { email } of respondem) await escreverCarta(autor, email, assunto, texto);
}

export const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/consents',
    quem: so('atleta'),
    entrada: { atleta_id: texto({ min: 1 }), guardian_email: email, guardian_name: opcional(texto({ max: 120 })) },
    faz: (pedido) => pedir(pedido, 'dados', pedido.corpo),
  }),
  rota({
    metodo: 'POST',
    caminho: '/consents/ranking',
    quem: so('atleta'),
    entrada: { atleta_id: texto({ min: 1 }), guardian_email: email },
    faz: (pedido) => pedir(pedido, 'ranking', pedido.corpo),
  }),
  rota({
    metodo: 'GET',
    caminho: '/consents/status',
    quem: so('atleta'),
    async faz({ db, conta, agora }): ReturnType<typeof apiConsentStatus> {
      // An adult waits for nobody's answer, also when one is still outstanding.
      const ler = async (genero: Genero) =>
        quemDecide(conta, agora) === 'atleta' ? null : consentimentoDe(db, conta.id, genero);
      const [dados, ranking] = [await ler('dados'), await ler('ranking')];
      const errado = dados?.estado === 'desconhecido';
      const pedido = [dados, ranking].find((k) => k && k.estado !== 'desconhecido');
      const [quem] = await quemResponde(db, conta, pedido ?? { email: '', nome: null }, agora);
      // A blocked guardian's yes counts because another guardian stands behind it: it is that one whom the family has
      // to notice.
      const deOutro = dados?.estado === 'aceite' && (await respondeuBloqueado(db, dados.id));
      const deQuem = deOutro ? quem?.email : dados?.email;
      return {
        status: dados?.estado ?? 'nenhum',
        allow_ranking: ranking?.estado === 'aceite',
        ranking_status: ranking?.estado ?? 'nenhum',
        guardian_email: quem?.email || null,
        answered_by: errado ? dados.email : dados?.respondido_em && deQuem ? await quemLeOEndereco(db, deQuem) : null,
        settled: await assente(db, conta.id),
      };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/guardian/educandos',
    quem: so('encarregado'),
    async faz({ db, conta, agora }): ReturnType<typeof apiEducandos> {
      const educandos = await db.all<Educando & Pick<Conta, 'nascimento'>>(
        `SELECT a.id AS atleta_id, c.nome, c.nascimento FROM educandos e JOIN contas c ON c.id = e.atleta
         JOIN ${ATLETAS_COM_CONTA} a ON a.conta = c.id WHERE e.encarregado = ? ORDER BY c.nome, c.id`,
        [conta.id],
      );
      return {
        educandos: educandos.map(({ nascimento, ...educando }) => ({
          ...educando,
          decide: quemDecide({ nascimento }, agora),
        })),
      };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/guardian/claim',
    quem: so('encarregado'),
    entrada: { codigo: texto({ max: 40 }) },
    async faz({ db, conta, corpo, agora, confirmarCodigo }): ReturnType<typeof apiGuardianClaim> {
      const codigo = corpo.codigo.trim().toUpperCase();
      const dado = await confirmarCodigo(
        agora,
        `educando ${conta.id}`,
        'Não há nenhuma autorização com este código.',
        () =>
          db.first<Consentimento>(
            `SELECT * FROM consentimentos k WHERE codigo = ? AND genero = 'dados' AND estado = 'aceite' AND NOT ${ENDERECO_BLOQUEADO}`,
            [codigo],
          ),
      );
      const atleta = await contaDe(db, dado.conta);
      if (atleta) exigirQueDecida({ agora }, atleta);
      // Whoever types a letter's code first counts as the reader of its address, whatever the account's own address is;
      // but a child's own address proves nothing about a guardian.
      const carta = dado.email === atleta?.email ? null : dado.email;
      const { changes } = await db.run(
        `INSERT OR IGNORE INTO educandos (encarregado, atleta, carta) SELECT ?1, ?2, iif(?3 <> ?4 AND EXISTS (
           SELECT 1 FROM educandos e JOIN contas c ON c.id = e.encarregado WHERE e.atleta = ?2 AND ?3 IN (c.email, e.carta)
         ), NULL, ?3)`,
        [conta.id, dado.conta, carta, conta.email],
      );
      // A guardian whose own address it is takes over as its reader, also where another one had typed that letter's
      // code.
      const { changes: tomou } = await db.run(
        'UPDATE educandos SET carta = NULL WHERE atleta = ? AND carta = ? AND encarregado <> ?',
        [dado.conta, conta.email, conta.id],
      );
      // The address stays proved, so that letters go on reaching it.
      const provar = 'UPDATE educandos SET carta = coalesce(carta, ?) WHERE atleta = ? AND encarregado = ?';
      if (tomou) await db.run(provar, [conta.email, dado.conta, conta.id]);
      // A code links one guardian, and is then replaced. A guardian who was linked already hasn't used it up: it is
      // meant for the other one.
      const novo = 'UPDATE consentimentos SET codigo = ? WHERE id = ?';
      if (changes || !carta) await db.run(novo, [novoCodigo(8), dado.id]);
      // What was asked and answered at the child's address becomes the guardian's own, to be taken back.
      const passar = 'UPDATE consentimentos SET email = ?, nome = NULL WHERE conta = ? AND email = ?';
      if (!carta) await db.run(passar, [conta.email, dado.conta, dado.email]);
      return { educando: atleta?.nome };
    },
  }),
];
