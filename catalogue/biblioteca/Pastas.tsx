import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  apiApagarPasta,
  apiCriarPasta,
  apiGuardarNaPasta,
  apiTirarDaPasta,
  type PastaDeExercicios,
  type RespostaDasPastas,
} from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { appAlert, Icon, Input, PrimaryButton, Text, Toque } from '@/ui';
import { Janela } from '@/ui/Janela';

type Mudar = (pedir: (token: string) => Promise<RespostaDasPastas>) => Promise<void>;

interface Props {
  exercicio: { id: string; nome: string };
  pastas: readonly PastaDeExercicios[];
  mudar: Mudar;
  aoApagar: (pasta: number) => void;
  aoFechar: () => void;
}

/** In which of the person's folders an exercise is. */
export function ExerciciosPastas({ exercicio, pastas, mudar, aoApagar, aoFechar }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const [nome, setNome] = useState('');
  const { fazer: criar } = useAcaoLocal(
    async () => {
      if (!nome.trim()) return;
      await mudar((token) => apiCriarPasta(token, nome.trim()));
      setNome((escrito) => (escrito === nome ? '' : escrito));
    },
    { titulo: t('exercicios.pastaErro'), semMensagem: '' },
  );
  return (
    <Janela nome={t('exercicios.pastas')} aoFechar={aoFechar}>
      <Text role="heading" style={{ fontSize: 16, fontWeight: 800, color: tokens.text }}>
        {t('exercicios.pastas')}
      </Text>
      <Text style={[estilos.texto, { color: tokens.textMuted }]}>{exercicio.nome}</Text>
      <ScrollView style={estilos.lista} keyboardShouldPersistTaps="handled">
        {pastas.length === 0 && (
          <Text style={[estilos.texto, { color: tokens.textMuted }]}>{t('exercicios.pastasVazio')}</Text>
        )}
        {pastas.map((pasta) => (
          <Pasta key={pasta.id} pasta={pasta} exercicio={exercicio.id} mudar={mudar} aoApagar={aoApagar} />
        ))}
      </ScrollView>
      <View style={estilos.nova}>
        <Input
          value={nome}
          onChangeText={setNome}
          maxLength={60}
          placeholder={t('exercicios.novaPasta')}
          style={{ flex: 1, minWidth: 0 }}
        />
        <PrimaryButton block={false} label={t('exercicios.criarPasta')} onPress={() => void criar()} />
      </View>
      <Toque onPress={aoFechar} style={estilos.fechar}>
        <Text style={{ fontSize: 14, fontWeight: 700, color: tokens.textMuted }}>{t('exercicios.fecharPastas')}</Text>
      </Toque>
    </Janela>
  );
}

interface PropsDaPasta extends Pick<Props, 'mudar' | 'aoApagar'> {
  pasta: PastaDeExercicios;
  exercicio: string;
}

function Pasta({ pasta: { id, nome, exercicios }, exercicio, mudar, aoApagar }: PropsDaPasta) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const dentro = exercicios.includes(exercicio);
  const { fazer } = useAcaoLocal(mudar, { titulo: t('exercicios.pastaErro'), semMensagem: '' });
  const trocar = () => fazer((token) => (dentro ? apiTirarDaPasta : apiGuardarNaPasta)(token, id, exercicio));
  const apagar = () => {
    aoApagar(id);
    return fazer((token) => apiApagarPasta(token, id));
  };
  const perguntar = () =>
    appAlert(t('exercicios.apagarPastaTitulo'), t('exercicios.apagarPastaCorpo', { nome }), [
      { text: t('exercicios.fecharPastas'), style: 'cancel' },
      { text: t('exercicios.apagarPasta'), style: 'destructive', onPress: () => void apagar() },
    ]);
  return (
    <View style={estilos.pasta}>
      <Toque role="checkbox" aria-checked={dentro} onPress={() => void trocar()} style={estilos.escolha}>
        <Icon name={dentro ? 'check' : 'plus'} size={18} color={dentro ? tokens.accent : tokens.textMuted} />
        <Text style={{ flex: 1, fontSize: 14, color: tokens.text }}>{nome}</Text>
      </Toque>
      <Toque aria-label={`${t('exercicios.apagarPasta')} ${nome}`} onPress={perguntar} style={estilos.apagar}>
        <Icon name="trash" size={17} color={tokens.textMuted} />
      </Toque>
    </View>
  );
}

const estilos = StyleSheet.create({
  texto: { fontSize: 13, lineHeight: 19, marginTop: 3 },
  lista: { flexGrow: 0, maxHeight: 280, marginVertical: 10 },
  pasta: { flexDirection: 'row' },
  escolha: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, paddingVertical: 8 },
  apagar: { width: 48, alignItems: 'center', justifyContent: 'center' },
  nova: { flexDirection: 'row', alignItems: 'center', gap: 9 },
  fechar: { alignItems: 'center', justifyContent: 'center', minHeight: 48, marginTop: 8, marginBottom: -8 },
});
