/*
 * Lets the user change the pitch that a drawing stands on. Nothing is kept here: values come from
 * `desenho`, and each choice goes up through a callback and returns as new props. Mode and corner
 * side travel as partial drawings through `onMudar`, sizes through `onTerreno` with the mode they
 * belong to. Because `Terreno` is keyed by the mode, a switch unmounts it, and a size still being
 * typed is then reported for the mode being left.
 */
import {
  type Diagrama,
  defaultField,
  type Terreno as Medidas,
  MOD_IDS,
  type ModId,
  modDims,
  modInfo,
  type Passo,
} from '@/catalogue/diagrama';
import { Fila, Text } from '@/ui';
import { Folha } from '../controlos/Folha';
import { Legenda } from '../controlos/Legenda';
import { Linha } from '../controlos/Linha';
import type { TemplateId } from '../geometria/templates';
import { Opcao } from './Opcao';
import { Terreno } from './Terreno';
import { Vistas } from './Vistas';

/**
 * The number is the value stored in `ladoCanto`: −1 and 1 are the sides, 0 is both.
 */
const LADOS = [
  [-1, 'Canto esquerdo'],
  [1, 'Canto direito'],
  [0, 'Os dois'],
] as const;

interface Props {
  desenho: Diagrama;
  /** The template and the step that show. */
  template: TemplateId;
  passo: Passo;
  onMudar: (partes: Partial<Diagrama>) => void;
  onTerreno: (mod: ModId, medidas: Medidas) => void;
  onTemplate: (template: TemplateId) => void;
  onFechar: () => void;
}

/** The pitch under a drawing: its mode, its size, the corner's side and the template. */
export function FolhaCampo({ desenho, template, passo, onMudar, onTerreno, onTemplate, onFechar }: Props) {
  // A drawing without a corner side counts as 0, so «Os dois» shows as chosen.
  const { mod, field, ladoCanto = 0 } = desenho;
  // Sizes are kept per mode, so one that was never set falls back to that mode's default.
  const medidas = field?.[mod] ?? defaultField(mod);
  return (
    <Folha titulo="Campo" onFechar={onFechar}>
      <Legenda texto="Modalidade" />
      {MOD_IDS.map((id) => {
        // Each row reads its own mode's stored size, not the one in use.
        const dims = modDims(id, field?.[id]);
        // The title already shows the label, so its prefix is cut from the note; if the prefix
        // isn't there, the text stays whole.
        const nota = modInfo(dims).replace(`${dims.label} · `, '');
        return (
          <Linha key={id} titulo={dims.label} nota={nota} escolhida={id === mod} onPress={() => onMudar({ mod: id })} />
        );
      })}
      <Terreno key={mod} mod={mod} medidas={medidas} onMudar={(novas) => onTerreno(mod, novas)} />
      {(template === 'canto' || template === 'cantoF') && (
        <>
          <Legenda texto="Bate-se de" />
          <Fila style={{ alignItems: 'stretch' }}>
            {LADOS.map(([lado, texto]) => (
              <Opcao
                key={lado}
                texto={texto}
                escolhida={lado === ladoCanto}
                onPress={() => onMudar({ ladoCanto: lado })}
              />
            ))}
          </Fila>
          <Text letra="detalhe">
            O 1.º poste é o mais próximo de quem bate, e troca com o lado. Com os dois cantos, nenhum é o primeiro: os
            dois dizem só «poste».
          </Text>
        </>
      )}
      <Vistas
        escolhido={template}
        mod={mod}
        field={medidas}
        passo={passo}
        ladoCanto={ladoCanto}
        onEscolher={onTemplate}
      />
    </Folha>
  );
}
