import { useState } from 'react';
import { apiMeusDocumentos } from '@/data/api';
import { apiMinhasQuotas } from '@/data/api/quotas';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { Aviso, BackHeader, Carregado, Cartao, Lista, Screen } from '@/ui';
import { useArquivo } from '../documentos/useArquivo';
import { LinhasDoDesfecho } from '../LinhasDoDesfecho';
import { useDesfecho } from '../useDesfecho';
import { DocumentosPedidos, type EnvioAberto } from './DocumentosPedidos';
import { QuotasDaFamilia } from './QuotasDaFamilia';
import { cartoesDaFamilia } from './regras';

/** What each club asks of a guardian's children, of one of them, or of an athlete: fees and documents. */
export function MeusDocumentosScreen() {
  const { t } = useI18n();
  const { atletaId } = useParametros('meus-documentos');
  const carga = useCarregar(
    ['meusDocumentos', atletaId],
    async ({ token }) => {
      const respostas = await Promise.all([apiMinhasQuotas(token), apiMeusDocumentos(token)]);
      return { cartoes: cartoesDaFamilia(...respostas, atletaId) };
    },
    { esquecer: true },
  );
  const desfecho = useDesfecho();
  const [envio, setEnvio] = useState<EnvioAberto | null>(null);
  const arquivo = useArquivo(desfecho, carga.recarregar, () => setEnvio(null));
  return (
    <Screen scroll={false}>
      <BackHeader title={t('secretaria.meusTitulo')} />
      <LinhasDoDesfecho desfecho={desfecho} recarga={carga.dados && carga.erro} repetir={carga.recarregar} />
      <Carregado carga={carga} semLogin={t('clube.semLogin')}>
        {({ cartoes }) =>
          cartoes ? (
            <Lista
              comCampos
              data={cartoes}
              keyExtractor={({ chave }) => chave}
              renderItem={({ item }) => (
                <Cartao title={`${item.atleta_nome} · ${item.nome}`} gap={18}>
                  <QuotasDaFamilia quotas={item.quotas} />
                  <DocumentosPedidos cartao={item} envio={envio} escrever={setEnvio} arquivo={arquivo} />
                </Cartao>
              )}
              gap={12}
            />
          ) : (
            <Aviso texto={t('secretaria.nadaDoClube')} />
          )
        }
      </Carregado>
    </Screen>
  );
}
