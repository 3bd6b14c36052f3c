import { apiEnviarDocumentoDoClube, type DadosDaEntidade, faltaRede, type ValidacaoDoClube } from '@/data/api';
import type { Carga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Cartao, PrimaryButton, Text } from '@/ui';
import { comFicheiroEscolhido } from '../comFicheiroEscolhido';
import type { Desfecho } from '../useDesfecho';
import { cartaoDaValidacao } from './regras';

interface Props {
  clube: number;
  validacao: ValidacaoDoClube;
  enviaDocumento: boolean;
  desfecho: Desfecho;
  carga: Carga<DadosDaEntidade | null>;
}

/** The proof that the director represents the club, and what came of it. */
export function Validacao({ clube, validacao, enviaDocumento, desfecho, carga }: Props) {
  const { t } = useI18n();
  const { titulo, motivo, prazo, explicacao, botao } = cartaoDaValidacao(validacao);
  const { fazer: enviar, aFazer } = useAcao(
    ({ token }) =>
      comFicheiroEscolhido(async ({ uri, nome, mime }) => {
        const envio = apiEnviarDocumentoDoClube(token, clube, uri, nome || 'documento.pdf', mime || 'application/pdf');
        const dados = await envio.catch((falha: Error) => {
          // The club may have been validated meanwhile.
          if (!faltaRede(falha)) void carga.recarregar();
          throw falha;
        });
        await carga.substituir(dados);
        desfecho.conseguiu(t('subscricao.documentoEnviado'));
      }),
    desfecho.naLinha,
  );
  return (
    <Cartao cor="aviso" tinta title={t(titulo)}>
      {!!motivo && (
        <Text letra="nota" cor="text">
          {t('subscricao.valMotivo', { motivo })}
        </Text>
      )}
      {!!prazo && (
        <Text letra="nota" cor="text">
          {t('subscricao.valPrazo', { dia: prazo })}
        </Text>
      )}
      <Text letra="nota">{t(explicacao)}</Text>
      {enviaDocumento && <PrimaryButton label={t(botao)} aFazer={aFazer} onPress={() => enviar()} disabled={aFazer} />}
    </Cartao>
  );
}
