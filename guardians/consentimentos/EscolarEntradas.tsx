import { apiConsentimentosModulos, type ConsentimentoModulo } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, NavCard, Pilha, Text } from '@/ui';
import { primeiroNome } from '@/ui/iniciais';
import { comEscolarAceite, pedidosPorResponder } from '../escolar/regras';

interface Props {
  /** The children's names by athlete, where a guardian has several: each entry then says of which of them it is. */
  nomes?: Readonly<Record<string, string>>;
}

/** A family's way to consents and school follow-up, once a club has asked for any. */
export function EscolarEntradas({ nomes }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados } = useCarregar(['consentimentos-por-modulo'], ({ token }) => apiConsentimentosModulos(token));
  if (!dados?.consentimentos.length) return null;
  const pedidos = pedidosPorResponder(dados.consentimentos);
  const [pedido] = pedidos;
  const aceites = comEscolarAceite(dados.consentimentos);

  const nomeDe = ({ atleta_id, atleta_nome }: ConsentimentoModulo) => nomes?.[atleta_id] ?? primeiroNome(atleta_nome);
  const pede = (consentimento: ConsentimentoModulo) => {
    const { clubes, modulo, modulo_nome } = consentimento;
    const clube = clubes.join(', ') || 'O clube';
    const nome = nomeDe(consentimento);
    if (modulo === 'escolar') return t('escolar.bannerTxt', { clube, nome });
    return t('escolar.bannerModuloTxt', { clube, nome, modulo: modulo_nome });
  };
  const pedemVarios = () => {
    const deQuem = [...new Set(pedidos.map(nomeDe))].join(', ');
    return nomes
      ? t('escolar.bannerVariosDe', { n: pedidos.length, nomes: deQuem })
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
      {aceites.map((aceite) => (
        <NavCard
          key={aceite.atleta_id}
          wide
          icon="school"
          title={t('escolar.homeEscolar')}
          subtitle={[t('escolar.homeEscolarSub'), (nomes || aceites.length > 1) && nomeDe(aceite)]
            .filter(Boolean)
            .join(' · ')}
          onPress={() => abrir('escolar', { atletaId: aceite.atleta_id, nome: aceite.atleta_nome })}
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
