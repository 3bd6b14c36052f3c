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
import { atletasDoClube } from '../atletasDoClube';
import { clubesDaFamilia } from '../clubesDaFamilia';
import { clubeDoPedido, SECRETARIA } from '../direitos';
import { documentosDe } from './arquivo';
import { pastaDoPedido, VER_PASTA } from './direitos';
import { sinaisDosDocumentos, situacaoDosTipos } from './situacao';
import { tiposAtivos } from './tipos';

const FILTRO = ouNulo(umDe('em_falta', 'a_caducar', 'por_validar'));

const passaNoFiltro = ({ em_dia, tipos }: SituacaoDoAtleta, filtro: FiltroDeDocumentos) =>
  filtro === 'em_falta' ? !em_dia : tipos.some(({ estado }) => estado === filtro);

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
      const atletas = (await atletasDoClube(db, clube, pedido)).map(async ({ atleta_id, nome }) => {
        const enviados = await documentosDe(db, clube, atleta_id);
        return {
          atleta_id,
          atleta_nome: nome,
          em_dia: sinaisDosDocumentos(tipos, enviados, hoje).documentos_em_dia,
          tipos: situacaoDosTipos(tipos, enviados, hoje),
        };
      });
      return { atletas: (await Promise.all(atletas)).filter((atleta) => !filtro || passaNoFiltro(atleta, filtro)) };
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
    async faz({ db, conta, agora }): ReturnType<typeof apiMeusDocumentos> {
      const atletas = (await clubesDaFamilia(db, conta)).map(async (atleta) => {
        const clubes = atleta.clubes.map(async ({ entidade_id, nome, atual }) => {
          const documentos = await documentosDe(db, entidade_id, atleta.atleta_id);
          const pedidos = atual ? await tiposAtivos(db, entidade_id) : [];
          return { entidade_id, nome, tipos: situacaoDosTipos(pedidos, documentos, diaLocal(agora)), documentos };
        });
        return { ...atleta, clubes: await Promise.all(clubes) };
      });
      return { atletas: await Promise.all(atletas) };
    },
  }),
];
