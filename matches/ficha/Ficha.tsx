/*
 * Puts together the screen for one game and owns the state that its two tabs share. `Ficha` loads
 * the sheet by the id in the route and hands it, once loaded, to `Abas`. `Abas` works out the
 * names and the tab to show, and keeps the open edit, the closing form and the choice to see the
 * whole squad. Those go down to the tabs with their setters, while `mesa` carries the loading
 * state and the `agir` through which the sheet is changed.
 */
import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useEquipa } from '@/athletes';
import type { DadosDaFicha } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useAgora } from '@/shell/useAgora';
import { BackHeader, Carregado, Escolha, FalhaAoRecarregar, Pilha, Screen, Text } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { FaltamRegistos } from '../banco/FaltamRegistos';
import { usePorEnviar } from '../banco/usePorEnviar';
import { jaPassou } from '../registos/jogo';
import { tituloDoJogo } from '../registos/nomes';
import { Assiduidade } from './Assiduidade';
import { Convocados } from './Convocados';
import { EditorDeEvento } from './EditorDeEvento';
import type { Edicao } from './edicao';
import { FecharFicha, type Fecho } from './FecharFicha';
import { FichaDeJogo } from './FichaDeJogo';
import { nomesDe, resumoDoJogo } from './leitura';
import { type Mesa, useFicha } from './useFicha';

/**
 * The order here is the order of the tabs. The same strings are matched against the route's `aba`
 * and end the label keys, so renaming one means changing those places too.
 */
const ABAS = ['convocados', 'ficha'] as const;

/** The coach's desk for one game: who comes, and what happened. Every change goes straight to the server. */
export function Ficha() {
  const { t } = useI18n();
  const { id = '' } = useParametros('ficha');
  const mesa = useFicha(id);
  const porEnviar = usePorEnviar(id);
  const { carga } = mesa;
  // The scrolling view belongs to this component, while the editor that needs to scroll it sits
  // several levels below; `rolarAte` carries the request up.
  const ecra = useRef<ScrollView>(null);
  return (
    <Screen ref={ecra}>
      <BackHeader title={t('ficha.titulo')} />
      <Pilha gap={12} style={{ flexGrow: 1 }}>
        <Carregado carga={carga}>
          {(ficha) => (
            <Abas ficha={ficha} porEnviar={porEnviar} mesa={mesa} rolarAte={(y) => ecra.current?.scrollTo({ y })} />
          )}
        </Carregado>
      </Pilha>
    </Screen>
  );
}

interface AbasProps {
  ficha: DadosDaFicha;
  porEnviar: number;
  mesa: Mesa;
  rolarAte: (y: number) => void;
}

/** This and the tabs have no view of their own, so a piece's `y` is how far to scroll to have it near the top. */
function Abas({ ficha, porEnviar, mesa, rolarAte }: AbasProps) {
  const { t } = useI18n();
  const { jogo } = ficha;
  const { carga, agir } = mesa;
  const parametros = useParametros('ficha');
  const passou = jaPassou(jogo, useAgora());
  // Undefined while the team has no data, so whatever takes `membros` or `nomes` must manage
  // without the members.
  const membros = useEquipa(String(jogo.team_id)).dados?.membros;
  const nomes = nomesDe(ficha.convocatoria, membros);

  // A route value that isn't in `ABAS` gives undefined, which means that no tab was chosen yet.
  // `useState` reads this only on the first render, so a later change of the parameter doesn't
  // move the tab.
  const [escolhida, escolher] = useState(ABAS.find((aba) => aba === parametros.aba));
  // These states are kept here, above the tabs, so that a look at the other tab loses none of them.
  const [edicao, setEdicao] = useState<Edicao | null>(null);
  // Null is the shut form; an empty object is the open form with no length typed yet.
  const [fecho, setFecho] = useState<Fecho | null>(null);
  const [plantelTodo, setPlantelTodo] = useState(false);
  // The default is worked out and not stored, so it follows `passou` until the coach picks a tab.
  const aba = escolhida ?? (passou ? 'ficha' : 'convocados');

  // The editor's `key` is the number of its opening. Opening another event while one is open
  // therefore mounts a fresh editor, with its own first scroll and its own requests.
  return (
    <>
      <Pilha gap={2}>
        <Text role="heading" letra="destaque">
          {tituloDoJogo(jogo)}
        </Text>
        <Text letra="detalhe">{resumoDoJogo(ficha)}</Text>
      </Pilha>
      <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />
      <FaltamRegistos jogoId={String(jogo.id)} />
      <Escolha
        forma="abas"
        label={t('ficha.titulo')}
        opcoes={ABAS.map((value) => ({ value, label: t(`ficha.aba_${value}`) }))}
        value={aba}
        onChange={escolher}
      />
      {aba === 'convocados' ? (
        <>
          <Convocados ficha={ficha} mesa={mesa} membros={membros} nomes={nomes} passou={passou} />
          <Assiduidade equipa={jogo.team_id} nomes={nomes} todos={plantelTodo} verTodos={setPlantelTodo} />
        </>
      ) : (
        <FichaDeJogo
          ficha={ficha}
          porEnviar={porEnviar}
          nomes={nomes}
          abrirEditor={setEdicao}
          fecho={<FecharFicha ficha={ficha} porEnviar={porEnviar} agir={agir} fecho={fecho} setFecho={setFecho} />}
          editor={
            edicao && (
              <EditorDeEvento
                key={edicao.numero}
                ficha={ficha}
                nomes={nomes}
                agir={agir}
                edicao={edicao}
                setEdicao={setEdicao}
                rolarAte={rolarAte}
              />
            )
          }
        />
      )}
      {/* The editor moves the events, and scrolls itself under the finger. */}
      <ResguardoAoMudar de={String(edicao?.numero)} />
    </>
  );
}
