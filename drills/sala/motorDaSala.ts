import { suspenderSync } from '@/data/sync/agenda';
import { t } from '@/shell/traducao';
import { criarEstado } from '../motor/motor';
import { ESTE_TELEFONE } from './ambiente';
import type { StimulusEvent } from './buildOfflineSchedule';
import type { Escolhas } from './regras';
import type { EstadoDaSala } from './tipos';
import { mensagemDe, visitar } from './visitar';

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
  classificacao: [],
  ligacao: null,
  ausenciaMs: null,
};

const MENOR_CODIGO = 4;

/** The reaction room of one phone, one room after another. Nothing here rejects: a failure shows in `erro`. */
export function criarMotorDaSala(ambiente = ESTE_TELEFONE) {
  const estado = criarEstado(FORA);
  const { ler, ouvir } = estado;
  let visita: ReturnType<typeof visitar> | null = null;
  let saida: Promise<unknown> = Promise.resolve();
  let retomarSync: (() => void) | null = null;

  function mudar(mudancas: Partial<EstadoDaSala>): void {
    estado.mudar({ ...ler(), ...mudancas });
    // A sync would disturb the measurement.
    if (ler().fase === 'running') retomarSync ??= suspenderSync();
    else {
      retomarSync?.();
      retomarSync = null;
    }
  }

  async function sair(erro: string | null = null): Promise<void> {
    saida = Promise.all([saida, visita?.sair()]);
    visita = null;
    mudar({ ...FORA, erro });
    await saida;
  }

  async function abrir(escolhas: Escolhas, codigo: string | null): Promise<void> {
    if (visita) return;
    const esta = visitar(ambiente, escolhas, codigo, { ler, mudar });
    visita = esta;
    mudar({ erro: null, ocupado: true, anfitriao: codigo === null, atleta: escolhas.atleta });
    // The Bluetooth of the room before must have stopped, or its stop would end this one.
    await saida;
    await esta.entrar().catch(async (erro) => {
      if (visita === esta) await sair(mensagemDe(erro));
    });
  }

  return {
    ler,
    ouvir,
    criar: (escolhas: Escolhas) => abrir(escolhas, null),
    async entrar(escolhas: Escolhas, escrito: string): Promise<void> {
      const codigo = escrito.trim();
      if (codigo.length < MENOR_CODIGO) mudar({ erro: t('drillSalaReacao.codigoInvalido') });
      else await abrir(escolhas, codigo);
    },
    comecar: async () => visita?.comecar(),
    terminar: async () => visita?.terminar(),
    /** The first frame of a stimulus was drawn, at this instant of the monotonic clock. */
    apareceu: (estimulo: StimulusEvent, instante: number) => visita?.apareceu(estimulo, instante),
    /** A finger landed, at this instant or now. */
    tocou: (instante?: number) => visita?.tocou(instante),
    /** The app is in front again. */
    regressou: (ausenciaMs: number) => visita?.regressou(ausenciaMs),
    sair: () => sair(),
  };
}
export type MotorDaSala = ReturnType<typeof criarMotorDaSala>;
