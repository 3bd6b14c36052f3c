import { useState } from 'react';
import type { DadosDaFicha } from '@/data/api';
import { apiEnviarLembrete } from '@/data/api/jogos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, type Cor, Fila, Grupo, Linha, Mensagem, Pilha, SecondaryButton, Text } from '@/ui';
import { COR_DA_AUSENCIA } from '@/ui/constantes';
import { resumoDasRespostas } from '../registos/convocatoria';
import { porNumero } from '../registos/nomes';
import { Titulo } from '../Titulo';
import { LinhaConvocado } from './LinhaConvocado';
import { type Membro, type Nomes, prazoPorExtenso } from './leitura';
import type { Mesa } from './useFicha';
import { useOrdemParada } from './useOrdemParada';

interface Props {
  ficha: DadosDaFicha;
  mesa: Mesa;
  /** Unknown until they are loaded. */
  membros: readonly Membro[] | undefined;
  nomes: Nomes;
  passou: boolean;
}

export function Convocados({ ficha: { jogo, convocatoria }, mesa, membros, nomes, passou }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const resumo = resumoDasRespostas(convocatoria);
  const { linhas: convocados, aoEscrever } = useOrdemParada(
    convocatoria.filter(({ estado }) => estado === 'convocado').sort(porNumero),
  );
  const deFora = [
    ...convocatoria
      .filter(({ estado }) => estado === 'indisponivel')
      .map(({ atleta_id }) => ({ atleta_id, porque: t('ficha.indisponivel') })),
    ...(membros ?? [])
      .filter((membro) => !convocatoria.some(({ atleta_id }) => atleta_id === membro.atleta_id))
      .map(({ atleta_id }) => ({ atleta_id, porque: t('ficha.foraDaLista') })),
  ];

  return (
    <>
      <Fila quebra gap={6}>
        <Fila gap={6} style={PAR}>
          <Contagem n={resumo.convocados} label={t('ficha.convocados')} />
          <Contagem n={resumo.confirmaram} label={t('ficha.confirmaram')} cor="bom" />
        </Fila>
        <Fila gap={6} style={PAR}>
          <Contagem n={resumo.naoPodem} label={t('ficha.naoPodem')} cor={COR_DA_AUSENCIA} />
          <Contagem n={resumo.semResposta} label={t('ficha.semResposta')} />
        </Fila>
      </Fila>
      {!!jogo.resposta_ate && (
        <Text letra="nota">{t('ficha.respostasAte', { quando: prazoPorExtenso(jogo.resposta_ate) })}</Text>
      )}
      <Lembrete jogo={jogo.id} faltam={passou || jogo.ficha_fechada_em ? 0 : resumo.semResposta} mesa={mesa} />

      <Titulo>{t('ficha.convocadosTitulo')}</Titulo>
      {convocados.length === 0 && <Text letra="nota">{t('ficha.ninguemConvocado')}</Text>}
      {convocados.map((linha) => (
        <LinhaConvocado
          key={linha.atleta_id}
          linha={linha}
          nome={nomes(linha.atleta_id)}
          porGuardar={mesa.porGuardar.filter(({ atleta_id }) => atleta_id === linha.atleta_id)}
          mudar={(campos) => mesa.mudarLinha({ atleta_id: linha.atleta_id, ...campos })}
          aoEscrever={(escreve) => aoEscrever(linha.atleta_id, escreve)}
        />
      ))}

      <Titulo>{t('ficha.naoConvocados')}</Titulo>
      {deFora.length > 0 ? (
        <Grupo>
          {deFora.map(({ atleta_id, porque }) => (
            <Linha simples key={atleta_id} title={nomes(atleta_id)} fim={<Text letra="detalhe">{porque}</Text>} />
          ))}
        </Grupo>
      ) : (
        membros && <Text letra="nota">{t('ficha.plantelTodo')}</Text>
      )}
      <SecondaryButton
        icon="list-check"
        label={t('ficha.alterarConvocatoria')}
        onPress={() => abrir('jogo', { id: String(jogo.id) })}
      />
    </>
  );
}

/** Lays out four tiles in a row where their words fit, else two and two. */
const PAR = { flexGrow: 1, flexBasis: 168, alignItems: 'stretch' } as const;

const Contagem = ({ n, label, cor }: { n: number; label: string; cor?: Cor }) => (
  <Cartao testID="contagem" gap={0} style={{ flex: 1, paddingVertical: 10, paddingHorizontal: 2 }}>
    <Text letra="figura" centro cor={cor}>
      {n}
    </Text>
    <Text letra="miudo" centro>
      {label}
    </Text>
  </Cartao>
);

function Lembrete({ jogo, faltam, mesa }: { jogo: number; faltam: number; mesa: Mesa }) {
  const { t } = useI18n();
  const [avisadas, setAvisadas] = useState<number | null>(null);
  const lembrar = useAcaoLocal(() =>
    mesa.agir(async (token) => {
      setAvisadas(null);
      setAvisadas((await apiEnviarLembrete(token, jogo)).contas);
      // Not awaited: the reminder has gone, whatever becomes of this.
      void mesa.carga.recarregar();
      return undefined;
    }, t('ficha.lembreteFalhou')),
  );
  if (faltam === 0 && avisadas === null) return null;
  return (
    <Pilha>
      {faltam > 0 && (
        <SecondaryButton
          icon="send"
          label={t('ficha.enviarLembrete', { n: faltam })}
          aFazer={lembrar.aFazer}
          onPress={() => lembrar.fazer()}
        />
      )}
      {avisadas !== null && (
        <Mensagem
          role="status"
          texto={avisadas > 0 ? t('ficha.lembreteEnviado', { n: avisadas }) : t('ficha.lembreteNinguem')}
          cor={avisadas > 0 ? 'bom' : 'aviso'}
        />
      )}
    </Pilha>
  );
}
