import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, NavCard, Pilha, Text } from '@/ui';
import { Moldura } from './Moldura';
import { PessoalEntradas } from './PessoalEntradas';
import type { PropsDaHome } from './regras';
import { usePapeisDePessoal } from './usePapeisDePessoal';

export function DirigenteHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  useEcrasAPostos(['subscricao', 'visao-clube']);
  // The director's club goes along to the subscription's page, which needn't ask first which club it is.
  const gerido = usePapeisDePessoal(true).dados?.gerido;
  return (
    <Moldura nome={nome} agora={agora} papel="home.roleDirigente">
      <Pilha gap={12}>
        <Cartao title={t('home.dirigenteTitulo')}>
          <Text letra="nota">{t('home.dirigenteTxt')}</Text>
        </Cartao>
        <NavCard
          wide
          icon="shield-check"
          title={t('subscricao.entrada')}
          subtitle={t('subscricao.entradaSub')}
          onPress={() => abrir('subscricao', gerido ? { entidadeId: String(gerido) } : {})}
        />
        <PessoalEntradas dirigente />
      </Pilha>
    </Moldura>
  );
}
