import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { BackHeader, Carregado, Screen } from '@/ui';
import { NaoEncontrado } from '../NaoEncontrado';
import { Formulario } from './Formulario';
import { lerRascunho } from './noTelefone';
import { PLANO_NOVO, type Rascunho } from './rascunho';
import { usePlano } from './usePlano';

/** Where a coach builds a plan, and schedules or assigns it. */
export function SessaoPlano() {
  const { t } = useI18n();
  const { id, date } = useParametros('sessao-plano');
  const ecra = useRef<ScrollView>(null);
  const props = { date, deslizar: (y: number) => ecra.current?.scrollTo({ y }) };
  return (
    <Screen ref={ecra}>
      <BackHeader title={t('sessaoPlano.title')} />
      {id ? <Abertura key={id} id={id} {...props} /> : <Editor inicial={PLANO_NOVO} {...props} />}
    </Screen>
  );
}

interface Props {
  date: string | undefined;
  deslizar: (y: number) => void;
}

/** There is no form, and so nothing to save, before the plan has been read. */
function Abertura({ id, ...props }: Props & { id: string }) {
  const { t } = useI18n();
  const carga = useCarregarLocal(['plano', id], () => lerRascunho(id), { esquecer: true });
  // Kept here, since a session that expires takes every load with it.
  const [inicial, setInicial] = useState<Rascunho>();
  if (!inicial && carga.dados) setInicial(carga.dados);
  if (inicial) return <Editor inicial={inicial} {...props} />;
  return (
    <Carregado carga={carga}>
      {() => <NaoEncontrado texto={t('sessaoPlano.naoExiste')} recarregar={carga.recarregar} />}
    </Carregado>
  );
}

function Editor({ inicial, ...props }: Props & { inicial: Rascunho }) {
  const { t } = useI18n();
  const plano = usePlano(inicial);
  if (plano.apagado) return <NaoEncontrado texto={t('sessaoPlano.naoExiste')} recarregar={plano.procurar} />;
  return <Formulario plano={plano} {...props} />;
}
