/*
 * Lets a coach search the library and pick one exercise for the plan. The exercises come in
 * already loaded or still loading; they are cut down first to those the catalogue shows, then by
 * age group and by the text typed. A tap on a row hands the whole exercise to aoEscolher, and it
 * is the parent that closes the picker. The list has a fixed height and scrolls by itself inside
 * the form.
 */
import { type Ref, useRef, useState } from 'react';
import { FlatList, ScrollView, View } from 'react-native';
import { categoriaInfo, TreinoDeEscolha, useCatalogoVisivel } from '@/catalogue';
import type { Exercicio } from '@/data/tipos';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useVoltar } from '@/shell/useVoltar';
import { Aviso, Carregado, Cartao, Espera, Ligacao, Linha, SearchField } from '@/ui';
import { filtrarExercicios } from './filtrarExercicios';

/** Five rows and a half: the half says that there are more. */
const ALTURA = 242;

interface Props {
  carga: Carga<Exercicio[]>;
  escalao: string;
  aoEscolher: (exercicio: Exercicio) => void;
  aoFechar: () => void;
}

/** Picks an exercise of the library for the plan. */
export function Seletor({ carga, escalao, aoEscolher, aoFechar }: Props) {
  const { t } = useI18n();
  const { mostra } = useCatalogoVisivel();
  const [procura, setProcura] = useState('');
  // The Back key closes the picker while it is open, instead of leaving the form.
  useVoltar(aoFechar);
  const lista = useRef<FlatList<Exercicio>>(null);
  const procurar = (texto: string) => {
    setProcura(texto);
    // New results begin at the top. Without this, a list scrolled far down would keep its place
    // and could hide the first matches. The jump isn't animated, as it comes with each letter
    // typed.
    lista.current?.scrollToOffset({ offset: 0, animated: false });
  };
  // Empty until both the catalogue's filter and the library are there. A library that is read
  // before the filter thus shows as waiting, not as a list without results.
  const visiveis = mostra && carga.dados?.filter(mostra);
  return (
    <Cartao style={{ padding: 12 }}>
      <TreinoDeEscolha />
      <SearchField
        autoFocus
        value={procura}
        onChangeText={procurar}
        placeholder={t('sessaoPlano.pesquisarBiblioteca')}
      />
      <Carregado carga={carga}>
        {() =>
          visiveis ? (
            <Lista ref={lista} exercicios={filtrarExercicios(visiveis, escalao, procura)} aoEscolher={aoEscolher} />
          ) : (
            <Espera />
          )
        }
      </Carregado>
      <Ligacao centro label={t('common.close')} onPress={aoFechar} />
    </Cartao>
  );
}

interface ListaProps extends Pick<Props, 'aoEscolher'> {
  exercicios: Exercicio[];
  ref: Ref<FlatList<Exercicio>>;
}

/**
 * React Native complains about a list inside the form's own scrolling, as if it had no limit. This one has its height;
 * the sideways view around it, which never moves, keeps the complaint away.
 */
function Lista({ exercicios, aoEscolher, ref }: ListaProps) {
  // Six rows at the start fill the height of five and a half, 242 being 5.5 × 44. Both scrolling
  // views must let taps through, or the first tap with the keyboard open would only close it.
  const { t } = useI18n();
  return (
    <ScrollView horizontal keyboardShouldPersistTaps="handled" contentContainerStyle={{ width: '100%' }}>
      <FlatList
        ref={ref}
        data={exercicios}
        renderItem={({ item }) => <Opcao exercicio={item} aoEscolher={aoEscolher} />}
        ListEmptyComponent={<Aviso texto={t('sessaoPlano.semResultados')} />}
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        initialNumToRender={6}
        windowSize={3}
        style={{ height: ALTURA }}
      />
    </ScrollView>
  );
}

function Opcao({ exercicio, aoEscolher }: Pick<Props, 'aoEscolher'> & { exercicio: Exercicio }) {
  // The coloured dot is the row's only sign of the category.
  const backgroundColor = categoriaInfo(exercicio.categoria).cor;
  return (
    <Linha
      simples
      title={exercicio.nome}
      numberOfLines={2}
      inicio={<View testID="exercicio-a-escolher" style={{ width: 8, height: 8, borderRadius: 4, backgroundColor }} />}
      onPress={() => aoEscolher(exercicio)}
    />
  );
}
