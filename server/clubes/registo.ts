import type { apiEntidade, apiMinhasEntidades, apiRegistarClube, EntidadeGerida, PapelDePessoal } from '@/data/api';
import { MAXIMOS_DO_CLUBE } from '@/data/api/maximos';
import type { Db } from '@/data/db';
import { comRecusa, email, ouNulo, texto, umDe } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { CONTA, type Direito, rota } from '../http/rota';
import type { Conta } from '../nucleo/conta';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import { VER_CLUBE } from './direitos';
import { paginaDoClube } from './paginaDoClube';
import { exigirNifLivre } from './validacao';

const dirigeUmClube = async (db: Db, conta: Conta) =>
  !!(await db.first("SELECT 1 FROM papeis WHERE conta = ? AND papel = 'dirigente'", [conta.id]));
const doTipoQueRegista = ({ tipo }: Conta) => tipo === 'dirigente' || tipo === 'treinador';

const REGISTAR_CLUBE: Direito = {
  nome: 'dirigentes e treinadores que ainda não dirigem nenhum clube',
  async pode({ db, conta }) {
    if (await dirigeUmClube(db, conta)) throw semDireito('Já registaste um clube.');
    return doTipoQueRegista(conta);
  },
};

const livre = (campo: keyof typeof MAXIMOS_DO_CLUBE) => ouNulo(texto({ max: MAXIMOS_DO_CLUBE[campo] }));
const aparado = (valor: string | null) => valor?.trim() || null;

/** "PT 500 000 001" and "500000001" are one number. */
const nifSimples = (nif: string | null) => nif?.replace(/^\s*PT|[\s.-]/gi, '') || null;

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/entidades',
    quem: CONTA,
    async faz({ db, conta }): ReturnType<typeof apiMinhasEntidades> {
      // The own club comes first, since it is the one that the page opens with.
      const geridas = await db.all<EntidadeGerida>(
        `SELECT c.id, c.nome, c.tipo, iif(max(p.papel = 'dirigente'), 'dirigente', 'coordenador') AS papel
         FROM papeis p JOIN clubes c ON c.id = p.clube
         WHERE p.conta = ? AND p.papel IN ('dirigente', 'coordenador')
         GROUP BY c.id ORDER BY max(p.papel = 'dirigente') DESC, c.nome`,
        [conta.id],
      );
      const papeis = await db.all<{ membro_id: number; id: number; nome: string; papel: PapelDePessoal }>(
        `SELECT p.id AS membro_id, c.id, c.nome, p.papel FROM papeis p JOIN clubes c ON c.id = p.clube
         WHERE p.conta = ? AND p.papel <> 'dirigente' ORDER BY c.nome, p.id`,
        [conta.id],
      );
      return {
        email_confirmado: !!conta.email_confirmado,
        pode: { registar_clube: doTipoQueRegista(conta) && !(await dirigeUmClube(db, conta)) },
        geridas,
        papeis: papeis.map(({ membro_id, id, nome, papel }) => ({ membro_id, entidade: { id, nome }, papel })),
      };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/entidades',
    quem: REGISTAR_CLUBE,
    entrada: {
      tipo: umDe('clube'),
      nome: texto({ min: 2, max: MAXIMOS_DO_CLUBE.nome }),
      sigla: livre('sigla'),
      numero_filiacao: livre('numero_filiacao'),
      nif: livre('nif'),
      email: ouNulo(comRecusa(email, 'O email do clube não é válido.')),
      morada: livre('morada'),
      codigo_postal: livre('codigo_postal'),
      localidade: livre('localidade'),
    },
    async faz(pedido): ReturnType<typeof apiRegistarClube> {
      const { db, conta, corpo } = pedido;
      if (!conta.email_confirmado) throw new Recusa(422, 'Confirma primeiro o teu email.');
      const nif = nifSimples(corpo.nif);
      await exigirNifLivre(db, nif);
      const clube = await inserir(db, 'clubes', {
        nome: corpo.nome.trim(),
        tipo: corpo.tipo,
        estado: 'registado',
        sigla: aparado(corpo.sigla),
        numero_filiacao: aparado(corpo.numero_filiacao),
        nif,
        email: corpo.email,
        morada: aparado(corpo.morada),
        codigo_postal: aparado(corpo.codigo_postal),
        localidade: aparado(corpo.localidade),
      });
      await inserir(db, 'papeis', { clube, conta: conta.id, papel: 'dirigente' });
      return paginaDoClube(pedido, clube);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/entidades/:clube',
    quem: VER_CLUBE,
    faz: (pedido): ReturnType<typeof apiEntidade> => paginaDoClube(pedido, pedido.params.clube),
  }),
];

/** Registering a club, its page, and what somebody is in clubs. */
export const REGISTO: Familia = { rotas };
