/*
 * Draws the assessments tab of an athlete's file from what the server replies. `Avaliacoes` loads
 * all protocols in one go and leaves waiting and failure to `DoServidor`; each protocol then
 * becomes a card, with `Progresso` inside once there is something to compare. A failure can thus
 * show at two levels: in place of the whole list, or on a single card.
 */
import type { AssessmentProgress } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Aviso, Badge, Cartao, escreverNumero, Fila, Icon, Pilha, Text } from '@/ui';
import { EvolucaoChart } from '@/ui/EvolucaoChart';
import { nomeDoProtocolo } from '../nomeDoProtocolo';
import { type Avaliacao, lerAvaliacoes } from './lerAvaliacoes';
import type { DadosDaFicha } from './lerFicha';
import { DoServidor } from './pecas';
import { AZUL_DAS_AVALIACOES, bandaDe, tendenciaDe } from './regras';

/** How an athlete gets on in each protocol; a card leads to its results. */
export function Avaliacoes({ ficha: { atletaId, atleta, soLeitura } }: { ficha: DadosDaFicha }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  // The athlete's id is part of the key, which keeps one athlete's assessments apart from
  // another's.
  const carga = useCarregar(['ficha-avaliacoes', atletaId], ({ token }) => lerAvaliacoes(token, atletaId));
  const name = atleta?.nome ?? t('atleta.athleteFallback');
  // A file open for reading passes that on to the results screen. Otherwise `soLer` is left out
  // altogether, because spreading `false` adds no key.
  const ver = (protocolKey: string) =>
    abrir('atleta-avaliacao', { atletaId, name, protocolKey, ...(soLeitura && { soLer: '1' }) });
  return (
    <DoServidor carga={carga} erro={t('atleta.loadFailAssess')}>
      {(avaliacoes) =>
        avaliacoes.length === 0 ? (
          <Aviso texto={t('atleta.noProtocols')} />
        ) : (
          avaliacoes.map((avaliacao) => (
            <Protocolo key={avaliacao.chave} avaliacao={avaliacao} onPress={() => ver(avaliacao.chave)} />
          ))
        )
      }
    </DoServidor>
  );
}

/**
 * `lida` tells three cases apart: missing, this protocol couldn't be read and the card says so in
 * red; present without progress, nothing has been assessed yet; with progress, the card shows the
 * band and the change. The chart needs at least two values, as one makes no line.
 */
function Protocolo({ avaliacao: { chave, protocolo, lida }, onPress }: { avaliacao: Avaliacao; onPress: () => void }) {
  const { t } = useI18n();
  return (
    <Cartao onPress={onPress}>
      <Fila>
        <Text letra="forte" style={{ flex: 1 }}>
          {nomeDoProtocolo(chave, protocolo.label)}
        </Text>
        {lida?.progress && <Badge {...bandaDe(lida.progress.band)} />}
        <Icon name="chevron-right" size={15} cor="textMuted" />
      </Fila>
      {lida?.progress ? (
        <Pilha>
          <Progresso progresso={lida.progress} unidade={protocolo.unit} />
          {lida.history.length > 1 && (
            <EvolucaoChart
              values={lida.history.map(({ value }) => value)}
              dias={lida.history.map(({ recorded_at }) => recorded_at)}
              escrever={(valor) => `${escreverNumero(valor)} ${protocolo.unit}`}
              height={56}
              accent={AZUL_DAS_AVALIACOES}
            />
          )}
        </Pilha>
      ) : (
        <Text letra="nota" cor={lida ? undefined : 'danger'}>
          {t(lida ? 'atleta.noAssessYet' : 'atleta.loadFailAssess')}
        </Text>
      )}
    </Cartao>
  );
}

function Progresso({ progresso, unidade }: { progresso: AssessmentProgress; unidade: string }) {
  const { texto, cor } = tendenciaDe(progresso);
  // The row goes from the first value to the latest, and the automatic margin pushes the trend to
  // the far edge.
  return (
    <Fila quebra>
      <Text letra="nota">{`${escreverNumero(progresso.baseline)} ${unidade}`}</Text>
      <Icon name="arrow-right" size={14} cor="textMuted" />
      <Text letra="destaque">{`${escreverNumero(progresso.latest)} ${unidade}`}</Text>
      <Text letra="forte" cor={cor} style={{ marginLeft: 'auto' }}>
        {texto}
      </Text>
    </Fila>
  );
}
