/*
 * Draws one training of the athlete as a card that unfolds on a tap, showing its notes, exercises,
 * one action and the drills that can be logged for it. A completed training shows its state in
 * place of the action, a Bluetooth copy can be discarded, and the others can be marked complete.
 * Both actions change the phone's data first and then call aoMudar, which makes the list read it
 * again. Whether the card is open is decided by the parent.
 */
import { emLinhas } from '@/catalogue';
import { syncNow } from '@/data/agenda';
import {
  aplicarConclusaoCache,
  armActiveAssignment,
  enfileirarOpAtribuicao,
  referenciaDoTreino,
  removerAtribuicoesBlePorOpIds,
} from '@/data/store';
import type { Assignment, AssignmentItem } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import {
  Badge,
  Cartao,
  confirmar,
  Fila,
  Icon,
  Label,
  Ligacao,
  Pilha,
  PrimaryButton,
  SecondaryButton,
  Separador,
  Text,
  Toque,
} from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { nomeDoExercicio } from '../nomeDoExercicio';
import { type Biblioteca, eCopiaBle, estadoDoTreino, linhasDoItem, metaDoTreino } from './regras';

/**
 * Each rota is the destination, the button's React key and the type of what Drills accepts, so two
 * entries can't share one.
 */
const DRILLS = [
  { texto: 'meusTreinos.movimento', rota: 'drills/pose-spike' },
  { texto: 'meusTreinos.reacaoSimples', rota: 'drills/reacao-simples' },
  { texto: 'meusTreinos.goNoGo', rota: 'drills/go-no-go' },
  { texto: 'meusTreinos.simon', rota: 'drills/simon' },
] as const;

interface DoTreino {
  treino: Assignment;
  /** Shows what was just written on the phone. */
  aoMudar: () => Promise<void>;
}

/**
 * The card keeps no open state of its own: aoTocar only reports the tap, and the parent answers
 * with a new aberto. biblioteca may be undefined, and the exercises are drawn all the same.
 */
interface Props extends DoTreino {
  biblioteca: Biblioteca | undefined;
  aberto: boolean;
  aoTocar: () => void;
}

export function CartaoDoTreino({ treino, biblioteca, aberto, aoTocar, aoMudar }: Props) {
  const { t } = useI18n();
  const concluido = treino.status === 'completed';
  // Both candidates take the same props and are declared outside this component, so a new render
  // keeps their identity and React doesn't remount the button halfway through an action. The
  // completed state is tested later and wins over this choice.
  const Acao = eCopiaBle(treino) ? Descartar : Concluir;
  return (
    <Cartao testID="treino" gap={0} style={{ padding: 0 }}>
      <Toque aria-expanded={aberto} onPress={aoTocar} style={{ padding: 14 }}>
        <Fila gap={10}>
          <Pilha gap={5} style={{ flex: 1 }}>
            <Text letra="forte" peso={700}>
              {treino.title}
            </Text>
            <Fila gap={5}>
              <Icon name="calendar" size={13} cor="textMuted" />
              <Text letra="detalhe" style={{ flex: 1 }}>
                {metaDoTreino(treino)}
              </Text>
            </Fila>
            <Badge label={estadoDoTreino(treino)} cor={concluido ? 'bom' : 'aviso'} />
          </Pilha>
          <Icon name={aberto ? 'chevron-up' : 'chevron-down'} size={18} cor="textMuted" />
        </Fila>
      </Toque>
      {aberto && (
        <Pilha gap={14} style={{ padding: 14, paddingTop: 0 }}>
          <Separador />
          {!!treino.notes && <Text letra="corpo">{treino.notes}</Text>}
          {!!treino.items?.length && (
            <Pilha gap={12}>
              <Label style={{ marginBottom: 0 }}>{t('meusTreinos.exercisesToDo')}</Label>
              {treino.items.map((item, n) => (
                <Item key={item.id} lugar={n + 1} item={item} biblioteca={biblioteca} />
              ))}
            </Pilha>
          )}
          {concluido ? <Concluido treino={treino} /> : <Acao treino={treino} aoMudar={aoMudar} />}
          <Drills treino={treino} />
        </Pilha>
      )}
    </Cartao>
  );
}

/**
 * lugar counts from 1, so the item at index 0 reads "1.". linhasDoItem works out the lines below
 * the name, and an empty one takes no space.
 */
function Item({ lugar, item, biblioteca }: { lugar: number; item: AssignmentItem; biblioteca?: Biblioteca }) {
  const { resumo, descricao, material, nota } = linhasDoItem(item, biblioteca);
  return (
    <Pilha gap={3}>
      <Text letra="forte">{`${lugar}. ${nomeDoExercicio(item)}`}</Text>
      {!!resumo && (
        <Text letra="detalhe" peso={600} cor="accent">
          {semPartir(resumo)}
        </Text>
      )}
      {!!descricao && <Text letra="nota">{emLinhas(descricao)}</Text>}
      {!!material && <Text letra="detalhe">{material}</Text>}
      {!!nota && (
        <Text letra="nota" cor="text">
          {nota}
        </Text>
      )}
    </Pilha>
  );
}

/**
 * Runs its steps strictly in order: if queueing fails, the phone's copy isn't touched, nothing is
 * synced and the failure texts given here apply.
 */
function Concluir({ treino, aoMudar }: DoTreino) {
  const { t } = useI18n();
  const concluir = useAcaoLocal(
    async () => {
      // The completion is queued first: no list that arrives afterwards opens the training again, and none shows as
      // completed that won't be sent.
      await enfileirarOpAtribuicao('complete', treino.id);
      // The phone's copy has to change before aoMudar reads it again, or the card would come back
      // with the button still on it.
      await aplicarConclusaoCache(treino.id, 'atleta');
      // Not awaited, so the card changes without waiting for the network.
      syncNow();
      await aoMudar();
    },
    { titulo: t('meusTreinos.completeFailTitle'), semMensagem: t('meusTreinos.completeFailBody') },
  );
  // aFazer is true while the action runs, and the label shows it.
  const label = t(concluir.aFazer ? 'meusTreinos.marking' : 'meusTreinos.markComplete');
  return <PrimaryButton icon="check" label={label} onPress={concluir.fazer} />;
}

/** Stands where the button was: the card's head may be out of sight, and no drill slides under a second tap. */
function Concluido({ treino }: { treino: Assignment }) {
  return (
    <Fila style={{ minHeight: 48, justifyContent: 'center' }}>
      <Icon name="circle-check" size={18} cor="bom" />
      <Text letra="forte" cor="bom">
        {estadoDoTreino(treino)}
      </Text>
    </Fila>
  );
}

/**
 * Removes the Bluetooth copy by its client_op_id. Unlike Concluir, it queues no operation and asks
 * for no sync: this is a change on the phone alone.
 */
function Descartar({ treino: { client_op_id, title }, aoMudar }: DoTreino) {
  const { t } = useI18n();
  const descartar = useAcaoLocal(async () => {
    if (client_op_id) await removerAtribuicoesBlePorOpIds([client_op_id]);
    await aoMudar();
  });
  // The training's title is the body of the question, so the athlete sees which one is about to
  // go. The removal starts only from the confirmation's button.
  const perguntar = () =>
    confirmar(t('meusTreinos.discardTitle'), title, { label: t('meusTreinos.discard'), onPress: descartar.fazer });
  return (
    <Pilha>
      <Text letra="nota">{t('meusTreinos.bleOnlyHint')}</Text>
      <Ligacao centro cor="danger" label={t('meusTreinos.discardTraining')} onPress={perguntar} />
    </Pilha>
  );
}

/**
 * Shown for completed trainings too, so a drill can still be logged for them.
 */
function Drills({ treino }: { treino: Assignment }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  // The training is armed before the drill opens, because the route carries no training with it.
  // If arming fails, the drill doesn't open. MeusTreinos clears the mark when it has the focus
  // again.
  const correrDrill = useAcaoLocal(async (rota: (typeof DRILLS)[number]['rota']) => {
    await armActiveAssignment(referenciaDoTreino(treino));
    abrir(rota);
  });
  return (
    <Pilha>
      <Label style={{ marginBottom: 0 }}>{t('meusTreinos.logDrill')}</Label>
      <Fila quebra style={{ alignItems: 'stretch' }}>
        {DRILLS.map(({ texto, rota }) => (
          <SecondaryButton
            key={rota}
            label={t(texto)}
            onPress={() => correrDrill.fazer(rota)}
            style={{ flexGrow: 1, flexBasis: '45%', paddingHorizontal: 6 }}
          />
        ))}
      </Fila>
      <Text letra="detalhe">{t('meusTreinos.resultLinked')}</Text>
    </Pilha>
  );
}
