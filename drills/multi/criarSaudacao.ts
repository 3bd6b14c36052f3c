import { t } from '@/shell/traducao';
import { repetir } from './repetir';

const NOVA_SAUDACAO_MS = 2000;
const SAUDACOES = 5;

/**
 * A Bluetooth guest's greeting, repeated until the host answers: either message can be lost. The host of the other
 * drill lets the guest connect and never answers, which the person is then told.
 */
export function criarSaudacao(saudar: () => void, mudar: (mudancas: { erro: string | null }) => void) {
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
  };
}
