import { tirarBlocosRecusados, tirarDesenhosRecusados, tirarIncompletas, tirarRecusadas } from '@/data/store';
import { estaNaFrente } from '@/platform/frente';
import { textoDaEntrega } from '@/shell/textoDaEntrega';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';
import { porPontos } from '@/ui/porPontos';

interface Aviso {
  titulo: string;
  linhas: string[];
}

/**
 * Alerts about what turned out otherwise than the coach had read. Each is taken from the store only when it can be
 * told.
 */
const A_DIZER: readonly (() => Promise<Aviso>)[] = [
  async () => ({
    titulo: t('acompanhar.refusedTitle'),
    linhas: (await tirarRecusadas()).map((recusado) => t('acompanhar.refusedBody', recusado)),
  }),
  async () => ({
    titulo: t('sessaoPlano.treinoAtribuidoEquipa'),
    linhas: (await tirarIncompletas()).map(
      ({ title, nome, ...entrega }) => `${porPontos(title, nome)}: ${textoDaEntrega(entrega)}`,
    ),
  }),
  async () => ({
    titulo: t('desenho.recusado'),
    linhas: (await tirarDesenhosRecusados()).map((nome) => t('desenho.recusadoBody', { nome })),
  }),
  async () => ({
    titulo: t('mesociclos.refusedTitle'),
    linhas: (await tirarBlocosRecusados()).map((nome) => t('mesociclos.refusedBody', { nome })),
  }),
];

/** Tells the coach once somebody is there to read it. One alert would take another's place, so each waits its turn. */
export async function dizerRecusados([tirar, ...outros] = A_DIZER): Promise<void> {
  if (!tirar || !estaNaFrente()) return;
  const { titulo, linhas } = await tirar();
  if (!linhas.length) return dizerRecusados(outros);
  appAlert(titulo, linhas.join('\n'), [{ text: t('common.ok'), onPress: () => void dizerRecusados(outros) }]);
}
