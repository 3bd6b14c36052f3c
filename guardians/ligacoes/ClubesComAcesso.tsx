import { apiAceitarClube, apiMeusClubes, apiRecusarClube, apiSairDoClube, type ClubeComAcesso } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { confirmar, Ligacao, Linha, Pilha, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { OURO } from '../cores';
import { NoDisco } from '../NoDisco';
import { Seccao } from './Seccao';

/**
 * The clubs that read the data of one athlete, or of all the account's own, and those that ask to. It only shows where
 * there are some.
 */
export function ClubesComAcesso({ atletaId }: { atletaId?: string }) {
  const { t } = useI18n();
  const { dados, recarregar } = useCarregar(['meus-clubes'], ({ token }) => apiMeusClubes(token), { esquecer: true });
  const clubes = (dados?.clubes ?? []).filter(({ atleta_id }) => !atletaId || atleta_id === atletaId);
  if (!clubes.length) return null;
  return (
    <Seccao titulo={t('clubesAcesso.secao')} total={clubes.length}>
      {clubes.map((clube) => (
        <Clube key={`${clube.atleta_id} ${clube.entidade_id}`} clube={clube} aoMudar={recarregar} />
      ))}
      <Text letra="detalhe">{t('clubesAcesso.nota')}</Text>
      {/* An answered request makes room for the next one, which a second tap would answer too. */}
      <Resguardo key={clubes.map(({ entidade_id, status }) => `${entidade_id} ${status}`).join()} />
    </Seccao>
  );
}

function Clube({ clube: c, aoMudar }: { clube: ClubeComAcesso; aoMudar: () => Promise<void> }) {
  const { t } = useI18n();
  const { ligacao_id: ligacao, clube } = c;
  const { fazer } = useAcao(
    async ({ token }, pedir: typeof apiSairDoClube) => {
      if (ligacao === null) return;
      await pedir(token, ligacao);
      await aoMudar();
    },
    { titulo: t('clubesAcesso.erroTitulo'), semMensagem: t('clubesAcesso.erroTxt'), semSessao: false },
  );
  const pendente = c.status === 'pendente' && ligacao !== null;
  const comoLe = c.via === 'treinador' ? 'viaTreinador' : pendente ? 'pede' : 'ligado';
  const sair = () =>
    confirmar(t('clubesAcesso.sairTitulo'), t('clubesAcesso.sairTxt', { clube }), {
      label: t('clubesAcesso.sair'),
      onPress: () => fazer(apiSairDoClube),
    });
  const acao = (oQue: 'aceitar' | 'recusar' | 'sair', onPress: () => void) => {
    const label = t(`clubesAcesso.${oQue}`);
    return (
      <Ligacao
        label={label}
        aria-label={`${label}: ${clube}`}
        cor={oQue === 'aceitar' ? OURO : 'danger'}
        {...{ onPress }}
      />
    );
  };
  return (
    <Linha
      title={clube}
      subtitle={t(`clubesAcesso.${comoLe}`)}
      inicio={<NoDisco icon="shield" cor={OURO} />}
      style={pendente && { borderWidth: 1, borderColor: OURO }}
      fim={
        pendente ? (
          // Far enough apart that a thumb on one doesn't give the other answer.
          <Pilha gap={16} style={{ paddingVertical: 8 }}>
            {c.pode_aceitar && acao('aceitar', () => fazer(apiAceitarClube))}
            {acao('recusar', () => fazer(apiRecusarClube))}
          </Pilha>
        ) : (
          c.pode_sair && ligacao !== null && acao('sair', sair)
        )
      }
    >
      {pendente && !c.pode_aceitar && <Text letra="detalhe">{t('clubesAcesso.soEncarregado')}</Text>}
    </Linha>
  );
}
