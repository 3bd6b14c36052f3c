import { apiTelestracaoCriar, apiTelestracoesDoExercicio } from '@/data/api';
import { guardarRascunho, lerRascunho, listAtletas } from '@/data/store';
import { runSyncNow } from '@/data/sync';
import type { Auth, SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { nomeDoExercicio } from '../nomeDoExercicio';
import { pedirPlantel } from './pedirPlantel';
import { atletasDaAnalise, comNome, type DoPlantel, equipaDa } from './plantel';
import type { DeQuem } from './useDeQuem';

/**
 * An athlete made on this phone has to reach the server first. One sync may not be enough: it may have begun before the
 * athlete was made.
 */
async function enviarSeFaltar(atleta: string): Promise<void> {
  for (let corridas = 0; corridas < 2; corridas++) {
    if ((await listAtletas()).some(({ id, syncedAt }) => id === atleta && !syncedAt)) await runSyncNow();
  }
}

/** Where the phone notes, until the athlete leaves it, which analysis of an exercise it has made for whom. */
const FEITA_AQUI = 'número da análise';
const notaDe = (atleta: string, item: string) => `${atleta}:${item}`;

/**
 * An athlete's analysis of an exercise. The service needn't tell whose each is: those of a session for one athlete are
 * theirs, and of a group's this phone knows the ones that it made. One that may be another child's never opens.
 */
async function procurar(token: string, { targetType }: SessionInstance, item: string, atleta: string) {
  const telestracoes = (await apiTelestracoesDoExercicio(token, item)).telestracoes ?? [];
  const semDono = telestracoes.filter(({ atleta_id }) => !atleta_id);
  const feitaAqui = await lerRascunho<number>(FEITA_AQUI, notaDe(atleta, item));
  return (
    telestracoes.find(({ atleta_id }) => atleta_id === atleta) ??
    semDono.find(({ id }) => targetType !== 'group' || id === feitaAqui)
  );
}

/** Opens the video analysis of one athlete in an exercise, and creates it the first time. */
export function useAnalise(sessao: SessionInstance, plantel: DoPlantel[] | null, atletas: DoPlantel[], deQuem: DeQuem) {
  const { t } = useI18n();
  const { abrir } = useNavegar();

  // Never a guess among several: one child's clip would be shared with another.
  async function escolher(auth: Auth): Promise<string | null> {
    const equipa = equipaDa(sessao);
    const membros = plantel ?? (equipa ? await pedirPlantel(auth, equipa) : []);
    const ids = atletasDaAnalise(sessao, membros);
    if (ids[0] && ids.length === 1) return ids[0];
    const presentes = comNome(ids, [...membros, ...atletas]);
    if (presentes.length === 0) throw new Error(t('telestracao.semAtleta'));
    return deQuem(presentes);
  }

  return useAcao(
    async (auth, item: SessionInstanceItem) => {
      const atleta_id = await escolher(auth);
      if (!atleta_id) return;
      const feita = await procurar(auth.token, sessao, item.id, atleta_id);
      if (!feita) await enviarSeFaltar(atleta_id);
      const nova = { atleta_id, instance_item_id: item.id, titulo: nomeDoExercicio(item) };
      const { id } = feita ?? (await apiTelestracaoCriar(auth.token, nova)).telestracao;
      if (!feita) await guardarRascunho(FEITA_AQUI, notaDe(atleta_id, item.id), id);
      abrir('telestracao', { id: String(id), atletaId: atleta_id });
    },
    { titulo: t('telestracao.title'), semMensagem: t('telestracao.naoAbriu'), semLogin: false },
  );
}
