import { apiApagarDocumento, apiEnviarDocumento, type TipoDocumento } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { confirmar } from '@/ui';
import { comFicheiroEscolhido } from '../comFicheiroEscolhido';
import { mimeDoFicheiro } from '../mimeDoFicheiro';
import type { Desfecho } from '../useDesfecho';
import { type Mudanca, useMudanca } from '../useMudanca';
import { validadeAEnviar } from './regras';

interface Envio {
  clube: number;
  atleta: string;
  tipo: Pick<TipoDocumento, 'chave' | 'tem_validade'>;
  /** As it was typed. */
  validade: string;
}

export interface Arquivo {
  ocupado: boolean;
  /** From the opening of the picker until the lists show the file. */
  aEnviar: boolean;
  /** Asks for a file and sends it. */
  enviar: (envio: Envio) => void;
  /** Deletes a document, after asking. */
  apagar: (documento: number) => void;
  /** Any other change of a document. */
  mudar: Mudanca['fazer'];
}

/** What the office and the families do to documents, one thing at a time; `feito` follows each success. */
export function useArquivo(desfecho: Desfecho, recarregar: () => Promise<void>, feito: () => void): Arquivo {
  const { t } = useI18n();
  const acao = useMudanca(desfecho, recarregar);
  const mudar: Arquivo['mudar'] = (pedir) =>
    acao.fazer(async (token) => {
      const aviso = await pedir(token);
      feito();
      return aviso;
    });

  const envio = useAcaoLocal(
    ({ clube, atleta, tipo, validade }: Envio) =>
      comFicheiroEscolhido((escolhido) =>
        mudar(async (token) => {
          const nome = escolhido.nome || 'documento';
          const ficheiro = { uri: escolhido.uri, nome, mime: mimeDoFicheiro(nome, escolhido.mime) };
          const documento = { tipo: tipo.chave, validade: validadeAEnviar(tipo, validade), ...ficheiro };
          await apiEnviarDocumento(token, clube, atleta, documento).catch((falha: unknown) => {
            // A failed upload has no status: only the lists tell a lost role, or a file that arrived after all.
            void recarregar();
            throw falha;
          });
          return t('secretaria.enviado');
        }),
      ),
    desfecho.naLinha,
  );

  const apagar = (documento: number) =>
    confirmar(t('secretaria.apagarTitulo'), t('secretaria.apagarTxt'), {
      label: t('secretaria.apagar'),
      onPress: () =>
        mudar(async (token) => {
          await apiApagarDocumento(token, documento);
          return t('secretaria.apagado');
        }),
    });

  return { ocupado: acao.aFazer, aEnviar: envio.aFazer, enviar: envio.fazer, apagar, mudar };
}
