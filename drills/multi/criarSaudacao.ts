import { t } from '@/shell/traducao';
import { repetir } from './repetir';

const NOVA_SAUDACAO_MS = 2000;
const SAUDACOES = 5;
const ESPERA_PELA_DESPEDIDA_MS = 500;

interface Dizer {
  saudar: () => void;
  /** Completes when the goodbye is out. */
  despedir: () => Promise<void>;
}

/**
 * What a Bluetooth guest says of itself. It repeats its greeting until the host answers: either message can be lost.
 * The host of the other drill lets the guest connect and never answers, which the person is then told.
 */
export function criarSaudacao({ saudar, despedir }: Dizer, mudar: (mudancas: { erro: string | null }) => void) {
  let parar = () => {};
  let desistiu = false;
  return {
    comecar(): void {
      let feitas = 1;
      parar();
      parar = repetir(NOVA_SAUDACAO_MS, () => {
        if (feitas++ < SAUDACOES) return saudar();
        parar();
        desistiu = true;
        mudar({ erro: t('ligacaoDaSala.semResposta') });
      });
      saudar();
    },
    respondida(): void {
      parar();
      if (desistiu) mudar({ erro: null });
      desistiu = false;
    },
    parar: () => parar(),
    /** Says goodbye before the link is given up, so that the host doesn't wait for this phone. */
    async sair(): Promise<void> {
      parar();
      // Without a link nobody hears the goodbye, so it may fail.
      const dita = despedir().catch(() => {});
      await Promise.race([dita, new Promise<void>((passou) => setTimeout(passou, ESPERA_PELA_DESPEDIDA_MS))]);
    },
  };
}
