import type {
  apiAuthGoogle,
  apiLogin,
  apiLoginTwoFactor,
  apiMe,
  apiMeusAcessosSuporte,
  apiRegister,
  apiTwoFactorConfirm,
  apiTwoFactorEnable,
  apiUpdateMe,
} from '@/data/api';
import type { CriadaPorMim } from '@/data/api/contas';
import { APOIO } from '@/data/apoio';
import type { Db } from '@/data/db';
import { nomeDoEndereco } from '@/data/nomeDoEndereco';
import type { Perfil } from '@/data/produto';
import { email, opcional, ouNulo, texto, umDe } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { CONTA, type Origem, rota, TODOS } from '../http/rota';
import {
  confirmaPalavraPasse,
  novoCodigoDeRecuperacao,
  novoSegredoTotp,
  novoToken,
  passoDoCodigo,
  resumo,
  resumoDaRecuperacao,
} from '../http/segredos';
import { exigirAutorizacao } from '../nucleo/acessos';
import type { Conta } from '../nucleo/conta';
import { abrirLogin, contaDe, criarConta, escreverEmail, exigirAberta, type NovaConta, userDe } from '../nucleo/conta';
import { mudar } from '../nucleo/mudar';
import { nomePublico } from '../nucleo/nomePublico';
import type { Momento } from '../nucleo/tabela';
import { mudarPalavraPasse, novaPalavraPasse, palavraPasse } from './palavraPasse';
import { enderecoPorEmail } from './porEmail';
import { confirmarSegundoFator, desligarSegundoFator } from './segundoFator';

const perfilDeRegisto = umDe<Perfil>('treinador_gr', 'treinador', 'atleta', 'encarregado', 'fisio', 'administrativo');
const papelPretendido = ouNulo(umDe('adjunto', 'coordenador'));
const DEZ_MINUTOS_MS = 10 * 60_000;
/** The name under which an authenticator app lists the account. */
const EMISSORES: Readonly<Record<string, string>> = { brenn_sulo: 'Brenn Sulo', quiro_danvel: 'Quiro Danvel' };
const CODIGO_ERRADO = 'O código não está certo.';
const POR_CONFIRMAR =
  'Já existe uma conta com este email. Entra com a palavra-passe, ou atualiza a app para entrares com o Google.';
const DE_OUTRA_PESSOA = `Cada pessoa precisa do seu próprio email. Se alguém criou esta conta em teu nome, escreve ao apoio ao utilizador, que a pode bloquear ou eliminar: ${APOIO}`;

/**
 * The key under which wrong passwords count: that of one phone, so that the guesser waits, and hardly the account's
 * owner.
 */
const aEntrar = ({ corpo, origem }: { corpo: { email: string }; origem?: Origem }) =>
  `entrar ${corpo.email} ${origem?.telefone}`;
/**
 * The key that all new phones share. A phone can give itself any name, so beyond some wrong guesses all of them wait a
 * little.
 */
const aEntrarDeTodos = (email: string) => `entrar ${email}`;

/** From now on whoever comes with Google to this account's address is let in without a question. */
const juntarGoogle = (db: Db, conta: number) =>
  db.run('UPDATE contas SET google = 1, email_confirmado = 1 WHERE id = ?', [conta]);

/**
 * Takes somebody's word that the account is theirs. Somebody else may have prepared it, and still be inside: with the
 * letter its owner puts them out.
 */
async function tomarPorDono(pedido: Momento & { origem?: Origem }, { id, email }: Conta): Promise<void> {
  const { db, agora } = pedido;
  await juntarGoogle(db, id);
  const carta = [
    'Entraste com o Google e disseste que foste tu que criaste a tua conta.',
    `Se está ligado a ti alguém que não conheces, escreve ao apoio ao utilizador: ${APOIO}`,
    'Se mais alguém sabe a palavra-passe, define aqui uma nova, e a sessão termina em todos os telemóveis:',
    await enderecoPorEmail(pedido, id, 'palavraPasse'),
  ];
  await escreverEmail(db, email, 'Entraste com o Google', carta.join('\n'), agora);
}

/** The next step of a sign-in for which the second factor is due. */
async function pedirCodigo(
  { db, agora }: Momento,
  { id }: Conta,
  confirma = false,
): Promise<{ two_factor_required: true; challenge: string }> {
  const challenge = novoToken();
  const ate = new Date(Date.parse(agora) + DEZ_MINUTOS_MS).toISOString();
  await db.run('INSERT INTO desafios (resumo, conta_id, ate, confirma) VALUES (?, ?, ?, ?)', [
    resumo(challenge),
    id,
    ate,
    confirma ? 1 : 0,
  ]);
  return { two_factor_required: true, challenge };
}

/** Whether a sign-up repeats the one that made this account, as it does when the reply to that was lost. */
const mesmoRegisto = (conta: Conta, { nome, perfil, papel_pretendido }: Omit<NovaConta, 'palavra_passe'>) =>
  !conta.totp_ativo &&
  conta.nome === nome.trim() &&
  conta.perfil === perfil &&
  conta.papel_pretendido === papel_pretendido;

export const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/register',
    quem: TODOS,
    entrada: {
      nome: texto({ min: 1, max: 120 }),
      email,
      password: palavraPasse,
      perfil: perfilDeRegisto,
      papel_pretendido: papelPretendido,
    },
    async faz({ db, corpo, agora, origem, confirmar }): ReturnType<typeof apiRegister> {
      const existente = await db.first<Conta>('SELECT * FROM contas WHERE email = ?', [corpo.email]);
      if (existente) {
        const jaExiste = 'Já existe uma conta com este email. Cada pessoa precisa do seu próprio email.';
        if (!mesmoRegisto(existente, corpo)) throw new Recusa(422, jaExiste);
        await confirmar(
          agora,
          aEntrar({ corpo, origem }),
          jaExiste,
          () => confirmaPalavraPasse(corpo.password, existente.palavra_passe),
          aEntrarDeTodos(corpo.email),
        );
        return abrirLogin(db, existente, agora);
      }
      const conta = await criarConta(db, { ...corpo, palavra_passe: novaPalavraPasse(corpo.password) }, agora);
      const endereco = await enderecoPorEmail({ db, agora, origem }, conta.id, 'confirmar');
      const carta = `Olá, ${nomePublico(conta.nome)}! A tua conta está criada.\nSe não foste tu que a criaste, não precisas de fazer nada. Se foste, confirma aqui: ${endereco}`;
      await escreverEmail(db, conta.email, 'Bem-vindo', carta, agora);
      return abrirLogin(db, conta, agora);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/login',
    quem: TODOS,
    entrada: { email, password: palavraPasse },
    async faz({ db, corpo, agora, origem, confirmar }): ReturnType<typeof apiLogin> {
      const achada = await db.first<Conta>('SELECT * FROM contas WHERE email = ?', [corpo.email]);
      const conta = await confirmar(
        agora,
        aEntrar({ corpo, origem }),
        `O email ou a palavra-passe não estão certos. Se não te lembras dela, escreve ao apoio ao utilizador: ${APOIO}`,
        () => confirmaPalavraPasse(corpo.password, achada?.palavra_passe ?? null) && achada,
        aEntrarDeTodos(corpo.email),
      );
      return conta.totp_ativo ? pedirCodigo({ db, agora }, conta) : abrirLogin(db, conta, agora);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/login/2fa',
    quem: TODOS,
    entrada: { challenge: texto(), code: texto({ max: 40 }) },
    async faz({ db, corpo, agora, confirmar }): ReturnType<typeof apiLoginTwoFactor> {
      const desafio = await db.first<{ conta_id: number; confirma: number }>(
        'SELECT conta_id, confirma FROM desafios WHERE resumo = ? AND ate > ?',
        [resumo(corpo.challenge), agora],
      );
      const conta = desafio && (await contaDe(db, desafio.conta_id));
      if (!conta) throw new Recusa(422, 'Este pedido já não serve. Volta a escrever a palavra-passe.');
      await confirmar(agora, `codigo ${conta.id}`, CODIGO_ERRADO, () =>
        confirmarSegundoFator(db, conta, corpo.code, agora),
      );
      await db.run('DELETE FROM desafios WHERE conta_id = ?', [conta.id]);
      if (desafio.confirma) await juntarGoogle(db, conta.id);
      return abrirLogin(db, (await contaDe(db, conta.id)) as Conta, agora);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/auth/google',
    quem: TODOS,
    entrada: {
      id_token: texto(),
      perfil: opcional(perfilDeRegisto),
      papel_pretendido: papelPretendido,
      criada_por_mim: opcional(umDe<CriadaPorMim>('perguntar', 'sim', 'nao')),
    },
    async faz({ db, corpo, agora, origem }): ReturnType<typeof apiAuthGoogle> {
      // The stand-in of the browser phones gives tokens of the form `google:<email>`.
      const [, endereco] = /^google:(.+)$/.exec(corpo.id_token) ?? [];
      if (!endereco) throw new Recusa(422, 'O Google não confirmou esta conta.');
      const seu = email.ler(endereco, 'email');
      const conta = await db.first<Conta>('SELECT * FROM contas WHERE email = ?', [seu]);
      if (conta) {
        exigirAberta(conta);
        const criada = corpo.criada_por_mim;
        if (criada === 'nao') throw new Recusa(422, DE_OUTRA_PESSOA);
        if (!conta.google) {
          if (criada === 'perguntar') {
            return { por_reconhecer: { nome: nomePublico(conta.nome), email: conta.email, ligados: [] } };
          }
          // Whoever made the account has the second factor that was set up on it: the code keeps out a stranger who says
          // yes by a slip.
          if (criada === 'sim' && conta.totp_ativo) return pedirCodigo({ db, agora }, conta, true);
          // Older apps can't ask who made the account.
          if (!criada) throw new Recusa(422, POR_CONFIRMAR);
          await tomarPorDono({ db, agora, origem }, conta);
        }
        return abrirLogin(db, (await contaDe(db, conta.id)) as Conta, agora);
      }
      if (!corpo.perfil) return { needs_profile: true, email: seu };
      const nova = {
        nome: nomeDoEndereco(seu),
        email: seu,
        perfil: corpo.perfil,
        palavra_passe: null,
        emailConfirmado: true,
        papel_pretendido: corpo.papel_pretendido,
      };
      return abrirLogin(db, await criarConta(db, nova, agora), agora);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/logout',
    quem: CONTA,
    async faz({ db, login }) {
      await db.run('DELETE FROM tokens_push WHERE login = ?', [login]);
      await db.run('DELETE FROM logins WHERE resumo = ?', [login]);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/me',
    quem: CONTA,
    faz: async ({ db, conta, agora }): ReturnType<typeof apiMe> => ({ user: await userDe(db, conta, agora) }),
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/me',
    quem: CONTA,
    entrada: {
      nome: opcional(texto({ min: 2, max: 120 })),
      telefone: opcional(ouNulo(texto({ max: 40 }))),
      clube: opcional(ouNulo(texto({ max: 120 }))),
    },
    async faz({ db, conta, corpo, agora }): ReturnType<typeof apiUpdateMe> {
      if (corpo.telefone || corpo.clube) await exigirAutorizacao({ db, conta });
      const { nome, telefone, clube } = corpo;
      await mudar(db, 'contas', { id: conta.id }, { nome: nome?.trim(), telefone, clube });
      return { user: await userDe(db, (await contaDe(db, conta.id)) as Conta, agora) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/password',
    quem: CONTA,
    entrada: { atual: palavraPasse, nova: palavraPasse },
    async faz({ db, conta, corpo, agora, login, confirmar }) {
      // The new one is right too: it is already the account's when only the answer to the change was lost.
      await confirmar(agora, `palavra-passe ${conta.id}`, 'A palavra-passe atual não está certa.', () =>
        [corpo.atual, corpo.nova].some((dita) => confirmaPalavraPasse(dita, conta.palavra_passe)),
      );
      await mudarPalavraPasse({ db, login }, conta.id, corpo.nova);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/2fa/enable',
    quem: CONTA,
    async faz({ db, conta, produto }): ReturnType<typeof apiTwoFactorEnable> {
      if (conta.totp_ativo) throw new Recusa(422, 'O duplo fator já está ativo.');
      const secret = novoSegredoTotp();
      await db.run('UPDATE contas SET totp_segredo = ?, totp_passo = 0 WHERE id = ?', [secret, conta.id]);
      const emissor = EMISSORES[produto] ?? 'Orvel Quane';
      const dados = new URLSearchParams({ secret, issuer: emissor, algorithm: 'SHA1', digits: '6', period: '30' });
      // Authenticator apps show a "+" as it stands.
      const consulta = dados.toString().replaceAll('+', '%20');
      const rotulo = `${encodeURIComponent(emissor)}:${encodeURIComponent(conta.email)}`;
      return { secret, otpauth_uri: `otpauth://totp/${rotulo}?${consulta}` };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/2fa/confirm',
    quem: CONTA,
    entrada: { code: texto({ max: 40 }) },
    async faz({ db, conta, corpo, agora, confirmar }): ReturnType<typeof apiTwoFactorConfirm> {
      // Once active it may be confirmed again: the answer with the recovery codes may have been lost.
      if (!conta.totp_segredo) throw new Recusa(422, 'Não há nada por confirmar.');
      const passo = await confirmar(agora, `codigo ${conta.id}`, CODIGO_ERRADO, () =>
        passoDoCodigo(conta.totp_segredo as string, corpo.code.trim(), Date.parse(agora), 0),
      );
      await db.run('UPDATE contas SET totp_ativo = 1, totp_passo = max(totp_passo, ?) WHERE id = ?', [passo, conta.id]);
      const recovery_codes = Array.from({ length: 8 }, novoCodigoDeRecuperacao);
      await db.run('DELETE FROM codigos_de_recuperacao WHERE conta_id = ?', [conta.id]);
      for (const codigo of recovery_codes) {
        const guardado = resumoDaRecuperacao(codigo);
        await db.run('INSERT INTO codigos_de_recuperacao (conta_id, resumo) VALUES (?, ?)', [conta.id, guardado]);
      }
      return { recovery_codes };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/2fa/disable',
    quem: CONTA,
    entrada: { code: texto({ max: 40 }) },
    async faz({ db, conta, corpo, agora, confirmar }) {
      if (!conta.totp_ativo) throw new Recusa(422, 'O duplo fator não está ativo.');
      await confirmar(agora, `codigo ${conta.id}`, CODIGO_ERRADO, () =>
        confirmarSegundoFator(db, conta, corpo.code, agora),
      );
      await desligarSegundoFator(db, conta.id);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/push/token',
    quem: CONTA,
    entrada: { token: texto({ min: 1, max: 400 }), platform: texto({ max: 20 }) },
    async faz({ db, conta, corpo, login }) {
      await db.run('INSERT OR REPLACE INTO tokens_push (token, conta_id, login, plataforma) VALUES (?, ?, ?, ?)', [
        corpo.token,
        conta.id,
        login,
        corpo.platform,
      ]);
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/push/token',
    quem: CONTA,
    entrada: { token: texto() },
    async faz({ db, conta, corpo }) {
      await db.run('DELETE FROM tokens_push WHERE token = ? AND conta_id = ?', [corpo.token, conta.id]);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/me/support-access',
    quem: CONTA,
    faz: async ({ db, conta }): ReturnType<typeof apiMeusAcessosSuporte> => ({
      acessos: await db.all('SELECT por, motivo, em FROM acessos_de_suporte WHERE conta_id = ? ORDER BY em DESC', [
        conta.id,
      ]),
    }),
  }),
];
