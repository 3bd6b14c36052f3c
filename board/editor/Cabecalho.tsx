/*
 * Draws the editor's header: the way back, the titles, the chips, the commands and, unless the
 * drawing is a draft, the save button. Upright, the commands form a second row; lying down they
 * join the first, which may then wrap. It keeps no state: the step and the toggles come from
 * editor, the state of saving from aberto, and presses go to their methods or to the parent's
 * callbacks. The subtitle and the save button both count alterado or emEspera as unsaved.
 */
import { StyleSheet, View } from 'react-native';
import { Fila, Icon, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Chips } from '../controlos/Chips';
import { Glifo } from '../controlos/Glifo';
import type { GlifoDeControlo } from '../controlos/glifos.dados';
import { Quadrado } from '../controlos/Quadrado';
import type { DesenhoAberto } from '../guardar/useDesenho';
import type { Editor } from './useEditor';

/** Below this width the chips and all four buttons don't fit one row. */
const ESTREITO = 360;

interface Props {
  editor: Editor;
  aberto: DesenhoAberto;
  nome?: string;
  deitado: boolean;
  largura: number;
  onAjustar: () => void;
  onApresentar: () => void;
}

/** Upright, the buttons stand beside the chips: in the title's row they would leave no room for the title. */
export function Cabecalho({ editor, aberto, nome, deitado, largura, onAjustar, onApresentar }: Props) {
  const { tokens } = useAspeto();
  const { desenho } = editor;
  const { rascunho } = aberto;
  // The gap between the commands is 44 − lado, which matches the area that Quadrado answers on: a
  // button of 38 reaches 3 further on each side, and with a gap of 6 two neighbours meet without
  // overlapping.
  const lado = deitado ? 36 : 38;
  // With aceso only the outline takes the accent; the button isn't filled, as it would be with
  // cheio.
  const botao = (rotulo: string, glifo: GlifoDeControlo, onPress: () => void, aceso = false) => (
    <Quadrado
      rotulo={rotulo}
      lado={lado}
      onPress={onPress}
      desenhar={(cor) => <Glifo id={glifo} tam={19} cor={aceso ? tokens.accent : cor} />}
    />
  );
  const anotado = !!(desenho.cat || desenho.notes);
  // Made once and placed in one of two spots: among the commands, or in the title's row when the
  // screen is narrow.
  const diagrama = botao('Diagrama: competência e notas', 'info', editor.abrirDiagrama, anotado);
  // Upright at 359 the diagram's button moves up beside the title, while at 360 it stays with the
  // others. Lying down the width doesn't matter, as the row can wrap.
  const estreito = !deitado && largura < ESTREITO;

  const comandos = (
    <Fila entre gap={deitado ? 16 : 0}>
      <Chips
        grelha={editor.grelha}
        fantasma={editor.fantasma}
        podeFantasma={editor.atual > 0}
        registo={desenho.style}
        onCampo={editor.abrirCampo}
        onGrelha={editor.trocarGrelha}
        onFantasma={editor.trocarFantasma}
        onRegisto={editor.trocarRegisto}
      />
      <Fila gap={44 - lado}>
        {botao('Ajustar o enquadramento', 'ajustar', onAjustar)}
        {!estreito && diagrama}
        {botao('Foco para desenhar', 'foco', () => editor.mudarDeModo('foco'))}
        {botao('Apresentar', 'apresentar', onApresentar)}
        {deitado && !rascunho && <Gravar aberto={aberto} lado={lado} />}
      </Fila>
    </Fila>
  );

  return (
    <View style={deitado ? estilos.deitado : estilos.aoAlto}>
      <Fila quebra={deitado} style={{ rowGap: 0 }}>
        <Quadrado
          rotulo="Voltar"
          lado={lado}
          onPress={editor.sair}
          desenhar={() => <Icon name="chevron-left" size={20} cor="text" />}
        />
        {/* Its height is fixed, or the canvas would be framed anew under the finger when the subtitle grows. */}
        <View style={[estilos.titulos, deitado && { height: 44 }]}>
          <Text
            role="heading"
            letra="forte"
            peso={700}
            numberOfLines={deitado ? 1 : 2}
            maxFontSizeMultiplier={1.1}
            style={{ lineHeight: 16 }}
          >
            {nome || 'Prancheta'}
          </Text>
          <Text
            letra="miudo"
            cor={deitado ? 'text' : undefined}
            numberOfLines={2}
            maxFontSizeMultiplier={1.1}
            style={{ lineHeight: 13 }}
          >
            {subtitulo(editor, aberto)}
          </Text>
        </View>
        {estreito && diagrama}
        {deitado ? comandos : !rascunho && <Gravar aberto={aberto} lado={lado} />}
      </Fila>
      {!deitado && comandos}
    </View>
  );
}

/**
 * The order of the tests matters: opening hides all the rest, and a draft returns before the
 * unsaved mark is considered. With atual 1, total 3 and a single piece, a saved drawing reads
 * "Passo 2 de 3 · 1 peça".
 */
function subtitulo({ atual, total, passo }: Editor, { aAbrir, alterado, emEspera, rascunho }: DesenhoAberto): string {
  if (aAbrir) return 'A abrir o desenho…';
  const onde = `Passo ${atual + 1} de ${total} · ${passo.length} ${passo.length === 1 ? 'peça' : 'peças'}`;
  if (rascunho) return `${onde} · rascunho, não grava`;
  return alterado || emEspera ? `${onde} · por gravar` : onde;
}

/**
 * The fill tells whether something is unsaved, but only a save under way or a drawing that can't
 * be edited disables the button. The width of 72 replaces the square's because Quadrado applies
 * the caller's style last; the height stays at lado.
 */
function Gravar({ aberto, lado }: { aberto: DesenhoAberto; lado: number }) {
  const { tokens } = useAspeto();
  const { aGravar, editavel, gravar } = aberto;
  const parado = aGravar || !editavel;
  const alterado = aberto.alterado || aberto.emEspera;
  return (
    <Quadrado
      rotulo="Gravar o desenho"
      lado={lado}
      cheio={alterado}
      disabled={parado}
      onPress={gravar}
      style={{ width: 72, borderColor: tokens.accent, opacity: parado ? 0.6 : 1 }}
      desenhar={() => (
        <Text
          letra="detalhe"
          peso={700}
          cor={alterado ? 'onAccent' : 'accent'}
          numberOfLines={1}
          maxFontSizeMultiplier={1}
        >
          {aGravar ? 'A gravar…' : 'Gravar'}
        </Text>
      )}
    />
  );
}

/**
 * At normal letter size the 58 of titulos holds two title lines of 16 and two subtitle lines of
 * 13. Lying down the title has one line, so 16 + 26 = 42 fits in 44.
 */
const estilos = StyleSheet.create({
  aoAlto: { gap: 2, paddingHorizontal: 10, paddingBottom: 8 },
  deitado: { paddingHorizontal: 8 },
  titulos: { flexGrow: 1, flexBasis: 96, height: 58, justifyContent: 'center' },
});
