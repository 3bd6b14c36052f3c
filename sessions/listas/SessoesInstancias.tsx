import { runSyncNow } from '@/data/agenda';
import { deleteSessionInstance } from '@/data/store';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { Aviso, BackHeader, Badge, Carregado, Cartao, Fila, Icon, Lista, Screen, SemRegistos, Text } from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { perguntarSeElimina } from '../perguntarSeElimina';
import { dateLongLabel } from '../semana';
import type { SessaoDaLista } from './lerListas';
import { useSessoes } from './useSessoes';

/** Every dated session, planned or done, newest first. */
export function SessoesInstancias() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const carga = useSessoes();
  useSincronizarAoFocar(carga.recarregar);
  const eliminar = useAcaoLocal(async (id: string) => {
    await deleteSessionInstance(id);
    void carga.recarregar();
  });
  const perguntar = ({ id, date }: SessaoDaLista) => perguntarSeElimina(date, () => eliminar.fazer(id));
  const planos = { label: t('sessoes.title'), onPress: () => abrir('sessoes') };

  return (
    <Screen scroll={false}>
      <BackHeader title={t('sessoesInstancias.title')} />
      <Carregado carga={carga}>
        {(sessoes) => (
          <Lista
            data={sessoes}
            renderItem={({ item }) => <CartaoDaSessao sessao={item} onLongPress={() => perguntar(item)} />}
            gap={10}
            initialNumToRender={8}
            windowSize={5}
            aoPuxar={() => runSyncNow().then(carga.recarregar)}
            vazio={
              <SemRegistos>
                <Aviso texto={t('sessoesInstancias.empty')} botao={planos} />
              </SemRegistos>
            }
            fundo={
              sessoes.length > 0 && (
                <Text letra="detalhe" centro>
                  {t('sessoesInstancias.hint')}
                </Text>
              )
            }
          />
        )}
      </Carregado>
    </Screen>
  );
}

function CartaoDaSessao({ sessao, onLongPress }: { sessao: SessaoDaLista; onLongPress: () => void }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { id, date, status, planId, plano, targetType, nItens } = sessao;
  const linha = [
    plano ?? t(planId ? 'sessoesInstancias.planoRemovido' : 'sessoesInstancias.sessaoAvulsa'),
    t(targetType === 'group' ? 'sessoesInstancias.grupo' : 'sessoesInstancias.atleta'),
    t('sessoesInstancias.exercicios', { n: nItens }),
  ];
  return (
    <Cartao
      testID="sessao-da-lista"
      gap={6}
      onPress={() => abrir('sessao-instancia', { id })}
      onLongPress={onLongPress}
    >
      <Fila>
        <Text letra="forte" style={{ flex: 1 }}>
          {dateLongLabel(date)}
        </Text>
        {status === 'realizada' ? (
          <Badge label={t('sessoesInstancias.realizada')} cor="#062012" style={{ backgroundColor: '#46BE71' }} />
        ) : (
          <Badge label={t('sessoesInstancias.planeada')} tone="outline" cor="accent" />
        )}
      </Fila>
      <Fila gap={6}>
        <Icon name="clipboard-list" size={14} cor="textMuted" />
        <Text letra="detalhe" style={{ flex: 1 }}>
          {semPartir(linha.join(' · '))}
        </Text>
      </Fila>
    </Cartao>
  );
}
