import { useState } from 'react';
import { apiAtualizarJogo, apiDefinirConvocatoria, apiRegistarMinutos } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { appAlert } from '@/ui';
import { resumoDasRespostas } from '../registos/convocatoria';
import type { Aplicar, JogoLido } from './buscarJogo';
import { golosAEnviar, marcadorDe } from './formularios';
import { comMinutos, convocatoriaAEnviar, fundir, type Mudancas, minutosAEnviar } from './plantel';
import { useGuardar } from './useGuardar';

export type Plantel = ReturnType<typeof usePlantel>;

/**
 * The call-up and the result as they stand on the screen. What was changed there lies over what the server has by then,
 * also after a look at another screen. The two take turns, and each outlives the other's save.
 */
export function usePlantel(lido: JogoLido, aplicar: Aplicar) {
  const { t } = useI18n();
  const { jogo, membros, convocatoria } = lido;
  const [mudancas, setMudancas] = useState<Mudancas>({});
  const marcador = useFormulario(marcadorDe(jogo));
  const linhas = fundir(membros, convocatoria, mudancas, t('jogo.atletaFallback'));

  /** After a save the screen shows what is stored; only what belongs to the other form stays. */
  const ficarCom = (resto: (mudanca: Mudancas[string]) => Mudancas[string]) =>
    setMudancas((antes) => Object.fromEntries(Object.entries(antes).map(([id, dele]) => [id, resto(dele)])));

  const guardarConvocatoria = useGuardar(async ({ token }) => {
    const guardada = await apiDefinirConvocatoria(token, jogo.id, convocatoriaAEnviar(linhas, lido, new Date()));
    const n = resumoDasRespostas(guardada.convocatoria).convocados;
    await aplicar(() => ({ convocatoria: guardada.convocatoria }));
    ficarCom(({ minutos, sofridos }) => ({ minutos, sofridos }));
    appAlert(t('jogo.convocatoriaGuardada'), t('jogo.convocatoriaGuardadaBody', { n }));
  });

  const guardarResultado = useGuardar(async ({ token }) => {
    if (marcador.alterado) {
      const guardado = await apiAtualizarJogo(token, jogo.id, golosAEnviar(marcador.mudados));
      await aplicar((antes) => ({ jogo: { ...antes.jogo, ...guardado.jogo } }));
    }
    const escritas = linhas.filter(({ id }) => (mudancas[id]?.minutos ?? mudancas[id]?.sofridos) !== undefined);
    const minutos = minutosAEnviar(escritas);
    if (minutos.length > 0) {
      await apiRegistarMinutos(token, jogo.id, minutos);
      await aplicar((antes) => ({ convocatoria: comMinutos(antes.convocatoria, minutos) }));
    }
    marcador.limpar();
    ficarCom(({ estado }) => ({ estado }));
    appAlert(t('jogo.guardado'), t('jogo.guardadoBody'));
  });

  return {
    linhas,
    marcador: marcador.campos,
    /** A change made meanwhile would look saved without being so. */
    aGuardar: guardarConvocatoria.aFazer || guardarResultado.aFazer,
    mudar: (id: string, campos: Mudancas[string]) =>
      setMudancas((antes) => ({ ...antes, [id]: { ...antes[id], ...campos } })),
    marcar: marcador.mudar,
    guardarConvocatoria,
    guardarResultado,
  };
}
