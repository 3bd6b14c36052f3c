import { t } from '@/shell/traducao';
import { ESTE_TELEFONE } from '../multi/ambiente';
import { conselhoSobre, lerCodigo } from '../multi/codigo';
import { criarVisitas } from '../multi/criarVisitas';
import type { EscolhasDaRun, EscolhasDaSala } from './regras';
import type { EstadoDoFlash, Luz } from './tipos';
import { visitar } from './visitar';

const FORA: EstadoDoFlash = {
  fase: 'idle',
  ocupado: false,
  erro: null,
  anfitriao: false,
  sala: null,
  alvos: [],
  quemCorre: null,
  aoVivo: { successes: 0, misses: 0, alvo: null },
  decorridoMs: null,
  runs: [],
  luz: null,
  ligacao: null,
};

export const emJogo = ({ fase }: EstadoDoFlash): boolean => fase === 'host-running' || fase === 'target-running';

/** Flash on one phone, as the command or as a target, one room after another. A failure shows in `erro`. */
export function criarMotorDoFlash(ambiente = ESTE_TELEFONE) {
  const visitas = criarVisitas<EstadoDoFlash, ReturnType<typeof visitar>>(FORA, emJogo);
  const { ler, ouvir, mudar, sair } = visitas;
  const papel = () => visitas.atual()?.papel();
  let ecraAberto = true;

  function abrir(escolhas: EscolhasDaSala, codigo: string | null): Promise<void> {
    ecraAberto = true;
    const pedido = { ambiente, escolhas, codigo, ecraAberto: () => ecraAberto };
    const conselho = conselhoSobre(codigo, escolhas.ligacao);
    return visitas.abrir(visitar(pedido, visitas), { anfitriao: codigo === null }, conselho);
  }

  const entreRuns = (fase: 'host-lobby' | 'host-summary' | 'host-ranking') => () => {
    if (ler().fase === 'host-summary' || ler().fase === 'host-ranking') mudar({ fase });
  };

  return {
    ler,
    ouvir,
    criar: (escolhas: EscolhasDaSala) => abrir(escolhas, null),
    async entrar(escolhas: EscolhasDaSala, escrito: string): Promise<void> {
      const codigo = lerCodigo(escrito);
      if (codigo) await abrir(escolhas, codigo);
      else mudar({ erro: t('drillFlash.codigoInvalido') });
    },
    iniciarRun: async (escolhas: EscolhasDaRun) => papel()?.iniciarRun?.(escolhas),
    retomar: () => papel()?.retomar?.(),
    novaRun: entreRuns('host-lobby'),
    verResumo: entreRuns('host-summary'),
    verRanking: entreRuns('host-ranking'),
    /** The first frame of a light was drawn, at this instant of the monotonic clock. */
    apareceu: (luz: Luz, instante: number) => papel()?.apareceu?.(luz, instante),
    /** A finger landed on the pad. A light during which the app left the front reports nothing. */
    tocou: (instante: number, interrompida = false) => papel()?.tocou?.(instante, interrompida),
    /** The app is in front again. */
    regressou: (ausenciaMs: number) => papel()?.regressou(ausenciaMs),
    /** Whether leaving now would throw a run away. */
    perdiaARun: () => !!papel()?.perdiaARun?.(),
    /** Leaves the room. */
    sair,
    /** Leaves the screen too: a finish that the server hasn't answered is the sync's from here on. */
    fechar(): Promise<void> {
      ecraAberto = false;
      return sair();
    },
  };
}
export type MotorDoFlash = ReturnType<typeof criarMotorDoFlash>;
