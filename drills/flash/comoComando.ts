import { adicionarDeviceNaSalaOffline, saveResultado } from '@/data/store';
import { t } from '@/shell/traducao';
import { criarPresentes } from '../multi/criarPresentes';
import { criarRegisto } from '../multi/criarRegisto';
import { BACKGROUND_PAUSE_THRESHOLD_MS } from '../multi/criarVigia';
import { abrirRun, type RunAberta } from './abrirRun';
import { shouldDiscardRun } from './FlashRun';
import type { FlashRunEntry } from './ranking';
import { configDaRun, definicoesDaSala, type EscolhasDaRun, resultadoDaRun } from './regras';
import type { NaSala, Papel } from './tipos';

/** The phone that makes the room: it takes the targets in and conducts one athlete's run after another. */
export function comoComando(naSala: NaSala): Papel {
  const { escolhas, deviceId, comandos, ouvir, ler, mudar, falhou } = naSala;
  const registo = escolhas.ligacao === 'offline' ? criarRegisto(falhou) : null;
  let run: RunAberta | null = null;

  const presentes = criarPresentes(ouvir, {
    proprio: deviceId,
    saudou({ device_id: alvo, user_id }) {
      comandos.sendRoomParams(escolhas.cores);
      registo?.anotar((sala) => adicionarDeviceNaSalaOffline(sala, alvo, user_id));
    },
    mudou(alvos) {
      mudar({ alvos });
      run?.mudaramOsAlvos(alvos);
    },
  });
  const deixarDeOuvir = ouvir('ResultRecorded', ({ device_id, reaction_time_ms }) => {
    // A report without a time may be a miss that this phone declared itself: the server sends it back as the target's
    // own. So it doesn't prove that the target is there.
    if (registo || reaction_time_ms !== null) presentes.ouvido(device_id);
  });

  function aoTerminar(terminada: FlashRunEntry): void {
    saveResultado(resultadoDaRun(terminada)).catch(falhou);
    mudar({ fase: 'host-summary', runs: [...ler().runs, terminada] });
  }

  async function iniciarRun(escolhasDaRun: EscolhasDaRun): Promise<void> {
    const { fase, ocupado, alvos } = ler();
    const { atleta } = escolhasDaRun;
    if (fase !== 'host-lobby' || ocupado) return;
    if (!atleta) return mudar({ erro: t('drillFlash.escolheAtleta') });
    if (alvos.length === 0) return mudar({ erro: t('drillFlash.nenhumAlvo') });
    mudar({ erro: null, ocupado: true, quemCorre: atleta });
    try {
      const pedida = { atletaId: atleta.id, atletaNome: atleta.nome, config: configDaRun(escolhasDaRun) };
      run = await abrirRun(naSala, presentes, registo, pedida, aoTerminar);
      if (naSala.aberta()) run.comecar();
      else await run.abandonar();
    } catch (erro) {
      falhou(erro);
    }
    mudar({ ocupado: false });
  }

  return {
    aoMudarContas: presentes.noCanal,
    aoFalharEnvio(luz) {
      presentes.perdoar();
      if (luz) run?.perdeuALinha(luz);
    },
    aoMudarLigacao(ligacao) {
      if (ligacao !== 'ligado') run?.perdeuALinha();
    },
    async ligado() {
      const params = definicoesDaSala(escolhas.cores);
      await registo?.abrir({ mode: 'flash', params, participantes: [], hostDeviceId: deviceId });
      mudar({ fase: 'host-lobby' });
    },
    iniciarRun,
    regressou(ausenciaMs) {
      // A light that was dropped with the link counts as lit: else the run would go on by itself once the link is back.
      if (ler().fase !== 'host-running' || !(run?.sessao.hasLit || run?.sessao.standsStill)) return;
      const pausa = ausenciaMs > BACKGROUND_PAUSE_THRESHOLD_MS;
      run.sessao.discardCurrent(!pausa);
      if (pausa) mudar({ fase: 'host-paused' });
    },
    retomar() {
      if (ler().fase !== 'host-paused') return;
      // The phase changes first, since `continuar` takes a run whose time ran out meanwhile to its summary.
      mudar({ fase: 'host-running' });
      run?.continuar();
    },
    perdiaARun: () => shouldDiscardRun('explicit-exit', run?.sessao),
    async fechar() {
      deixarDeOuvir();
      presentes.parar();
      await run?.abandonar();
      await Promise.all([comandos.endRoom(), registo?.largar().catch(falhou)]);
    },
  };
}
