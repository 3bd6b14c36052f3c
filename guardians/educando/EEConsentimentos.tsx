import { type Autorizacoes, apiAtualizarAutorizacoes, apiAutorizacoes, type MudancaDeAutorizacao } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { Badge, Cartao, confirmar, Fila, Interruptor, Pilha, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { AMBAR, VERDE } from '../cores';
import { dataEscrita } from '../dataEscrita';
import { EcraDoEducando } from '../EcraDoEducando';
import { useFez18 } from '../educandos';
import { Seccao } from '../Seccao';
import { Direitos } from './Direitos';
import { Fechada } from './Fechada';

/** What a guardian allows of one child, and the requests about the child's data. */
export function EEConsentimentos() {
  const { t } = useI18n();
  const { atletaId = '', nome } = useParametros('ee-consentimentos');
  const carga = useCarregar(['autorizacoes', atletaId], ({ token }) => apiAutorizacoes(token, atletaId), {
    esquecer: true,
  });
  const fez18 = useFez18(atletaId);

  // One change at a time, of whichever switch: the reply sets both.
  const { fazer: mudar, aFazer } = useAcao(
    async ({ token }, antes: Autorizacoes, mudanca: MudancaDeAutorizacao) => {
      const guardar = async () => {
        await carga.substituir({ ...antes, ...mudanca });
        try {
          const { allow_ranking, allow_pose } = await apiAtualizarAutorizacoes(token, atletaId, mudanca);
          await carga.substituir({ ...antes, allow_ranking, allow_pose });
        } catch (falha) {
          await carga.substituir(antes);
          throw falha;
        }
      };
      await carga.conferirSeFalhar(guardar());
    },
    {
      titulo: t('eeConsentimentos.guardarErroTitulo'),
      semMensagem: t('eeConsentimentos.guardarErroTxt'),
      semLogin: t('eeConsentimentos.signIn'),
    },
  );

  // All of the row is the switch, also the long text that a thumb may rest on, and no picture comes back.
  const mudarPostura = (autorizacoes: Autorizacoes, allow_pose: boolean) => {
    const guardar = () => mudar(autorizacoes, { allow_pose });
    if (allow_pose) return guardar();
    if (aFazer) return;
    confirmar(t('eeConsentimentos.poseTitulo'), t('eeConsentimentos.poseApaga'), {
      label: t('common.confirm'),
      onPress: guardar,
    });
  };

  return (
    <EcraDoEducando
      title={t('eeConsentimentos.title')}
      subtitle={nome && t('eeConsentimentos.de', { nome })}
      carga={carga}
      erro={t('eeConsentimentos.erroLer')}
    >
      {(autorizacoes) => {
        const { granted_at, allow_ranking, allow_pose, fechada } = autorizacoes;
        if (fechada) return <Fechada {...fechada} atletaId={atletaId} nome={nome} />;
        const data = dataEscrita(granted_at);
        return (
          <Pilha gap={12}>
            <Seccao titulo={t('eeConsentimentos.secaoConsentimentos')}>
              <Cartao>
                <Fila gap={12}>
                  <Pilha gap={3} style={{ flex: 1 }}>
                    <Text letra="forte">{t('eeConsentimentos.contaTitulo')}</Text>
                    <Text letra="detalhe">
                      {t('eeConsentimentos.contaTxt')}
                      {data && t('eeConsentimentos.contaConcedido', { data })}
                    </Text>
                  </Pilha>
                  <Badge icon="circle-check" cor={VERDE} label={t('eeConsentimentos.ativo')} />
                </Fila>
              </Cartao>
              {fez18 ? (
                <Text letra="nota">{fez18}</Text>
              ) : (
                <Cartao>
                  <Interruptor
                    title={t('eeConsentimentos.rankingTitulo')}
                    subtitle={t('eeConsentimentos.rankingTxt')}
                    value={allow_ranking}
                    onValueChange={(valor) => mudar(autorizacoes, { allow_ranking: valor })}
                  />
                </Cartao>
              )}
              {/* An adult has no such switch, so a guardian can still take back a "no" of earlier days. */}
              {!(fez18 && allow_pose) && (
                <Cartao gap={12}>
                  <Interruptor
                    title={t('eeConsentimentos.poseTitulo')}
                    subtitle={t('eeConsentimentos.poseTxt')}
                    value={allow_pose}
                    onValueChange={(valor) => mudarPostura(autorizacoes, valor)}
                  />
                  {!allow_pose && (
                    <Text letra="nota" cor={AMBAR}>
                      {t('eeConsentimentos.poseAviso')}
                    </Text>
                  )}
                </Cartao>
              )}
            </Seccao>
            <Direitos nome={nome} fez18={!!fez18} />
            {/* A second tap would switch back what the first has just switched, or what the screen has just shown. */}
            <Resguardo key={`${allow_ranking} ${allow_pose}`} />
          </Pilha>
        );
      }}
    </EcraDoEducando>
  );
}
