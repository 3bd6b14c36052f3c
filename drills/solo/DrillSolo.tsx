import { useIsFocused } from 'expo-router';
import { type ComponentType, useEffect, useState } from 'react';
import { clearActiveAssignment, getActiveAssignment, guardarRun, quemTreina } from '@/data/store';
import type { Resultado } from '@/data/tipos';
import { aoSairDaFrente } from '@/platform/frente';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import {
  Avatar,
  BackHeader,
  Cartao,
  Escolha,
  Fila,
  Icon,
  type IconName,
  Ligacao,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  Text,
} from '@/ui';
import type { DrillId } from '../catalogo';
import type { Nivel } from '../niveis';
import { DepoisDosToques } from './DepoisDosToques';

/** The dictionaries of the solo drills; they share most of their keys. */
type TextosDoSolo = 'drillReacaoSimples' | 'drillGoNoGo' | 'drillSimon';
type Figuras = Pick<Resultado, 'pontos' | 'duracaoMs' | 'acertos' | 'erros' | 'falsosPositivos'>;

/** What one drill adds to the frame that all solo drills share. `F` is how a run ended. */
export interface Solo<N extends Nivel, F> {
  drill: DrillId;
  textos: TextosDoSolo;
  icone: IconName;
  /** Above the levels. */
  legenda: 'drillReacaoSimples.tentativasNivel' | 'drillGoNoGo.nivel' | 'drillSimon.velocidadeNivel';
  /** Leads from the result back to the levels. */
  mudar: 'drillReacaoSimples.mudarDefinicoes' | 'drillGoNoGo.mudarNivel' | 'drillSimon.mudarNivel';
  niveis: readonly N[];
  nivelInicial: number;
  rotulo: (nivel: N) => string;
  Jogo: ComponentType<{ nivel: N; aoTerminar: (fim: F) => void }>;
  Fim: ComponentType<{ fim: F }>;
  figuras: (fim: F) => Figuras;
  /** The note that the result entered the ranking. */
  registado: (fim: F, nome: string, label: string) => string;
}

type Vista<F> = { fase: 'idle' } | { fase: 'jogo' } | { fase: 'done'; fim: F; nota: string | null };

/** Settings, run and result of a drill on one phone. Each finished run is stored for the current athlete. */
export function DrillSolo<N extends Nivel, F>({ solo }: { solo: Solo<N, F> }) {
  const { t } = useI18n();
  const emFoco = useIsFocused();
  const { dados: atleta } = useCarregarLocal(['quemTreina'], quemTreina);
  const [indice, escolher] = useState(solo.nivelInicial);
  const [vista, mostrar] = useState<Vista<F>>({ fase: 'idle' });
  const nivel = solo.niveis[indice] as N;

  // A call may come during a run, the screen may go off, or a tapped notice open another screen: the run ends there and
  // stores nothing, since what nobody saw can't be reacted to.
  useEffect(() => {
    const interromper = () => mostrar((v) => (v.fase === 'jogo' ? { fase: 'idle' } : v));
    if (!emFoco) interromper();
    return aoSairDaFrente(interromper);
  }, [emFoco]);

  // The training that opened this drill must not get the result of another. If this fails, the next start clears it.
  useEffect(() => {
    if (emFoco) return () => void clearActiveAssignment().catch(() => {});
  }, [emFoco]);

  const registar = async (fim: F): Promise<string> => {
    // The training is read first: the athlete may leave while their profile is still on its way, which clears it.
    const treino = await getActiveAssignment();
    const run = {
      drill: solo.drill,
      levelId: nivel.id,
      speed: 0,
      modo: 'cronometrada',
      targetMode: 'temporizado',
      ...solo.figuras(fim),
    } as const;
    const feito = await guardarRun(atleta ?? (await quemTreina()), run, treino);
    if (!feito) return t(`${solo.textos}.semAtletaSave`);
    return feito.resultado ? solo.registado(fim, feito.nome, nivel.label) : t('catalog.aEsperaDoPerfil');
  };

  const terminar = (fim: F) => {
    const feito: Vista<F> = { fase: 'done', fim, nota: null };
    mostrar(feito);
    registar(fim).then(
      (nota) => mostrar((v) => (v === feito ? { ...feito, nota } : v)),
      () => {}, // The result stays on the screen; only the note is missing.
    );
  };

  if (vista.fase === 'jogo') return <solo.Jogo nivel={nivel} aoTerminar={terminar} />;
  const jogar = () => mostrar({ fase: 'jogo' });
  const titulo = <BackHeader title={t(`${solo.textos}.title`)} />;
  if (vista.fase === 'done') {
    return (
      <DepoisDosToques>
        <Screen>
          {titulo}
          <Pilha gap={18}>
            <solo.Fim fim={vista.fim} />
            {vista.nota && <Registado nota={vista.nota} />}
            <PrimaryButton label={t(`${solo.textos}.repetir`)} onPress={jogar} />
            <Ligacao centro label={t(solo.mudar)} onPress={() => mostrar({ fase: 'idle' })} />
          </Pilha>
        </Screen>
      </DepoisDosToques>
    );
  }
  return (
    <Screen>
      {titulo}
      <Pilha gap={18}>
        <Pilha gap={14} style={{ alignItems: 'center', paddingVertical: 14 }}>
          <Avatar quadrado size={62} nome={t(`${solo.textos}.title`)}>
            <Icon name={solo.icone} size={30} />
          </Avatar>
          <Text letra="corpo" cor="textMuted" centro style={{ lineHeight: 21 }}>
            {t(`${solo.textos}.intro`)}
          </Text>
        </Pilha>
        <Escolha
          legenda
          label={t(solo.legenda)}
          opcoes={solo.niveis.map((n, value) => ({ value, label: solo.rotulo(n) }))}
          value={indice}
          onChange={escolher}
        />
        {atleta !== undefined && <QuemCorre nome={atleta?.nome} textos={solo.textos} />}
        <PrimaryButton label={t(`${solo.textos}.comecar`)} onPress={jogar} />
      </Pilha>
    </Screen>
  );
}

/** For whom the result will count. */
function QuemCorre({ nome, textos }: { nome: string | undefined; textos: TextosDoSolo }) {
  const { t } = useI18n();
  return (
    <Cartao>
      <Fila gap={10}>
        <Icon name="trophy" size={18} cor={nome ? 'accent' : 'textMuted'} />
        <Text letra="nota" style={{ flex: 1 }}>
          {nome ? (
            <>
              {t(`${textos}.atletaPrefix`)}{' '}
              <Text peso={700} cor="text">
                {nome}
              </Text>{' '}
              {t(`${textos}.atletaSuffix`)}
            </>
          ) : (
            t(`${textos}.semAtleta`)
          )}
        </Text>
      </Fila>
    </Cartao>
  );
}

/** The note that says whether the result entered the ranking. */
function Registado({ nota }: { nota: string }) {
  return (
    <Cartao tinta>
      <Fila gap={10}>
        <Icon name="trophy" size={18} />
        <Mensagem role="status" texto={nota} cor="text" style={{ flex: 1 }} />
      </Fila>
    </Cartao>
  );
}
