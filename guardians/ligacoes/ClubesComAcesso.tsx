import { useEffect, useEffectEvent, useRef } from 'react';
import { apiAceitarClube, apiMeusClubes, apiRecusarClube, apiSairDoClube, type ClubeComAcesso } from '@/data/api';
import { type Recarga, useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useRetirar } from '@/shell/useRetirar';
import { FalhaAoRecarregar, Ligacao, Linha, Pilha, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { OURO } from '../cores';
import { NoDisco } from '../NoDisco';
import { Seccao } from '../Seccao';

interface Props {
  atletaId?: string;
  /**
   * How many coaches the athlete has, on a screen that shows them too. A club may read through one of them and goes
   * with them, so another number loads the clubs again.
   */
  treinadores?: number;
}

/**
 * The clubs that read the data of one athlete, or of all the account's own, and those that ask to. It only shows where
 * there are some.
 */
export function ClubesComAcesso({ atletaId, treinadores }: Props) {
  const { t } = useI18n();
  const carga = useCarregar(['meus-clubes'], ({ token }) => apiMeusClubes(token), { esquecer: true });
  const clubes = (carga.dados?.clubes ?? []).filter(({ atleta_id }) => !atletaId || atleta_id === atletaId);
  const antes = useRef(treinadores);
  const recarregar = useEffectEvent(carga.recarregar);
  useEffect(() => {
    if (antes.current !== treinadores) void recarregar();
    antes.current = treinadores;
  }, [treinadores]);

  if (!clubes.length) {
    // A failed load is told on a child's screen, whose guardian would take a list without its clubs for the whole one.
    const falta = atletaId && carga.estado === 'erro' && !carga.dados;
    return falta ? <FalhaAoRecarregar texto={t('clubesAcesso.naoCarregou')} repetir={carga.recarregar} /> : null;
  }
  return (
    <Seccao titulo={t('clubesAcesso.secao')} total={clubes.length}>
      {clubes.map((clube) => (
        <Clube key={`${clube.atleta_id} ${clube.entidade_id} ${clube.via}`} clube={clube} carga={carga} />
      ))}
      <Text letra="detalhe">{t('clubesAcesso.nota')}</Text>
      {/* An answered request makes room for the next one, which a second tap would answer too. */}
      <Resguardo key={clubes.map(({ entidade_id, status }) => `${entidade_id} ${status}`).join()} />
    </Seccao>
  );
}

function Clube({ clube: c, carga }: { clube: ClubeComAcesso; carga: Recarga }) {
  const { t } = useI18n();
  const { ligacao_id: ligacao, clube } = c;
  const pendente = c.status === 'pendente' && ligacao != null;
  const comoLe = c.via === 'treinador' ? 'viaTreinador' : pendente ? 'pede' : 'ligado';
  return (
    <Linha
      title={clube}
      subtitle={t(`clubesAcesso.${comoLe}`)}
      inicio={<NoDisco icon="shield" cor={OURO} />}
      style={pendente && { borderWidth: 1, borderColor: OURO }}
      fim={ligacao != null && (pendente || c.pode_sair) && <Acoes clube={c} ligacao={ligacao} carga={carga} />}
    >
      {pendente && !c.pode_aceitar && <Text letra="detalhe">{t('clubesAcesso.soEncarregado')}</Text>}
      {c.via === 'treinador' && <Text letra="detalhe">{t('clubesAcesso.enquantoTreinador')}</Text>}
    </Linha>
  );
}

/** What the family answers to a club that asks, or the way out of one that reads. */
function Acoes({ clube: c, ligacao, carga }: { clube: ClubeComAcesso; ligacao: number; carga: Recarga }) {
  const { t } = useI18n();
  const { clube, status, pode_aceitar } = c;
  const falha = {
    falhou: t('clubesAcesso.erroTitulo'),
    semMensagem: t('clubesAcesso.erroTxt'),
    semLogin: false,
  } as const;
  const { fazer: responder } = useAcao(
    async ({ token }, pedir: typeof apiAceitarClube) => {
      await carga.conferirSeFalhar(pedir(token, ligacao));
      await carga.recarregar();
    },
    { titulo: falha.falhou, ...falha },
  );
  const sair = useRetirar(carga, (token) => apiSairDoClube(token, ligacao), {
    titulo: t('clubesAcesso.sairTitulo'),
    texto: t('clubesAcesso.sairTxt', { clube }),
    label: t('clubesAcesso.sair'),
    ...falha,
  });
  const acao = (oQue: 'aceitar' | 'recusar' | 'sair', onPress: () => void) => {
    const label = t(`clubesAcesso.${oQue}`);
    return (
      <Ligacao
        label={label}
        aria-label={`${label}: ${clube}`}
        cor={oQue === 'aceitar' ? OURO : 'danger'}
        onPress={onPress}
      />
    );
  };
  if (status !== 'pendente') return acao('sair', sair);
  return (
    // Far enough apart that a thumb on one doesn't give the other answer.
    <Pilha gap={16} style={{ paddingVertical: 8 }}>
      {pode_aceitar && acao('aceitar', () => responder(apiAceitarClube))}
      {acao('recusar', () => responder(apiRecusarClube))}
    </Pilha>
  );
}
