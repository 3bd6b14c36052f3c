import { apiRevogarPartilha, type PartilhaEE } from '@/data/api';
import type { Recarga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useRetirar } from '@/shell/useRetirar';
import { Cartao, Fila, Ligacao, Pilha, Text } from '@/ui';
import { diasQueFaltam } from './diasQueFaltam';

interface Props {
  partilha: PartilhaEE;
  /** When it was loaded. */
  agoraMs: number;
  carga: Recarga;
}

/** A link and what became of it. */
export function CartaoDaPartilha({ partilha, agoraMs, carga }: Props) {
  const { t } = useI18n();
  const { id, escopo, viva, revogada_em, expira_em, aberturas: a, tentativas_falhadas: n } = partilha;
  const destinatario = partilha.destinatario || t('eePartilhas.semDestinatario');
  const perguntar = useRetirar(carga, (token) => apiRevogarPartilha(token, id), {
    titulo: t('eePartilhas.retirarAcessoTitulo'),
    texto: t('eePartilhas.retirarAcessoTxt'),
    label: t('eePartilhas.retirar'),
    falhou: t('eePartilhas.naoRetirarTitulo'),
    semMensagem: t('eePartilhas.naoRetirarTxt'),
    semLogin: t('eePartilhas.signIn'),
  });

  const nomeDo = (dado: string) =>
    t(dado === 'crescimento' ? 'eePartilhas.escopoCrescimento' : 'eePartilhas.escopoPostura');
  const estado = () => {
    if (revogada_em) return t('eePartilhas.acessoRetirado');
    return viva ? t('eePartilhas.expiraEm', { n: diasQueFaltam(expira_em, agoraMs), a }) : t('eePartilhas.expirada');
  };
  return (
    <Cartao testID="partilha">
      <Fila gap={12}>
        <Pilha gap={3} style={{ flex: 1 }}>
          <Text letra="forte">{destinatario}</Text>
          <Text letra="detalhe">{escopo.map(nomeDo).join(' · ')}</Text>
          <Text letra="detalhe">{estado()}</Text>
          {n > 0 && (
            <Text letra="detalhe" cor="danger">
              {t(n === 1 ? 'eePartilhas.tentativaSing' : 'eePartilhas.tentativaPlur', { n })}
            </Text>
          )}
        </Pilha>
        {viva && (
          <Ligacao
            cor="danger"
            label={t('eePartilhas.retirar')}
            aria-label={`${t('eePartilhas.retirar')}: ${destinatario}`}
            onPress={perguntar}
          />
        )}
      </Fila>
    </Cartao>
  );
}
