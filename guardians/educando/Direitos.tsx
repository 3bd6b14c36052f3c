import { EMAIL_DE_APOIO, PAGINA_DE_PRIVACIDADE } from '@/data/contactos';
import { abrirLigacao } from '@/platform/abrirLigacao';
import { useI18n } from '@/shell/i18n';
import { appAlert, confirmar, Linha, Text } from '@/ui';
import { Seccao } from '../Seccao';
import { pedidoPorCorreio } from './pedidoPorCorreio';

/**
 * A child's data rights. The two requests are messages that the guardian sends from their own address; from the 18th
 * birthday on only the athlete makes them.
 */
export function Direitos({ nome, fez18 }: { nome?: string; fez18?: boolean }) {
  const { t } = useI18n();
  const naoAbriu = (porque: string) => () => appAlert(t('eeConsentimentos.naoAbriuTitulo'), porque);

  const escrever = (pedido: 'export' | 'eliminar') => {
    const assunto = t(`eeConsentimentos.${pedido}Assunto`, { nome: nome ?? t('eeConsentimentos.meuEducando') });
    const corpo = t(`eeConsentimentos.${pedido}Corpo`, { nome: nome ?? '' });
    const semCorreio = t('eeConsentimentos.semCorreio', { email: EMAIL_DE_APOIO });
    abrirLigacao(pedidoPorCorreio(EMAIL_DE_APOIO, assunto, corpo)).catch(naoAbriu(semCorreio));
  };
  const lerPolitica = () => {
    const semNavegador = t('eeConsentimentos.semNavegador', { endereco: PAGINA_DE_PRIVACIDADE });
    abrirLigacao(PAGINA_DE_PRIVACIDADE).catch(naoAbriu(semNavegador));
  };
  const perguntar = () =>
    confirmar(t('eeConsentimentos.eliminarAlertaTitulo'), t('eeConsentimentos.eliminarAlertaCorpo'), {
      label: t('eeConsentimentos.pedirEliminacao'),
      onPress: () => escrever('eliminar'),
    });

  return (
    <Seccao titulo={t('eeConsentimentos.secaoDireitos')}>
      {!fez18 && (
        <Linha
          abre
          icon="download"
          title={t('eeConsentimentos.exportarTitulo')}
          subtitle={t('eeConsentimentos.exportarTxt')}
          onPress={() => escrever('export')}
        />
      )}
      <Linha
        abre
        icon="book-2"
        title={t('eeConsentimentos.politicaTitulo')}
        subtitle={t('eeConsentimentos.politicaTxt')}
        onPress={lerPolitica}
      />
      {!fez18 && (
        <>
          <Linha
            abre
            perigo
            icon="trash"
            title={t('eeConsentimentos.eliminarTitulo')}
            subtitle={t('eeConsentimentos.eliminarTxt')}
            onPress={perguntar}
          />
          <Text letra="detalhe">{t('eeConsentimentos.rodape')}</Text>
        </>
      )}
    </Seccao>
  );
}
