import { useState } from 'react';
import { type VerificacaoPendente, verificacaoDocumentoUrl } from '@/data/api';
import { apiAdminApproveVerificacao, apiAdminRejectVerificacao } from '@/data/api/administracao';
import { podePartilharFicheiros } from '@/platform/partilha';
import { type Acao, useAcao } from '@/shell/fazer';
import { emPalavras, useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { type AbrirFicheiro, useAbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { Aviso, Cartao, confirmar, Fila, FotoComToken, Ligacao, Text } from '@/ui';
import { SUP } from '@/ui/sup';
import { Botao } from './Botao';
import { escolherMotivo } from './escolherMotivo';
import type { Decisao } from './useDecisao';

const MOTIVOS = ['rejectVerifR1', 'rejectVerifR2', 'rejectVerifR3', 'rejectVerifR4'] as const;

interface Documentos {
  /** The request whose document is on show. */
  mostrado: number | null;
  mostrar: (id: number | null) => void;
  /** The one whose PDF is being opened. */
  aAbrir: number | null;
  abrir: Acao<[id: number, abrirFicheiro: AbrirFicheiro]>['fazer'];
}

/** Of all the documents of a screen one is on show, and one PDF at a time is opened. */
export function useDocumentos(): Documentos {
  const { t } = useI18n();
  const [mostrado, mostrar] = useState<number | null>(null);
  const [pedido, setPedido] = useState<number | null>(null);
  const { fazer, aFazer } = useAcao(
    async ({ token }, id: number, abrirFicheiro: AbrirFicheiro) => {
      setPedido(id);
      if (!(await podePartilharFicheiros())) throw new Error(t('adminPorDecidir.cantOpenDoc'));
      await abrirFicheiro(verificacaoDocumentoUrl(id), token, `verificacao-${id}.pdf`, 'application/pdf', {
        titulo: t('adminPorDecidir.verifDocTitle'),
        semFicheiro: t('adminPorDecidir.cantFetchDoc'),
      });
    },
    {
      titulo: t('common.didntWork'),
      semMensagem: t('adminPorDecidir.pdfFail'),
      semLogin: t('common.sessionExpired'),
    },
  );
  return { mostrado, mostrar, aAbrir: aFazer ? pedido : null, abrir: fazer };
}

interface Props {
  verificacao: VerificacaoPendente;
  documentos: Documentos;
  decisao: Decisao;
}

export function CartaoDaVerificacao({ verificacao, documentos, decisao }: Props) {
  const { t } = useI18n();
  const { id, nome, email, perfil, tipoDocumento } = verificacao;
  const aprovar = () =>
    confirmar(t('adminPorDecidir.verifyConfirm', { nome: nome || t('adminPorDecidir.thisAccount') }), undefined, {
      label: t('common.confirm'),
      style: 'default',
      onPress: () => decisao.fazer((token) => apiAdminApproveVerificacao(token, id)),
    });
  const rejeitar = () =>
    escolherMotivo(
      t('adminPorDecidir.rejectVerifConfirm'),
      t('adminPorDecidir.rejectVerifReason'),
      MOTIVOS.map((motivo) => t(`adminPorDecidir.${motivo}`)),
      (motivo) => decisao.fazer((token) => apiAdminRejectVerificacao(token, id, motivo)),
    );
  return (
    <Cartao gap={10} testID="proposta">
      <Text letra="forte" peso={700}>
        {nome || email || t('adminPorDecidir.account')}
      </Text>
      <Text letra="detalhe">
        {t('adminPorDecidir.docLine', {
          perfil: perfil ? emPalavras('dados.perfil_', perfil) : '—',
          tipo: emPalavras('verificacao.', tipoDocumento),
        })}
      </Text>
      <Documento verificacao={verificacao} documentos={documentos} />
      <Fila>
        <Botao label={t('common.approve')} cor="bom" disabled={decisao.aFazer} onPress={aprovar} />
        <Botao ghost label={t('common.reject')} cor="mau" disabled={decisao.aFazer} onPress={rejeitar} />
      </Fila>
    </Cartao>
  );
}

function Documento({ verificacao: { id, ehPdf }, documentos }: Pick<Props, 'verificacao' | 'documentos'>) {
  const { t } = useI18n();
  // The PDF's copy goes with this card: when its request is decided, or the queue closes.
  const abrirFicheiro = useAbrirFicheiro();
  if (documentos.mostrado !== id) {
    return <Ligacao label={t('adminPorDecidir.viewDoc')} onPress={() => documentos.mostrar(id)} />;
  }
  const aAbrir = documentos.aAbrir === id;
  return (
    <>
      {ehPdf ? (
        <Ligacao
          label={t(aAbrir ? 'adminPorDecidir.opening' : 'adminPorDecidir.openPdf')}
          disabled={aAbrir}
          onPress={() => documentos.abrir(id, abrirFicheiro)}
        />
      ) : (
        <Imagem id={id} />
      )}
      <Ligacao label={t('adminPorDecidir.hideDoc')} cor="textMuted" onPress={() => documentos.mostrar(null)} />
    </>
  );
}

const MOLDURA = { width: '100%', height: 260, borderRadius: 12, backgroundColor: SUP.ecra } as const;

function Imagem({ id }: { id: number }) {
  const { t } = useI18n();
  const token = useLogin()?.token;
  const [falhou, setFalhou] = useState(false);
  if (!token) return null;
  if (falhou) {
    const botao = { label: t('common.retry'), onPress: () => setFalhou(false) };
    return <Aviso tipo="falha" texto={t('adminPorDecidir.cantFetchDoc')} botao={botao} />;
  }
  return (
    <FotoComToken
      soEmMemoria
      uri={verificacaoDocumentoUrl(id)}
      token={token}
      aria-label={t('adminPorDecidir.verifDocTitle')}
      resizeMode="contain"
      onError={() => setFalhou(true)}
      style={MOLDURA}
    />
  );
}
