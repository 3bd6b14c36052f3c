import type { ReactNode } from 'react';
import { apiAcceptLink, apiRejectLink, apiRevokeLink, type LigacaoDoTreinador } from '@/data/api';
import { DIAS_PARA_SEPARAR } from '@/data/fusoes';
import type { Atleta } from '@/data/tipos';
import type { Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import {
  Avatar,
  Cartao,
  confirmar,
  Espera,
  Fila,
  Ligacao,
  Linha,
  Pilha,
  PrimaryButton,
  SecondaryButton,
  Text,
} from '@/ui';
import { VEREDICTO_COR } from '@/ui/constantes';
import { comAlfa } from '@/ui/cor';
import { diaMesAno } from '@/ui/datas';
import { iniciais } from '@/ui/iniciais';

export const VERDE = '#46BE71';
const METADE = { flexBasis: '50%', flexShrink: 1 } as const;

interface Props {
  ligacao: LigacaoDoTreinador;
  conferirSeFalhar: Recarga['conferirSeFalhar'];
  /** The server has changed the link. */
  aoMudar: () => Promise<void>;
}

/**
 * Asks the server to change the card's link. Each card does so by itself, so that one answer doesn't wait for
 * another's.
 */
function useAgir({ ligacao, conferirSeFalhar, aoMudar }: Props) {
  const { t } = useI18n();
  return useAcao(
    async ({ token }, pedir: typeof apiAcceptLink) => {
      await conferirSeFalhar(pedir(token, ligacao.id));
      await aoMudar();
    },
    { titulo: t('atletasLigados.couldNotTitle'), semMensagem: t('atletasLigados.tryAgain') },
  ).fazer;
}

function CartaoDoAtleta({ nome, fim, children }: { nome: string; fim?: ReactNode; children: ReactNode }) {
  return (
    <Cartao testID="ligacao" gap={10} style={{ padding: 14, marginBottom: 8 }}>
      <Fila gap={12}>
        <Avatar style={{ backgroundColor: comAlfa(VERDE, 0.14) }}>
          <Text letra="forte" peso={700} cor={VERDE} allowFontScaling={false}>
            {iniciais(nome)}
          </Text>
        </Avatar>
        <Text letra="forte" style={{ flex: 1 }}>
          {nome}
        </Text>
        {fim}
      </Fila>
      {children}
    </Cartao>
  );
}

/** A request that waits for the coach's answer. */
export function Pedido(props: Props) {
  const { t } = useI18n();
  const agir = useAgir(props);
  return (
    <CartaoDoAtleta nome={props.ligacao.athlete_nome}>
      <Fila>
        <PrimaryButton liso label={t('atletasLigados.accept')} onPress={() => agir(apiAcceptLink)} style={METADE} />
        <SecondaryButton label={t('atletasLigados.reject')} onPress={() => agir(apiRejectLink)} style={METADE} />
      </Fila>
    </CartaoDoAtleta>
  );
}

interface LigadoProps extends Props {
  /** Whether there is a profile made by hand that may be merged into it. */
  podeFundir: boolean;
  /** Whether its merge panel is open. */
  aberto: boolean;
  abrirFundir: () => void;
}

/** A linked athlete. */
export function Ligado({ podeFundir, aberto, abrirFundir, ...props }: LigadoProps) {
  const { t } = useI18n();
  const { ligacao } = props;
  const agir = useAgir(props);
  const nome = ligacao.athlete_nome;
  const remover = () =>
    confirmar(t('atletasLigados.removeAthleteTitle'), t('atletasLigados.removeAthleteBody', { nome }), {
      label: t('common.remove'),
      onPress: () => agir(apiRevokeLink),
    });
  return (
    <CartaoDoAtleta nome={nome} fim={<Ligacao cor={VEREDICTO_COR.mau} label={t('common.remove')} onPress={remover} />}>
      {podeFundir && (
        <>
          <Ligacao
            icon="git-merge"
            label={t(aberto ? 'common.close' : 'atletasLigados.alreadyCreated')}
            onPress={abrirFundir}
            style={{ alignSelf: 'flex-start' }}
          />
          {aberto && (
            <Pilha gap={4}>
              <Text role="heading" letra="forte">
                {t('atletasLigados.whichManaged', { nome })}
              </Text>
              <Text letra="detalhe">{t('atletasLigados.mergeExplain', { dias: DIAS_PARA_SEPARAR })}</Text>
            </Pilha>
          )}
        </>
      )}
    </CartaoDoAtleta>
  );
}

/** A profile made by hand, on offer below the linked athlete whose merge panel is open. */
export function Gerido({ gerido, aFundir, onPress }: { gerido: Atleta; aFundir: boolean; onPress: () => void }) {
  return (
    <Linha
      abre={!aFundir}
      title={gerido.nome}
      subtitle={[gerido.escalao, diaMesAno(gerido.dataNascimento)].filter(Boolean).join(' · ')}
      fim={aFundir && <Espera pequena />}
      onPress={onPress}
      style={{ marginLeft: 20, marginBottom: 8 }}
    />
  );
}
