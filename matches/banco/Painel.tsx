import type { ReactNode } from 'react';
import type { TipoDeEvento } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Escolha, Ligacao, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { nomeDe } from '../registos/nomes';
import { Bolas } from './Bolas';
import type { QuadroDoJogo } from './quadroDoJogo';

export type CorDoCartao = 'amarelo' | 'vermelho';

/** The open panel, with what has been chosen in it. */
export type PainelAberto =
  | { tipo: 'golo' }
  | { tipo: 'assistencia'; marcador: string | null }
  | { tipo: 'cartao' }
  | { tipo: 'substituicao'; sai?: string; entra?: string };

interface Props {
  painel: PainelAberto;
  mudar: (painel: PainelAberto) => void;
  quadro: QuadroDoJogo;
  /** The minute's row. */
  minuto: ReactNode;
  cartao: CorDoCartao;
  mudarCartao: (cor: CorDoCartao) => void;
  registar: (tipo: TipoDeEvento, atleta?: string, atleta2?: string) => void;
  /** Leads to the question who assisted. */
  marcar: (marcador: string) => void;
  assistir: (atleta: string | null) => void;
}

export function Painel(props: Props) {
  const { t } = useI18n();
  const { painel, quadro, minuto, cartao, mudarCartao, registar, marcar, assistir } = props;
  switch (painel.tipo) {
    case 'golo':
      return (
        <>
          {minuto}
          <Bolas label={t('banco.quemMarcou')} linhas={quadro.emCampo} plantel={quadro.plantel} onPress={marcar} />
          <Ligacao centro label={t('banco.autogoloDeles')} onPress={() => registar('golo')} />
        </>
      );
    case 'assistencia': {
      const { marcador } = painel;
      return (
        <>
          <Bolas
            label={t('banco.assistiu', { nome: nomeDe(quadro.plantel.find((l) => l.atleta_id === marcador)) })}
            linhas={quadro.emCampo.filter((l) => l.atleta_id !== marcador)}
            plantel={quadro.plantel}
            onPress={assistir}
          />
          <SecondaryButton label={t('banco.semAssistencia')} onPress={() => assistir(null)} />
        </>
      );
    }
    case 'cartao':
      return (
        <>
          {minuto}
          <Escolha<CorDoCartao>
            forma="segmentos"
            label={t('banco.cartao')}
            opcoes={[
              { value: 'amarelo', label: t('banco.amarelo'), cor: '#F2D53C' },
              { value: 'vermelho', label: t('banco.vermelho'), cor: '#F0665C' },
            ]}
            value={cartao}
            onChange={mudarCartao}
          />
          <Bolas
            label={t('banco.aQuem')}
            linhas={quadro.podemVerCartao}
            plantel={quadro.plantel}
            onPress={(id) => registar(cartao, id)}
          />
        </>
      );
    case 'substituicao':
      return <Substituicao {...props} painel={painel} />;
  }
}

function Substituicao({ painel, mudar, quadro, minuto, registar }: Props & { painel: { tipo: 'substituicao' } }) {
  const { t } = useI18n();
  const { limite, substituicoes: n, emCampo, noBanco } = quadro;
  const contagem = limite !== null && <Text letra="nota">{t('banco.subsContagem', { n, limite })}</Text>;
  if (limite !== null && n >= limite) {
    return (
      <>
        {contagem}
        <Text letra="forte" cor="aviso">
          {t('banco.subsEsgotadas')}
        </Text>
      </>
    );
  }
  // An undo may have moved a chosen player to the other list.
  const sai = emCampo.find(({ atleta_id }) => atleta_id === painel.sai);
  // Without a line-up whoever goes off may be on both lists.
  const suplentes = noBanco.filter((linha) => linha !== sai);
  const entra = suplentes.find(({ atleta_id }) => atleta_id === painel.entra);
  return (
    <>
      {contagem}
      {!quadro.regresso && <Text letra="nota">{t('banco.semRegresso')}</Text>}
      {minuto}
      <Bolas
        label={t('banco.sai')}
        linhas={emCampo}
        plantel={quadro.plantel}
        marcado={painel.sai ?? null}
        onPress={(id) => mudar({ ...painel, sai: id })}
      />
      <Bolas
        label={t('banco.entra')}
        linhas={suplentes}
        plantel={quadro.plantel}
        marcado={painel.entra ?? null}
        onPress={(id) => mudar({ ...painel, entra: id })}
      />
      {sai && entra && (
        <PrimaryButton
          label={t('banco.confirmarSub', { sai: nomeDe(sai), entra: nomeDe(entra) })}
          onPress={() => registar('substituicao', sai.atleta_id, entra.atleta_id)}
        />
      )}
    </>
  );
}
