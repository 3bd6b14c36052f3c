import { useState } from 'react';
import { hoje } from '@/data/dias';
import { deleteSessionInstance } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { BackHeader, Carregado, confirmar, Fila, Icon, Label, Pilha, Screen, SecondaryButton, Text } from '@/ui';
import { ComJanela } from '@/ui/Janela';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { NaoEncontrado } from '../NaoEncontrado';
import { dateLongLabel } from '../semana';
import { Cabecalho } from './Cabecalho';
import { CartaoDoItem, ResumoDoItem } from './CartaoDoItem';
import { lerSessao, type SessaoLida } from './noTelefone';
import { Presencas } from './Presencas';
import { estadoNoPlantel } from './plantel';
import { MAOS_FRIAS } from './Tecla';
import { TeclaDoEstado } from './TeclaDoEstado';
import { useAnalise } from './useAnalise';
import { type DeQuem, useDeQuem } from './useDeQuem';
import { useExecucao } from './useExecucao';

/** Where a coach runs one dated session: who came, and how each exercise went. */
export function SessaoInstancia() {
  const { t } = useI18n();
  const { id = '' } = useParametros('sessao-instancia');
  // Read anew each time it is opened: a copy from an earlier opening lacks the taps made since, and a tap on it would
  // write them away.
  const carga = useCarregarLocal(['sessao', id], () => lerSessao(id), { esquecer: true });
  const { janela, deQuem } = useDeQuem();
  return (
    <ComJanela janela={janela}>
      <Screen>
        <BackHeader title={t('sessaoInstancia.title')} />
        <Carregado carga={carga}>
          {(lida) =>
            lida ? (
              <SessaoAberta key={id} lida={lida} recarregar={carga.recarregar} deQuem={deQuem} />
            ) : (
              <NaoEncontrado texto={t('sessaoInstancia.naoExiste')} recarregar={carga.recarregar} />
            )
          }
        </Carregado>
      </Screen>
    </ComJanela>
  );
}

interface Props {
  lida: SessaoLida;
  recarregar: () => Promise<void>;
  deQuem: DeQuem;
}

function SessaoAberta({ lida, recarregar, deQuem }: Props) {
  const { t } = useI18n();
  const { voltar } = useNavegar();
  const execucao = useExecucao(lida, recarregar);
  const { sessao, itens, plantel, toggleStatus, mudarData, patchItem } = execucao;
  // A done session that is being put right stays done for everybody else, and when the screen is left.
  const [reaberta, setReaberta] = useState(false);
  const realizada = sessao.status === 'realizada';
  const fechada = realizada && !reaberta;
  const haPresentes =
    sessao.targetType !== 'group' ||
    plantel?.atletas.some(({ id }) => estadoNoPlantel(plantel, sessao, id) === 'presente');
  const mudarEstado = () => {
    setReaberta(fechada);
    if (!realizada) toggleStatus();
  };
  const naoSeRealizou = () => {
    setReaberta(false);
    toggleStatus();
  };
  const analise = useAnalise(sessao, plantel?.atletas ?? null, lida.atletas, deQuem);
  const eliminar = useAcaoLocal(() => deleteSessionInstance(sessao.id).then(voltar));
  const perguntar = () =>
    confirmar(
      t('sessaoInstancia.eliminarSessao'),
      t('sessaoInstancia.eliminarBody', { data: dateLongLabel(sessao.date) }),
      { label: t('common.delete'), onPress: eliminar.fazer },
    );

  return (
    <Pilha gap={20}>
      <Cabecalho
        sessao={sessao}
        itens={itens}
        plano={lida.plano}
        fechada={fechada}
        aoMudarEstado={mudarEstado}
        // A reopened session counts as planned while its day is yet to come, and as done again once it isn't: the date
        // picker's arrows may pass such a day on their way.
        aoMudarData={(date) =>
          mudarData(reaberta ? { date, status: date > hoje() ? 'planeada' : 'realizada' } : { date })
        }
        aoDesfazer={naoSeRealizou}
      />
      {sessao.targetType === 'group' && (
        <Presencas
          sessao={sessao}
          fechada={fechada}
          plantel={plantel}
          clinicos={lida.clinicos}
          aoTocar={execucao.togglePresenca}
          aoMarcarTodos={execucao.marcarTodos}
        />
      )}
      <Pilha gap={10}>
        <Label style={{ marginBottom: 0 }}>{t('sessaoInstancia.exercicios', { n: itens.length })}</Label>
        {itens.map((item) =>
          fechada ? (
            <ResumoDoItem key={item.id} item={item} />
          ) : (
            <CartaoDoItem key={item.id} item={item} aoMudar={patchItem} aoAnalisar={analise.fazer} />
          ),
        )}
        {/*
         * The coach is here when the training ends, and a training that isn't marked as done counts for nobody. What says
         * that it is done stands here too: the top may be out of sight.
         */}
        {fechada ? <Realizada /> : haPresentes && <TeclaDoEstado fechada={fechada} onPress={mudarEstado} />}
      </Pilha>
      <SecondaryButton
        icon="trash"
        cor="danger"
        label={t('sessaoInstancia.eliminarSessao')}
        onPress={perguntar}
        style={{ minHeight: MAOS_FRIAS }}
      />
      {/* Catches a second tap: what was under the finger has moved once the session is done, or wasn't after all. */}
      <ResguardoAoMudar de={`${fechada} ${sessao.status}`} />
    </Pilha>
  );
}

function Realizada() {
  const { t } = useI18n();
  return (
    <Fila style={{ minHeight: MAOS_FRIAS, justifyContent: 'center' }}>
      <Icon name="circle-check" size={18} cor="bom" />
      <Text letra="forte" cor="bom">
        {t('sessaoInstancia.sessaoRealizada')}
      </Text>
    </Fila>
  );
}
