/*
 * Shows the whole form of a plan: its name, age group and phase, the cards of its exercises, and
 * the buttons to save, assign, schedule or remove it. The values and the ways to change them come
 * from the plano hook; only which panel is open and the day to schedule are kept here. Cards and
 * picker share one reading of the library. Saving and scheduling go through persist first and
 * leave the screen only when it gives a result, while removing asks the coach beforehand.
 */
import { useState } from 'react';
import { FASES } from '@/data/escaloes';
import { deleteSessionPlan, uuid } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useDiaProposto } from '@/shell/useAgora';
import { Campo, confirmar, Escolha, Fila, Label, Mensagem, Pilha, PrimaryButton, SecondaryButton } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { Stepper } from '@/ui/Stepper';
import { AVista } from '../AVista';
import { agendarPlano } from '../agendarPlano';
import { PainelAtribuir } from '../atribuir/PainelAtribuir';
import { useAtribuir } from '../atribuir/useAtribuir';
import { lerExercicios, porId } from '../exercicios';
import { CartaoDoItem } from './CartaoDoItem';
import { PainelAgendar } from './PainelAgendar';
import { addExercicio, NOME_MAXIMO, setEscalao } from './rascunho';
import { Seletor } from './Seletor';
import type { Plano } from './usePlano';

interface Props {
  plano: Plano;
  /** The day for which the calendar wants the plan assigned. */
  date: string | undefined;
  /**
   * Scrolls the screen to a height; AVista gets it, to bring an opened panel into view.
   */
  deslizar: (y: number) => void;
}

export function Formulario({ plano, date, deslizar }: Props) {
  const { t } = useI18n();
  const { voltar, substituir } = useNavegar();
  const { id, campos, mudar, persist, largar, fazer, sair } = plano;
  const { nome, escalao, fase, itens } = campos;
  const exercicios = useCarregarLocal(['exercicios do plano'], lerExercicios);
  // While the library is being read, and when that fails, this is empty and no card finds its
  // exercise. Hence aLer goes to the cards as well.
  const lib = porId(exercicios.dados ?? []);
  const aLer = exercicios.estado === 'carregar';
  const atribuicao = useAtribuir(plano, date);
  const [aEscolher, setAEscolher] = useState(false);
  const [aAgendar, setAAgendar] = useState(false);
  // The day is held out here, so closing the scheduling panel doesn't throw away the hook that
  // keeps it.
  const [dia, setDia] = useDiaProposto();
  const seccao = `${t('sessaoPlano.exercicios')} (${itens.length})`;

  const guardar = () =>
    fazer(t('sessaoPlano.naoGuardou'), async () => {
      // Without a result from persist the form stays open, with what was typed still in it.
      if (await persist()) sair(voltar);
    });
  const criarSessao = () =>
    fazer(t('sessaoPlano.naoAgendar'), async () => {
      // A session is made from a stored plan, so the plan is saved first. This also gives a new
      // plan the id that agendarPlano needs.
      const guardado = await persist();
      if (!guardado) return;
      // A session scheduled on this screen is for the whole group, whoever the plan is aimed at.
      const sessao = await agendarPlano({ id: guardado.id, targetType: 'group', targetRef: null }, dia);
      // The id is that of the session just made, not the plan's.
      sair(() => substituir('sessao-instancia', { id: sessao }));
    });
  // The button for this is drawn only where the plan has an id. It hands the id over, so that no
  // null can get in here.
  const remover = (planId: string) =>
    confirmar(t('sessaoPlano.removerPlano'), t('sessaoPlano.removerPlanoBody', { nome }), {
      label: t('common.remove'),
      // Nothing is deleted until the coach confirms.
      onPress: () =>
        fazer(t('sessaoPlano.naoRemover'), async () => {
          // The order matters: if the deletion throws, neither largar nor sair is reached, and the
          // coach is still on the form with the plan as it was.
          await deleteSessionPlan(planId);
          largar();
          sair(voltar);
        }),
    });

  // Cards are keyed by chave and not by index, so a card keeps its identity when its exercise is
  // moved. The picker takes the place of the button that opens it, while the panels for assigning
  // and scheduling open below their buttons and can both be open at once.
  return (
    <Pilha gap={14}>
      <Mensagem role="status" cor="aviso" texto={plano.apagado ? t('sessaoPlano.removidoAMeio') : null} />
      <Campo
        label={t('sessaoPlano.nome')}
        placeholder={t('sessaoPlano.nomePlaceholder')}
        maxLength={NOME_MAXIMO}
        value={nome}
        onChangeText={(nome) => mudar({ nome })}
      />
      <Stepper label={t('sessaoPlano.escalao')} value={escalao} onStep={(passo) => mudar(setEscalao(passo))} />
      <Escolha
        legenda
        label={t('sessaoPlano.fase')}
        opcoes={FASES.map(({ id, label }) => ({ value: id as string, label }))}
        value={fase}
        onChange={(fase) => mudar({ fase })}
      />
      <Label style={{ marginTop: 6, marginBottom: 0 }}>{seccao}</Label>
      {itens.map((item, index) => (
        <CartaoDoItem
          key={item.chave}
          item={item}
          index={index}
          mudar={mudar}
          aLer={aLer}
          ultimo={index === itens.length - 1}
          exercicio={lib.get(item.exerciseId)}
        />
      ))}
      {aEscolher ? (
        <AVista deslizar={deslizar} comTeclado>
          <Seletor
            carga={exercicios}
            escalao={escalao}
            aoEscolher={(exercicio) => {
              // A new uuid goes with each pick, also when the plan already has the same exercise.
              mudar(addExercicio(exercicio, uuid()));
              // One pick closes the picker; for a second exercise it is opened again.
              setAEscolher(false);
            }}
            aoFechar={() => setAEscolher(false)}
          />
        </AVista>
      ) : (
        <SecondaryButton
          cor="accent"
          label={t('sessaoPlano.adicionarExercicio')}
          onPress={() => setAEscolher(true)}
          style={{ borderStyle: 'dashed', borderWidth: 1 }}
        />
      )}
      <PrimaryButton label={t(id ? 'common.save' : 'sessaoPlano.criarPlano')} onPress={guardar} />
      <Fila>
        <SecondaryButton
          icon="send"
          label={t('sessaoPlano.atribuir')}
          onPress={atribuicao.alternar}
          style={{ flex: 1 }}
        />
        <SecondaryButton
          icon="calendar-plus"
          label={t('sessaoPlano.agendar')}
          onPress={() => setAAgendar(!aAgendar)}
          style={{ flex: 1 }}
        />
      </Fila>
      {atribuicao.aberto && (
        // A panel that the calendar opened comes into view once more when the cards above it have their full height.
        <AVista key={String(aLer)} deslizar={deslizar}>
          {(dentro) => <PainelAtribuir atribuicao={atribuicao} deslizar={dentro} />}
        </AVista>
      )}
      {aAgendar && (
        <AVista deslizar={deslizar}>
          <PainelAgendar dia={dia} aoMudar={setDia} aoAgendar={criarSessao} aoCancelar={() => setAAgendar(false)} />
        </AVista>
      )}
      {!!id && (
        <SecondaryButton icon="trash" cor="danger" label={t('sessaoPlano.removerPlano')} onPress={() => remover(id)} />
      )}
      {/*
       * Where one exercise goes or comes, here or from another phone, the next tap would fall on another one's buttons.
       */}
      <ResguardoAoMudar de={[aEscolher, plano.apagado, ...itens.map(({ chave }) => chave)].join()} />
    </Pilha>
  );
}
