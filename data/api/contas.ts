import type { Perfil } from '@/data/produto';
import type { Auth, User, Verificacao } from '@/data/tipos';
import { enviar, req } from './cliente';
import { enviarImagem, nomeDoUri, tipoDeDocumento } from './ficheiros';
import { del, get, patch, post } from './pedidos';

/** The key `two_factor_required` is there only when a second factor is due. */
export type RespostaDoLogin = Auth | { two_factor_required: unknown; challenge: string };
/** What tells people whether an account that has their address is the one that they made. */
export interface ContaPorReconhecer {
  nome: string;
  email: string;
  /** Older phones name here who is linked to the account. A stranger may be reading, so nobody is. */
  ligados: [];
}
/**
 * What somebody says when asked whether they made the account that has their address: `perguntar` while nobody has
 * asked them yet. Older phones can't ask, and send nothing; some others send a `nao`, which is refused.
 */
export type CriadaPorMim = 'perguntar' | 'sim' | 'nao';
/**
 * The key `needs_profile` is there only for a Google account without a profile, `por_reconhecer` only while nobody has
 * said whose the account is.
 */
type RespostaDoGoogle =
  RespostaDoLogin | { needs_profile: unknown; email: string } | { por_reconhecer: ContaPorReconhecer };
interface RespostaDaConta {
  user: User;
}
export interface InscricaoTwoFactor {
  /** What the QR code holds; like `secret` it never leaves the screen. */
  otpauth_uri: string;
  secret: string;
}
export interface EstadoDaVerificacao {
  verificado: boolean;
  status: 'aprovada' | 'pendente' | 'rejeitada' | (string & {}) | null;
  verificacao?: Verificacao;
}
export interface PerfilDoAtleta {
  clube: string | null;
  clube_publico: boolean;
  foto_publica: boolean;
  tem_emblema: boolean;
}
export interface AcessoDeSuporte {
  por: string;
  motivo: string;
  em: string | null;
}
/** The roles that clubs and teams gave to the user. */
export interface ClubeDoPessoal {
  entidade_id: number;
  nome?: string | null;
}

export interface PapeisDePessoal {
  a_espera?: { papel: string; quem_nomeia: string; pelo_quem?: string } | null;
  coordenador?: ClubeDoPessoal[];
  administrativo: ClubeDoPessoal[];
  adjunto: { team_id: number; equipa: string }[];
}

export const apiLogin = (email: string, password: string) =>
  req<RespostaDoLogin>('/login', 'POST', { email, password });
export const apiLoginTwoFactor = (challenge: string, code: string) =>
  req<Auth>('/login/2fa', 'POST', { challenge, code: code.trim() });
export const apiRegister = (nome: string, email: string, password: string, perfil: Perfil, papel?: string | null) =>
  req<Auth>('/register', 'POST', { nome, email, password, perfil, ...(papel && { papel_pretendido: papel }) });
export const apiAuthGoogle = (idToken: string, criada: CriadaPorMim, perfil?: Perfil, papel?: string | null) =>
  req<RespostaDoGoogle>('/auth/google', 'POST', {
    id_token: idToken,
    criada_por_mim: criada,
    ...(perfil && { perfil }),
    ...(papel && { papel_pretendido: papel }),
  });

export const apiLogout = (token: string) => post(token, '/logout');
export const apiMe = (token: string) => get<RespostaDaConta>(token, '/me');
export const apiUpdateMe = (token: string, campos: Partial<Pick<User, 'nome' | 'telefone' | 'clube'>>) =>
  patch<RespostaDaConta>(token, '/me', campos);
export const apiChangePassword = (token: string, atual: string, nova: string) =>
  post(token, '/password', { atual, nova });
export const apiTwoFactorEnable = (token: string) => post<InscricaoTwoFactor>(token, '/2fa/enable');
export const apiTwoFactorConfirm = (token: string, code: string) =>
  post<{ recovery_codes: string[] }>(token, '/2fa/confirm', { code: code.trim() });
export const apiTwoFactorDisable = (token: string, dados: { code: string }) => post(token, '/2fa/disable', dados);

export const apiMyVerificacao = (token: string) => get<EstadoDaVerificacao>(token, '/me/verificacao');
export const apiSubmitVerificacao = (token: string, uri: string, tipoDocumento: string, nome?: string | null) => {
  const ficheiro = nome || nomeDoUri(uri, 'documento.jpg');
  return enviar(token, '/verificacoes', [
    ['ficheiro', { uri, nome: ficheiro, tipo: tipoDeDocumento(ficheiro) }],
    ['tipo_documento', tipoDocumento],
    ['consentimento', '1'],
  ]);
};

export const apiGetAthleteProfile = (token: string) => get<PerfilDoAtleta>(token, '/athlete/profile');
export const apiUpdateAthleteProfile = (token: string, campos: Partial<Omit<PerfilDoAtleta, 'tem_emblema'>>) =>
  patch(token, '/athlete/profile', campos);

export const apiUploadPhoto = (token: string, uri: string) =>
  enviarImagem(token, '/athlete/photo', 'photo', uri, 'foto.jpg');
export const apiDeleteAthletePhoto = (token: string) => del(token, '/athlete/photo');
export const apiUploadEmblema = (token: string, uri: string) =>
  enviarImagem(token, '/athlete/emblema', 'emblema', uri, 'emblema.jpg');
export const apiUploadMyPhoto = (token: string, uri: string) =>
  enviarImagem(token, '/me/photo', 'photo', uri, 'foto.jpg');
export const apiDeleteMyPhoto = (token: string) => del(token, '/me/photo');

export const apiMeusAcessosSuporte = (token: string) =>
  get<{ acessos: AcessoDeSuporte[] }>(token, '/me/support-access');
export const apiPapeisDePessoal = async (token: string): Promise<PapeisDePessoal> =>
  (await get<{ pessoal?: PapeisDePessoal }>(token, '/me/capacidades')).pessoal ?? { adjunto: [], administrativo: [] };
export const apiPedirConfirmacaoDeEmail = (token: string) => post(token, '/email/confirmacao', {});
