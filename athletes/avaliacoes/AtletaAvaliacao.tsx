import { useState } from 'react';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useEscritoNaLinha } from '@/shell/useFormulario';
import { BackHeader, Carregado, FalhaAoRecarregar, Fila, Ligacao, Lista, Pilha, Screen, Text } from '@/ui';
import { nomeDoProtocolo } from '../nomeDoProtocolo';
import { NovoRegisto } from './NovoRegisto';
import { Registo } from './Registo';
import { Resumo } from './Resumo';
import type { Rascunho } from './regras';
import { useResultados } from './useResultados';

/** One athlete's results on one protocol, where the coach records, corrects and deletes them. */
export function AtletaAvaliacao() {
  const { t } = useI18n();
  const { atletaId = '', protocolKey = '', name, teamId, ...parametros } = useParametros('atleta-avaliacao');
  const soLer = parametros.soLer === '1';
  const resultados = useResultados({
    atleta_id: atletaId,
    team_id: teamId ? Number(teamId) : null,
    protocol_key: protocolKey,
  });
  const { carga, history } = resultados;
  const falha = carga.estado === 'erro' ? carga.erro || t('atletaAvaliacao.loadError') : null;

  const [aberto, setAberto] = useState(false);
  const [emEdicao, setEmEdicao] = useState<number | null>(null);
  const escrito = useEscritoNaLinha<Rascunho>();
  const editar = (id: number) => {
    escrito.guardar(null);
    setEmEdicao(id);
  };
  // The end of one record's correction or removal leaves another's correction open.
  const fechar = (id: number) => setEmEdicao((antes) => (antes === id ? null : antes));

  return (
    <Screen scroll={false}>
      <BackHeader title={t('atletaAvaliacao.title')} />
      <Carregado carga={carga} semLogin={t('atletaAvaliacao.noSession')} erro={falha ?? undefined}>
        {({ protocol, progress }) => (
          <Lista
            comCampos
            data={history.toReversed()}
            keyExtractor={({ id }, i) => (id ? String(id) : `sem id ${i}`)}
            renderItem={({ item }) => (
              <Registo
                registo={item}
                protocolo={protocol}
                soLer={soLer}
                emEdicao={emEdicao !== null && emEdicao === item.id}
                escrito={escrito}
                editar={() => editar(item.id)}
                fechar={() => fechar(item.id)}
                resultados={resultados}
              />
            )}
            topo={
              <Pilha gap={14} style={{ marginBottom: 12 }}>
                <Pilha gap={2}>
                  <Text role="heading" letra="destaque">
                    {name || atletaId}
                  </Text>
                  <Text letra="nota">
                    {protocol ? `${nomeDoProtocolo(protocolKey, protocol.label)} · ${protocol.unit}` : protocolKey}
                  </Text>
                </Pilha>
                <FalhaAoRecarregar texto={falha} repetir={carga.recarregar} />
                <Resumo protocol={protocol} progress={progress} history={history} />
                <Fila entre>
                  <Text role="heading" letra="titulo">
                    {t('atletaAvaliacao.historyCount', { n: history.length })}
                  </Text>
                  {!soLer && (
                    <Ligacao
                      label={t(aberto ? 'common.close' : 'atletaAvaliacao.addRecord')}
                      onPress={() => setAberto(!aberto)}
                      style={{ paddingHorizontal: 6 }}
                    />
                  )}
                </Fila>
                <NovoRegisto
                  aberto={aberto}
                  protocolKey={protocolKey}
                  protocolo={protocol}
                  registar={resultados.registar}
                  fechar={() => setAberto(false)}
                />
              </Pilha>
            }
            vazio={!aberto && t('atletaAvaliacao.noRecords')}
          />
        )}
      </Carregado>
    </Screen>
  );
}
