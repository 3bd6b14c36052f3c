/*
 * Lists the called-up athletes with their role, their minutes and a bar of the stretches they
 * spent on the pitch. The order and the scale are worked out once from the whole sheet, and each
 * row then receives its own account, looked up by athlete id.
 */
import { View } from 'react-native';
import type { ContaDoAtleta, DadosDaFicha, LinhaDeConvocatoria } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Pilha, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Titulo } from '../Titulo';
import { escalaDe, type Nomes, papelNoJogo, porMinutosJogados, textoDaConta, trocosDaBarra } from './leitura';

export function MinutosPorAtleta({ ficha, nomes }: { ficha: DadosDaFicha; nomes: Nomes }) {
  const { t } = useI18n();
  const linhas = porMinutosJogados(ficha);
  // Shared by all the rows: with a scale for each athlete, the bars couldn't be compared.
  const escala = escalaDe(ficha);
  return (
    <>
      <Titulo>{t('ficha.minutosTitulo')}</Titulo>
      <Text letra="nota">{t(ficha.jogo.ficha_fechada_em ? 'ficha.minutosNaCarga' : 'ficha.minutosAoFechar')}</Text>
      {linhas.length === 0 ? (
        <Text letra="nota">{t('ficha.ninguemConvocado')}</Text>
      ) : (
        <Cartao gap={16}>
          {linhas.map((linha) => (
            <Atleta
              key={linha.atleta_id}
              linha={linha}
              escala={escala}
              nome={nomes(linha.atleta_id)}
              conta={ficha.contas?.[linha.atleta_id]}
            />
          ))}
        </Cartao>
      )}
    </>
  );
}

interface AtletaProps {
  linha: LinhaDeConvocatoria;
  nome: string;
  /**
   * Undefined when the sheet has no account for this athlete; the row then shows a dash for the
   * minutes, an empty bar and no line of detail.
   */
  conta: ContaDoAtleta | undefined;
  escala: number;
}

function Atleta({ linha, nome, conta, escala }: AtletaProps) {
  const { t } = useI18n();
  const { cores, tokens } = useAspeto();
  const registo = conta && textoDaConta(conta, linha.golos_sofridos);
  // Only a missing number is left out, so 0 would be printed; a captain with number 10 reads "10 ·
  // name (C)". In the bar, `inicio` is both the position and the key, so two stretches of one
  // athlete mustn't start at the same point.
  return (
    <Pilha testID="minutos" gap={5}>
      <Fila>
        <Text letra="forte" style={{ flex: 1 }}>
          {`${linha.numero == null ? '' : `${linha.numero} · `}${nome}${linha.capitao ? ' (C)' : ''}`}
        </Text>
        <Text letra="miudo">{t(papelNoJogo(linha, conta))}</Text>
        <Text letra="titulo" style={{ minWidth: 30, textAlign: 'right' }}>{`${conta?.minutos ?? '–'}'`}</Text>
      </Fila>
      <View
        accessible
        role="img"
        aria-label={t('ficha.emCampo')}
        style={{ height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: cores.borda }}
      >
        {trocosDaBarra(conta?.intervalos ?? [], escala).map(({ inicio, largura }) => (
          <View
            key={inicio}
            style={{
              position: 'absolute',
              left: `${inicio}%`,
              width: `${largura}%`,
              height: '100%',
              backgroundColor: tokens.accent,
            }}
          />
        ))}
      </View>
      {!!registo && <Text letra="detalhe">{registo}</Text>}
    </Pilha>
  );
}
