import { useEffect, useState } from 'react';
import { useI18n } from '@/shell/i18n';
import { type Cor, escreverNumero, Fila, Pilha, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { VEREDICTO_COR } from '@/ui/constantes';
import { A_ZERO, arrancarParar, segundos, type Tempo } from './tempo';

const TIQUE_MS = 33;

/** Times a test by hand; `onUsar` gets the seconds on show. */
export function Cronometro({ onUsar }: { onUsar: (segundos: number) => void }) {
  const { t } = useI18n();
  const [tempo, setTempo] = useState(A_ZERO);
  const aCorrer = tempo.inicio !== null;
  const alternar = () => setTempo(arrancarParar(tempo, Date.now()));
  return (
    <Pilha>
      <Digitos tempo={tempo} />
      {/* The button has a row of its own: it is pressed with the eyes on the athlete. */}
      {aCorrer ? (
        <Botao label={t('cronometro.stop')} cor="#FFFFFF" fundo={VEREDICTO_COR.mau} onPress={alternar} />
      ) : (
        <Botao label={t('cronometro.start')} cor="onAccent" fundo="accent" onPress={alternar} />
      )}
      <Fila>
        <Botao
          label={t('cronometro.reset')}
          cor="textMuted"
          borda="line"
          disabled={aCorrer}
          onPress={() => setTempo(A_ZERO)}
        />
        <Botao
          label={t('cronometro.useTime')}
          cor="accent"
          borda="accent"
          disabled={aCorrer || tempo.acumulado === 0}
          onPress={() => onUsar(segundos(tempo, Date.now()))}
        />
      </Fila>
    </Pilha>
  );
}

/** The ticks live here, so that they redraw nothing else. */
function Digitos({ tempo }: { tempo: Tempo }) {
  const [agora, setAgora] = useState(0);
  useEffect(() => {
    if (tempo.inicio === null) return;
    const tiques = setInterval(() => setAgora(Date.now()), TIQUE_MS);
    return () => clearInterval(tiques);
  }, [tempo.inicio]);
  return (
    <Text role="timer" letra="figura" centro style={{ fontSize: 40, fontVariant: ['tabular-nums'] }}>
      {escreverNumero(segundos(tempo, agora).toFixed(2))}
      <Text letra="titulo" cor="textMuted">
        {' s'}
      </Text>
    </Text>
  );
}

interface BotaoProps {
  label: string;
  cor: Cor;
  fundo?: Cor;
  borda?: Cor;
  disabled?: boolean;
  onPress: () => void;
}

function Botao({ label, cor, fundo, borda, disabled, onPress }: BotaoProps) {
  const { pintar } = useAspeto();
  return (
    <Toque
      disabled={disabled}
      onPress={onPress}
      style={[
        { justifyContent: 'center', borderRadius: 11, paddingHorizontal: 8 },
        fundo && { minHeight: 56, backgroundColor: pintar(fundo) },
        borda && { flex: 1, minHeight: 44, borderWidth: 1, borderColor: pintar(borda) },
        disabled && { opacity: 0.4 },
      ]}
    >
      <Text letra={fundo ? 'destaque' : 'forte'} cor={cor} centro>
        {label}
      </Text>
    </Toque>
  );
}
