import type { DadosDaEntidade } from '@/data/api';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Linha, Text } from '@/ui';
import type { Desfecho } from '../useDesfecho';
import { oQueOferece } from './regras';
import { Validacao } from './Validacao';

interface Props {
  dados: DadosDaEntidade;
  desfecho: Desfecho;
  carga: Carga<DadosDaEntidade | null>;
}

/** How a club stands, and the ways into it once it is validated. */
export function Entidade({ dados, desfecho, carga }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { id, nome } = dados.entidade;
  const entidadeId = String(id);
  const { validado, porValidar, enviaDocumento, secretaria } = oQueOferece(dados);
  return (
    <>
      {porValidar && (
        <Validacao
          clube={id}
          validacao={porValidar}
          enviaDocumento={enviaDocumento}
          desfecho={desfecho}
          carga={carga}
        />
      )}
      {dados.troca_de_dirigente_pendente && (
        <Cartao cor="aviso" tinta>
          <Text letra="nota">{t('subscricao.trocaDirigente')}</Text>
        </Cartao>
      )}
      {validado && (
        <Linha
          abre
          icon="grid"
          title={t('subscricao.visaoEntrada')}
          onPress={() => abrir('visao-clube', { entidadeId })}
        />
      )}
      {secretaria && (
        <Linha
          abre
          icon="clipboard-list"
          title={t('secretaria.entrada')}
          subtitle={t('secretaria.entradaSub')}
          onPress={() => abrir('secretaria', { entidadeId, nome })}
        />
      )}
    </>
  );
}
