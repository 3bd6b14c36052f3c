import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { syncNow } from '@/data/agenda';
import { eCategoriaPrivada } from '@/data/store';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import {
  appAlert,
  BackHeader,
  Carregado,
  confirmar,
  Escolha,
  Icon,
  Input,
  Pilha,
  PrimaryButton,
  Screen,
  SemLogin,
  SemRegistos,
  Text,
} from '@/ui';
import { ExercicioDaRotina } from './ExercicioDaRotina';
import { Nota } from './Nota';
import { type RotinaAberta, useRotinaAberta } from './useRotinaAberta';

/** The server refuses a longer one. */
const MAIOR_NOTA = 2000;

const ESFORCOS = [
  ['facil', 'treinoLivre.rpeEasy'],
  ['medio', 'treinoLivre.rpeMedium'],
  ['duro', 'treinoLivre.rpeHard'],
] as const;

/** One free routine: tick what is done, say how it felt, complete it. */
export function TreinoLivre() {
  const { t } = useI18n();
  const { key = '' } = useParametros('treino-livre');
  const carga = useRotinaAberta(key);
  return (
    <Screen>
      {carga.dados ? <Cabecalho {...carga.dados} /> : <BackHeader title={t('meusTreinos.tabOwn')} />}
      <Carregado carga={carga}>
        {(aberta) =>
          aberta ? (
            <EmCurso {...aberta} />
          ) : (
            <SemRegistos>
              <SemLogin texto={t('treinoLivre.signIn')} />
            </SemRegistos>
          )
        }
      </Carregado>
    </Screen>
  );
}

function Cabecalho({ rotina, categoria }: RotinaAberta) {
  return (
    <BackHeader
      title={rotina.nome}
      subtitle={`${categoria.nome} · ~${rotina.duracaoMin} min`}
      inicio={
        <View style={{ padding: 8, borderRadius: 11, backgroundColor: `${categoria.cor}22` }}>
          <Icon name={categoria.icon} size={20} cor={categoria.cor} />
        </View>
      }
    />
  );
}

function EmCurso({ rotina, emCurso }: RotinaAberta) {
  const { t } = useI18n();
  const { voltar } = useNavegar();
  const { feitos, rpe, nota, fechada } = useSyncExternalStore(emCurso.ouvir, emCurso.ver);
  const privada = eCategoriaPrivada(rotina.categoria);

  const fazerConcluir = useAcaoLocal(
    async () => {
      await emCurso.concluir();
      syncNow();
      const dito = t(privada ? 'treinoLivre.donePrivate' : 'treinoLivre.doneShared');
      appAlert(t('treinoLivre.doneTitle'), dito, [{ text: t('common.done'), onPress: voltar }]);
    },
    { titulo: t('meusTreinos.completeFailTitle') },
  );
  const concluir = () => {
    if (feitos.length) return fazerConcluir.fazer();
    const mesmoAssim = { label: t('treinoLivre.complete'), style: 'default', onPress: fazerConcluir.fazer } as const;
    confirmar(t('treinoLivre.noneMarkedTitle'), t('treinoLivre.noneMarkedBody'), mesmoAssim);
  };
  const rotulo = t(fazerConcluir.aFazer ? 'treinoLivre.completing' : 'treinoLivre.completeTraining');

  return (
    <Pilha gap={14}>
      <Text letra="nota">{rotina.descricao}</Text>
      <Text role="status" aria-live="polite" letra="forte" cor="accent">
        {t('treinoLivre.progress', { done: feitos.length, total: rotina.exercicios.length })}
      </Text>
      <Pilha>
        {rotina.exercicios.map((exercicio, posicao) => (
          <ExercicioDaRotina
            // biome-ignore lint/suspicious/noArrayIndexKey: a run knows its exercises by their positions.
            key={posicao}
            exercicio={exercicio}
            feito={feitos.includes(posicao)}
            aoTocar={() => emCurso.alternar(posicao)}
          />
        ))}
      </Pilha>
      <Text letra="titulo">{t('treinoLivre.feltQ')}</Text>
      <Escolha
        forma="segmentos"
        suave
        label={t('treinoLivre.feltQ')}
        opcoes={ESFORCOS.map(([value, texto]) => ({ value, label: t(texto) }))}
        value={rpe}
        onChange={emCurso.escolher}
      />
      <Input
        multiline
        placeholder={t(privada ? 'sessaoPlano.notasOpcional' : 'treinoLivre.notePlaceholder')}
        maxLength={MAIOR_NOTA}
        readOnly={fechada}
        value={nota}
        onChangeText={emCurso.escrever}
        style={{ minHeight: 84, textAlignVertical: 'top' }}
      />
      {/* The phone's Back key closes the last alert without leaving. */}
      {fechada && !fazerConcluir.aFazer ? (
        <PrimaryButton icon="check" label={t('treinoLivre.doneTitle')} onPress={voltar} />
      ) : (
        <PrimaryButton label={rotulo} onPress={concluir} />
      )}
      {privada ? (
        <Nota icon="lock" texto={t('treinoLivre.privateFooter')} />
      ) : (
        <Text letra="detalhe">{t('treinoLivre.sharedHint')}</Text>
      )}
    </Pilha>
  );
}
