import type { Assignment } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Aviso, BackHeader, Carregado, Cartao, type Cor, Fila, Label, Lista, Screen, Text } from '@/ui';
import { LinhaDoTreino } from './LinhaDoTreino';
import { useAtribuidos } from './useAtribuidos';

/** Every training that the coach has assigned, and who has done theirs. */
export function Acompanhar() {
  const { t } = useI18n();
  const { carga, apagar } = useAtribuidos();
  return (
    <Screen scroll={false}>
      <BackHeader title={t('acompanhar.title')} />
      <Carregado
        carga={carga}
        semLogin={t('acompanhar.signInCoach')}
        erro={carga.erro ?? t('acompanhar.offlineNoAssign')}
      >
        {(treinos) => <Treinos treinos={treinos} apagar={apagar} />}
      </Carregado>
    </Screen>
  );
}

function Treinos({ treinos, apagar }: { treinos: Assignment[]; apagar: (treino: Assignment) => unknown }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const planos = { label: t('sessoes.title'), onPress: () => abrir('sessoes') };
  const feitos = treinos.filter(({ status }) => status === 'completed');
  const pendentes = treinos.filter(({ status }) => status !== 'completed');
  const sob = (legenda: 'acompanhar.groupToDo' | 'acompanhar.groupDone', lista: Assignment[]) =>
    lista.length ? [t(legenda, { n: lista.length }), ...lista] : [];
  return (
    <Lista
      data={[...sob('acompanhar.groupToDo', pendentes), ...sob('acompanhar.groupDone', feitos)]}
      keyExtractor={(item) => (typeof item === 'string' ? item : String(item.id))}
      renderItem={({ item }) =>
        typeof item === 'string' ? (
          <Label style={{ marginTop: 12, marginBottom: 0 }}>{item}</Label>
        ) : (
          <LinhaDoTreino treino={item} apagar={apagar} />
        )
      }
      gap={8}
      topo={
        <Fila style={{ alignItems: 'stretch' }}>
          <Conta n={feitos.length} de={t('acompanhar.statDone')} cor="success" />
          <Conta n={pendentes.length} de={t('acompanhar.statPending')} cor="aviso" />
          <Conta n={treinos.length} de={t('acompanhar.statTotal')} cor="text" />
        </Fila>
      }
      vazio={<Aviso texto={t('acompanhar.noneAssigned')} botao={planos} />}
    />
  );
}

function Conta({ n, de, cor }: { n: number; de: string; cor: Cor }) {
  return (
    <Cartao
      testID="contagem"
      gap={2}
      style={{ flex: 1, alignItems: 'center', paddingVertical: 12, paddingHorizontal: 4 }}
    >
      <Text letra="figura" cor={cor}>
        {n}
      </Text>
      <Text letra="miudo">{de}</Text>
    </Cartao>
  );
}
