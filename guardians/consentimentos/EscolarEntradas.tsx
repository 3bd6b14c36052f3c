import { apiConsentimentosModulos, type ConsentimentoModulo } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, NavCard, Pilha, Text } from '@/ui';
import { primeiroNome } from '@/ui/iniciais';
import { comEscolarAceite, pedidosPorResponder } from '../escolar/regras';

interface Props {
  /** Says of which child everything is: a guardian may have several. */
  comNome?: boolean;
}

/** A family's way to consents and school follow-up, once a club has asked for any. */
export function EscolarEntradas({ comNome }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados } = useCarregar(['consentimentos-por-modulo'], ({ token }) => apiConsentimentosModulos(token));
  if (!dados?.consentimentos.length) return null;
  const pedidos = pedidosPorResponder(dados.consentimentos);
  const [pedido] = pedidos;
  const aceites = comEscolarAceite(dados.consentimentos);

  const pede = ({ clubes, atleta_nome, modulo, modulo_nome }: ConsentimentoModulo) => {
    const clube = clubes.join(', ') || 'O clube';
    const nome = primeiroNome(atleta_nome);
    if (modulo === 'escolar') return t('escolar.bannerTxt', { clube, nome });
    return t('escolar.bannerModuloTxt', { clube, nome, modulo: modulo_nome });
  };
  const pedemVarios = () => {
    const nomes = [...new Set(pedidos.map(({ atleta_nome }) => primeiroNome(atleta_nome)))].join(', ');
    return comNome
      ? t('escolar.bannerVariosDe', { n: pedidos.length, nomes })
      : t('escolar.bannerVarios', { n: pedidos.length });
  };
  return (
    <Pilha gap={12}>
      {pedido && (
        <Cartao
          tinta
          cor="accent"
          icon="shield"
          title={t('escolar.bannerTitulo')}
          onPress={() => abrir('consentimentos-modulos')}
        >
          <Text letra="nota" cor="text">
            {pedidos.length > 1 ? pedemVarios() : pede(pedido)}
          </Text>
        </Cartao>
      )}
      {aceites.map(({ atleta_id, atleta_nome }) => (
        <NavCard
          key={atleta_id}
          wide
          icon="school"
          title={t('escolar.homeEscolar')}
          subtitle={[t('escolar.homeEscolarSub'), (comNome || aceites.length > 1) && primeiroNome(atleta_nome)]
            .filter(Boolean)
            .join(' · ')}
          onPress={() => abrir('escolar', { atletaId: atleta_id, nome: atleta_nome })}
        />
      ))}
      <NavCard
        wide
        icon="shield"
        title={t('escolar.homeAutorizacoes')}
        subtitle={t('escolar.homeAutorizacoesSub')}
        badge={pedidos.length}
        onPress={() => abrir('consentimentos-modulos')}
      />
    </Pilha>
  );
}
