import { useIsFocused } from 'expo-router';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { saveResultado } from '@/data/store';
import type { Resultado } from '@/data/tipos';
import { aoSairDaFrente } from '@/platform/frente';
import { esperar } from '@/platform/instantes';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { BackHeader, Chip, type IconName, Label, PrimaryButton, Screen } from '@/ui';
import { lerAtletaAtual, lerQuemCorreu } from '../atletaAtual';
import type { DrillId } from '../catalogo';
import type { Nivel } from '../niveis';
import { BotaoDeTexto, CaixaDoAtleta, Intro, Nota, type TextosDoSolo } from './pecas';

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
  const { dados: atleta } = useCarregarLocal(['atletaAtual'], lerAtletaAtual);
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

  const registar = async (fim: F): Promise<string> => {
    const quem = atleta ?? (await lerQuemCorreu());
    if (!quem) return t(`${solo.textos}.semAtletaSave`);
    await saveResultado({
      atletaId: quem.id,
      atletaNome: quem.nome,
      drill: solo.drill,
      levelId: nivel.id,
      speed: 0,
      modo: 'cronometrada',
      targetMode: 'temporizado',
      ...solo.figuras(fim),
    });
    return solo.registado(fim, quem.nome, nivel.label);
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
          <View style={estilos.coluna}>
            <solo.Fim fim={vista.fim} />
            {vista.nota && <Nota texto={vista.nota} />}
            <PrimaryButton label={t(`${solo.textos}.repetir`)} onPress={jogar} />
            <BotaoDeTexto label={t(solo.mudar)} onPress={() => mostrar({ fase: 'idle' })} />
          </View>
        </Screen>
      </DepoisDosToques>
    );
  }
  return (
    <Screen>
      {titulo}
      <View style={estilos.coluna}>
        <Intro icone={solo.icone} texto={t(`${solo.textos}.intro`)} />
        <View>
          <Label>{t(solo.legenda)}</Label>
          <View style={estilos.chips}>
            {solo.niveis.map((n, i) => (
              <Chip key={n.id} label={solo.rotulo(n)} active={i === indice} onPress={() => escolher(i)} />
            ))}
          </View>
        </View>
        {atleta !== undefined && <CaixaDoAtleta nome={atleta?.nome} textos={solo.textos} />}
        <PrimaryButton label={t(`${solo.textos}.comecar`)} onPress={jogar} />
      </View>
    </Screen>
  );
}

const ULTIMOS_TOQUES_MS = 600;

/** Takes no touch at first: fingers still busy with the drill would press what comes up under them. */
function DepoisDosToques({ children }: { children: ReactNode }) {
  const [aceita, aceitar] = useState(false);
  useEffect(() => esperar(ULTIMOS_TOQUES_MS, () => aceitar(true)), []);
  return <View style={{ flex: 1, pointerEvents: aceita ? 'auto' : 'none' }}>{children}</View>;
}

const estilos = StyleSheet.create({
  coluna: { gap: 18 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
