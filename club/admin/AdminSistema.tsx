/*
 * Puts the state of the services, the totals and two logs on one scrolling screen. Sistema makes
 * four requests as a single load; the state and the totals go into the summary, and itensDe
 * flattens both logs into the rows. Each row carries a tipo, which LinhaDoSistema uses to choose
 * how to draw it. The captions are rows too, so one list can hold both logs.
 */
import { Fragment, type ReactNode } from 'react';
import type { AcessoDeSuporteRegistado, EstadoDoSistema, NumerosDoSistema, RegistoDeImpressao } from '@/data/api';
import { apiAdminStats, apiAdminStatus, apiPrintLogs, apiSupportLogs } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { type Chave, useI18n } from '@/shell/i18n';
import { Cartao, type Cor, Fila, Label, Linha, Pilha, Separador, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { Pilula } from '../Pilula';
import { documentoImpresso } from './documentoImpresso';
import { EcraDeAdmin } from './EcraDeAdmin';
import { dataEHora, type LinhaDeEstado, linhasEstado } from './estadoDoSistema';
import { ListaDeAdmin } from './ListaDeAdmin';

/** The state of the service, its figures, and who printed and who looked into an account. It changes nothing. */
export function AdminSistema() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminSistema.title')}>
      <Sistema />
    </EcraDeAdmin>
  );
}

/** What stands below the figures: rows and captions in one list, since both logs grow for ever. */
type Item =
  | { tipo: 'legenda'; texto: 'adminSistema.prints' | 'adminSistema.supportAccess' }
  | { tipo: 'vazio'; texto: 'adminSistema.noPrints' | 'adminSistema.noSupport' }
  | { tipo: 'impressao'; registo: RegistoDeImpressao }
  | { tipo: 'acesso'; registo: AcessoDeSuporteRegistado };

/**
 * The part of the load that itensDe needs. Sistema hands it the whole load, which also carries
 * estado and numeros.
 */
interface Registos {
  impressoes: RegistoDeImpressao[];
  acessos: AcessoDeSuporteRegistado[];
}

/**
 * A caption stays even when its log is empty, followed then by a single "vazio" row. No prints and
 * two accesses give five rows: caption, notice, caption, access, access. The as const keeps tipo a
 * literal, which the Item union relies on.
 */
const itensDe = ({ impressoes, acessos }: Registos): Item[] => [
  { tipo: 'legenda', texto: 'adminSistema.prints' },
  ...(impressoes.length
    ? impressoes.map((registo) => ({ tipo: 'impressao', registo }) as const)
    : [{ tipo: 'vazio', texto: 'adminSistema.noPrints' } as const]),
  { tipo: 'legenda', texto: 'adminSistema.supportAccess' },
  ...(acessos.length
    ? acessos.map((registo) => ({ tipo: 'acesso', registo }) as const)
    : [{ tipo: 'vazio', texto: 'adminSistema.noSupport' } as const]),
];

function Sistema() {
  const { t } = useI18n();
  const carga = useCarregar(
    ['adminSistema'],
    async ({ token }) => {
      // Only the state may fail alone: its rejection becomes null and the summary shows a sentence
      // in its place. If one of the other three is rejected, the whole load is.
      const [estado, numeros, impressoes, acessos] = await Promise.all([
        apiAdminStatus(token).catch(() => null), // The rest says enough without it.
        apiAdminStats(token),
        apiPrintLogs(token),
        apiSupportLogs(token),
      ]);
      return { estado, numeros, impressoes: impressoes.logs, acessos: acessos.logs };
    },
    { esquecer: true },
  );
  // Keys join the kind to the record's id, so print 7 and access 7 become impressao7 and acesso7.
  // Captions and notices have no record and use their message key instead.
  return (
    <ListaDeAdmin
      carga={carga}
      itens={itensDe}
      keyExtractor={(item) => item.tipo + ('registo' in item ? item.registo.id : item.texto)}
      topo={<Text letra="nota">{t('adminSistema.intro')}</Text>}
      resumo={({ estado, numeros }) => (
        <Pilha gap={12}>
          <Legenda>{t('adminSistema.servicesState')}</Legenda>
          {estado ? <Estado estado={estado} /> : <Text letra="nota">{t('adminSistema.noStatus')}</Text>}
          <Legenda>{t('adminSistema.numbers')}</Legenda>
          <Numeros numeros={numeros} />
        </Pilha>
      )}
      renderItem={({ item }) => <LinhaDoSistema item={item} />}
      fundo={
        <Text letra="miudo" centro style={{ marginTop: 8 }}>
          {t('adminSistema.foot')}
        </Text>
      }
    />
  );
}

const Legenda = ({ children }: { children: ReactNode }) => (
  <Label style={{ marginTop: 8, marginBottom: 0 }}>{children}</Label>
);

/**
 * Typed as a Record over tom, so a new tone does not compile until it has a colour here.
 */
const CORES: Record<LinhaDeEstado['tom'], Cor> = { ok: 'bom', warn: 'accent', mut: 'textMuted' };

/**
 * linhasEstado supplies the rows ready to show. Their titles serve as React keys and so must
 * differ from one another. A separator precedes each row but the first, so three rows have two.
 */
function Estado({ estado }: { estado: EstadoDoSistema }) {
  const { t } = useI18n();
  return (
    <Cartao gap={10}>
      {linhasEstado(estado, t).map(({ titulo, sub, pill, tom }, i) => (
        <Fragment key={titulo}>
          {i > 0 && <Separador />}
          <Fila gap={10}>
            <Pilha gap={2} style={{ flex: 1 }}>
              <Text letra="forte">{titulo}</Text>
              <Text letra="detalhe">{semPartir(sub)}</Text>
            </Pilha>
            <Pilula label={pill} cor={CORES[tom]} />
          </Fila>
        </Fragment>
      ))}
    </Cartao>
  );
}

/**
 * The satisfies clause makes the compiler ask for a label for each figure in NumerosDoSistema. The
 * order written here is also the order of the tiles.
 */
const FIGURAS = {
  contas: 'adminSistema.tileAccounts',
  clubes: 'adminSistema.tileClubs',
  atletas: 'adminSistema.tileAthletes',
  metricas: 'adminSistema.tileMetrics',
  exercicios: 'adminSistema.tileExercises',
  treinos: 'adminSistema.tileTrainings',
} as const satisfies Record<keyof NumerosDoSistema, Chave>;

/**
 * Each tile starts from 30% of the row and grows to fill it. The minimum width follows the letter
 * scale, 72 at a scale of 1 and 108 at 1.5, so with large letters the tiles wrap sooner and fewer
 * share a row.
 */
function Numeros({ numeros }: { numeros: NumerosDoSistema }) {
  const { t } = useI18n();
  // Three figures fit in a row, while the letters leave room for the longest name.
  const minWidth = 72 * useAspeto().letra;
  return (
    <Fila quebra style={{ alignItems: 'stretch' }}>
      {(Object.keys(FIGURAS) as (keyof NumerosDoSistema)[]).map((figura) => (
        <Cartao key={figura} gap={2} style={{ flexGrow: 1, flexBasis: '30%', minWidth, paddingHorizontal: 10 }}>
          <Text letra="figura">{numeros[figura]}</Text>
          <Text letra="miudo">{t(FIGURAS[figura])}</Text>
        </Cartao>
      ))}
    </Fila>
  );
}

function LinhaDoSistema({ item }: { item: Item }) {
  const { t } = useI18n();
  if (item.tipo === 'legenda') return <Legenda>{t(item.texto)}</Legenda>;
  if (item.tipo === 'vazio') return <Text letra="nota">{t(item.texto)}</Text>;
  // Comes after the two returns because only the kinds that remain have a registo to take the date
  // from.
  const por = (quem: string | null | undefined) =>
    `${t('common.by', { quem: quem ?? '—' })} · ${dataEHora(item.registo.em)}`;
  if (item.tipo === 'impressao') {
    const { tipo, atleta } = item.registo;
    return <Linha title={porPontos(documentoImpresso(tipo, t), atleta)} subtitle={por(item.registo.por)} />;
  }
  // Only an access is left by now. Its title falls back from the name to the e-mail and then to a
  // general word for an account.
  const { utilizador, email, admin, motivo } = item.registo;
  return (
    <Linha title={utilizador || email || t('adminSistema.accountLower')} subtitle={`${por(admin)} · «${motivo}»`} />
  );
}
