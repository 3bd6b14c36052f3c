import { getAuth } from '@/data/api';
import { type QuemTreina, quemTreina } from '@/data/store';
import { t } from '@/shell/traducao';
import { getDeviceId } from '../ligacao/getDeviceId';
import type { AmbienteDaSala } from '../multi/ambiente';
import { BACKGROUND_PAUSE_THRESHOLD_MS } from '../multi/criarVigia';
import { type Ecra, mensagemDe } from '../multi/criarVisitas';
import type { StimulusEvent } from './buildOfflineSchedule';
import { comoAnfitriaoBle } from './comoAnfitriaoBle';
import { comoConvidadoBle } from './comoConvidadoBle';
import { criarJuiz } from './criarJuiz';
import { criarPlacar } from './criarPlacar';
import { criarResultado } from './criarResultado';
import { peloServidor } from './peloServidor';
import { duracaoMaximaMs, type Escolhas, esperaPeloFimMs } from './regras';
import type { EstadoDaSala, Presenca, Visita } from './tipos';

/** Whoever comes in during play may hear the others' reactions, or a part of the schedule, before a turn of its own. */
const ESPERA_PELA_VEZ_MS = 3000;

async function escolherPresenca(visita: Visita, codigo: string | null): Promise<Presenca> {
  if (visita.escolhas.ligacao === 'online') return peloServidor(visita, codigo);
  if (!(await visita.ambiente.pedirPermissoesBle())) throw new Error(t('drillSalaReacao.semPermissoesBle'));
  return codigo === null ? comoAnfitriaoBle(visita) : comoConvidadoBle(visita, codigo);
}

/** One phone's stay in one room, from the way in to the saved result. Without a code it makes the room. */
export function visitar(ambiente: AmbienteDaSala, escolhas: Escolhas, codigo: string | null, ecra: Ecra<EstadoDaSala>) {
  const { ler } = ecra;
  let aberta = true;
  let presenca: Presenca | null = null;
  let fecho: Promise<void> | undefined;
  let deviceId = '';
  let atleta: QuemTreina | null = null;
  /** What the room has said of itself, which it may do before this phone is ready for the lobby. */
  let dito: 'lobby' | 'running' | 'finished' = 'lobby';
  /** The host's safety end, and this phone's own for when no word of the end reaches it. */
  const fins: Partial<Record<'daSala' | 'proprio', ReturnType<typeof setTimeout>>> = {};
  /** The taps that are still being measured and queued. */
  let toques: Promise<unknown> = Promise.resolve();
  let regressoMs = 0;
  /** When this phone's part ends by itself. */
  let fimMs = 0;
  /** The schedule has a turn for this phone. */
  let temVez = false;

  const mudar: Visita['mudar'] = (mudancas) => {
    if (aberta) ecra.mudar(mudancas);
  };
  const falhou = (erro: unknown) => mudar({ erro: mensagemDe(erro) });
  const placar = criarPlacar((classificacao) => mudar({ classificacao }));
  const resultado = criarResultado(placar, ambiente.aparelho.agora);
  const juiz = criarJuiz(
    (instante) => {
      if (!presenca) return;
      toques = Promise.all([toques, reagir(presenca, ler(), instante).catch(falhou)]);
      mudar({ estimulo: null });
    },
    (tarde) => mudar({ apressado: ler().estimulo, tarde }),
  );

  function agendarFim(qual: keyof typeof fins, ms: number): void {
    clearTimeout(fins[qual]);
    fimMs = ambiente.aparelho.agora() + ms;
    if (aberta && dito !== 'finished') fins[qual] = setTimeout(qual === 'daSala' ? terminar : onFinished, ms);
  }

  /** The others play. Whoever has no turn soon after is told so. */
  const esperarPelaVez = () => void setTimeout(() => mudar({ semVez: !temVez }), ESPERA_PELA_VEZ_MS);

  function parar(): void {
    for (const fim of Object.values(fins)) clearTimeout(fim);
    presenca?.orchestrator.stop();
  }

  function onStarted(): void {
    if (dito !== 'lobby') return;
    dito = 'running';
    if (ler().fase !== 'lobby') return;
    mudar({ fase: 'running', erro: null });
    // A host comes here only when its start went through and the answer was lost.
    if (codigo === null) agendarFim('daSala', duracaoMaximaMs(escolhas));
  }

  function onStimulus(estimulo: StimulusEvent, localMs: number): void {
    onStarted();
    // Android holds timers back while the app is away, and runs them all on its return.
    if (localMs < regressoMs) return;
    juiz.acendeu();
    mudar({ estimulo, ausenciaMs: null });
  }

  function onFinished(): void {
    if (!aberta || dito === 'finished') return;
    dito = 'finished';
    parar();
    juiz.apagou();
    const estado = ler();
    if (estado.fase !== 'idle') mudar({ fase: 'finished', estimulo: null });
    void guardar(estado);
  }

  const guardar = (estado: EstadoDaSala) => toques.then(() => resultado.guardar(estado));

  const receber: Visita['receber'] = (reacao) => {
    const meu = reacao.participant_id === ler().participantId;
    // Over Bluetooth the phone's own line comes with the host's ranking.
    if (meu && (escolhas.ligacao === 'offline' || !resultado.comPassado() || !reacao.client_op_id)) return null;
    if (dito === 'lobby' && codigo !== null && !meu) esperarPelaVez();
    return placar.contar(reacao) ? reacao : null;
  };

  async function entrar(): Promise<void> {
    const auth = await getAuth();
    if (!auth) throw new Error(t('drillSalaReacao.loginPrimeiro'));
    deviceId = await getDeviceId();
    atleta = escolhas.atleta === undefined ? await quemTreina() : escolhas.atleta;
    mudar({ atleta });
    if (!aberta) return;
    const onScheduled = (ultimoMs: number, comVez: boolean) => {
      temVez = comVez;
      if (comVez) mudar({ semVez: false });
      else esperarPelaVez();
      agendarFim('proprio', esperaPeloFimMs(ultimoMs - ambiente.aparelho.agora()));
    };
    const eventos = { onStimulus, onScheduled, onStarted, onFinished };
    presenca = await escolherPresenca(
      {
        ambiente,
        auth,
        deviceId,
        escolhas,
        placar,
        eventos,
        mudar,
        falhou,
        receber,
        aberta: () => aberta,
        comPassado: resultado.comPassado,
      },
      codigo,
    );
    await resultado.comecar(ler(), atleta);
    await (aberta ? presenca.ligar() : fechar());
    mudar({ fase: dito, ocupado: false });
  }

  async function comecar(): Promise<void> {
    if (!presenca?.comecar || codigo !== null || ler().fase !== 'lobby') return;
    mudar({ fase: 'running', erro: null });
    try {
      await presenca.comecar();
    } catch (erro) {
      if (dito === 'lobby') return mudar({ fase: 'lobby', erro: mensagemDe(erro) });
    }
    agendarFim('daSala', duracaoMaximaMs(escolhas));
  }

  /** The host ends the room, and a guest only its own part in it. Neither waits for phones that can't be reached. */
  async function terminar(): Promise<void> {
    if (dito === 'finished') return;
    mudar({ erro: null });
    if (codigo === null) void presenca?.terminar?.();
    onFinished();
    // A guest leaves the room at once, so that the others get its turns.
    if (codigo === null) return;
    await fechar();
    mudar({ ligacao: null });
  }

  // Failures are ignored: the person has left the room.
  const fechar = () => {
    fecho ??= presenca?.fechar().catch(() => {});
    return fecho;
  };

  async function reagir({ orchestrator, reagiu }: Presenca, estado: EstadoDaSala, instante: number) {
    const { participantId: participant_id } = estado;
    const { reactionTimeMs, clientOpId } = await orchestrator.registerReaction({
      via: 'touch',
      correct: true,
      instante,
    });
    if (participant_id === null) return void orchestrator.flushResults().catch(falhou);
    const reacao = {
      participant_id,
      reaction_time_ms: reactionTimeMs,
      correct: true,
      device_id: deviceId,
      client_op_id: clientOpId,
    };
    placar.contar(reacao);
    reagiu?.(reacao);
    orchestrator.flushResults().catch(falhou);
    await resultado.adiar(estado, fimMs);
  }

  return {
    entrar,
    comecar,
    terminar,
    apareceu(estimulo: StimulusEvent, instante: number): void {
      presenca?.orchestrator.apareceu(estimulo, instante);
      if (ler().estimulo === estimulo) juiz.apareceu(instante);
    },
    tocou: (instante = ambiente.monotonic()) => juiz.tocou(instante),
    regressou(ausenciaMs: number): void {
      regressoMs = ambiente.aparelho.agora();
      juiz.apagou();
      mudar({ estimulo: null, ausenciaMs: ausenciaMs > BACKGROUND_PAUSE_THRESHOLD_MS ? ausenciaMs : null });
    },
    async sair(): Promise<void> {
      aberta = false;
      parar();
      await guardar(ler());
      await fechar();
    },
  };
}
