import { useState } from 'react';
import { View } from 'react-native';
import type { AssessmentProtocol } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
import {
  Aviso,
  BackHeader,
  Carregado,
  Cartao,
  Escolha,
  escreverNumero,
  FalhaAoRecarregar,
  Fila,
  Icon,
  Label,
  Lista,
  Pilha,
  Screen,
  Text,
} from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { nomeDoProtocolo } from '../nomeDoProtocolo';
import { Banda } from './Banda';
import { type AtletaNaEquipa, lerBenchmark, lerEscolhas } from './leituras';
import { comUnidade, tendLabel } from './regras';

/** The results last as long as the screen, however long an athlete's sheet lies over it. */
const SO_DESTA_VEZ = { esquecer: true };

/** How each athlete of a team stands on one protocol. */
export function Avaliacoes() {
  const { t } = useI18n();
  const { teamId, name } = useParametros('avaliacoes');
  const carga = useCarregar(['protocolos', teamId], ({ token }) => lerEscolhas(token, !teamId), SO_DESTA_VEZ);
  return (
    <Screen scroll={false}>
      <BackHeader title={name || t('avaliacoes.title')} />
      <Carregado carga={carga} semLogin={t('avaliacoes.noSession')} erro={carga.erro || t('avaliacoes.loadError')}>
        {(escolhas) => <Benchmark {...escolhas} fixa={teamId} nome={name} />}
      </Carregado>
    </Screen>
  );
}

interface BenchmarkProps extends Awaited<ReturnType<typeof lerEscolhas>> {
  /** The team that the screen was opened for. */
  fixa: string | undefined;
  nome: string | undefined;
}

function Benchmark({ protocolos, equipas, fixa, nome }: BenchmarkProps) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const [escolhida, escolherEquipa] = useState<string>();
  const [escolhido, escolherProtocolo] = useState<string>();
  const equipa = fixa || escolhida;
  const chave = escolhido ?? Object.keys(protocolos)[0];
  const protocolo = chave ? protocolos[chave] : undefined;

  const carga = useCarregar(
    ['benchmark', equipa, fixa, chave],
    async ({ token }) => (equipa && chave ? lerBenchmark(token, { equipa, daLista: !fixa, protocolo: chave }) : []),
    SO_DESTA_VEZ,
  );
  // A team or a member made without network shows as soon as the server has it.
  useRecarregarAoEnviar(carga.recarregar);
  const atletas = carga.dados;
  const erro = carga.estado === 'erro' ? carga.erro || t('avaliacoes.tryAgain') : null;
  const repetir = { label: t('common.retry'), onPress: carga.recarregar };

  // The heading keeps its count while another choice loads.
  const [n, setN] = useState(0);
  if (atletas && atletas.length !== n) setN(atletas.length);

  const cabeca = (
    <Pilha gap={14} style={{ marginBottom: 10 }}>
      {equipas.length > 0 && (
        <View>
          <Label campo>{t('avaliacoes.team')}</Label>
          <Escolha
            label={t('avaliacoes.team')}
            opcoes={equipas.map(({ routeId, name }) => ({ value: routeId, label: name }))}
            value={equipa}
            onChange={escolherEquipa}
          />
        </View>
      )}
      <Pilha>
        <Escolha
          legenda
          label={t('avaliacoes.protocol')}
          opcoes={Object.entries(protocolos).map(([value, { label }]) => ({
            value,
            label: nomeDoProtocolo(value, label),
          }))}
          value={chave}
          onChange={escolherProtocolo}
        />
        {protocolo && (
          <Text letra="detalhe">
            {t('avaliacoes.unitLine', {
              unit: protocolo.unit,
              dir: t(protocolo.direction === 'lower_better' ? 'avaliacoes.lowerBetter' : 'avaliacoes.higherBetter'),
            })}
          </Text>
        )}
      </Pilha>
      {atletas && <FalhaAoRecarregar texto={erro} repetir={carga.recarregar} />}
      {!!equipa && (atletas || (atletas === undefined && !erro)) && (
        <Text role="heading" letra="titulo">
          {t('avaliacoes.athletesCount', { n })}
        </Text>
      )}
    </Pilha>
  );
  const name = (fixa ? nome : equipas.find(({ routeId }) => routeId === equipa)?.name) ?? '';
  const juntar = { label: t('pessoal.abrirEquipa'), onPress: () => equipa && abrir('equipa', { id: equipa, name }) };
  const semLinhas =
    erro && !atletas ? (
      <Aviso tipo="falha" title={t('avaliacoes.loadFailTitle')} texto={erro} botao={repetir} />
    ) : equipa ? (
      <Carregado carga={carga}>
        {(lidos) =>
          lidos ? (
            <Aviso texto={t('avaliacoes.noAthletes')} botao={juntar} />
          ) : (
            <Aviso texto={t('avaliacoes.teamNotSent')} />
          )
        }
      </Carregado>
    ) : equipas.length ? (
      <Aviso texto={t('avaliacoes.pickTeam')} />
    ) : (
      <Aviso texto={t('avaliacoes.noTeams')} botao={{ label: t('atletas.title'), onPress: () => abrir('atletas') }} />
    );

  return (
    <Lista
      data={atletas}
      keyExtractor={({ atletaId }) => atletaId}
      renderItem={({ item }) => <LinhaDoAtleta atleta={item} protocolKey={chave} protocolo={protocolo} />}
      topo={cabeca}
      vazio={semLinhas}
      fundo={!!atletas?.length && <Text letra="detalhe">{t('avaliacoes.tapAthleteHint')}</Text>}
    />
  );
}

interface LinhaProps {
  atleta: AtletaNaEquipa;
  protocolKey: string | undefined;
  protocolo: AssessmentProtocol | undefined;
}

function LinhaDoAtleta({ atleta: { atletaId, name, teamId, progress, soLer }, protocolKey, protocolo }: LinhaProps) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const abrirAtleta = () =>
    abrir('atleta-avaliacao', { atletaId, name, protocolKey, teamId: String(teamId), ...(soLer && { soLer: '1' }) });
  const detalhe = progress && [
    `${escreverNumero(progress.baseline)} → ${comUnidade(progress.latest, protocolo)}`,
    tendLabel(progress.trend),
    `${progress.samples} ${t(progress.samples === 1 ? 'avaliacoes.record' : 'avaliacoes.records')}`,
  ];
  return (
    <Cartao onPress={abrirAtleta} gap={2} style={{ paddingVertical: 12, marginBottom: 8 }}>
      {/* The badge goes below a name that would have to break beside it. */}
      <Fila quebra={!!progress} style={{ rowGap: 3 }}>
        <Text letra="forte" style={{ flexGrow: 1, flexShrink: 1 }}>
          {name}
        </Text>
        {progress ? <Banda banda={progress.band} /> : <Icon name="chevron-right" size={15} cor="textMuted" />}
      </Fila>
      <Text letra="detalhe">{detalhe ? semPartir(detalhe.join(' · ')) : t('avaliacoes.noRecordsYet')}</Text>
    </Cartao>
  );
}
