import { type AnaliseEE, apiAnalisesEE } from '@/data/api';
import { lerMedida, observacoesApresentadas } from '@/pose';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { Cartao, Fila, Icon, Ligacao, Linha, Pilha, Text } from '@/ui';
import { comMaiuscula } from '@/ui/comMaiuscula';
import { AMBAR, AZUL, AZUL_VERDE, VERDE } from '../cores';
import { dataEscrita } from '../dataEscrita';
import { EcraDoEducando } from '../EcraDoEducando';
import { useFez18 } from '../educandos';
import { NoDisco } from '../NoDisco';
import { PorqueFechada } from './PorqueFechada';

/** What coaches measured of one child's movement, in plain words, and the two ways of showing it to a clinician. */
export function EEAnalises() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { atletaId = '', nome } = useParametros('ee-analises');
  const carga = useCarregar(['analises-do-educando', atletaId], ({ token }) => apiAnalisesEE(token, atletaId), {
    esquecer: true,
  });
  const fez18 = useFez18(atletaId);
  return (
    <EcraDoEducando
      title={t('eeAnalises.title')}
      subtitle={nome && t('eeAnalises.de', { nome })}
      carga={carga}
      erro={t('eeAnalises.erroCarregar')}
      seRecusar={(recusa) => (
        <PorqueFechada atletaId={atletaId} nome={nome}>
          {recusa}
        </PorqueFechada>
      )}
    >
      {({ analises, desligado }) =>
        desligado ? (
          <Cartao title={t('eeAnalises.desligadaTitulo')}>
            <Text letra="nota">{t('eeAnalises.desligadaTxt')}</Text>
            <Ligacao
              label={t('eeAnalises.abrirConsentimentos')}
              onPress={() => abrir('ee-consentimentos', { atletaId, nome })}
            />
          </Cartao>
        ) : (
          <Pilha gap={12}>
            {!analises.length && <Text letra="nota">{t('eeAnalises.semAnalises')}</Text>}
            {analises.map((analise) => (
              <Analise key={analise.id} analise={analise} />
            ))}
            {fez18 ? (
              <Text letra="nota">{fez18}</Text>
            ) : (
              <Cartao
                tinta
                cor={AZUL_VERDE}
                icon="share"
                title={t('eeAnalises.partilharTitulo')}
                style={{ marginTop: 6 }}
              >
                <Text letra="nota" cor="text">
                  {t('eeAnalises.partilharTxt')}
                </Text>
                <Linha
                  abre
                  inicio={<NoDisco icon="link" cor={AZUL} />}
                  title={t('eeAnalises.criarLigacao')}
                  subtitle={t('eeAnalises.criarLigacaoSub')}
                  onPress={() => abrir('ee-partilhas', { atletaId, nome })}
                />
                <Linha
                  abre
                  inicio={<NoDisco icon="activity" cor={VERDE} />}
                  title={t('eeAnalises.ligarFisio')}
                  subtitle={t('eeAnalises.ligarFisioSub')}
                  onPress={() => abrir('ee-treinadores', { atletaId, nome })}
                />
              </Cartao>
            )}
            <Text letra="detalhe">{t('eeAnalises.rodape')}</Text>
          </Pilha>
        )
      }
    </EcraDoEducando>
  );
}

function Analise({ analise }: { analise: AnaliseEE }) {
  const { t } = useI18n();
  const observacoes = observacoesApresentadas(analise, false);
  const vista = t(analise.vista === 'frontal' ? 'eeAnalises.vistaFrente' : 'eeAnalises.vistaLado');
  return (
    <Cartao gap={10} testID="analise">
      <Fila>
        <Icon name="activity" size={17} cor={AZUL_VERDE} />
        <Text letra="forte" style={{ flex: 1 }}>{`${t('eeAnalises.postura')} · ${vista}`}</Text>
        <Text letra="detalhe">{dataEscrita(analise.createdAt, { day: '2-digit', month: 'short' })}</Text>
      </Fila>
      {!observacoes.length && <Text letra="nota">{t('eeAnalises.nadaAssinalar')}</Text>}
      {observacoes.map(({ faltaId, titulo, encaminhamento, dica, confiancaTexto }) => (
        <Pilha key={faltaId} gap={3}>
          <Text letra="forte">{comMaiuscula(titulo)}</Text>
          {encaminhamento ? (
            <Cartao tinta cor={AMBAR} gap={4} style={{ marginTop: 3, padding: 12, borderWidth: 0 }}>
              <Fila>
                <Icon name="info-circle" size={15} cor={AMBAR} />
                <Text letra="detalhe" peso={700} cor={AMBAR}>
                  {t('eeAnalises.sugestao')}
                </Text>
              </Fila>
              <Text letra="nota" cor="text">
                {encaminhamento}
              </Text>
            </Cartao>
          ) : (
            <>
              {!!dica && dica !== titulo && <Text letra="nota">{comMaiuscula(dica)}</Text>}
              {!!confiancaTexto && (
                <Text letra="detalhe">{t('eeAnalises.detecao', { conf: lerMedida(confiancaTexto) })}</Text>
              )}
            </>
          )}
        </Pilha>
      ))}
    </Cartao>
  );
}
