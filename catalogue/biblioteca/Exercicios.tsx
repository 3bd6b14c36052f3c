import { useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { listExercicios, seedExerciciosIfNeeded } from '@/data/store';
import { runSyncNow } from '@/data/sync/agenda';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { useTheme } from '@/shell/tema';
import { BackHeader, PrimaryButton, Screen, SearchField, SecondaryButton, Text } from '@/ui';
import { ComJanela } from '@/ui/Janela';
import { useCatalogoVisivel } from '../visibilidade';
import { ExerciciosCartao } from './Cartao';
import { ExerciciosFiltros } from './Filtros';
import { abreSubcategoria, filtrar, type ItemDaBiblioteca, prepararBiblioteca, SEM_FILTROS } from './lista';
import { useBibliotecaGlobal, usePastas } from './noServidor';
import { ExerciciosPastas } from './Pastas';
import { TreinoDeEscolha } from './TreinoDeEscolha';

export async function lerBiblioteca(): Promise<ItemDaBiblioteca[]> {
  await seedExerciciosIfNeeded();
  return prepararBiblioteca(await listExercicios());
}

/** The exercise library: what the app brings, what other coaches shared, and the person's own. */
export function Exercicios() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const auth = useSessao();
  const { mostra, treinoDe } = useCatalogoVisivel();
  const { estado, dados, recarregar } = useCarregarLocal(['exercicios'], lerBiblioteca);
  const { pastas, mudar } = usePastas();
  const global = useBibliotecaGlobal(recarregar);
  const [texto, setTexto] = useState('');
  const [filtros, setFiltros] = useState(SEM_FILTROS);
  const [aGuardar, setAGuardar] = useState<ItemDaBiblioteca | null>(null);
  const [aAtualizar, setAAtualizar] = useState(false);
  const naLista = useRef<FlatList>(null);
  useSincronizarAoFocar(recarregar);

  const lista = mostra && dados ? filtrar(dados, texto, filtros, pastas, mostra) : null;
  const guardados = new Set(pastas.flatMap(({ exercicios }) => exercicios));
  const procurar = (procurado: string) => {
    setTexto(procurado);
    naLista.current?.scrollToOffset({ offset: 0, animated: false });
  };
  const atualizar = async () => {
    setAAtualizar(true);
    await runSyncNow();
    await Promise.all([recarregar(), global.verificar()]);
    setAAtualizar(false);
  };

  return (
    <ComJanela
      janela={
        aGuardar && (
          <ExerciciosPastas
            exercicio={aGuardar}
            pastas={pastas}
            mudar={mudar}
            aoApagar={(id) => setFiltros((f) => (f.pasta === id ? { ...f, pasta: null } : f))}
            aoFechar={() => setAGuardar(null)}
          />
        )
      }
    >
      <Screen scroll={false}>
        <BackHeader title={t('exercicios.library')} />
        <View style={{ gap: 12 }}>
          <TreinoDeEscolha />
          <SearchField value={texto} onChangeText={procurar} placeholder={t('exercicios.searchPlaceholder')} />
        </View>
        <FlatList
          // The other kind of training begins at the top.
          key={treinoDe}
          ref={naLista}
          style={estilos.lista}
          data={lista}
          // By place: a search then changes the texts of the cards on show instead of making others.
          keyExtractor={(_, lugar) => String(lugar)}
          renderItem={({ item, index }) => (
            <ExerciciosCartao
              item={item}
              comSubcategoria={abreSubcategoria(item, lista?.[index - 1])}
              guardado={guardados.has(item.id)}
              aoGuardar={auth ? setAGuardar : undefined}
            />
          )}
          initialNumToRender={6}
          windowSize={5}
          refreshing={aAtualizar}
          onRefresh={atualizar}
          keyboardShouldPersistTaps="handled"
          // The browser also counts the scrolling that a shorter list causes, and would take the field's focus away.
          keyboardDismissMode={process.env.EXPO_OS === 'web' ? 'none' : 'on-drag'}
          showsVerticalScrollIndicator={false}
          ListHeaderComponent={
            <ExerciciosFiltros filtros={filtros} mudar={setFiltros} pastas={pastas} global={global} />
          }
          ListEmptyComponent={
            estado === 'erro' ? (
              <SecondaryButton label={t('common.retry')} icon="refresh" onPress={() => void recarregar()} />
            ) : lista ? (
              <Text style={[estilos.vazia, { color: tokens.textMuted }]}>{t('exercicios.noMatch')}</Text>
            ) : null
          }
        />
        <View style={estilos.rodape}>
          <Text style={{ flex: 1, fontSize: 12, color: tokens.textMuted }}>
            {lista && dados ? t('exercicios.count', { shown: lista.length, total: dados.length }) : ''}
          </Text>
          <PrimaryButton
            block={false}
            icon="plus"
            label={t('exercicios.new')}
            onPress={() => abrir('exercicio-edit')}
          />
        </View>
      </Screen>
    </ComJanela>
  );
}

const estilos = StyleSheet.create({
  lista: { flex: 1, marginTop: 10 },
  vazia: { fontSize: 13, textAlign: 'center', paddingVertical: 32 },
  rodape: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 10 },
});
