import { getAuth } from '@/data/api';
import { PRODUTO } from '@/data/produto';
import { contaAberta } from '@/data/store';
import { autenticar, temBiometriaRegistada, temSensor } from '@/platform/biometria';
import { apagarSegredo, guardarSegredo, lerSegredo } from '@/platform/segredos';
import { t } from './traducao';

const CHAVE_ATIVA = 'oq_bio_ativa';
/** Older versions kept a token here, which is deleted together with the switch. */
const CHAVE_ANTIGA = 'oq_bio_token';

const haBiometria = async () => (await temSensor()) && (await temBiometriaRegistada());
const ligado = async () => (await lerSegredo(CHAVE_ATIVA)) === '1';

export const biometriaDisponivel = (): Promise<boolean> => haBiometria().catch(() => false);

export const biometriaAtiva = (): Promise<boolean> => ligado().catch(() => false);

/** Switches the lock on, once the person has passed the phone's prompt. */
export async function ativarBiometria(): Promise<boolean> {
  if (!(await biometriaDisponivel())) return false;
  if (!(await autenticar(t('bioLock.confirmActivate'), t('common.cancel')))) return false;
  await guardarSegredo(CHAVE_ATIVA, '1');
  return true;
}

export async function desativarBiometria(): Promise<void> {
  await apagarSegredo(CHAVE_ATIVA).catch(() => {});
  await apagarSegredo(CHAVE_ANTIGA).catch(() => {});
}

export async function pedirDesbloqueio(): Promise<boolean> {
  return autenticar(t('bioLock.unlockPrompt', { produto: PRODUTO.nome }), t('common.cancel')).catch(() => false);
}

/** No answer counts as a yes: in doubt the app stays locked. */
const ouSim = (pergunta: Promise<boolean>) => pergunta.catch(() => true);

/** An expired login leaves the account's records open, so it is no sign-out. */
const haConta = async () => (await getAuth()) !== null || (await contaAberta()) !== null;

/**
 * Whether this start of the app is locked. With the lock on, only a sign-out, or the phone's own word that nothing is
 * enrolled, opens it without the prompt. The switch comes first: without the lock, nobody waits for the records.
 */
export async function estaBloqueado(): Promise<boolean> {
  return (await ouSim(ligado())) && (await ouSim(haConta())) && (await ouSim(haBiometria()));
}
