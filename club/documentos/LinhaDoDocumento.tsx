import { apiRecusarDocumento, apiValidarDocumento, type Documento, type TipoDocumento } from '@/data/api';
import { nomeDado } from '@/data/api/ficheiros';
import type { Acao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useHoje } from '@/shell/useAgora';
import { Input, Ligacao, Pilha, Text } from '@/ui';
import { COR_DA_FALTA } from '@/ui/constantes';
import { dataLocal } from '@/ui/datas';
import { Acoes } from '../Acoes';
import { dataCurta } from '../datas';
import { CampoDaValidade } from './CampoDaValidade';
import { ComEstado } from './ComEstado';
import { comValidade } from './comValidade';
import { MotivoDaRecusa } from './MotivoDaRecusa';
import { type Decisao, decisaoCompleta, estadoDoDocumento } from './regras';
import type { Arquivo } from './useArquivo';

const CORES = { validar: 'accent', recusar: COR_DA_FALTA } as const;

interface Formulario {
  /** Null closes the form. */
  decidir: (decisao: Decisao | null) => void;
  arquivo: Arquivo;
}

interface Props extends Formulario {
  documento: Documento;
  tipo?: TipoDocumento;
  /** The document's form, while it is open. */
  decisao: Decisao | null;
  abertura: Acao<[Documento]>;
}

export function LinhaDoDocumento({ documento, tipo, decisao, decidir, arquivo, abertura }: Props) {
  const { t } = useI18n();
  const hoje = useHoje();
  // A type that was switched off goes by its `chave`.
  const nomeDoTipo = tipo?.ativo ? tipo.nome : documento.tipo;
  const { id, nome_original, estado, motivo, enviado_papel, enviado_em } = documento;
  const validade = tipo?.tem_validade ? documento.validade : null;
  const envio = { papel: t(`secretaria.papel_${enviado_papel}`), dia: dataCurta(dataLocal(enviado_em)) };
  const de = `${nomeDoTipo}, ${envio.dia}`;
  const comecar = (acao: Decisao['acao'], label?: string) => (
    <Ligacao
      label={label ?? t(`secretaria.${acao}`)}
      de={de}
      cor={CORES[acao]}
      onPress={() => decidir({ documento: id, acao, texto: null })}
    />
  );
  return (
    <Pilha gap={3} testID="documento">
      <ComEstado texto={nomeDoTipo} estado={estadoDoDocumento({ estado, validade }, hoje)} />
      <Text letra="detalhe">{comValidade(nomeDado(nome_original), validade)}</Text>
      <Text letra="detalhe">{t('secretaria.enviadoPor', envio)}</Text>
      <MotivoDaRecusa motivo={motivo} />
      {decisao ? (
        <Decidir
          documento={documento}
          decisao={decisao}
          decidir={decidir}
          arquivo={arquivo}
          caduca={!!tipo?.tem_validade}
          validade={validade}
        />
      ) : (
        <Acoes>
          <Ligacao
            label={t('secretaria.abrir')}
            de={de}
            disabled={abertura.aFazer}
            onPress={() => abertura.fazer(documento)}
          />
          {estado !== 'validado' && comecar('validar')}
          {estado === 'validado' && tipo?.tem_validade && comecar('validar', t('secretaria.corrigirValidade'))}
          {estado === 'pendente' && comecar('recusar')}
          <Ligacao
            label={t('secretaria.apagar')}
            de={de}
            cor="textMuted"
            disabled={arquivo.ocupado}
            onPress={() => arquivo.apagar(id)}
          />
        </Acoes>
      )}
    </Pilha>
  );
}

interface DaDecisao extends Formulario, Pick<Documento, 'validade'> {
  documento: Documento;
  decisao: Decisao;
  /** Whether documents of this type expire. */
  caduca: boolean;
}

function Decidir({ documento, decisao, decidir, arquivo, caduca, validade }: DaDecisao) {
  const { t } = useI18n();
  const { acao, texto } = decisao;
  const aCorrigir = acao === 'validar' && documento.estado === 'validado';
  const mostrado = texto ?? (acao === 'validar' ? validade : null) ?? '';
  const campo = { value: mostrado, onChangeText: (novo: string) => decidir({ ...decisao, texto: novo }) };
  const enviar = () =>
    arquivo.mudar(async (token) => {
      const escrito = mostrado.trim();
      if (acao === 'recusar') {
        await apiRecusarDocumento(token, documento.id, escrito);
        return t('secretaria.recusadoOk');
      }
      await apiValidarDocumento(token, documento, escrito);
      return t(aCorrigir ? 'secretaria.feito' : 'secretaria.validado');
    });
  return (
    <Pilha gap={10} style={{ marginTop: 8 }}>
      {acao === 'validar' ? (
        caduca && <CampoDaValidade {...campo} />
      ) : (
        <Input placeholder={t('secretaria.motivo')} aria-label={t('secretaria.motivo')} {...campo} />
      )}
      <Acoes>
        <Ligacao
          label={t(aCorrigir ? 'secretaria.guardar' : `secretaria.${acao}`)}
          cor={CORES[acao]}
          disabled={arquivo.ocupado || !decisaoCompleta(decisao) || (aCorrigir && !texto?.trim())}
          onPress={enviar}
        />
        <Ligacao label={t('secretaria.cancelar')} cor="textMuted" onPress={() => decidir(null)} />
      </Acoes>
    </Pilha>
  );
}
