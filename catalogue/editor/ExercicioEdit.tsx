import { useId, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FASES } from '@/data/escaloes';
import { PRODUTO, publicoAoCriar, publicosQuePodeCriar } from '@/data/produto';
import { createExercicio, deleteExercicio, getExercicio, updateExercicio } from '@/data/store';
import type { Exercicio } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { appAlert, BackHeader, Input, PrimaryButton, Screen, SecondaryButton, Text, Toque } from '@/ui';
import { CATEGORIAS_DO_PRODUTO, INTENSIDADES, intensidadeLabel } from '../taxonomia';
import { useCatalogoVisivel } from '../visibilidade';
import { formaDe, setDuracao, setEscalao } from './forma';
import { Campo, Escolhas, Selectable, Stepper } from './Pecas';

/** Writes a new exercise, changes an own one, or makes an own copy of one that everybody has. */
export function ExercicioEdit() {
  const { t } = useI18n();
  const { id } = useParametros('exercicio-edit');
  const { mostra } = useCatalogoVisivel();
  // New at each opening, so that the form never begins with what was stored before the last change.
  const abertura = useId();
  const { estado, dados, recarregar } = useCarregarLocal(['exercicio', id, abertura], async () =>
    id ? await getExercicio(id) : null,
  );
  const novo = !id || (estado === 'pronto' && !dados);
  return (
    <Screen>
      <BackHeader title={t(novo ? 'exercicioEdit.titleNew' : 'exercicioEdit.titleEdit')} />
      {estado === 'erro' && (
        <SecondaryButton label={t('common.retry')} icon="refresh" onPress={() => void recarregar()} />
      )}
      {mostra && dados !== undefined && <Formulario key={id} exercicio={dados} />}
    </Screen>
  );
}

/** Takes the exercise once: what is loaded later, on coming back to the screen, doesn't touch what was typed. */
function Formulario({ exercicio }: { exercicio: Exercicio | null }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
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
  const { fazer: guardar } = useAcaoLocal(async () => {
    if (aSair.current) return;
    const nome = forma.nome.trim();
    if (!nome) return appAlert(t('exercicioEdit.missingNameTitle'), t('exercicioEdit.missingNameBody'));
    const campos = { ...forma, nome, publico };
    // One that was removed on another phone meanwhile begins anew, so that what was written isn't lost.
    const guardado = proprio && (await updateExercicio(original.id, campos));
    if (!guardado) await createExercicio({ ...campos, copiaDe: proprio ? original.copiaDe : original?.id });
    sair();
  });
  const { fazer: remover } = useAcaoLocal(async (id: string) => {
    if (aSair.current) return;
    await deleteExercicio(id);
    sair();
  });
  const perguntar = (id: string) =>
    appAlert(t('exercicioEdit.removeTitle'), t('exercicioEdit.removeBody', { nome: forma.nome }), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('common.remove'), style: 'destructive', onPress: () => void remover(id) },
    ]);

  const mudar = (campos: Partial<typeof forma>) => setForma((f) => ({ ...f, ...campos }));
  return (
    <View style={{ gap: 20 }}>
      {original && !proprio && (
        <Text style={[estilos.aviso, { color: tokens.text, backgroundColor: tokens.accentSoft }]}>
          {t('exercicioEdit.modelBanner')}
        </Text>
      )}
      <Campo legenda={t('exercicioEdit.name')}>
        {(id) => (
          <Input
            aria-labelledby={id}
            placeholder={t('exercicioEdit.namePlaceholder')}
            value={forma.nome}
            onChangeText={(nome) => mudar({ nome })}
          />
        )}
      </Campo>
      <Escolhas legenda={t('exercicioEdit.category')}>
        {CATEGORIAS_DO_PRODUTO.map(({ id, label, cor }) => (
          <Selectable
            key={id}
            label={label}
            colour={cor}
            chosen={forma.categoria === id}
            onPress={() => mudar({ categoria: id })}
          />
        ))}
      </Escolhas>
      <Escolhas legenda={t('exercicioEdit.publico')}>
        {publicosQuePodeCriar(PRODUTO, perfil).map((id) => (
          <Selectable
            key={id}
            label={t(`exercicioEdit.publico_${id}`)}
            chosen={publico === id}
            onPress={() => mudar({ publico: id })}
          />
        ))}
      </Escolhas>
      <Escolhas legenda={t('exercicioEdit.phase')}>
        {FASES.map(({ id, label }) => (
          <Selectable key={id} label={label} chosen={forma.fase === id} onPress={() => mudar({ fase: id })} />
        ))}
      </Escolhas>
      <Campo legenda={t('exercicioEdit.ageRange')}>
        {() => (
          <View style={estilos.aPar}>
            {(['escalaoMin', 'escalaoMax'] as const).map((ponta) => (
              <View key={ponta} style={estilos.ponta}>
                <Stepper
                  label={t(ponta === 'escalaoMin' ? 'exercicioEdit.min' : 'exercicioEdit.max')}
                  value={forma[ponta]}
                  onStep={(passo) => setForma((f) => setEscalao(f, ponta, passo))}
                />
              </View>
            ))}
          </View>
        )}
      </Campo>
      <Stepper
        label={t('exercicioEdit.duration')}
        value={`${forma.duracaoMin} min`}
        onStep={(passo) => setForma((f) => setDuracao(f, passo))}
      />
      <Escolhas legenda={t('exercicioEdit.intensity')}>
        {INTENSIDADES.map((valor) => (
          <Selectable
            key={valor}
            label={`${valor} · ${intensidadeLabel(valor)}`}
            chosen={forma.intensidade === valor}
            onPress={() => mudar({ intensidade: valor })}
          />
        ))}
      </Escolhas>
      <Campo legenda={t('exercicioEdit.material')}>
        {(id) => (
          <Input
            aria-labelledby={id}
            placeholder={t('exercicioEdit.materialPlaceholder')}
            value={forma.material}
            onChangeText={(material) => mudar({ material })}
          />
        )}
      </Campo>
      <Campo legenda={t('exercicioEdit.description')}>
        {(id) => (
          <Descricao aria-labelledby={id} value={forma.descricao} onChangeText={(descricao) => mudar({ descricao })} />
        )}
      </Campo>
      <PrimaryButton
        label={t(original ? (proprio ? 'common.save' : 'exercicioEdit.saveCopy') : 'exercicioEdit.create')}
        onPress={() => void guardar()}
      />
      {original && proprio && (
        <Toque onPress={() => perguntar(original.id)} style={[estilos.remover, { borderColor: tokens.danger }]}>
          <Text style={{ fontSize: 14, fontWeight: 700, color: tokens.danger }}>{t('exercicioEdit.removeAction')}</Text>
        </Toque>
      )}
    </View>
  );
}

interface PropsDaDescricao {
  'aria-labelledby': string;
  value: string;
  onChangeText: (texto: string) => void;
}

/** As tall as its text, which is there to be read. The phone sees to that by itself; the browser has to be told. */
function Descricao(props: PropsDaDescricao) {
  const { t } = useI18n();
  const [altura, setAltura] = useState(0);
  return (
    <Input
      {...props}
      multiline
      scrollEnabled={false}
      placeholder={t('exercicioEdit.descriptionPlaceholder')}
      onContentSizeChange={({ nativeEvent }) => setAltura(nativeEvent.contentSize.height)}
      style={[estilos.descricao, process.env.EXPO_OS === 'web' && { height: altura + 2 }]}
    />
  );
}

const estilos = StyleSheet.create({
  aviso: { fontSize: 13, lineHeight: 19, padding: 13, borderRadius: 12 },
  aPar: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  // Wide enough for both arrows: on a narrow phone the second one goes below.
  ponta: { flexGrow: 1, flexBasis: 165 },
  descricao: { minHeight: 120, lineHeight: 21, textAlignVertical: 'top' },
  remover: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderRadius: 11,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
