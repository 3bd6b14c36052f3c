import { useRef, useState } from 'react';
import { View } from 'react-native';
import { FASES } from '@/data/escaloes';
import { PRODUTO, publicoAoCriar, publicosQuePodeCriar } from '@/data/produto';
import { createExercicio, deleteExercicio, getExercicio, updateExercicio } from '@/data/store';
import type { Exercicio } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import {
  appAlert,
  BackHeader,
  Campo,
  Carregado,
  Cartao,
  confirmar,
  Escolha,
  Fila,
  Label,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { Stepper } from '@/ui/Stepper';
import { CATEGORIAS_DO_PRODUTO, INTENSIDADES, intensidadeLabel } from '../taxonomia';
import { useCatalogoVisivel } from '../visibilidade';
import { aGuardar, formaDe, setDuracao, setEscalao } from './forma';

/** Writes a new exercise, changes an own one, or makes an own copy of one that everybody has. */
export function ExercicioEdit() {
  const { t } = useI18n();
  const { id } = useParametros('exercicio-edit');
  const { mostra } = useCatalogoVisivel();
  // Forgotten on closing, so that the form never begins with what was stored before the last change.
  const carga = useCarregarLocal(['exercicio', id], async () => (id ? await getExercicio(id) : null), {
    esquecer: true,
  });
  const novo = !id || carga.dados === null;
  return (
    <Screen>
      <BackHeader title={t(novo ? 'exercicioEdit.titleNew' : 'exercicioEdit.titleEdit')} />
      <Carregado carga={carga} espera={null}>
        {(exercicio) => mostra && <Formulario key={id} exercicio={exercicio} />}
      </Carregado>
    </Screen>
  );
}

/** Takes the exercise once: what is loaded later, on coming back to the screen, doesn't touch what was typed. */
function Formulario({ exercicio }: { exercicio: Exercicio | null }) {
  const { t } = useI18n();
  const { voltar } = useNavegar();
  const { perfil, treinoDe } = useCatalogoVisivel();
  const [original] = useState(exercicio);
  const [forma, setForma] = useState(() => formaDe(original));
  const aSair = useRef(false);
  const publico = forma.publico ?? publicoAoCriar(PRODUTO, perfil, treinoDe);
  const proprio = original?.origem === 'custom';

  // The screen can still be pressed while it slides away.
  const sair = () => {
    aSair.current = true;
    voltar();
  };
  const guardar = useAcaoLocal(async () => {
    if (aSair.current) return;
    const nome = forma.nome.trim();
    if (!nome) return appAlert(t('exercicioEdit.missingNameTitle'), t('exercicioEdit.missingNameBody'));
    const campos = { ...aGuardar(forma, original), nome, publico };
    // One that was removed on another phone meanwhile begins anew, so that what was written isn't lost.
    const guardado = proprio && (await updateExercicio(original.id, campos));
    if (!guardado) await createExercicio({ ...campos, copiaDe: proprio ? original.copiaDe : original?.id });
    sair();
  });
  const remover = useAcaoLocal(async () => {
    if (aSair.current || !proprio) return;
    await deleteExercicio(original.id);
    sair();
  });
  const perguntar = () =>
    confirmar(t('exercicioEdit.removeTitle'), t('exercicioEdit.removeBody', { nome: forma.nome }), {
      label: t('common.remove'),
      onPress: remover.fazer,
    });

  const mudar = (campos: Partial<typeof forma>) => setForma((f) => ({ ...f, ...campos }));
  return (
    <Pilha gap={20}>
      {original && !proprio && (
        <Cartao tinta>
          <Text letra="nota" cor="text">
            {t('exercicioEdit.modelBanner')}
          </Text>
        </Cartao>
      )}
      <Campo
        label={t('exercicioEdit.name')}
        placeholder={t('exercicioEdit.namePlaceholder')}
        value={forma.nome}
        onChangeText={(nome) => mudar({ nome })}
      />
      <Escolha
        legenda
        label={t('exercicioEdit.category')}
        opcoes={CATEGORIAS_DO_PRODUTO.map(({ id, label, cor }) => ({ value: id, label, cor }))}
        value={forma.categoria}
        onChange={(categoria) => mudar({ categoria })}
      />
      <Escolha
        legenda
        label={t('exercicioEdit.publico')}
        opcoes={publicosQuePodeCriar(PRODUTO, perfil).map((value) => ({
          value,
          label: t(`exercicioEdit.publico_${value}`),
        }))}
        value={publico}
        onChange={(publico) => mudar({ publico })}
      />
      <Escolha
        legenda
        label={t('exercicioEdit.phase')}
        opcoes={FASES.map(({ id, label }) => ({ value: id, label }))}
        value={forma.fase}
        onChange={(fase) => mudar({ fase })}
      />
      <View>
        <Label campo>{t('exercicioEdit.ageRange')}</Label>
        <Fila quebra>
          {(['escalaoMin', 'escalaoMax'] as const).map((ponta) => (
            <Stepper
              key={ponta}
              label={t(ponta === 'escalaoMin' ? 'exercicioEdit.min' : 'exercicioEdit.max')}
              value={forma[ponta]}
              onStep={(passo) => setForma((f) => setEscalao(f, ponta, passo))}
              // Wide enough for both arrows: on a narrow phone the second one goes below.
              style={{ flexGrow: 1, flexBasis: 165 }}
            />
          ))}
        </Fila>
      </View>
      <Stepper
        label={t('exercicioEdit.duration')}
        value={`${forma.duracaoMin} min`}
        onStep={(passo) => setForma((f) => setDuracao(f, passo))}
      />
      <Escolha
        legenda
        label={t('exercicioEdit.intensity')}
        opcoes={INTENSIDADES.map((value) => ({ value, label: `${value} · ${intensidadeLabel(value)}` }))}
        value={forma.intensidade}
        onChange={(intensidade) => mudar({ intensidade })}
      />
      <Campo
        multiline
        scrollEnabled={false}
        minHeight={44}
        submitBehavior="blurAndSubmit"
        label={t('exercicioEdit.material')}
        placeholder={t('exercicioEdit.materialPlaceholder')}
        value={forma.material}
        onChangeText={(material) => mudar({ material })}
      />
      <Campo
        multiline
        scrollEnabled={false}
        label={t('exercicioEdit.description')}
        placeholder={t('exercicioEdit.descriptionPlaceholder')}
        value={forma.descricao}
        onChangeText={(descricao) => mudar({ descricao })}
      />
      <PrimaryButton
        label={t(original ? (proprio ? 'common.save' : 'exercicioEdit.saveCopy') : 'exercicioEdit.create')}
        onPress={guardar.fazer}
      />
      {proprio && <SecondaryButton cor="danger" label={t('exercicioEdit.removeAction')} onPress={perguntar} />}
    </Pilha>
  );
}
