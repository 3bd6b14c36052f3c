/*
 * Assembles the board's screen from the opened drawing, its editor and the measured canvas. The
 * drawing opened from the route's parameters feeds both the editor and the attaching flow, and the
 * editor's mode decides which controls appear. Size travels in a circle: the stage reports its
 * layout, `medida` keeps it, `useTela` derives the view from it, and that view goes back down to
 * the stage. Orientation only rearranges the same elements: dock, canvas and steps in a row, or
 * header, canvas, steps and dock in a column.
 */
import { useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { defaultField } from '@/catalogue/diagrama';
import { useParametros } from '@/shell/navegar';
import { useEcraQueRoda } from '@/shell/useEcraQueRoda';
import { useAspeto } from '@/ui/aspeto';
import { useEcrasCobertos } from '@/ui/coberturas';
import { ComJanela } from '@/ui/Janela';
import { Resguardo } from '@/ui/Resguardo';
import { FolhaAnexar } from '../anexar/FolhaAnexar';
import { useAnexar } from '../anexar/useAnexar';
import { Doca } from '../controlos/Doca';
import { Passos } from '../controlos/Passos';
import { MARGENS_AO_ALTO, MARGENS_DEITADO } from '../geometria/enquadramento';
import { useTela } from '../geometria/useTela';
import { LinhaDaAbertura } from '../guardar/LinhaDaAbertura';
import { useDesenho } from '../guardar/useDesenho';
import { Cabecalho } from './Cabecalho';
import { Folhas } from './Folhas';
import { Palco } from './Palco';
import { useEditor } from './useEditor';
import { useJanela } from './useJanela';

/** Where a coach draws an exercise and presents it. Without an exercise it is a draft, which is never saved. */
export function Prancheta() {
  useEcraQueRoda();
  const { tokens } = useAspeto();
  const insets = useSafeAreaInsets();
  const { ex, nome } = useParametros('prancheta');
  // Opened first, because both the attaching flow and the editor work on this same result.
  const aberto = useDesenho(ex, nome);
  const anexar = useAnexar(ex, nome, aberto);
  const editor = useEditor(aberto);
  const { desenho, modo, mostra, comFolha } = editor;

  const comAlerta = useEcrasCobertos();
  // It needs to know whether a sheet is open, so the editor has to come before it.
  const { largura, altura, deitado, comTeclado } = useJanela(comFolha);
  // Zero until the first layout event. `Tela` draws no picture and `Palco` no scale bar while the
  // width is 0, so the first render shows an empty canvas.
  const [medida, setMedida] = useState({ width: 0, height: 0 });
  // A drawing may lack a field for its current `mod`; the default one then stands in.
  const tela = useTela({
    mod: desenho.mod,
    template: editor.template,
    field: desenho.field?.[desenho.mod] ?? defaultField(desenho.mod),
    margens: deitado ? MARGENS_DEITADO : MARGENS_AO_ALTO,
    larguraEcra: medida.width,
    alturaEcra: medida.height,
    passos: desenho.steps,
    abertura: aberto.abertura,
    apresentar: editor.apresentar,
  });
  const medirTela = ({ nativeEvent: { layout } }: LayoutChangeEvent) => setMedida(layout);

  // One element with two possible places: above the canvas when upright, or handed to `Palco` to
  // float when lying down. When hidden it is `false`, which `Palco` reads as having no header to
  // measure or avoid.
  const cabecalho = mostra.cabecalho && (
    <Cabecalho
      editor={editor}
      aberto={aberto}
      nome={nome}
      deitado={deitado}
      largura={largura}
      onAjustar={tela.ajustar}
      onApresentar={() => editor.mudarDeModo('apresentar')}
    />
  );
  // This line never lies over the canvas: on the phone's side it would hide the goal.
  const linha = mostra.cabecalho && (
    <LinhaDaAbertura {...aberto} style={{ padding: 10, paddingTop: deitado ? 6 : 0 }} />
  );
  // Tools would promise edits that a drawing which hasn't opened doesn't take.
  const doca = mostra.ferramentas && !aberto.erro && !aberto.provisorio && (
    <Doca
      deitado={deitado}
      escolhida={editor.ferramenta}
      espaco={deitado ? altura : largura}
      registo={desenho.style}
      onEscolher={editor.escolherFerramenta}
      onAbrirGaveta={editor.abrirGaveta}
    />
  );
  // `exercicio` stays empty for a draft, and falls back to `ex` itself when the route brings no
  // name.
  const folhas = comFolha && (
    <Folhas editor={editor} exercicio={ex && (nome || ex)} aLerSessoes={anexar.aLer} onAnexar={anexar.comecar} />
  );

  // While the keyboard is up, `minHeight` keeps the column at least `altura` high instead of
  // letting it be squeezed, and the root's hidden overflow cuts off what sticks out. `Resguardo`
  // has a key made of four states, so a change in any of them mounts it afresh. Steps can be added
  // only while the tools are shown, though moving between them and playing stay available.
  return (
    <View style={{ flex: 1, overflow: 'hidden', backgroundColor: tokens.bg }}>
      <ComJanela janela={anexar.folha && <FolhaAnexar {...anexar.folha} />}>
        <ComJanela janela={folhas}>
          <View
            style={{
              flex: 1,
              flexDirection: deitado ? 'row' : 'column',
              minHeight: comTeclado ? altura : undefined,
              paddingTop: insets.top,
              paddingBottom: insets.bottom,
              paddingLeft: insets.left,
              paddingRight: insets.right,
            }}
          >
            {deitado ? doca : cabecalho}
            <View style={{ flex: 1 }}>
              {!deitado && linha}
              <Palco
                editor={editor}
                tela={tela}
                deitado={deitado}
                cabecalho={deitado && cabecalho}
                onLayout={medirTela}
              />
              {deitado && linha}
            </View>
            {mostra.passos && (
              <Passos
                deitado={deitado}
                total={editor.total}
                atual={editor.atual}
                aReproduzir={editor.aReproduzir}
                podeReproduzir={editor.podeReproduzir}
                onIr={editor.irPara}
                onNovo={mostra.ferramentas ? editor.novoPasso : undefined}
                onReproduzir={() => editor.reproduzir(!editor.aReproduzir)}
              />
            )}
            {!deitado && doca}
          </View>
        </ComJanela>
      </ComJanela>
      <Resguardo key={[comFolha, !!anexar.folha, comAlerta, modo].join()} />
    </View>
  );
}
