import type { LinhaDeConvocatoria } from '@/data/api';
import { useTheme } from '@/shell/tema';
import { Fila, Pilha, Text, Toque } from '@/ui';
import { escolhido } from '@/ui/escolhido';
import { nomeCurto, nomeDe } from '../registos/nomes';

const VERDE = '#3FA45F';
const NO_VERDE = '#06140B';
const LADO = 52;

interface Props {
  label: string;
  linhas: readonly LinhaDeConvocatoria[];
  plantel: readonly LinhaDeConvocatoria[];
  /** The player chosen so far, or null. Only given where a tap chooses instead of recording. */
  marcado?: string | null;
  onPress: (atletaId: string) => void;
}

/** A round button for each player, under the question that they answer. */
export function Bolas({ label, linhas, plantel, marcado, onPress }: Props) {
  const { tokens } = useTheme();
  return (
    <Pilha role="group" aria-label={label}>
      <Text letra="forte">{label}</Text>
      <Fila quebra gap={0} style={{ rowGap: 8 }}>
        {linhas.map((linha) => {
          const nome = nomeDe(linha);
          const { nome: primeiro, inicial } = nomeCurto(linha, plantel);
          const ativo = linha.atleta_id === marcado;
          return (
            <Toque
              key={linha.atleta_id}
              testID="camisola"
              aria-label={nome}
              {...(marcado !== undefined && escolhido(ativo))}
              opacidade={0.6}
              onPress={() => onPress(linha.atleta_id)}
              style={{ width: '25%', maxWidth: 80, alignItems: 'center', gap: 3, paddingHorizontal: 2 }}
            >
              <Pilha
                style={{
                  width: LADO,
                  height: LADO,
                  borderRadius: LADO / 2,
                  justifyContent: 'center',
                  backgroundColor: ativo ? tokens.accent : VERDE,
                  // The chosen player's button has a border as well: an edition's accent may be green like the others.
                  borderWidth: ativo ? 3 : 0,
                  borderColor: tokens.text,
                }}
              >
                <Text letra="destaque" centro cor={ativo ? 'onAccent' : NO_VERDE} maxFontSizeMultiplier={1.3}>
                  {linha.numero ?? [...nome][0]}
                </Text>
              </Pilha>
              <Fila gap={0} style={{ maxWidth: '100%' }}>
                <Nome texto={primeiro} ativo={ativo} encolhe />
                {!!inicial && <Nome texto={`\u00A0${inicial}`} ativo={ativo} />}
              </Fila>
            </Toque>
          );
        })}
      </Fila>
    </Pilha>
  );
}

const Nome = ({ texto, ativo, encolhe }: { texto: string; ativo: boolean; encolhe?: boolean }) => (
  <Text
    letra="detalhe"
    cor="text"
    peso={ativo ? 800 : 500}
    numberOfLines={1}
    maxFontSizeMultiplier={1.2}
    style={{ flexShrink: encolhe ? 1 : 0 }}
  >
    {texto}
  </Text>
);
