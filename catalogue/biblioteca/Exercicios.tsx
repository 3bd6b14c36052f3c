import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { FlatList } from 'react-native';
import { runSyncNow } from '@/data/agenda';
import { listExercicios, seedExerciciosIfNeeded } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { Aviso, BackHeader, Carregado, Fila, Lista, Pilha, PrimaryButton, Screen, SearchField, Text } from '@/ui';
import { ComJanela } from '@/ui/Janela';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { acabadoDeCriar } from '../acabadoDeCriar';
import { useCatalogoVisivel } from '../visibilidade';
import { CartaoDeExercicio } from './CartaoDeExercicio';
import { FaixaDeNovos } from './FaixaDeNovos';
import { FiltrosDaBiblioteca } from './FiltrosDaBiblioteca';
import {
  abreSubcategoria,
  comPrimeiro,
  filtrar,
  type ItemDaBiblioteca,
  prepararBiblioteca,
  SEM_FILTROS,
} from './lista';
import { Pastas } from './Pastas';
import { TreinoDeEscolha } from './TreinoDeEscolha';
import { useBibliotecaGlobal } from './useBibliotecaGlobal';
import { usePastas } from './usePastas';

export async function lerBiblioteca(): Promise<ItemDaBiblioteca[]> {
  await seedExerciciosIfNeeded();
  return prepararBiblioteca(await listExercicios());
}

const irAoTopo = (lista: FlatList | null) => lista?.scrollToOffset({ offset: 0, animated: false });

/** The exercise library: what the app brings, what other coaches shared, and the person's own. */
export function Exercicios() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const auth = useLogin();
  const { mostra, treinoDe } = useCatalogoVisivel();
  const carga = useCarregarLocal(['exercicios'], lerBiblioteca);
  const { dados, recarregar } = carga;
  const { pastas, mudar } = usePastas();
  const global = useBibliotecaGlobal(recarregar);
  const [texto, setTexto] = useState('');
  const [filtros, setFiltros] = useState(SEM_FILTROS);
  const [aGuardar, setAGuardar] = useState<ItemDaBiblioteca | null>(null);
  const naLista = useRef<FlatList>(null);
  useSincronizarAoFocar(recarregar);

  const novo = useSyncExternalStore(acabadoDeCriar.ouvir, acabadoDeCriar.qual);
  useEffect(() => {
    if (novo) irAoTopo(naLista.current);
  }, [novo]);
  useEffect(() => () => acabadoDeCriar.definir(null), []);

  const filtrados = mostra && dados ? filtrar(dados, texto, filtros, pastas, mostra) : null;
  const lista = filtrados && comPrimeiro(filtrados, novo ? dados?.find(({ id }) => id === novo) : undefined);
  const guardados = new Set(pastas.flatMap(({ exercicios }) => exercicios));
  const procurar = (procurado: string) => {
    acabadoDeCriar.definir(null);
    setTexto(procurado);
    irAoTopo(naLista.current);
  };
  const filtrarPor: typeof setFiltros = (novos) => {
    acabadoDeCriar.definir(null);
    setFiltros(novos);
  };
  const atualizar = async () => {
    await runSyncNow();
    await Promise.all([recarregar(), global.verificar()]);
  };

  return (
    <ComJanela
      janela={
        aGuardar && (
          <Pastas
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
        <Pilha gap={12} style={{ marginBottom: 4 }}>
          <TreinoDeEscolha />
          <SearchField value={texto} onChangeText={procurar} placeholder={t('exercicios.searchPlaceholder')} />
        </Pilha>
        <Lista
          // A new key for the other kind of training makes its list begin at the top.
          key={treinoDe}
          ref={naLista}
          data={lista}
          // Keyed by place, so that a search changes the texts of the cards on show instead of making other cards.
          keyExtractor={(_, lugar) => String(lugar)}
          renderItem={({ item, index }) => (
            <CartaoDeExercicio
              item={item}
              comSubcategoria={abreSubcategoria(item, lista?.[index - 1])}
              guardado={guardados.has(item.id)}
              aoGuardar={auth ? setAGuardar : undefined}
            />
          )}
          initialNumToRender={4}
          windowSize={5}
          aoPuxar={atualizar}
          // In the browser a list that gets shorter scrolls too: `on-drag` would take the focus from the search field.
          keyboardDismissMode={process.env.EXPO_OS === 'web' ? 'none' : 'on-drag'}
          topo={
            <Pilha gap={10} style={{ paddingTop: 6, paddingBottom: 12 }}>
              <FiltrosDaBiblioteca filtros={filtros} mudar={filtrarPor} pastas={pastas} />
              {global.haNovos && <FaixaDeNovos aFazer={global.receber.aFazer} onPress={global.receber.fazer} />}
            </Pilha>
          }
          vazio={
            <Carregado carga={carga} espera={null}>
              {() => lista && <Aviso texto={t('exercicios.noMatch')} />}
            </Carregado>
          }
          rodape={
            <Fila gap={12}>
              <Text letra="detalhe" style={{ flex: 1 }}>
                {lista && dados ? t('exercicios.count', { shown: lista.length, total: dados.length }) : ''}
              </Text>
              <PrimaryButton
                block={false}
                icon="plus"
                label={t('exercicios.new')}
                onPress={() => abrir('exercicio-edit')}
              />
            </Fila>
          }
        />
        {/* Stops taps for a moment when the banner appears or goes, since it moves the exercises below it. */}
        <ResguardoAoMudar de={String(global.haNovos)} />
      </Screen>
    </ComJanela>
  );
}
