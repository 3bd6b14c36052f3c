/*
 * Loads the pending exercises and draws one card for each, with a link above the list that opens
 * the creation screen. The load, the decision state and the value from usePublicos are created
 * once in Propostas, and the cards receive the last two as props.
 */
import { apiAdminExerciciosPend } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Ligacao, Text } from '@/ui';
import { CartaoDoExercicio, usePublicos } from './CartaoDoExercicio';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { useDecisao } from './useDecisao';

/** The exercises that wait to join everybody's library. */
export function AdminExercicios() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminExercicios.title')}>
      <Propostas />
    </EcraDeAdmin>
  );
}

/**
 * Message keys for the counts that have wording of their own. A larger count finds no entry, so
 * the ?? below takes over: 0 gives nothingToApprove, 1 gives toApproveOne and 5 gives
 * toApproveMany.
 */
const CONTAGEM = { 0: 'nothingToApprove', 1: 'toApproveOne' } as const;

function Propostas() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const carga = useCarregar(['adminExercicios'], ({ token }) => apiAdminExerciciosPend(token), { esquecer: true });
  // Gets the list's own reload, which ties a decision made on a card to the list it came from.
  const decisao = useDecisao(carga.recarregar);
  const publicos = usePublicos();
  return (
    <ListaDeAdmin
      carga={carga}
      itens={(exercicios) => exercicios}
      keyExtractor={({ id }) => id}
      topo={<Ligacao label={t('adminExercicios.newExercise')} onPress={() => abrir('admin-exercicio-criar')} />}
      resumo={({ length: n }) => (
        <Text letra="nota">{t(`adminExercicios.${CONTAGEM[n as 0 | 1] ?? 'toApproveMany'}`, { n })}</Text>
      )}
      fundo={
        <Text letra="miudo" centro>
          {t('adminExercicios.foot')}
        </Text>
      }
      renderItem={({ item }) => <CartaoDoExercicio exercicio={item} publicos={publicos} decisao={decisao} />}
    />
  );
}
