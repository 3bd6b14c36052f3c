import { Fragment, useEffect, useEffectEvent } from 'react';
import { apiDocumentosDoAtleta, type Documento, documentoFicheiroUrl, type TipoDocumento } from '@/data/api';
import { nomeDado } from '@/data/api/ficheiros';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import type { AbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { Carregado, Escolha, FalhaAoRecarregar, Pilha, SecondaryButton, Separador, Text } from '@/ui';
import { CampoDaValidade } from './CampoDaValidade';
import { LinhaDoDocumento } from './LinhaDoDocumento';
import { type Decisao, envioCompleto } from './regras';
import type { Arquivo } from './useArquivo';

/** Whose documents are open, and what stands in their forms. */
export interface PastaAberta {
  atleta: string;
  decisao: Decisao | null;
  /** The `chave` of the type to upload. */
  tipo: string | null;
  validade: string;
}

interface Props {
  clube: number;
  pasta: PastaAberta;
  escrever: (campos: Partial<PastaAberta>) => void;
  /** Also those that are switched off. */
  tipos: TipoDocumento[];
  arquivo: Arquivo;
  abrirFicheiro: AbrirFicheiro;
  recarregarLista: () => Promise<void>;
  /** Whether the office may add documents: not for somebody who has left. */
  recebe: boolean;
}

/** The files sent for one athlete, and the office's own upload. */
export function PastaDoAtleta(props: Props) {
  const { clube, pasta, escrever, tipos, arquivo, abrirFicheiro, recebe } = props;
  const { atleta, decisao } = pasta;
  const { t } = useI18n();
  const carga = useCarregar(
    ['documentosDoAtleta', clube, atleta],
    ({ token }) => apiDocumentosDoAtleta(token, clube, atleta),
    { esquecer: true },
  );
  // A refusal means that the role is lost or the athlete has left, so the list around is out of date too.
  const semAcesso = useEffectEvent(() => void props.recarregarLista());
  useEffect(() => {
    if (carga.recusada) semAcesso();
  }, [carga.recusada]);

  const abertura = useAcao(
    ({ token }, { id, nome_original, mime }: Documento) =>
      abrirFicheiro(documentoFicheiroUrl(id), token, nomeDado(nome_original), mime).catch((falha: unknown) => {
        // The document may have been deleted meanwhile, or be no longer this person's to see.
        void carga.recarregar();
        throw falha;
      }),
    { titulo: t('secretaria.abrirFalhou'), semMensagem: '', semLogin: t('clube.semLogin') },
  );

  return (
    <Pilha gap={10} style={{ marginTop: 6 }}>
      <Separador />
      {carga.dados && !!carga.erro && (
        <FalhaAoRecarregar texto={t('clube.desatualizado', { erro: carga.erro })} repetir={carga.recarregar} />
      )}
      <Carregado carga={carga} semLogin={t('clube.semLogin')}>
        {({ documentos }) => (
          <>
            {documentos.map((documento) => (
              <Fragment key={documento.id}>
                <LinhaDoDocumento
                  documento={documento}
                  tipo={tipos.find(({ chave }) => chave === documento.tipo)}
                  decisao={decisao?.documento === documento.id ? decisao : null}
                  decidir={(nova) => escrever({ decisao: nova })}
                  arquivo={arquivo}
                  abertura={abertura}
                />
                <Separador />
              </Fragment>
            ))}
            {recebe && <CarregarPeloAtleta {...props} />}
          </>
        )}
      </Carregado>
    </Pilha>
  );
}

function CarregarPeloAtleta({ clube, pasta, escrever, arquivo, ...props }: Props) {
  const { t } = useI18n();
  const tipos = props.tipos.filter(({ ativo }) => ativo);
  const { atleta, validade } = pasta;
  const tipo = tipos.find(({ chave }) => chave === pasta.tipo);
  return (
    <Pilha gap={12}>
      <Pilha gap={3}>
        <Text letra="forte" peso={700}>
          {t('secretaria.carregar')}
        </Text>
        <Text letra="detalhe">{t('secretaria.carregarTxt')}</Text>
      </Pilha>
      <Escolha
        label={t('secretaria.tipos')}
        opcoes={tipos.map(({ chave, nome }) => ({ value: chave, label: nome }))}
        value={pasta.tipo}
        // The expiry of an identity document, left by the upload before, would keep an exam in order for years.
        onChange={(chave) => chave !== pasta.tipo && escrever({ tipo: chave, validade: '' })}
      />
      {tipo?.tem_validade && (
        <CampoDaValidade value={validade} onChangeText={(texto) => escrever({ validade: texto })} />
      )}
      <SecondaryButton
        label={t('secretaria.escolherFicheiro')}
        disabled={arquivo.ocupado || !envioCompleto(tipo, validade)}
        aFazer={arquivo.aEnviar}
        onPress={() => tipo && arquivo.enviar({ clube, atleta, tipo, validade })}
      />
    </Pilha>
  );
}
