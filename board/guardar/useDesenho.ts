import { useEffect, useEffectEvent, useMemo, useSyncExternalStore } from 'react';
import { carregarDesenho } from '@/catalogue';
import type { Diagrama } from '@/catalogue/diagrama';
import { getExercicio } from '@/data/store';
import { aoEnviar, syncNow } from '@/data/sync';
import { aoVoltarARede } from '@/platform/aoVoltarARede';
import { t } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert, confirmar } from '@/ui';
import { passosCheios } from '../passosCheios';
import type { Gravacao } from './criarEnvio';
import { exercicioDoDesenho } from './exercicioDoDesenho';
import { criarGuarda } from './guarda';

function guardaDe(ex: string | undefined, nome: string | undefined) {
  const { qual, repositorio, rascunho } = exercicioDoDesenho(ex, nome);
  const guarda = criarGuarda(ex, {
    repositorio,
    rascunho,
    daPlataforma: carregarDesenho,
    originalDe: async (id) => (await getExercicio(id))?.copiaDe ?? null,
    daquiA(ms, fazer) {
      const relogio = setTimeout(fazer, ms);
      return () => clearTimeout(relogio);
    },
  });
  return { ...guarda, exercicio: qual };
}

const FICA = 'O desenho fica neste telemóvel e é gravado quando houver rede.';

function alertar(gravacao: Gravacao, nome: string | undefined, entrar: () => void): void {
  // The question that follows a conflict says it all.
  if (gravacao.tipo === 'conflito') return;
  if (gravacao.tipo === 'gravado') {
    appAlert('Desenho gravado', nome ? `Guardado em «${nome}».` : 'Guardado neste exercício.');
  } else if (gravacao.semLogin) {
    // The drawing stays open below the sign-in: nobody has to give it up to be able to save it.
    confirmar('Não consegui gravar', gravacao.erro, {
      cancelar: t('common.close'),
      label: t('conta.iniciarLogin'),
      style: 'default',
      onPress: entrar,
    });
  } else appAlert('Não consegui gravar', gravacao.emEspera ? `${gravacao.erro} ${FICA}` : gravacao.erro);
}

const quantos = (n: number, um: string, varios: string) => `${n} ${n === 1 ? um : varios}`;
const MEDIDAS = [
  ({ steps }: Diagrama) => quantos(passosCheios(steps).length, 'passo', 'passos'),
  ({ steps }: Diagrama) => quantos(steps.flat().length, 'peça', 'peças'),
];
/** What tells two drawings apart at first sight: the number of their steps, or else of their pieces. */
function diferenca(um: Diagrama, outro: Diagrama): (de: Diagrama) => string {
  const medir = MEDIDAS.find((medida) => medida(um) !== medida(outro));
  return (de) => (medir ? `: ${medir(de)}` : '');
}

/** The drawing of the exercise `ex`, loaded once per opening; without `ex`, a draft. A save tells how it ended. */
export function useDesenho(ex: string | undefined, nome: string | undefined) {
  const { abrir } = useNavegar();
  const guarda = useMemo(() => guardaDe(ex, nome), [ex, nome]);
  const estado = useSyncExternalStore(guarda.ouvir, guarda.estado);
  useEffect(() => {
    void guarda.abrir();
    // The network's return, or a sync run that has sent something, may bring the server's answer to a drawing that came
    // from the phone or still waits there.
    const parar = [aoVoltarARede(() => void guarda.abrir()), aoEnviar(() => void guarda.abrir())];
    return () => {
      for (const um of parar) um();
      guarda.fechar();
    };
  }, [guarda]);

  const contar = (gravacao: Gravacao) => {
    alertar(gravacao, nome, () => abrir('conta'));
    // The network may have come back meanwhile.
    if (gravacao.tipo === 'falhou' && gravacao.emEspera) syncNow();
  };
  const perguntar = useEffectEvent((outro: Diagrama) => {
    const { desenho } = guarda.estado();
    const resumo = diferenca(desenho, outro);
    appAlert(
      'Este desenho mudou noutro sítio',
      'Foi gravado noutro lado depois de o teres aberto. Qual queres manter?',
      [
        { text: `O outro${resumo(outro)}`, onPress: () => void guarda.escolher('outro', contar) },
        { text: `Este${resumo(desenho)}`, onPress: () => void guarda.escolher('daqui', contar) },
      ],
    );
  });
  const { outro } = estado;
  useEffect(() => {
    if (outro) perguntar(outro.copia.diagrama);
  }, [outro]);

  return {
    ...estado,
    rascunho: !ex,
    exercicio: guarda.exercicio,
    mudar: guarda.mudar,
    repetir: guarda.abrir,
    gravar: () => guarda.gravar(contar),
    gravarSePreciso: () => guarda.gravarSePreciso(contar),
    largar: guarda.largar,
  };
}

export type DesenhoAberto = ReturnType<typeof useDesenho>;
