/*
 * Edits a pitch's length and width as free text and reports them as numbers. While someone types,
 * the text lives in `escrito`; leaving a field or unmounting passes it through `fixField`, sends
 * the result to `onMudar` and shows the message that came with it. The default button skips that
 * check and drops the draft.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import {
  defaultField,
  fixField,
  fmt,
  type Terreno as Medidas,
  type ModId,
  modDims,
  RANGES,
} from '@/catalogue/diagrama';
import { Fila, Input, Mensagem, Pilha, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { Legenda } from '../controlos/Legenda';
import { Opcao } from './Opcao';

/**
 * Kept as text so that half-typed values such as «102,» survive until they are confirmed.
 */
type Textos = Record<keyof Medidas, string>;

/** As far as the text is a number, with a comma or a point. */
const ler = (texto: string) => Number.parseFloat(texto.replace(',', '.'));

interface Props {
  mod: ModId;
  medidas: Medidas;
  onMudar: (medidas: Medidas) => void;
}

/** The size of the pitch in one mode. What is still being typed counts when it goes, so give it the mode as its key. */
export function Terreno({ mod, medidas, onMudar }: Props) {
  // Null means that nothing is being typed and the fields follow `medidas`.
  const [escrito, setEscrito] = useState<Textos | null>(null);
  const [correcao, setCorrecao] = useState('');
  // Both sides are always filled, so editing one carries the other along unchanged.
  const textos = escrito ?? { L: String(medidas.L), W: String(medidas.W) };
  const { Lmin, Lmax, Wmin, Wmax, gap } = RANGES[mod];

  // Clearing the draft makes the fields show `medidas` again and keeps unmounting from confirming
  // the same text twice. Without a message, an earlier correction disappears.
  function usar(novas: Medidas, mensagem = '') {
    setEscrito(null);
    setCorrecao(mensagem);
    onMudar(novas);
  }
  // «102,5» is read as 102.5, and text without a leading number as NaN; `fixField` gets either
  // one.
  function confirmar() {
    const { field, message } = fixField(mod, { L: ler(textos.L), W: ler(textos.W) });
    usar(field, message);
  }
  // An effect event sees the latest draft and `onMudar`; a plain closure in the effect below would
  // keep the null draft of the first render.
  const aoFechar = useEffectEvent(() => {
    if (escrito) confirmar();
  });
  // With no dependencies, the cleanup waits for the unmount instead of running after each key.
  useEffect(() => () => aoFechar(), []);

  const campo = (lado: keyof Medidas, nome: string, min: number, max: number) => (
    <Pilha gap={4} style={{ flex: 1 }}>
      <Text letra="miudo">{porPontos(nome, semPartir(`${fmt(min)}–${fmt(max)} m`))}</Text>
      <Input
        aria-label={`${nome} do campo, em metros`}
        inputMode="decimal"
        disableFullscreenUI
        value={textos[lado]}
        onChangeText={(texto) => setEscrito({ ...textos, [lado]: texto })}
        onBlur={confirmar}
      />
    </Pilha>
  );
  return (
    <>
      <Legenda texto={`Terreno · ${modDims(mod).label}`} />
      <Fila style={{ alignItems: 'flex-end' }}>
        {campo('L', 'Comprimento', Lmin, Lmax)}
        {campo('W', 'Largura', Wmin, Wmax)}
      </Fila>
      <Fila>
        <Opcao texto="Padrão" onPress={() => usar(defaultField(mod))} />
      </Fila>
      <Mensagem texto={correcao} cor="accent" />
      <Text letra="detalhe">
        {`Baliza, áreas, marca de grande penalidade, arco e canto são fixos por regulamento e não mudam com o tamanho do campo. A largura tem de ficar pelo menos ${fmt(gap)} m abaixo do comprimento.`}
      </Text>
    </>
  );
}
