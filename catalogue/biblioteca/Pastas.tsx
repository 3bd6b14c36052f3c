import { useState } from 'react';
import { ScrollView } from 'react-native';
import { apiApagarPasta, apiCriarPasta, apiGuardarNaPasta, apiTirarDaPasta, type PastaDeExercicios } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, confirmar, Fila, Icon, Input, Ligacao, PrimaryButton, Text, Toque } from '@/ui';
import { Janela } from '@/ui/Janela';
import type { MudarPastas } from './usePastas';

interface Props {
  exercicio: { id: string; nome: string };
  pastas: readonly PastaDeExercicios[];
  mudar: MudarPastas;
  aoApagar: (pasta: number) => void;
  aoFechar: () => void;
}

/** In which of the person's folders an exercise is. */
export function Pastas({ exercicio, pastas, mudar, aoApagar, aoFechar }: Props) {
  const { t } = useI18n();
  const [nome, setNome] = useState('');
  const criar = useAcao(
    async ({ token }) => {
      if (!nome.trim()) return;
      await mudar(() => apiCriarPasta(token, nome.trim()));
      setNome((escrito) => (escrito === nome ? '' : escrito));
    },
    { titulo: t('exercicios.pastaErro'), semMensagem: '' },
  );
  return (
    <Janela nome={t('exercicios.pastas')} aoFechar={aoFechar}>
      <Text role="heading" letra="titulo" peso={800}>
        {t('exercicios.pastas')}
      </Text>
      <Text letra="nota">{exercicio.nome}</Text>
      <ScrollView style={{ flexGrow: 0, maxHeight: 280, marginVertical: 12 }} keyboardShouldPersistTaps="handled">
        {pastas.length === 0 && <Text letra="nota">{t('exercicios.pastasVazio')}</Text>}
        {pastas.map((pasta) => (
          <Pasta key={pasta.id} pasta={pasta} exercicio={exercicio.id} mudar={mudar} aoApagar={aoApagar} />
        ))}
      </ScrollView>
      <Fila>
        <Input
          value={nome}
          onChangeText={setNome}
          maxLength={60}
          placeholder={t('exercicios.novaPasta')}
          style={{ flex: 1, minWidth: 0 }}
        />
        <PrimaryButton block={false} label={t('exercicios.criarPasta')} onPress={criar.fazer} />
      </Fila>
      <Ligacao
        centro
        cor="textMuted"
        label={t('exercicios.fecharPastas')}
        onPress={aoFechar}
        style={{ marginTop: 18 }}
      />
    </Janela>
  );
}

interface PastaProps extends Pick<Props, 'mudar' | 'aoApagar'> {
  pasta: PastaDeExercicios;
  exercicio: string;
}

function Pasta({ pasta: { id, nome, exercicios }, exercicio, mudar, aoApagar }: PastaProps) {
  const { t } = useI18n();
  const dentro = exercicios.includes(exercicio);
  const falha = { titulo: t('exercicios.pastaErro'), semMensagem: '' };
  const trocar = useAcao(
    ({ token }) => mudar(() => (dentro ? apiTirarDaPasta : apiGuardarNaPasta)(token, id, exercicio)),
    falha,
  );
  const apagar = useAcao(({ token }) => {
    aoApagar(id);
    return mudar(() => apiApagarPasta(token, id));
  }, falha);
  const perguntar = () =>
    confirmar(t('exercicios.apagarPastaTitulo'), t('exercicios.apagarPastaCorpo', { nome }), {
      label: t('exercicios.apagarPasta'),
      onPress: apagar.fazer,
      cancelar: t('exercicios.fecharPastas'),
    });
  return (
    <Fila style={{ paddingRight: 6 }}>
      <Toque role="checkbox" aria-checked={dentro} onPress={trocar.fazer} style={{ flex: 1, paddingVertical: 15 }}>
        <Fila gap={10}>
          <Icon name={dentro ? 'check' : 'plus'} size={18} cor={dentro ? 'accent' : 'textMuted'} />
          <Text letra="corpo" style={{ flex: 1, minWidth: 0 }}>
            {nome}
          </Text>
        </Fila>
      </Toque>
      <BotaoDeIcone icon="trash" cor="danger" label={`${t('exercicios.apagarPasta')} ${nome}`} onPress={perguntar} />
    </Fila>
  );
}
