import { textoDe, type Vista, visiveis } from './vistas';

const CONTROLO = /^(button|tab|radio|link|switch|checkbox|slider)$/;

/** Handlers that the native side doesn't hear of by themselves. */
const SEM_EVENTO = /^on(Layout|Accessibility)/;

const papelDe = ({ props }: Vista): string | undefined => props.role ?? props.accessibilityRole;

/** What a screen reader calls a view: its description, or else the texts in it. */
export const nomeDe = (vista: Vista): string =>
  vista.identidade.descricao ?? vista.props['aria-label'] ?? textoDe(vista).trim();

export const ehControlo = (vista: Vista): boolean =>
  vista.tipo === 'AndroidSwitch' || CONTROLO.test(papelDe(vista) ?? '');

/**
 * Whether Android makes a view of this one that holds its children. One that only lays out is left out, and its
 * children go to its parent (`ViewShadowNode.cpp` in React Native).
 */
function guardaOsFilhos({ tipo, props }: Vista): boolean {
  if (tipo !== 'RCTView') return tipo !== 'RCTVirtualText';
  return (
    props.collapsable === false ||
    props.accessible ||
    !!props.nativeID ||
    /^(none|box-only)$/.test(props.pointerEvents) ||
    (props.opacity ?? 1) !== 1 ||
    !!props.transform?.length ||
    (props.zIndex !== undefined && props.position !== 'static') ||
    /^(hidden|scroll)$/.test(props.overflow) ||
    !!props.accessibilityElementsHidden ||
    !!props.accessibilityViewIsModal ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    !!props.elevation ||
    Object.keys(props).some((nome) => /^on[A-Z]/.test(nome) && props[nome] && !SEM_EVENTO.test(nome))
  );
}

/** What keeps somebody with a screen reader from using the views in sight. */
export function faltasDeAcesso(vistas: readonly Vista[]): string[] {
  const caladas = new Set(
    vistas.filter(({ props }) => props.importantForAccessibility === 'no-hide-descendants').flatMap(visiveis),
  );
  return vistas
    .filter((vista) => !caladas.has(vista))
    .flatMap((vista) => {
      const { props, tipo, filhos } = vista;
      const papel = papelDe(vista);
      const dita = [papel, props.accessibilityLabel, props.accessibilityLiveRegion].filter((o) => o && o !== 'none');
      const quem = `${dita.join(' ')} "${textoDe(vista).slice(0, 80)}"`;
      if (ehControlo(vista) && props.accessible !== false && !nomeDe(vista)) return `A control without a name: ${quem}`;
      if (tipo === 'AndroidTextInput' && !(nomeDe(vista) || props.placeholder || props.accessibilityLabelledBy))
        return `A field without a name: ${quem}`;
      // A link inside a text is read without a view of its own.
      if (dita.length && filhos.length && !guardaOsFilhos(vista) && papel !== 'link')
        return `Android leaves out this view, and what it says with it: ${quem}`;
      return [];
    });
}
