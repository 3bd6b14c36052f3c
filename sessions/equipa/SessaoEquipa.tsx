/*
 * Loads one session by the id in the route and shows its day, objective and exercises, without
 * changing anything. `SessaoEquipa` holds the loading and its failures; `Resumo` gets the loaded
 * session and lays out the texts made in `resumo`. Whoever may edit gets a button to the screen
 * for that, in place of the note that the session is only to read.
 */
import { apiSessaoGet, type SessaoPartilhada } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import {
  BackHeader,
  Carregado,
  Cartao,
  FalhaAoRecarregar,
  Label,
  Linha,
  Pilha,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { exerciciosDe, quandoEOnde } from './resumo';

/** A session that another coach planned for a team, to read. */
export function SessaoEquipa() {
  const { t } = useI18n();
  const { id } = useParametros('sessao-equipa');
  // Without an id no request goes out: the load is rejected, and the screen treats it like any
  // other load that failed.
  const carga = useCarregar(['sessao-da-equipa', id], ({ token }) =>
    id ? apiSessaoGet(token, id) : Promise.reject(new Error()),
  );
  // The general title stands in while nothing has loaded, and also for a session whose name is
  // empty. Only a `pode_editar` that is exactly true gives the edit button; a missing one counts
  // as no.
  return (
    <Screen>
      <BackHeader title={carga.dados?.sessao.nome || t('pessoal.sessoesEquipa')} />
      <Carregado carga={carga} semLogin={t('clube.semLogin')}>
        {({ sessao, pode_editar }) => (
          <Pilha>
            <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />
            <Resumo sessao={sessao} podeEditar={pode_editar === true} />
          </Pilha>
        )}
      </Carregado>
    </Screen>
  );
}

function Resumo({ sessao, podeEditar }: { sessao: SessaoPartilhada; podeEditar: boolean }) {
  const { t } = useI18n();
  const { substituir } = useNavegar();
  // Handed to both functions of `resumo`, which have no translation of their own for minutes.
  const minutos = (n: number) => t('pessoal.minutos', { n });
  // With `||` an empty name gives the dash too, not just a missing one.
  const treinador = sessao.treinador || '—';
  const exercicios = exerciciosDe(sessao, minutos);
  return (
    <>
      <Cartao title={t('pessoal.sessaoDe', { treinador })}>
        <Text letra="nota">{quandoEOnde(sessao, minutos)}</Text>
        {!!sessao.objetivo && <Text letra="corpo">{sessao.objetivo}</Text>}
        {podeEditar ? (
          <SecondaryButton
            label={t('pessoal.abrirParaEditar')}
            onPress={() => substituir('sessao-instancia', { id: String(sessao.id) })}
          />
        ) : (
          <Text letra="detalhe">{t('pessoal.sessaoSoLeituraTxt', { treinador })}</Text>
        )}
      </Cartao>
      <Label style={{ marginTop: 12, marginBottom: 0 }}>{t('pessoal.exercicios')}</Label>
      {!exercicios.length && <Text letra="nota">{t('pessoal.semExercicios')}</Text>}
      {exercicios.map(({ id, titulo, detalhe }) => (
        <Linha key={id} title={titulo} subtitle={detalhe} />
      ))}
    </>
  );
}
