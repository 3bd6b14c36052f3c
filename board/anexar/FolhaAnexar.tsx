/*
 * Shows the sheet that attaches an exercise to a session, in two steps: the list of sessions, then
 * the phases of the chosen one. `escolhida` decides which step is shown, and it lives in
 * `FolhaAnexar` together with the error and the running attach, so these outlast a change of step.
 * The phases are read only once a session has been chosen. Choosing one of them, or none, calls
 * `onAnexar`, whose owner closes the sheet.
 */
import { Fragment, useEffect, useEffectEvent, useState } from 'react';
import type { SessaoDoCalendario } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useVoltar } from '@/shell/useVoltar';
import { Badge, Espera, Mensagem, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { Folha } from '../controlos/Folha';
import { Legenda } from '../controlos/Legenda';
import { Linha } from '../controlos/Linha';
import { diaDaSessao, quandoE } from './sessoesOferecidas';

type Fases = readonly { nome: string }[];

interface Props {
  /** The name shown. */
  exercicio: string;
  sessoes: readonly SessaoDoCalendario[];
  /**
   * Session ids. These sessions stay in the list but cannot be chosen.
   */
  jaAnexadas: ReadonlySet<string>;
  lerFases: (sessao: string) => Promise<Fases>;
  /** Attaches, and closes the sheet. */
  onAnexar: (sessao: string, fase: number | null) => Promise<void>;
  onFechar: () => void;
}

/** Chooses a session, then its phase. It answers the Back key itself, one step at a time. */
export function FolhaAnexar(props: Props) {
  const [escolhida, setEscolhida] = useState<SessaoDoCalendario | null>(null);
  // One place for both failures, of reading the phases and of attaching.
  const [erro, setErro] = useState<string | null>(null);
  // Kept here, so that an attach that fails after going back to the list is still told.
  const anexar = useAcaoLocal(
    (sessao: string, fase: number | null) => {
      // Takes away the last failure before a new try.
      setErro(null);
      return props.onAnexar(sessao, fase);
    },
    { emLinha: setErro },
  );
  // The sheet's own close does the same as the Back key: from the phases to the list, and from the
  // list out. It leaves `erro` alone, so a failure can still be read in the list.
  const recuar = escolhida ? () => setEscolhida(null) : props.onFechar;
  useVoltar(recuar);

  function escolher(sessao: SessaoDoCalendario): void {
    setErro(null);
    setEscolhida(sessao);
  }

  const onde = escolhida
    ? `em ${escolhida.nome || 'sessão'}, ${diaDaSessao(escolhida.data)}`
    : 'na sessão com o desenho que tem agora';
  // The key changes with the step, so React builds the sheet anew each time and `FasesDaSessao`
  // starts with a fresh read.
  return (
    <Fragment key={escolhida?.id}>
      <Folha titulo={escolhida ? 'Em que fase?' : 'Anexar a uma sessão'} onFechar={recuar}>
        <Text letra="nota">{`«${props.exercicio}» entra ${onde}.`}</Text>
        <Mensagem texto={erro} />
        {escolhida ? (
          <FasesDaSessao
            ler={() => props.lerFases(escolhida.id)}
            aAnexar={anexar.aFazer}
            onErro={setErro}
            onEscolher={(fase) => anexar.fazer(escolhida.id, fase)}
          />
        ) : (
          <Sessoes sessoes={props.sessoes} jaAnexadas={props.jaAnexadas} onEscolher={escolher} />
        )}
      </Folha>
      <Resguardo />
    </Fragment>
  );
}

interface SessoesProps extends Pick<Props, 'sessoes' | 'jaAnexadas'> {
  onEscolher: (sessao: SessaoDoCalendario) => void;
}

function Sessoes({ sessoes, jaAnexadas, onEscolher }: SessoesProps) {
  if (!sessoes.length) return <Text letra="corpo">Não há sessões marcadas para os próximos dias.</Text>;
  return (
    <>
      <Legenda texto="Próximas sessões" />
      {sessoes.map((sessao) => (
        <Linha
          key={sessao.id}
          titulo={sessao.nome || 'Sessão'}
          nota={quandoE(sessao)}
          disabled={jaAnexadas.has(sessao.id)}
          fim={jaAnexadas.has(sessao.id) && <Badge label="JÁ ANEXADA" style={{ alignSelf: 'center' }} />}
          onPress={() => onEscolher(sessao)}
        />
      ))}
    </>
  );
}

interface FasesProps {
  ler: () => Promise<Fases>;
  aAnexar: boolean;
  onErro: (erro: string) => void;
  /**
   * The phase's place in the list, from 0. As 0 is a real phase, `null` says that there is none.
   */
  onEscolher: (fase: number | null) => void;
}

/** Reads the phases once, when it appears; what comes after it has gone is dropped. */
function FasesDaSessao({ ler, aAnexar, onErro, onEscolher }: FasesProps) {
  // `null` while reading. An empty list offers the attach without a phase; a failed read ends
  // there too, after handing its message up.
  const [fases, setFases] = useState<Fases | null>(null);
  // `ler` is a new function on each render of the sheet. As a dependency of the effect it would
  // start another read every time.
  const lerAgora = useEffectEvent(ler);
  const falhou = useEffectEvent((erro: Error) => {
    onErro(erro.message);
    setFases([]);
  });
  useEffect(() => {
    // Without this, a read that fails after going back would write its error over the list of
    // sessions.
    let aVista = true;
    lerAgora().then(
      (lidas) => aVista && setFases(lidas),
      (erro) => aVista && falhou(erro),
    );
    return () => {
      aVista = false;
    };
  }, []);

  if (!fases) return <Espera />;
  if (!fases.length) {
    return (
      <>
        <Text letra="corpo">Esta sessão não tem fases declaradas — o exercício entra na banda única.</Text>
        <Linha icone="copy" titulo={aAnexar ? 'A anexar…' : 'Anexar à sessão'} onPress={() => onEscolher(null)} />
      </>
    );
  }
  return (
    <>
      <Legenda texto="Fases da sessão" />
      {fases.map(({ nome }, n) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a phase is known by its place
        <Linha key={n} icone="copy" titulo={nome} disabled={aAnexar} onPress={() => onEscolher(n)} />
      ))}
    </>
  );
}
