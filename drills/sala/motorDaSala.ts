import { t } from '@/shell/traducao';
import { ESTE_TELEFONE } from '../multi/ambiente';
import { conselhoSobre, lerCodigo } from '../multi/codigo';
import { criarVisitas } from '../multi/criarVisitas';
import type { StimulusEvent } from './buildOfflineSchedule';
import type { Escolhas } from './regras';
import type { EstadoDaSala } from './tipos';
import { visitar } from './visitar';

const FORA: EstadoDaSala = {
  fase: 'idle',
  ocupado: false,
  erro: null,
  sala: null,
  anfitriao: false,
  atleta: null,
  participantId: null,
  deviceIds: [],
  estimulo: null,
  apressado: null,
  tarde: false,
  classificacao: [],
  ligacao: null,
  ausenciaMs: null,
  acompanhado: false,
  semVez: false,
};

/** The reaction room of one phone, one room after another. Nothing here rejects: a failure shows in `erro`. */
export function criarMotorDaSala(ambiente = ESTE_TELEFONE) {
  const visitas = criarVisitas<EstadoDaSala, ReturnType<typeof visitar>>(FORA, ({ fase }) => fase === 'running');
  const { ler, ouvir, mudar, atual, sair } = visitas;
  const abrir = (escolhas: Escolhas, codigo: string | null) =>
    visitas.abrir(
      visitar(ambiente, escolhas, codigo, visitas),
      { anfitriao: codigo === null },
      conselhoSobre(codigo, escolhas.ligacao),
    );

  return {
    ler,
    ouvir,
    criar: (escolhas: Escolhas) => abrir(escolhas, null),
    async entrar(escolhas: Escolhas, escrito: string): Promise<void> {
      const codigo = lerCodigo(escrito);
      if (codigo) await abrir(escolhas, codigo);
      else mudar({ erro: t('drillSalaReacao.codigoInvalido') });
    },
    comecar: async () => atual()?.comecar(),
    terminar: async () => atual()?.terminar(),
    /** The first frame of a stimulus was drawn, at this instant of the monotonic clock. */
    apareceu: (estimulo: StimulusEvent, instante: number) => atual()?.apareceu(estimulo, instante),
    /** A finger landed in the arena, lit or dark, at this instant or now. */
    tocou: (instante?: number) => atual()?.tocou(instante),
    /** The app is in front again. */
    regressou: (ausenciaMs: number) => atual()?.regressou(ausenciaMs),
    sair,
  };
}
export type MotorDaSala = ReturnType<typeof criarMotorDaSala>;
