import { type Acordo, acrescento, dia, ficheiro, instante, inteiro, logico, qualquer, texto, um } from './formas';

const perfil = um(
  'treinador_gr', 'treinador', 'atleta', 'encarregado', 'fisio', 'familiar', 'profissional_saude', 'dirigente',
  'administrativo', 'admin',
);
const verificacao = { necessaria: logico, 'pedido? acesso motivo?': texto, 'graca_ate?': dia };
const user = {
  id: inteiro, 'nome email tipo telefone? clube?': texto, perfil, 'is_admin verificado two_factor?': logico,
  'verificacao?': verificacao,
  link_por_email: acrescento(um('confirmar', 'palavraPasse'), 'Security has no "Enviar o link"'),
};
const login = { token: texto, user };
const loginOuPergunta = { 'token? challenge?': texto, 'user?': user, 'two_factor_required?': qualquer };
const inscricao = { 'papel_pretendido?': um('adjunto', 'coordenador') };
const versao = { 'u? v?': texto };

export const CONTAS: Acordo = {
  'POST /login': { pede: { 'email password': texto }, responde: loginOuPergunta },
  'POST /login/2fa': { pede: { 'challenge code': texto }, responde: login },
  'POST /register': { pede: { 'nome email password': texto, perfil, ...inscricao }, responde: login },
  'POST /auth/google': {
    pede: {
      id_token: texto, 'perfil?': perfil, ...inscricao,
      criada_por_mim: acrescento(um('perguntar', 'sim', 'nao'), 'an account that has the address opens at once'),
    },
    responde: {
      ...loginOuPergunta, 'needs_profile?': qualquer, 'email?': texto,
      por_reconhecer: acrescento({ 'nome email': texto, ligados: [texto] }, 'nobody is asked whose the account is'),
    },
  },
  'POST /logout': {},
  'GET /me': { responde: { user } },
  'PATCH /me': { pede: { 'nome? telefone? clube?': texto }, responde: { user } },
  'POST /password': { pede: { 'atual nova': texto } },
  'POST /2fa/enable': { responde: { 'otpauth_uri secret': texto } },
  'POST /2fa/confirm': { pede: { code: texto }, responde: { recovery_codes: [texto] } },
  'POST /2fa/disable': { pede: { code: texto } },
  'POST /push/token': { pede: { token: texto, platform: um('android') } },
  'DELETE /push/token': { pede: { token: texto } },
  'GET /me/support-access': { responde: { acessos: [{ 'por motivo': texto, 'em?': instante }] } },
  'GET /me/verificacao': { responde: { verificado: logico, 'status?': texto, 'verificacao?': verificacao } },
  'POST /verificacoes': { pede: { ficheiro, 'tipo_documento consentimento': texto } },
  'POST /email/confirmacao': {},

  'GET /me/photo': { consulta: versao },
  'POST /me|athlete/photo': { pede: { photo: ficheiro } },
  'DELETE /me|athlete/photo': {},
  'GET /athlete/:atleta/photo|emblema': { consulta: versao },
  'POST /athlete/emblema': { pede: { emblema: ficheiro } },
  'GET /athlete/profile': { responde: { 'clube?': texto, 'clube_publico foto_publica tem_emblema': logico } },
  'PATCH /athlete/profile': { pede: { 'clube?': texto, 'clube_publico? foto_publica?': logico } },
};
