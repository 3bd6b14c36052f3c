import { useState } from 'react';
import { useBibliotecaAPostos } from '@/catalogue';
import { runSyncNow } from '@/data/agenda';
import { FASES, faseLabel } from '@/data/escaloes';
import { useCarregarLocal } from '@/shell/carregar';
import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import {
  Aviso,
  BackHeader,
  Badge,
  Carregado,
  Cartao,
  Escolha,
  Fila,
  faseTone,
  Icon,
  type IconName,
  Lista,
  Pilha,
  PrimaryButton,
  Screen,
  SemRegistos,
  Text,
} from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { lerPlanos, type PlanoDaLista } from './lerListas';
import { useSessoes } from './useSessoes';

/** The trainings hub: the coach's plans, and the ways to the library, the sessions and the assigned trainings. */
export function Sessoes() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const [fase, setFase] = useState('todas');
  const carga = useCarregarLocal(['planos'], lerPlanos);
  useSincronizarAoFocar(carga.recarregar);

  const fases = [
    { value: 'todas', label: t('sessoes.allPhases') },
    ...FASES.map(({ id, label }) => ({ value: id, label })),
  ];
  return (
    <Screen scroll={false}>
      <BackHeader title={t('sessoes.title')} />
      {carga.dados && <ListasAPostos />}
      <Lista
        data={carga.dados?.filter((plano) => fase === 'todas' || plano.fase === fase)}
        renderItem={({ item }) => <CartaoDoPlano plano={item} />}
        gap={10}
        aoPuxar={() => runSyncNow().then(carga.recarregar)}
        topo={
          <Pilha gap={16} style={{ marginBottom: 6 }}>
            <Fila quebra style={{ alignItems: 'stretch' }}>
              <AccessCard icon="book-2" label={t('sessoes.library')} onPress={() => abrir('exercicios')} />
              <AccessCard icon="history" label={t('sessoes.completed')} onPress={() => abrir('sessoes-instancias')} />
              <AccessCard icon="list-check" label={t('sessoes.track')} onPress={() => abrir('acompanhar')} />
            </Fila>
            <Escolha enche label={t('sessoes.fase')} opcoes={fases} value={fase} onChange={setFase} />
          </Pilha>
        }
        vazio={
          <Carregado carga={carga}>
            {() => (
              <SemRegistos>
                <Aviso texto={t('sessoes.emptyPlans')} />
              </SemRegistos>
            )}
          </Carregado>
        }
        rodape={
          <PrimaryButton
            block={false}
            icon="plus"
            label={t('sessoes.new')}
            onPress={() => abrir('sessao-plano')}
            style={{ alignSelf: 'flex-end' }}
          />
        }
      />
    </Screen>
  );
}

/** Reads ahead what lies behind the cards, so that it opens with its rows. The plans come first: they are on show. */
function ListasAPostos() {
  useBibliotecaAPostos();
  useSessoes();
  useEcrasAPostos(['exercicios', 'sessoes-instancias', 'acompanhar', 'sessao-plano']);
  return null;
}

function AccessCard({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  const { letra } = useAspeto();
  return (
    <Cartao
      gap={6}
      onPress={onPress}
      style={{ flexGrow: 1, flexBasis: 84 * letra, alignItems: 'center', paddingHorizontal: 2 }}
    >
      <Icon name={icon} size={20} />
      <Text letra="detalhe" cor="text" peso={600} centro>
        {label}
      </Text>
    </Cartao>
  );
}

function CartaoDoPlano({ plano: { id, nome, fase, escalao, nItens } }: { plano: PlanoDaLista }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Cartao gap={4} onPress={() => abrir('sessao-plano', { id })}>
      <Fila quebra style={{ alignItems: 'flex-start' }}>
        <Text letra="forte" style={{ flex: 1, minWidth: '65%' }}>
          {nome}
        </Text>
        <Badge label={faseLabel(fase)} tone={faseTone(fase)} />
      </Fila>
      <Text letra="detalhe">
        {`${escalao} · ${nItens} ${t(nItens === 1 ? 'sessoes.exerciseOne' : 'sessoes.exerciseMany')}`}
      </Text>
    </Cartao>
  );
}
