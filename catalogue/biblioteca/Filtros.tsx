import { type Dispatch, type SetStateAction, useDeferredValue } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { PastaDeExercicios } from '@/data/api';
import { ESCALOES, FASES } from '@/data/escaloes';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Chip, Text, Toque } from '@/ui';
import { CATEGORIAS_DO_PRODUTO } from '../taxonomia';
import type { Filtros } from './lista';
import type { useBibliotecaGlobal } from './noServidor';

interface Props {
  filtros: Filtros;
  mudar: Dispatch<SetStateAction<Filtros>>;
  pastas: readonly PastaDeExercicios[];
  global: ReturnType<typeof useBibliotecaGlobal>;
}

const DE_ESCALAO = ESCALOES.map((escalao) => ({ id: escalao, label: escalao }));

/** What narrows the library, and the offer of exercises that the phone doesn't have yet. */
export function ExerciciosFiltros({ filtros, mudar, pastas, global }: Props) {
  const { t } = useI18n();
  const { theme } = useTheme();
  const filtrarPor =
    <C extends keyof Filtros>(campo: C) =>
    (valor: Filtros[C]) =>
      mudar((f) => ({ ...f, [campo]: valor }));
  return (
    <View style={estilos.filtros}>
      <Linha
        todas={t('exercicios.allCategories')}
        opcoes={CATEGORIAS_DO_PRODUTO}
        escolhida={filtros.categoria}
        escolher={filtrarPor('categoria')}
      />
      <Linha todas={t('exercicios.allPhases')} opcoes={FASES} escolhida={filtros.fase} escolher={filtrarPor('fase')} />
      <Linha
        todas={t('exercicios.allEscaloes')}
        opcoes={DE_ESCALAO}
        escolhida={filtros.escalao}
        escolher={filtrarPor('escalao')}
      />
      {pastas.length > 0 && (
        <Linha
          todas={t('exercicios.allPastas')}
          opcoes={pastas.map(({ id, nome }) => ({ id, label: nome }))}
          escolhida={filtros.pasta}
          escolher={filtrarPor('pasta')}
        />
      )}
      {global.haNovos && (
        <Toque disabled={global.aAtualizar} onPress={() => void global.atualizar()} style={estilos.novos}>
          <Text style={[estilos.textoDosNovos, { color: theme === 'dark' ? '#5EEAD4' : '#0F766E' }]}>
            {t(global.aAtualizar ? 'exercicios.updatingLibrary' : 'exercicios.libraryBanner')}
          </Text>
        </Toque>
      )}
    </View>
  );
}

interface PropsDaLinha<T> {
  todas: string;
  opcoes: readonly { id: T; label: string; cor?: string }[];
  escolhida: T | null;
  escolher: (id: T | null) => void;
}

function Linha<T extends string | number>({ todas, opcoes, escolhida, escolher }: PropsDaLinha<T>) {
  // The others lie beyond the edge of the screen, and can wait until it has been drawn.
  const feitas = useDeferredValue(opcoes, opcoes.slice(0, 4));
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ gap: 7 }}
    >
      <Chip label={todas} active={escolhida === null} onPress={() => escolher(null)} />
      {feitas.map(({ id, label, cor }) => (
        <Chip key={id} label={label} dot={cor} active={escolhida === id} onPress={() => escolher(id)} />
      ))}
    </ScrollView>
  );
}

const estilos = StyleSheet.create({
  filtros: { gap: 9, marginBottom: 12 },
  novos: {
    padding: 13,
    borderRadius: 11,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#14B8A6',
    backgroundColor: 'rgba(20,184,166,0.14)',
  },
  textoDosNovos: { fontSize: 13, fontWeight: 700, textAlign: 'center' },
});
