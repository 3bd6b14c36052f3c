import { useRef } from 'react';
import { View } from 'react-native';
import { FASES } from '@/data/escaloes';
import { PRODUTO, publicoAoCriar, publicosQuePodeCriar } from '@/data/produto';
import { createExercicio, deleteExercicio, getExercicio, updateExercicio } from '@/data/store';
import type { Exercicio } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { type Tocados, useFormulario } from '@/shell/useFormulario';
import { type Rascunho, useRascunho } from '@/shell/useRascunho';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
import { useUltimo } from '@/shell/useUltimo';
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
import { useAspeto } from '@/ui/aspeto';
import { Stepper } from '@/ui/Stepper';
import { acabadoDeCriar } from '../acabadoDeCriar';
import { CATEGORIAS_DO_PRODUTO, INTENSIDADES, intensidadeLabel } from '../taxonomia';
import { useCatalogoVisivel } from '../visibilidade';
import { aGuardar, copiar, type Forma, formaDe, setDuracao, setEscalao } from './forma';

/** Writes a new exercise, changes an own one, or makes an own copy of one that everybody has. */
export function ExercicioEdit() {
  const { id } = useParametros('exercicio-edit');
  return (
    <Screen>
      <Abertura key={id} id={id} />
    </Screen>
  );
}

function Abertura({ id = '' }: { id: string | undefined }) {
  const { t } = useI18n();
  const { mostra } = useCatalogoVisivel();
  const carga = useCarregarLocal(['exercicio', id], async () => (id ? await getExercicio(id) : null), {
    esquecer: true,
  });
  const exercicio = useUltimo(carga.dados);
  const rascunho = useRascunho<Tocados<Forma>>('exercicio', id);
  if (mostra && rascunho && (exercicio || carga.dados === null)) {
    return <Formulario exercicio={exercicio} rascunho={rascunho} />;
  }
  return (
    <>
      <BackHeader title={t(id ? 'exercicioEdit.titleEdit' : 'exercicioEdit.titleNew')} />
      <Carregado carga={carga} espera={null}>
        {() => null}
      </Carregado>
    </>
  );
}

interface Props {
  /** As the phone has it now, or had it when another phone removed it; null for a new one. */
  exercicio: Exercicio | null;
  rascunho: Rascunho<Tocados<Forma>>;
}

function Formulario({ exercicio, rascunho }: Props) {
  const { t } = useI18n();
  const { letra } = useAspeto();
  const { voltar } = useNavegar();
  const { perfil, treinoDe } = useCatalogoVisivel();
  const paraQuem = publicoAoCriar(PRODUTO, perfil, treinoDe);
  const formulario = useFormulario(formaDe(exercicio, paraQuem), rascunho);
  const { campos, mudados, alterado, mudar, limpar } = formulario;
  const aSair = useRef(false);
  const publico = campos.publico ?? paraQuem;
  const proprio = exercicio?.origem === 'custom';

  // Leaves the screen only once: it can still be pressed while it slides away.
  const sair = () => {
    if (aSair.current) return;
    aSair.current = true;
    limpar();
    voltar();
  };
  const recuar = useSairDoFormulario(formulario, sair);
  const guardar = useAcaoLocal(async () => {
    if (aSair.current) return;
    const nome = campos.nome.trim();
    if (!nome) return appAlert(t('exercicioEdit.missingNameTitle'), t('exercicioEdit.missingNameBody'));
    const novos = { ...aGuardar(campos, mudados), ...(mudados.nome && { nome }) };
    // An exercise that another phone removed meanwhile is stored as a new one, so that what was written isn't lost.
    const guardado = proprio && (!alterado || (await updateExercicio(exercicio.id, novos)));
    const copiaDe = proprio ? exercicio.copiaDe : exercicio?.id;
    if (!guardado) {
      const { id } = await createExercicio({ ...copiar(exercicio, novos, paraQuem), publico, copiaDe });
      if (!exercicio) acabadoDeCriar.definir(id);
    }
    sair();
  });
  const remover = useAcaoLocal(async () => {
    if (aSair.current || !proprio) return;
    await deleteExercicio(exercicio.id);
    sair();
  });
  const perguntar = () =>
    confirmar(t('exercicioEdit.removeTitle'), t('exercicioEdit.removeBody', { nome: campos.nome }), {
      label: t('common.remove'),
      onPress: remover.fazer,
    });

  return (
    <>
      <BackHeader title={t(exercicio ? 'exercicioEdit.titleEdit' : 'exercicioEdit.titleNew')} onBack={recuar} />
      <Pilha gap={20}>
        {exercicio && !proprio && (
          <Cartao tinta>
            <Text letra="nota" cor="text">
              {t('exercicioEdit.modelBanner')}
            </Text>
          </Cartao>
        )}
        <Campo
          label={t('exercicioEdit.name')}
          placeholder={t('exercicioEdit.namePlaceholder')}
          value={campos.nome}
          onChangeText={(nome) => mudar({ nome })}
        />
        <Escolha
          legenda
          label={t('exercicioEdit.category')}
          opcoes={CATEGORIAS_DO_PRODUTO.map(({ id, label, cor }) => ({ value: id, label, cor }))}
          value={campos.categoria}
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
          value={campos.fase}
          onChange={(fase) => mudar({ fase })}
        />
        <View>
          <Label campo>{t('exercicioEdit.ageRange')}</Label>
          <Fila quebra>
            {(['escalaoMin', 'escalaoMax'] as const).map((ponta) => (
              <Stepper
                key={ponta}
                label={t(ponta === 'escalaoMin' ? 'exercicioEdit.min' : 'exercicioEdit.max')}
                value={campos[ponta]}
                onStep={(passo) => mudar((forma) => setEscalao(forma, ponta, passo))}
                // A stepper needs this width for its two arrows: on a narrow phone the second stepper goes below.
                style={{ flexGrow: 1, flexBasis: 165 * letra }}
              />
            ))}
          </Fila>
        </View>
        <Stepper
          label={t('exercicioEdit.duration')}
          value={`${campos.duracaoMin} min`}
          onStep={(passo) => mudar((forma) => setDuracao(forma, passo))}
        />
        <Escolha
          legenda
          label={t('exercicioEdit.intensity')}
          opcoes={INTENSIDADES.map((value) => ({ value, label: `${value} · ${intensidadeLabel(value)}` }))}
          value={campos.intensidade}
          onChange={(intensidade) => mudar({ intensidade })}
        />
        <Campo
          multiline
          scrollEnabled={false}
          minHeight={44}
          submitBehavior="blurAndSubmit"
          label={t('exercicioEdit.material')}
          placeholder={t('exercicioEdit.materialPlaceholder')}
          value={campos.material}
          onChangeText={(material) => mudar({ material })}
        />
        <Campo
          multiline
          scrollEnabled={false}
          label={t('exercicioEdit.description')}
          placeholder={t('exercicioEdit.descriptionPlaceholder')}
          value={campos.descricao}
          onChangeText={(descricao) => mudar({ descricao })}
        />
        <PrimaryButton
          label={t(exercicio ? (proprio ? 'common.save' : 'exercicioEdit.saveCopy') : 'exercicioEdit.create')}
          onPress={guardar.fazer}
        />
        {proprio && <SecondaryButton cor="danger" label={t('exercicioEdit.removeAction')} onPress={perguntar} />}
      </Pilha>
    </>
  );
}
