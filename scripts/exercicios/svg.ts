// The drawing components for a script without a phone: the browser's own elements of the same names and properties.
import { createElement } from 'react';

const elemento = (nome: string) => (props: object) => createElement(nome, props);

export const Circle = elemento('circle');
export const Defs = elemento('defs');
export const Ellipse = elemento('ellipse');
export const G = elemento('g');
export const LinearGradient = elemento('linearGradient');
export const Path = elemento('path');
export const Pattern = elemento('pattern');
export const Polygon = elemento('polygon');
export const Rect = elemento('rect');
export const Stop = elemento('stop');
export const Text = elemento('text');
export default elemento('svg');
