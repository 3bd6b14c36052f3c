import { Fragment } from 'react';
import type { SituacaoDoTipo } from '@/data/api';
import { nomeDado } from '@/data/api/ficheiros';
import { useI18n } from '@/shell/i18n';
import { useHoje } from '@/shell/useAgora';
import { Fila, Label, Ligacao, Pilha, SecondaryButton, Separador, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { CampoDaValidade } from '../documentos/CampoDaValidade';
import { ComEstado } from '../documentos/ComEstado';
import { validoAte } from '../documentos/comValidade';
import { MotivoDaRecusa } from '../documentos/MotivoDaRecusa';
import { envioCompleto, estadoDoDocumento, temEstado } from '../documentos/regras';
import type { Arquivo } from '../documentos/useArquivo';
import { ESTADOS_DOCUMENTO } from '../estados';
import { type AtletaNoClube, pedeEnvio, podeApagar } from './regras';

/** The screen's one open upload form: of which athlete, club and type, and the expiry typed in it. */
export interface EnvioAberto {
  chave: string;
  validade: string;
}

interface Props {
  cartao: AtletaNoClube;
  envio: EnvioAberto | null;
  escrever: (envio: EnvioAberto) => void;
  arquivo: Arquivo;
}

/** What a club asks of an athlete, and the files that the family may still take back. */
export function DocumentosPedidos(props: Props) {
  const { t } = useI18n();
  const hoje = useHoje();
  const { cartao, arquivo } = props;
  const seus = cartao.documentos.filter(podeApagar);
  // A former club asks for nothing.
  if (!cartao.tipos.length && !seus.length) return null;
  return (
    <Pilha gap={10}>
      <Label style={{ marginBottom: 0 }}>{t('secretaria.documentos')}</Label>
      {cartao.tipos.map((tipo, i) => (
        <Fragment key={tipo.tipo}>
          {i > 0 && <Separador />}
          <Pilha gap={3} testID="documento-pedido">
            <ComEstado texto={tipo.nome} estado={temEstado(tipo) ? ESTADOS_DOCUMENTO[tipo.estado] : undefined} />
            <Detalhe {...tipo} />
            <MotivoDaRecusa motivo={tipo.motivo} />
            {pedeEnvio(tipo) && <EnviarTipo {...props} tipo={tipo} />}
          </Pilha>
        </Fragment>
      ))}
      {seus.map((documento) => (
        <Fragment key={documento.id}>
          <Separador />
          <Fila gap={12}>
            <Text letra="detalhe" style={{ flex: 1 }}>
              {`${nomeDado(documento.nome_original)} · ${t(estadoDoDocumento(documento, hoje).chave)}`}
            </Text>
            <Ligacao
              label={t('secretaria.apagar')}
              de={nomeDado(documento.nome_original)}
              cor="textMuted"
              disabled={arquivo.ocupado}
              onPress={() => arquivo.apagar(documento.id)}
            />
          </Fila>
        </Fragment>
      ))}
    </Pilha>
  );
}

/** A family that hasn't sent a document has to know whether the club insists on it. */
function Detalhe({ obrigatorio, validade }: SituacaoDoTipo) {
  const { t } = useI18n();
  const detalhe = porPontos(obrigatorio === false && t('secretaria.opcional'), validade && validoAte(validade));
  return !!detalhe && <Text letra="detalhe">{detalhe}</Text>;
}

function EnviarTipo({ cartao, envio, escrever, arquivo, tipo }: Props & { tipo: SituacaoDoTipo }) {
  const { t } = useI18n();
  const chave = `${cartao.chave}-${tipo.tipo}`;
  if (envio?.chave !== chave) {
    const label = t('secretaria.enviarTipo', { tipo: tipo.nome });
    return <Ligacao label={label} onPress={() => escrever({ chave, validade: '' })} />;
  }
  const enviar = () =>
    arquivo.enviar({
      clube: cartao.entidade_id,
      atleta: cartao.atleta_id,
      tipo: { chave: tipo.tipo, tem_validade: tipo.tem_validade },
      validade: envio.validade,
    });
  return (
    <Pilha gap={12} style={{ marginTop: 8 }}>
      {tipo.tem_validade && (
        <CampoDaValidade value={envio.validade} onChangeText={(validade) => escrever({ chave, validade })} />
      )}
      <SecondaryButton
        label={t('secretaria.escolherFicheiro')}
        disabled={arquivo.ocupado || !envioCompleto(tipo, envio.validade)}
        aFazer={arquivo.aEnviar}
        onPress={enviar}
      />
    </Pilha>
  );
}
