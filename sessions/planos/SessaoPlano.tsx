/*
 * Opens a plan, or an empty one where the address has no id, and puts the form on the screen.
 * Abertura reads the plan from the phone, Editor hands it to usePlano, and the heading and the
 * form share the object that comes back. A plan that vanishes while it is open takes the form away
 * only if nothing was changed in it.
 */
import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
import { useUltimo } from '@/shell/useUltimo';
import { BackHeader, Carregado, Screen } from '@/ui';
import { NaoEncontrado } from '../NaoEncontrado';
import { Formulario } from './Formulario';
import { lerPlano } from './noTelefone';
import { type Plano, usePlano } from './usePlano';

/** Where a coach builds a plan, and schedules or assigns it. */
export function SessaoPlano() {
  const { id, date } = useParametros('sessao-plano');
  const ecra = useRef<ScrollView>(null);
  // The ref is read when the scrolling is asked for, not when this is drawn, since it is still
  // empty the first time.
  const props = { date, deslizar: (y: number) => ecra.current?.scrollTo({ y }) };
  // The key starts everything afresh when another plan's id comes in, so nothing typed for one
  // plan is carried to the next.
  return (
    <Screen ref={ecra}>
      <Abertura key={id} id={id || null} {...props} />
    </Screen>
  );
}

interface Props {
  date: string | undefined;
  deslizar: (y: number) => void;
}

/** There is no form, and so nothing to save, before the plan has been read. */
function Abertura({ id, ...props }: Props & { id: string | null }) {
  const { t } = useI18n();
  // Begins as the id asked for and takes the new one when a first save makes the plan. The key
  // above doesn't change with it, so the form stays in place.
  const [aberto, setAberto] = useState(id);
  const carga = useCarregarLocal(['plano', aberto], () => lerPlano(aberto), { esquecer: true });
  const lido = useUltimo(carga.dados);
  // Null is the answer that the phone lacks the plan, while undefined only means no answer yet.
  // The last plan read keeps the editor standing in both cases.
  if (lido) return <Editor lido={lido} apagado={carga.dados === null} carga={carga} aoCriar={setAberto} {...props} />;
  return (
    <>
      <BackHeader title={t('sessaoPlano.title')} />
      <Carregado carga={carga}>{() => <NaoExiste procurar={carga.recarregar} />}</Carregado>
    </>
  );
}

function Editor({ date, deslizar, ...aberto }: Props & Parameters<typeof usePlano>[0]) {
  const plano = usePlano(aberto);
  return (
    <>
      <Cabecalho plano={plano} />
      {plano.apagado && !plano.alterado ? (
        <NaoExiste procurar={plano.procurar} />
      ) : (
        <Formulario plano={plano} date={date} deslizar={deslizar} />
      )}
    </>
  );
}

/** The way out. It stands before the form, whose list of exercises thus hears the Back key first. */
function Cabecalho({ plano: { alterado, sair, largar } }: { plano: Plano }) {
  const { t } = useI18n();
  const { voltar } = useNavegar();
  // Back goes through the guard for unsaved changes, which gets largar as the way to drop them.
  const recuar = useSairDoFormulario({ alterado, limpar: largar }, () => sair(voltar));
  return <BackHeader title={t('sessaoPlano.title')} onBack={recuar} />;
}

function NaoExiste({ procurar }: { procurar: () => Promise<void> }) {
  const { t } = useI18n();
  return <NaoEncontrado texto={t('sessaoPlano.naoExiste')} recarregar={procurar} />;
}
