import { useEffect, useState } from 'react';
import { apiSubmitVerificacao } from '@/data/api';
import { escolherDocumento, largarDocumento } from '@/platform/documentos';
import type { OrigemDoDocumento } from '@/platform/documentos.tipos';
import { useAcao, useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { nomeDoPdf, type TipoDeDocumento } from './fase';
import type { CargaDaVerificacao } from './useVerificacao';

interface Documento {
  uri: string;
  /** Only a PDF has one. */
  nome: string | null;
}

/** The document on its way to the server. It is an identity paper: no copy of it outlives the form. */
export function useEnvioDoDocumento({ dados, substituir }: CargaDaVerificacao) {
  const { t } = useI18n();
  const [tipo, setTipo] = useState<TipoDeDocumento | null>(null);
  const [documento, setDocumento] = useState<Documento | null>(null);
  const [autoriza, setAutoriza] = useState(false);

  useEffect(() => {
    largarDocumento(); // What an app that was killed left behind.
    return largarDocumento;
  }, []);

  const { fazer: anexar } = useAcaoLocal(async (origem: OrigemDoDocumento) => {
    const escolha = await escolherDocumento(origem).catch(() => null);
    if (!escolha) {
      appAlert(t('verificacao.naoAbrir'), t(origem === 'pdf' ? 'verificacao.naoAbrirPdf' : 'verificacao.tentaDeNovo'));
    } else if (escolha.tipo === 'semPermissao') {
      const falta = origem === 'camara' ? 'verificacao.permCamara' : 'verificacao.permFotos';
      appAlert(t('verificacao.semPermissao'), t(falta));
    } else if (escolha.tipo === 'escolhido') {
      setDocumento({ uri: escolha.uri, nome: origem === 'pdf' ? nomeDoPdf(escolha.nome) : null });
    }
  });

  const { fazer: enviar, aFazer: aEnviar } = useAcao(
    async ({ token }, { uri, nome }: Documento, qual: TipoDeDocumento) => {
      await apiSubmitVerificacao(token, uri, qual, nome);
      largarDocumento();
      setDocumento(null);
      const verificacao = dados?.verificacao && { ...dados.verificacao, pedido: 'pendente' };
      await substituir({ verificado: false, status: 'pendente', verificacao });
    },
    { titulo: t('verificacao.naoSubmeter'), semMensagem: t('verificacao.tentaDeNovo'), semLogin: false },
  );

  const pronto = tipo && documento && autoriza && !aEnviar;
  return {
    tipo,
    setTipo,
    documento,
    anexar: (origem: OrigemDoDocumento) => (aEnviar ? undefined : void anexar(origem)),
    autoriza,
    setAutoriza,
    aEnviar,
    /** Null until everything is there. */
    submeter: pronto ? () => void enviar(documento, tipo) : null,
  };
}
export type EnvioDoDocumento = ReturnType<typeof useEnvioDoDocumento>;
