import { useState } from 'react';
import { podeRegistar } from '@/athletes';
import { PRODUTO } from '@/data/produto';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useAgora } from '@/shell/useAgora';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import {
  BackHeader,
  Carregado,
  FalhaAoRecarregar,
  Fila,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { bancoDoJogo } from '../banco/bancoDoJogo';
import { FaltamRegistos } from '../banco/FaltamRegistos';
import { usePrepararBanco } from '../banco/usePrepararBanco';
import { FaltaNoOnze } from '../FaltaNoOnze';
import { titularesDe } from '../registos/emCampo';
import { jaPassou } from '../registos/jogo';
import { type Aplicar, buscarJogo, type JogoLido } from './buscarJogo';
import { Cabecalho } from './Cabecalho';
import { Convocatoria } from './Convocatoria';
import { NovoAmigavel } from './NovoAmigavel';
import { Resultado } from './Resultado';
import { ResultadoDaFicha } from './ResultadoDaFicha';
import { type PorGuardar, usePlantel, usePorGuardar } from './usePlantel';

/** One game of a team or, under the id "novo", the form for a friendly. */
export function Jogo() {
  const { t } = useI18n();
  const { id = '', team = '', papel } = useParametros('jogo');
  if (id !== 'novo') return <JogoMarcado key={id} id={id} papel={papel} />;
  return (
    <Screen>
      <BackHeader title={t('jogo.titleNovo')} />
      <NovoAmigavel equipa={team} />
    </Screen>
  );
}

function JogoMarcado({ id, papel }: { id: string; papel: string | undefined }) {
  const { t } = useI18n();
  const agora = useAgora();
  // A former call-up must never be saved over a newer one, so each opening starts from nothing.
  const carga = useCarregar(['jogo', id, papel], ({ token }) => buscarJogo(token, id, papel), { esquecer: true });
  usePrepararBanco(podeRegistar(carga.dados?.papel) ? carga.dados : null);
  const aplicar: Aplicar = (mudanca) => carga.substituir((antes) => antes && { ...antes, ...mudanca(antes) });
  const { porGuardar, alterado, limpar } = usePorGuardar(carga.dados);
  usePerguntarAoSair(alterado, limpar);
  return (
    <Screen>
      <BackHeader title={t('jogo.title')} />
      <Carregado carga={carga} semLogin={t('jogo.semLogin')} erro={carga.erro || t('jogo.erroCarregar')}>
        {(lido) => (
          <Pilha gap={16}>
            {/* After a failed reload the game stays, and with the game the way back to its bench. */}
            <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />
            <Pagina lido={lido} agora={agora} aplicar={aplicar} porGuardar={porGuardar} />
          </Pilha>
        )}
      </Carregado>
      {carga.estado === 'erro' && !carga.dados && !carga.recusada && <SoBanco id={id} />}
    </Screen>
  );
}

/** Without the server the game doesn't open, but its bench does once it is stored on the phone. */
function SoBanco({ id }: { id: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados: guardado } = useCarregarLocal(['temBanco', id], async () => !!(await bancoDoJogo(id)).ver().ficha);
  if (!guardado) return null;
  return <PrimaryButton icon="whistle" label={t('jogo.abrirBanco')} onPress={() => abrir('banco', { id })} />;
}

interface PaginaProps {
  lido: JogoLido;
  agora: Date;
  aplicar: Aplicar;
  porGuardar: PorGuardar;
}

function Pagina({ lido, agora, aplicar, porGuardar }: PaginaProps) {
  const { t } = useI18n();
  const { jogo, papel, convocatoria } = lido;
  const plantel = usePlantel(lido, aplicar, porGuardar);
  const [aConvocar, setAConvocar] = useState(false);
  // Where the club doesn't record its games, the score and the minutes are typed afterwards.
  const temResultado = !PRODUTO.registoDeJogo && jaPassou(jogo, agora);
  const emResultado = temResultado && !aConvocar;

  return (
    <Pilha gap={16}>
      <Cabecalho jogo={jogo} papel={papel} aplicar={aplicar} />
      {papel === 'administrativo' && <Text letra="nota">{t('pessoal.eAdministrativoTxt')}</Text>}
      {papel === 'clube' && <Text letra="nota">{t('pessoal.eClubeTxt')}</Text>}
      {PRODUTO.registoDeJogo && podeRegistar(papel) && (
        <>
          {!jaPassou(jogo, agora) && (
            <FaltaNoOnze sistema={jogo.sistema} titulares={titularesDe(convocatoria).length} linhas={convocatoria} />
          )}
          <Registo id={String(jogo.id)} />
        </>
      )}
      {PRODUTO.registoDeJogo && !podeRegistar(papel) && <FaltamRegistos jogoId={String(jogo.id)} />}
      {!emResultado && <Convocatoria equipa={jogo.team_id} papel={papel} plantel={plantel} />}
      {emResultado &&
        podeRegistar(papel) &&
        (jogo.ficha_fechada_em ? (
          <ResultadoDaFicha jogo={jogo} linhas={plantel.linhas} />
        ) : (
          <Resultado jogo={jogo} plantel={plantel} />
        ))}
      {temResultado && podeRegistar(papel) && (
        <SecondaryButton
          label={t(aConvocar ? 'jogo.voltarResultado' : 'jogo.editarConvocatoria')}
          onPress={() => setAConvocar(!aConvocar)}
        />
      )}
    </Pilha>
  );
}

/** The ways into the screens that record the game. */
function Registo({ id }: { id: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Pilha>
      <Fila style={{ alignItems: 'stretch' }}>
        <SecondaryButton label={t('jogo.fichaDeJogo')} onPress={() => abrir('ficha', { id })} style={{ flex: 1 }} />
        <SecondaryButton label={t('jogo.definirOnze')} onPress={() => abrir('onze', { id })} style={{ flex: 1 }} />
      </Fila>
      <FaltamRegistos semBotao jogoId={id} />
      <PrimaryButton icon="whistle" label={t('jogo.abrirBanco')} onPress={() => abrir('banco', { id })} />
    </Pilha>
  );
}
