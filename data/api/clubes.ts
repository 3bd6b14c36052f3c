import { enviar } from './cliente';
import type { SessaoDaLista } from './equipas';
import { primeiroErro } from './ficheiros';
import type { Assiduidade, DadosDoJogo } from './jogos.tipos';
import { del, get, type Id, post, rota } from './pedidos';

export interface EntidadeGerida {
  id: number;
  nome: string;
  tipo: 'clube' | (string & {});
  papel: 'dirigente' | (string & {});
}

export type PapelDePessoal = 'coordenador' | 'fisio' | 'administrativo';

/** What somebody manages or holds in clubs. */
export interface MinhasEntidades {
  email_confirmado: boolean;
  pode: { registar_clube: boolean };
  /** The clubs that they direct or coordinate. */
  geridas: EntidadeGerida[];
  papeis: { membro_id: number; entidade: { id: number; nome: string }; papel: PapelDePessoal }[];
}

/** What a club is registered with. */
export interface IdentidadeDoClube {
  nome: string;
  sigla: string | null;
  numero_filiacao: string | null;
  nif: string | null;
  email: string | null;
  morada: string | null;
  codigo_postal: string | null;
  localidade: string | null;
}

export interface ValidacaoDoClube {
  estado: 'por_validar' | 'pendente' | 'recusada' | 'validada';
  /** Why the last document was refused, and until when another may be sent. */
  motivo: string | null;
  prazo: string | null;
}

export interface MembroDoClube {
  /** Of the role, not of the person. */
  id: number;
  papel: PapelDePessoal;
  nome: string | null;
  email: string | null;
}

/** A club's page. */
export interface DadosDaEntidade {
  entidade: IdentidadeDoClube & {
    id: number;
    tipo: string;
    validacao: ValidacaoDoClube | null;
    dirigente?: { nome: string | null };
  };
  /** The viewer's; `admin` is the service's support. */
  papel: 'dirigente' | 'coordenador' | 'admin';
  troca_de_dirigente_pendente: boolean;
  membros?: MembroDoClube[];
}

export interface EquipaDoClube {
  id: number;
  nome: string;
  /** How many of them the caller may see. */
  atletas: number;
  treinador: { nome: string | null };
  adjuntos: { id: number; nome: string | null }[];
}
export interface EquipasDoClube {
  entidade: { id: number; nome: string };
  meu_papel: DadosDaEntidade['papel'] | PapelDePessoal;
  equipas: EquipaDoClube[];
}
export interface AtletaDoClube {
  id: string;
  nome: string;
  escalao: string | null;
  posicao: string | null;
}

export type JogoNaVisao = Pick<
  DadosDoJogo,
  'id' | 'data' | 'hora' | 'em_casa' | 'adversario' | 'golos_casa' | 'golos_fora'
>;
export type SessaoDaSemana = Omit<SessaoDaLista, 'minha'>;
export interface EquipaNaVisao extends EquipaDoClube {
  proximo_jogo: JogoNaVisao | null;
  /** Newest first. */
  ultimos_resultados: JogoNaVisao[];
  assiduidade: Assiduidade;
  sessoes_semana: SessaoDaSemana[];
}
export interface VisaoDoClube extends Pick<EquipasDoClube, 'entidade'> {
  equipas: EquipaNaVisao[];
}

export const apiMinhasEntidades = (token: string) => get<MinhasEntidades>(token, '/entidades');
export const apiEntidade = (token: string, entidadeId: Id) =>
  get<DadosDaEntidade>(token, rota`/entidades/${entidadeId}`);
export const apiRegistarClube = (token: string, clube: IdentidadeDoClube) =>
  post<DadosDaEntidade>(token, '/entidades', { tipo: 'clube', ...clube });
export const apiEnviarDocumentoDoClube = (token: string, entidadeId: Id, uri: string, nome: string, tipo: string) =>
  enviar<DadosDaEntidade>(token, rota`/entidades/${entidadeId}/validacao`, [['documento', { uri, nome, tipo }]], {
    recusa: primeiroErro,
    comProduto: true,
  });

export const apiNomearCoordenador = (token: string, entidadeId: Id, codigo: string) =>
  post(token, rota`/entidades/${entidadeId}/coordenadores`, { codigo });
export const apiLigarFisioDoClube = (token: string, entidadeId: Id, codigo: string) =>
  post(token, rota`/entidades/${entidadeId}/fisios`, { codigo });
export const apiNomearAdministrativo = (token: string, entidadeId: Id, codigo: string) =>
  post(token, rota`/entidades/${entidadeId}/administrativos`, { codigo });
export const apiRetirarMembroDoClube = (token: string, entidadeId: Id, membroId: Id) =>
  del(token, rota`/entidades/${entidadeId}/membros/${membroId}`);
export const apiVisaoDoClube = (token: string, entidadeId: Id) =>
  get<VisaoDoClube>(token, rota`/entidades/${entidadeId}/visao`);
export const apiEquipasDoClube = (token: string, entidadeId: Id) =>
  get<EquipasDoClube>(token, rota`/entidades/${entidadeId}/equipas`);
export const apiAtletasDoClube = (token: string, entidadeId: Id) =>
  get<{ atletas: AtletaDoClube[] }>(token, rota`/entidades/${entidadeId}/atletas`);
