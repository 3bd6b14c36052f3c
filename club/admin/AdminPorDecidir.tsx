/*
 * Gathers proposed metrics, proposed exercises and pending verifications into one queue. lerFila
 * reads the three kinds together, and linhas turns them into a flat array of ready React elements,
 * headings included, which the list draws as they are. The cards share one decision state, whose
 * hook is given the reload of the whole queue.
 */
import type { ReactElement } from 'react';
import { apiAdminExerciciosPend, apiAdminMetricasPend, apiAdminVerificacoesPend } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Label, Text } from '@/ui';
import { CartaoDaMetrica } from './CartaoDaMetrica';
import { CartaoDaVerificacao, useDocumentos } from './CartaoDaVerificacao';
import { CartaoDoExercicio, usePublicos } from './CartaoDoExercicio';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { useDecisao } from './useDecisao';

/** All that waits for an administrator, in one list. */
export function AdminPorDecidir() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminPorDecidir.title')}>
      <Fila />
    </EcraDeAdmin>
  );
}

/**
 * The requests run side by side and count as one load: if one is rejected, Promise.all rejects too
 * and no part of the queue is returned.
 */
async function lerFila(token: string) {
  const [{ metricas }, exercicios, verificacoes] = await Promise.all([
    apiAdminMetricasPend(token),
    apiAdminExerciciosPend(token),
    apiAdminVerificacoesPend(token),
  ]);
  return { metricas, exercicios, verificacoes };
}
/**
 * Derived from lerFila, so a kind added there reaches the row builder already typed.
 */
type Pendentes = Awaited<ReturnType<typeof lerFila>>;

function Fila() {
  const { t } = useI18n();
  const carga = useCarregar(['adminPorDecidir'], ({ token }) => lerFila(token), { esquecer: true });
  const decisao = useDecisao(carga.recarregar);
  const publicos = usePublicos();
  const documentos = useDocumentos();

  // A kind with nothing pending gives no rows, so its heading never stands alone. Two metrics give
  // three rows: heading, card, card.
  const seccao = (nome: 'metrics' | 'exercises' | 'verifs', cartoes: ReactElement[]) =>
    cartoes.length
      ? [
          <Label key={nome} style={{ marginTop: 8, marginBottom: 0 }}>
            {t(`adminPorDecidir.${nome}Header`)}
          </Label>,
          ...cartoes,
        ]
      : [];
  // The letter before the id keeps the kinds apart: metric 7 is m7 and verification 7 is v7, where
  // a bare 7 would clash. keyExtractor reads these same keys, so each element here needs one.
  const linhas = ({ metricas, exercicios, verificacoes }: Pendentes) => [
    ...seccao(
      'metrics',
      metricas.map((m) => <CartaoDaMetrica key={`m${m.id}`} metrica={m} decisao={decisao} />),
    ),
    ...seccao(
      'exercises',
      exercicios.map((e) => <CartaoDoExercicio key={`e${e.id}`} exercicio={e} publicos={publicos} decisao={decisao} />),
    ),
    ...seccao(
      'verifs',
      verificacoes.map((v) => (
        <CartaoDaVerificacao key={`v${v.id}`} verificacao={v} documentos={documentos} decisao={decisao} />
      )),
    ),
  ];
  return (
    <ListaDeAdmin
      carga={carga}
      aberto={documentos.mostrado}
      itens={linhas}
      keyExtractor={({ key }) => String(key)}
      resumo={({ metricas, exercicios, verificacoes }) => {
        // Counted from the data, since the rows include headings: 2 metrics, 0 exercises and 3
        // verifications make 5, though the list has 7 rows.
        const n = metricas.length + exercicios.length + verificacoes.length;
        return <Text letra="nota">{t(n ? 'adminPorDecidir.countPending' : 'adminPorDecidir.emptyQueue', { n })}</Text>;
      }}
      renderItem={({ item }) => item}
    />
  );
}
