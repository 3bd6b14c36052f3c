import { apiRegistarPush, apiRemoverPush, getAuth } from '@/data/api';
import { idadeAnos } from '@/data/idade';
import { EXTRA, PRODUTOS } from '@/data/produto';
import { getMyAtleta, getSetting, listMedicoes, setSetting } from '@/data/store';
import {
  agendarAviso,
  cancelarAviso,
  criarCanal,
  pedirPermissaoDeAvisos,
  permissaoDeAvisos,
  tokenDePush,
} from '@/platform/avisos';
import type { AvisoAgendado, AvisoTocado, PermissaoDeAvisos } from '@/platform/avisos.tipos';
import { proximoLembrete } from './lembretes';
import { endereco } from './rotas';

export { cadenciaMedicaoDias, estadoLembrete } from './lembretes';

export const IDENT_FRASE = 'frase-diaria';
export const IDENT_MEDICAO = 'medicao-lembrete';

/** Notices are a courtesy: a failure is silent, and the next start, sign-in or visit of the home tries again. */
async function emSilencio(passos: () => Promise<unknown>): Promise<void> {
  await passos().catch(() => {});
}

let pergunta: Promise<PermissaoDeAvisos> | null = null;

/** Asks the person once in a run, whoever wants to know: after a first "no" Android calls the question open again. */
function pedirPermissao(): Promise<PermissaoDeAvisos> {
  pergunta ??= pedirPermissaoDeAvisos().catch((erro) => {
    pergunta = null;
    throw erro;
  });
  return pergunta;
}

export function registarPush(token: string): Promise<void> {
  return emSilencio(async () => {
    if ((await permissaoDeAvisos()) !== 'granted' && (await pedirPermissao()) !== 'granted') return;
    await criarCanal('default', 'Avisos');
    const projeto = EXTRA.pushProjectId;
    if (typeof projeto !== 'string' || !projeto) return;
    const tokenDoTelefone = await tokenDePush(projeto);
    if (!tokenDoTelefone) return;
    await apiRegistarPush(token, tokenDoTelefone, 'android');
    await setSetting('push_token', tokenDoTelefone);
  });
}

export function removerPush(token: string): Promise<void> {
  return emSilencio(async () => {
    const tokenDoTelefone = await getSetting('push_token');
    if (!tokenDoTelefone) return;
    await apiRemoverPush(token, tokenDoTelefone);
    await setSetting('push_token', '');
  });
}

const vezes = new Map<string, number>();

/** Whoever decides last about a notice is right: an earlier call may still wait for the person's permission. */
function novaVez(id: string): () => boolean {
  const minha = (vezes.get(id) ?? 0) + 1;
  vezes.set(id, minha);
  return () => vezes.get(id) === minha;
}

async function agendarDeNovo(aviso: AvisoAgendado, aindaVale: () => boolean): Promise<void> {
  if (!aindaVale()) return;
  await emSilencio(() => cancelarAviso(aviso.id));
  if (aindaVale()) await agendarAviso(aviso);
}

export async function cancelarAvisosDoAtleta(): Promise<void> {
  for (const id of [IDENT_FRASE, IDENT_MEDICAO]) {
    novaVez(id);
    await emSilencio(() => cancelarAviso(id));
  }
}

export async function fraseNotifAtiva(): Promise<boolean> {
  return (await getSetting('fraseNotifEnabled')) !== '0';
}

export async function definirFraseNotif(ativa: boolean): Promise<void> {
  await setSetting('fraseNotifEnabled', ativa ? '1' : '0');
  await ensureFraseDiariaNotif();
}

/** Asks only while the phone leaves the question open. */
async function podeAvisar(): Promise<boolean> {
  const permissao = await permissaoDeAvisos();
  return (permissao === 'undetermined' ? await pedirPermissao() : permissao) === 'granted';
}

export function ensureFraseDiariaNotif(): Promise<void> {
  return emSilencio(async () => {
    const aindaVale = novaVez(IDENT_FRASE);
    const auth = await getAuth();
    if (auth?.user.tipo !== 'atleta' || !(await fraseNotifAtiva())) return emSilencio(() => cancelarAviso(IDENT_FRASE));
    if (!(await podeAvisar())) return;
    await emSilencio(() => criarCanal('frase-do-dia', 'Frase do dia'));
    const frase: AvisoAgendado = {
      id: IDENT_FRASE,
      titulo: 'A tua frase de hoje está à tua espera 🧤',
      corpo: 'Passa por cá para a tua frase de hoje.',
      canal: 'frase-do-dia',
      quando: { tipo: 'diario', hora: 17, minuto: 30 },
    };
    await agendarDeNovo(frase, aindaVale);
  });
}

export function ensureMedicaoNotif(): Promise<void> {
  return emSilencio(async () => {
    const aindaVale = novaVez(IDENT_MEDICAO);
    const auth = await getAuth();
    const atleta = auth && (await getMyAtleta(auth.user.id));
    if (!atleta?.dataNascimento || !(await podeAvisar())) return;
    await emSilencio(() => criarCanal('lembretes', 'Lembretes'));
    const [ultima] = await listMedicoes(atleta.id);
    const data = proximoLembrete(ultima?.medido_em ?? null, idadeAnos(atleta.dataNascimento));
    const lembrete: AvisoAgendado = {
      id: IDENT_MEDICAO,
      titulo: PRODUTOS.orvel_quane.nome,
      corpo: 'Regista a tua altura e peso para acompanhar o teu desenvolvimento.',
      canal: 'lembretes',
      quando: { tipo: 'data', data },
    };
    await agendarDeNovo(lembrete, aindaVale);
  });
}

/** The address that a notice leads to; null when it only opens the app. */
export function rotaDoAviso(dados: Record<string, unknown> | null | undefined): string | null {
  const { screen, atletaId, nome, entidadeId, jogoId } = dados ?? {};
  const comNome = { atletaId: String(atletaId), nome: nome ? String(nome) : '' };
  switch (screen) {
    case 'chat-clinico':
      return atletaId ? endereco('chat-clinico', { atletaId: String(atletaId) }) : null;
    case 'atleta':
      return atletaId ? endereco('atleta', { atletaId: String(atletaId) }) : null;
    case 'atletas-ligados':
      return endereco('atletas-ligados');
    case 'dia-de-jogo':
      return atletaId ? endereco('dia-de-jogo', comNome) : endereco('dia-de-jogo');
    case 'escolar':
      return atletaId ? endereco('escolar', comNome) : null;
    case 'clube-documentos':
      return entidadeId ? endereco('secretaria', { entidadeId: String(entidadeId) }) : null;
    case 'documentos':
      return endereco('meus-documentos');
    case 'jogo':
      return jogoId ? endereco('jogo', { id: String(jogoId) }) : null;
    default:
      return null;
  }
}

let ultimoTocado: string | null = null;

/** Routes a tap once: a launch tap arrives twice, and the phone remembers it across a restart. */
export async function abrirAviso(aviso: AvisoTocado, abrir: (endereco: string) => void): Promise<void> {
  if (aviso.id === ultimoTocado) return;
  ultimoTocado = aviso.id;
  if ((await getSetting('ultimoAvisoAberto').catch(() => null)) === aviso.id) return;
  await emSilencio(() => setSetting('ultimoAvisoAberto', aviso.id));
  const destino = rotaDoAviso(aviso.data);
  if (destino) abrir(destino);
}
