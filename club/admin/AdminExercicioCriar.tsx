/*
 * Takes a name, a category, an age range and instructions, and sends them as a proposal. `criar`
 * checks the name and starts the action; after success the texts are cleared and a message leads
 * back. The same two texts decide whether leaving the page asks first, so clearing them also lifts
 * that question.
 */
import { useState } from 'react';
import { CATEGORIAS } from '@/catalogue';
import { apiProporExercicio } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { useVoltarDaqui } from '@/shell/useVoltarDaqui';
import { appAlert, BackHeader, Campo, Escolha, Fila, Input, Label, Pilha, PrimaryButton, Screen, Text } from '@/ui';

/** A new exercise becomes a proposal, which an administrator approves like any other. */
export function AdminExercicioCriar() {
  const { t } = useI18n();
  const voltar = useVoltarDaqui();
  const [nome, setNome] = useState('');
  // Begins with the first category, so one is chosen from the start; it is empty only if there are
  // no categories.
  const [categoria, setCategoria] = useState(CATEGORIAS[0]?.id ?? '');
  const [escalaoMin, setEscalaoMin] = useState('Sub-13');
  const [escalaoMax, setEscalaoMax] = useState('Sénior');
  const [descricao, setDescricao] = useState('');

  const { fazer, aFazer } = useAcao(
    async ({ token }) => {
      // Keeps the optional fields that hold more than spaces, trimmed. 'Sub-13', a blank and ' two
      // lines ' become `escalaoMin` and `descricao`, and `escalaoMax` is left out of the request
      // instead of being sent empty.
      const opcionais = Object.entries({ escalaoMin, escalaoMax, descricao }).flatMap(([campo, texto]) =>
        texto.trim() ? [[campo, texto.trim()]] : [],
      );
      await apiProporExercicio(token, { nome: nome.trim(), categoria, ...Object.fromEntries(opcionais) });
      // Reached only if the request succeeded, so after a failure the text is still there. It must
      // be empty before the message's button goes back, or the page would ask about unsaved text.
      // Category and ages stay for a next proposal.
      setNome('');
      setDescricao('');
      appAlert(t('adminExercicioCriar.createdTitle'), t('adminExercicioCriar.createdBody'), [
        { text: t('common.ok'), style: 'default', onPress: voltar },
      ]);
    },
    {
      titulo: t('common.didntWork'),
      semMensagem: t('adminExercicioCriar.createFail'),
      semLogin: t('common.sessionExpired'),
    },
  );
  // Only name and instructions count as unsaved work, since the other fields are filled from the
  // start. While sending, the question is off.
  usePerguntarAoSair(!!(nome.trim() || descricao.trim()) && !aFazer);
  // A name of spaces alone counts as missing and gets a message instead of a request.
  const criar = () =>
    nome.trim() ? fazer() : appAlert(t('adminExercicioCriar.missingName'), t('adminExercicioCriar.missingNameBody'));

  return (
    <Screen>
      <BackHeader title={t('adminExercicioCriar.title')} />
      <Pilha gap={16}>
        <Campo
          label={t('adminExercicioCriar.name')}
          placeholder={t('adminExercicioCriar.namePlaceholder')}
          value={nome}
          onChangeText={setNome}
        />
        <Escolha
          legenda
          label={t('adminExercicioCriar.category')}
          opcoes={CATEGORIAS.map(({ id, label }) => ({ value: id, label }))}
          value={categoria}
          onChange={setCategoria}
        />
        <Pilha gap={0}>
          <Label campo>{t('adminExercicioCriar.ageGroups')}</Label>
          <Fila>
            <Escalao lado="min" value={escalaoMin} onChangeText={setEscalaoMin} />
            <Text letra="nota" peso={700}>
              {t('adminExercicioCriar.to')}
            </Text>
            <Escalao lado="max" value={escalaoMax} onChangeText={setEscalaoMax} />
          </Fila>
        </Pilha>
        <Campo
          multiline
          numberOfLines={4}
          label={t('adminExercicioCriar.instructions')}
          placeholder={t('adminExercicioCriar.instructionsPlaceholder')}
          value={descricao}
          onChangeText={setDescricao}
        />
        <PrimaryButton label={t(`adminExercicioCriar.${aFazer ? 'creating' : 'create'}`)} onPress={criar} />
        <Text letra="miudo" centro>
          {t('adminExercicioCriar.foot')}
        </Text>
      </Pilha>
    </Screen>
  );
}

/**
 * `lado` also picks the translation key, so its values must match the keys under
 * `adminExercicioCriar`.
 */
interface EscalaoProps {
  lado: 'min' | 'max';
  value: string;
  onChangeText: (texto: string) => void;
}

/**
 * Both inputs sit under one visible label, so each one's spoken name joins that label with its own
 * side of the range.
 */
function Escalao({ lado, ...campo }: EscalaoProps) {
  const { t } = useI18n();
  const nome = t(`adminExercicioCriar.${lado}`);
  return (
    <Input
      {...campo}
      placeholder={nome}
      aria-label={`${t('adminExercicioCriar.ageGroups')}, ${nome}`}
      style={{ flex: 1, minWidth: 0 }}
    />
  );
}
