import type {
  apiCreateTeam,
  apiGetTeam,
  apiListTeams,
  apiNomearAdjunto,
  apiRetirarAdjunto,
  apiTeamStaff,
} from '@/data/api';
import { MAXIMOS_DA_EQUIPA } from '@/data/api/maximos';
import type { Db } from '@/data/db';
import { A_ESCOLHA } from '../clubes/aEscolha';
import { inteiro, opcional, ouNulo, texto } from '../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../http/recusa';
import { type Autor, CONTA, rota } from '../http/rota';
import { umaVez } from '../http/umaVez';
import { atletaConhecido } from '../nucleo/atletaConhecido';
import { contaDoCodigo } from '../nucleo/conta';
import { so } from '../nucleo/direitos';
import { guardarImagem, imagem, lerImagem, refDaImagem } from '../nucleo/imagens';
import { inserir } from '../nucleo/inserir';
import { mudar } from '../nucleo/mudar';
import { sairDaEquipa } from '../nucleo/sairDaEquipa';
import { adjuntosDe, retirarAdjuntos } from './adjuntos';
import { membrosDe } from './membros';
import { EDITAR_EQUIPA, EDITAR_OU_RETIRAR_DO_CLUBE, equipaDoPedido, equipasDe, NOMEAR, VER_EQUIPA } from './papeis';

const clubeDe = (db: Db, id: number | null) =>
  id
    ? db.first<{ id: number; nome: string; tipo: string }>('SELECT id, nome, tipo FROM clubes WHERE id = ?', [id])
    : null;

/**
 * The club if the account may choose it, else none: a refusal would leave the team in the phone's outbox for ever. A
 * proposed club may be chosen by its proposer alone.
 */
async function clubeAoAlcance({ db, conta }: Autor, id: number | null): Promise<number | null> {
  return (await db.first(`SELECT 1 FROM clubes WHERE id = ? AND ${A_ESCOLHA}`, [id, conta.id])) ? id : null;
}

/** Undefined leaves the team where it is. */
async function clubeAMudar(autor: Autor, atual: number | null, id: number | null | undefined) {
  if (id == null) return id;
  // A phone that was without network may still name a club that was merged into its namesake. The team went along with
  // that club, and stays where it is.
  const fica = id === atual || !(await clubeDe(autor.db, id));
  return fica ? undefined : clubeAoAlcance(autor, id);
}

const OPERACAO = texto({ min: 1, max: 100 });
const campos = {
  name: texto({ min: 1, max: MAXIMOS_DA_EQUIPA.nome }),
  description: ouNulo(texto({ max: MAXIMOS_DA_EQUIPA.descricao })),
  clube_id: ouNulo(inteiro),
};

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/teams',
    quem: CONTA,
    async faz(pedido): ReturnType<typeof apiListTeams> {
      const { db, conta } = pedido;
      const equipas = await equipasDe(db, conta);
      const teams = equipas.map(async (e) => ({
        id: e.id,
        name: e.nome,
        description: e.descricao,
        clube: await clubeDe(db, e.clube),
        members_count: (await membrosDe(pedido, e.id)).length,
        tem_emblema: (await refDaImagem(db, `equipa:${e.id}`)) !== null,
        meu_papel: e.papel,
        client_op_id: e.papel === 'treinador' ? e.client_op_id : null,
      }));
      return { teams: await Promise.all(teams) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams',
    quem: so('treinador'),
    entrada: { ...campos, client_op_id: OPERACAO },
    faz: (pedido): ReturnType<typeof apiCreateTeam> =>
      umaVez(pedido, pedido.corpo.client_op_id, async () => {
        const { db, conta, corpo } = pedido;
        const nome = corpo.name.trim();
        const id = await inserir(db, 'equipas', {
          treinador: conta.id,
          nome,
          descricao: corpo.description,
          clube: await clubeAoAlcance(pedido, corpo.clube_id),
          client_op_id: corpo.client_op_id,
        });
        return { team: { id, name: nome } };
      }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa',
    quem: VER_EQUIPA,
    async faz(pedido): ReturnType<typeof apiGetTeam> {
      const e = await equipaDoPedido(pedido);
      const membros = await membrosDe(pedido, e.id);
      const team = {
        id: e.id,
        name: e.nome,
        description: e.descricao,
        clube_id: e.clube,
        clube: await clubeDe(pedido.db, e.clube),
        tem_emblema: (await refDaImagem(pedido.db, `equipa:${e.id}`)) !== null,
        members: membros.map(({ id, atleta_id, position_label, nome }) => ({
          id,
          atleta_id,
          position_label,
          atleta: { nome },
        })),
      };
      return { team, meu_papel: e.papel };
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/teams/:equipa',
    quem: EDITAR_OU_RETIRAR_DO_CLUBE,
    // What isn't sent stays as it is.
    entrada: {
      name: opcional(campos.name),
      description: opcional(campos.description),
      clube_id: opcional(campos.clube_id),
      client_op_id: opcional(OPERACAO),
    },
    async faz(pedido) {
      const { db, corpo } = pedido;
      const { id, papel, clube } = await equipaDoPedido(pedido);
      if (papel !== 'treinador') {
        if (corpo.clube_id !== null) throw semDireito();
        await mudar(db, 'equipas', { id }, { clube: null });
        return;
      }
      const { name, description, clube_id, client_op_id } = corpo;
      const editar = async () => {
        const novo = await clubeAMudar(pedido, clube, clube_id);
        await mudar(db, 'equipas', { id }, { nome: name?.trim(), descricao: description, clube: novo });
      };
      // An edit that is applied again after a lost reply would undo what the coach has changed on another phone since.
      await (client_op_id ? umaVez(pedido, client_op_id, editar) : editar());
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/teams/:equipa',
    quem: EDITAR_EQUIPA,
    async faz({ db, params }) {
      await db.run('UPDATE equipas SET apagada = 1 WHERE id = ?', [params.equipa]);
      await retirarAdjuntos(db, params.equipa);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/members',
    quem: EDITAR_EQUIPA,
    entrada: {
      atleta_id: texto({ min: 1, max: 100 }),
      position_label: ouNulo(texto({ max: 60 })),
      client_op_id: opcional(OPERACAO),
    },
    async faz(pedido) {
      const { db, corpo, params } = pedido;
      const juntar = async () => {
        const atleta = await atletaConhecido(pedido, corpo.atleta_id);
        await db.run('INSERT OR IGNORE INTO membros (equipa, atleta, posicao) VALUES (?, ?, ?)', [
          params.equipa,
          atleta,
          corpo.position_label,
        ]);
      };
      // A request that arrives again would bring back an athlete who was removed meanwhile.
      await (corpo.client_op_id ? umaVez(pedido, corpo.client_op_id, juntar) : juntar());
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/teams/:equipa/members/:membro',
    quem: EDITAR_EQUIPA,
    async faz(pedido) {
      const { membro, equipa } = pedido.params;
      if (!(await sairDaEquipa(pedido, 'id = ? AND equipa = ?', [membro, equipa])))
        throw naoEncontrado('Este atleta já não está na equipa.');
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa/staff',
    quem: VER_EQUIPA,
    async faz(pedido): ReturnType<typeof apiTeamStaff> {
      const { id, papel } = await equipaDoPedido(pedido);
      const pode_nomear = papel === 'treinador' || papel === 'clube';
      return { meu_papel: papel, pode_nomear, ...(await adjuntosDe(pedido.db, id)) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/staff',
    quem: NOMEAR,
    entrada: { codigo: texto({ min: 1, max: 40 }) },
    async faz(pedido): ReturnType<typeof apiNomearAdjunto> {
      const { db, conta, corpo, agora, confirmarCodigo } = pedido;
      const { id, treinador } = await equipaDoPedido(pedido);
      const nomeado = await confirmarCodigo(
        agora,
        `nomear ${conta.id}`,
        'Não há nenhum treinador com este código.',
        () => contaDoCodigo(db, corpo.codigo).then((c) => c?.tipo === 'treinador' && c),
      );
      if (nomeado.id === treinador) throw new Recusa(422, 'Este é o treinador da equipa.');
      await db.run('INSERT OR IGNORE INTO adjuntos (equipa, conta) VALUES (?, ?)', [id, nomeado.id]);
      return adjuntosDe(db, id);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/teams/:equipa/staff/:adjunto',
    quem: {
      nome: 'o treinador da equipa, a direção do clube, e o próprio adjunto',
      async pode(pedido) {
        const { adjunto = '', equipa = '' } = pedido.params;
        const entrada = 'SELECT 1 FROM adjuntos WHERE id = ? AND equipa = ? AND conta = ?';
        const seu = await pedido.db.first(entrada, [adjunto, equipa, pedido.conta.id]);
        return !!seu || NOMEAR.pode(pedido);
      },
    },
    async faz({ db, params }): ReturnType<typeof apiRetirarAdjunto> {
      await retirarAdjuntos(db, params.equipa, params.adjunto);
      return adjuntosDe(db, Number(params.equipa));
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/emblema',
    quem: EDITAR_EQUIPA,
    entrada: { emblema: imagem },
    async faz({ db, corpo, params }) {
      await guardarImagem(db, `equipa:${Number(params.equipa)}`, corpo.emblema);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa/emblema',
    quem: VER_EQUIPA,
    faz: ({ db, params }) => lerImagem(db, `equipa:${Number(params.equipa)}`),
  }),
];
