import { estadoDaValidade } from '@/club/documentos/estadoDaValidade';
import type {
  apiDocumentosDoAtleta,
  apiDocumentosDoClube,
  apiMeusDocumentos,
  FiltroDeDocumentos,
  SituacaoDoAtleta,
} from '@/data/api';
import { ouNulo, umDe } from '../../http/entrada';
import { CONTA, rota } from '../../http/rota';
import { diaLocal } from '../../nucleo/diaLocal';
import { atletasDoClube, porNome } from '../atletasDoClube';
import { clubesDaFamilia } from '../clubesDaFamilia';
import { clubeDoPedido, SECRETARIA } from '../direitos';
import { nomesNoClube, quemConsta } from '../registosDoClube';
import { documentosDe } from './arquivo';
import { aoAlcanceDaFamilia, pastaDoPedido, VER_PASTA } from './direitos';
import { sinaisDosDocumentos, situacaoDosTipos } from './situacao';
import { tiposAtivos } from './tipos';

const FILTRO = ouNulo(umDe('em_falta', 'a_caducar', 'por_validar'));

/** When a renewal was refused, the paper in force goes on expiring. */
const passaNoFiltro = ({ em_dia, tipos }: SituacaoDoAtleta, filtro: FiltroDeDocumentos, hoje: string) =>
  filtro === 'em_falta'
    ? !em_dia
    : tipos.some((t) => (t.estado === 'recusado' ? estadoDaValidade(t.validade, hoje) : t.estado) === filtro);

export const rotasDasListas = [
  rota({
    metodo: 'GET',
    caminho: '/entidades/:clube/documentos',
    quem: SECRETARIA,
    async faz(pedido): ReturnType<typeof apiDocumentosDoClube> {
      const { db, agora, consulta } = pedido;
      const filtro = FILTRO.ler(consulta.get('filtro') || null, 'filtro');
      const { id: clube } = await clubeDoPedido(pedido);
      const [tipos, hoje] = [await tiposAtivos(db, clube), diaLocal(agora)];
      const daqui = await atletasDoClube(db, clube, pedido);
      const atletas = daqui.map(async ({ atleta_id, nome }) => {
        const enviados = await documentosDe(db, clube, atleta_id);
        return {
          atleta_id,
          atleta_nome: nome,
          em_dia: sinaisDosDocumentos(tipos, enviados, hoje).documentos_em_dia,
          tipos: situacaoDosTipos(tipos, enviados, hoje),
        };
      });
      // Nothing is asked of those who have left, but somebody has to be able to delete their papers.
      const antigos = (await quemConsta(pedido, clube, 'documentos'))
        .filter(({ atleta_id, user_id }) => !user_id && !daqui.some((atleta) => atleta.atleta_id === atleta_id))
        .sort(porNome)
        .map(({ atleta_id, nome }) => ({ atleta_id, atleta_nome: nome, em_dia: true, tipos: [] }));
      const todos = [...(await Promise.all(atletas)), ...antigos];
      const nomeDe = await nomesNoClube(pedido, clube);
      return {
        atletas: todos
          .filter((atleta) => !filtro || passaNoFiltro(atleta, filtro, hoje))
          .map((atleta) => ({ ...atleta, atleta_nome: nomeDe({ id: atleta.atleta_id, nome: atleta.atleta_nome }) })),
      };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/entidades/:clube/atletas/:atleta/documentos',
    quem: VER_PASTA,
    async faz(pedido): ReturnType<typeof apiDocumentosDoAtleta> {
      const { clube, atleta } = await pastaDoPedido(pedido);
      return { documentos: await documentosDe(pedido.db, clube, atleta) };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/me/documentos',
    quem: CONTA,
    async faz(pedido): ReturnType<typeof apiMeusDocumentos> {
      const { db, conta, agora } = pedido;
      const atletas = (await clubesDaFamilia(db, conta)).map(async (atleta) => {
        const aoAlcance = await aoAlcanceDaFamilia(pedido, atleta.atleta_id);
        const clubes = atleta.clubes.map(async ({ entidade_id, nome, atual }) => {
          const todos = await documentosDe(db, entidade_id, atleta.atleta_id);
          const documentos = todos.filter(aoAlcance);
          // The whole family sees which papers are missing; why one was refused, only those who may open it.
          const enviados = todos.map((d) => ({ ...d, motivo: documentos.includes(d) ? d.motivo : null }));
          const pedidos = atual ? await tiposAtivos(db, entidade_id) : [];
          const tipos = situacaoDosTipos(pedidos, enviados, diaLocal(agora));
          return { entidade_id, nome, tipos, documentos };
        });
        return { ...atleta, clubes: await Promise.all(clubes) };
      });
      return { atletas: await Promise.all(atletas) };
    },
  }),
];
