import { loginMorto, recusouDeVez } from '@/data/api';

const NOVA_TENTATIVA_MS = 2000;

/** Repeats a request that gets no answer, for as long as `enquanto`. A refusal ends it too. */
export async function insistir(pedir: () => Promise<unknown>, enquanto: () => boolean): Promise<void> {
  const falha = await pedir().then(
    () => null,
    (erro) => erro ?? true,
  );
  if (!falha || recusouDeVez(falha) || loginMorto(falha)) return;
  await new Promise<void>((passou) => setTimeout(passou, NOVA_TENTATIVA_MS));
  if (enquanto()) await insistir(pedir, enquanto);
}
