/*
 * Shows the athlete's own reasons for training and, below them, the free routines grouped by
 * category. One local read gathers everything and flattens the groups into a single list of rows,
 * where each category's heading comes before its routines. The drawing code then tells the two
 * kinds of row apart by whether they have a rotina. Tapping the card or a routine opens its own
 * screen.
 */
import { View } from 'react-native';
import { type CategoriaLivre, carregarRotinas, type Rotina } from '@/catalogue';
import { PRODUTO, temInstrumento } from '@/data/produto';
import { eCategoriaPrivada, getPorque, rotinasPendentesKeys } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { Badge, Carregado, Cartao, Fila, Icon, Label, Linha, Lista, Pilha, Text } from '@/ui';
import { COR_DO_PORQUE } from '@/ui/constantes';
import { lerMeuAtleta } from './lerMeuAtleta';

/**
 * The first three reads don't depend on each other and run together. The pending keys need the
 * athlete's id, so they come after.
 */
async function lerPorTuaConta() {
  const [eu, porque, { rotinasAgrupadas }] = await Promise.all([lerMeuAtleta(), getPorque(), carregarRotinas()]);
  // Without an athlete on the phone the position is undefined, and the routines are grouped
  // without it.
  const grupos = rotinasAgrupadas(temInstrumento(PRODUTO, 'rotinasDeCampo'), eu?.posicao);
  // A category with two routines becomes three rows: its heading with quantas 2, then the two
  // routines. With no athlete the pending list is empty, so no routine gets the pending badge.
  return {
    porque,
    pendentes: eu ? await rotinasPendentesKeys(eu.id) : [],
    linhas: grupos.flatMap(({ info, rotinas }) => [
      { key: info.id, info, quantas: rotinas.length },
      ...rotinas.map((rotina) => ({ key: rotina.key, info, rotina })),
    ]),
  };
}

/**
 * MeusTreinos calls this and passes the result in as carga, whose type is taken from here.
 */
export const usePorTuaConta = () => useCarregarLocal(['porTuaConta'], lerPorTuaConta);

/** Shown in place of the athlete's why once signed out: that isn't for whoever has the phone next. */
const POR_ESCREVER = { sonho: '', razoes: '' };

/** The athlete's why, and the free routines by category. */
export function PorTuaConta({ carga }: { carga: ReturnType<typeof usePorTuaConta> }) {
  const { t } = useI18n();
  // Read at render, apart from the loaded data, so signing out hides the text at once without
  // another read.
  const auth = useLogin();
  return (
    <Carregado carga={carga}>
      {({ porque, pendentes, linhas }) => (
        <Lista
          data={linhas}
          renderItem={({ item }) =>
            'rotina' in item ? (
              <LinhaDaRotina rotina={item.rotina} cor={item.info.cor} pendente={pendentes.includes(item.key)} />
            ) : (
              <Categoria info={item.info} quantas={item.quantas} />
            )
          }
          topo={
            <Pilha gap={14}>
              <CartaoDoPorque {...(auth ? porque : POR_ESCREVER)} />
              <Text letra="nota">{t('meusTreinos.ownIntro')}</Text>
            </Pilha>
          }
        />
      )}
    </Carregado>
  );
}

/**
 * Used both on the card of reasons and beside private categories, so the two carry the same mark.
 */
function SoParaTi() {
  const { t } = useI18n();
  return (
    <Fila gap={4}>
      <Icon name="lock" size={12} cor="textMuted" />
      <Text letra="miudo">{t('meusTreinos.justForYou')}</Text>
    </Fila>
  );
}

/**
 * The dream alone decides which face the card shows: without one it invites the athlete to write,
 * even if reasons were saved. Both faces open the same form.
 */
function CartaoDoPorque({ sonho, razoes }: { sonho: string; razoes: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Cartao cor={COR_DO_PORQUE} tinta onPress={() => abrir('meu-porque')}>
      {sonho ? (
        <>
          <Fila entre>
            <Label cor={COR_DO_PORQUE} style={{ marginBottom: 0 }}>
              {t('meusTreinos.myWhy')}
            </Label>
            <SoParaTi />
          </Fila>
          <Text letra="titulo">{sonho}</Text>
          {!!razoes && (
            <Text letra="nota" numberOfLines={3}>
              {razoes}
            </Text>
          )}
          <Fila>
            <Text letra="detalhe" style={{ flex: 1 }}>
              {t('meusTreinos.stepToday')}
            </Text>
            <Text letra="detalhe" peso={700} cor={COR_DO_PORQUE}>
              {t('common.edit')}
            </Text>
          </Fila>
        </>
      ) : (
        <Fila gap={12}>
          <Icon name="bulb" cor={COR_DO_PORQUE} />
          <Pilha gap={2} style={{ flex: 1 }}>
            <Text letra="titulo">{t('meusTreinos.dreamQ')}</Text>
            <Text letra="nota">{t('meusTreinos.writeWhy')}</Text>
          </Pilha>
          <Icon name="chevron-right" size={16} cor="textMuted" />
        </Fila>
      )}
    </Cartao>
  );
}

/**
 * quantas counts all the category's routines, pending or not. The padlock note depends on the
 * category's id, not on its routines.
 */
function Categoria({ info, quantas }: { info: CategoriaLivre; quantas: number }) {
  return (
    <Fila style={{ marginTop: 20 }}>
      <View style={{ width: 10, height: 10, borderRadius: 3, backgroundColor: info.cor }} />
      <Fila quebra style={{ flex: 1, rowGap: 2 }}>
        <Text role="heading" letra="forte" peso={700}>
          {info.nome}
        </Text>
        {eCategoriaPrivada(info.id) && <SoParaTi />}
      </Fila>
      <Text letra="detalhe">{quantas}</Text>
    </Fila>
  );
}

/**
 * Only the key goes to the next screen, not the routine itself. The coloured strip is laid over
 * the row's left edge from top to bottom, and the hidden overflow keeps it inside the row's
 * outline.
 */
function LinhaDaRotina({ rotina, cor, pendente }: { rotina: Rotina; cor: string; pendente: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Linha
      abre
      title={rotina.nome}
      inicio={<View style={{ position: 'absolute', left: 0, top: 0, bottom: 0, width: 4, backgroundColor: cor }} />}
      onPress={() => abrir('treino-livre', { key: rotina.key })}
      style={{ marginTop: 8, overflow: 'hidden' }}
    >
      <Fila quebra gap={6}>
        {rotina.transicao && <Badge label={t('meusTreinos.badgeTransition')} />}
        {pendente && <Badge cor="aviso" label={t('meusTreinos.pending')} />}
        <Text letra="detalhe">
          {t('meusTreinos.routineMeta', { n: rotina.exercicios.length, min: rotina.duracaoMin })}
        </Text>
      </Fila>
    </Linha>
  );
}
