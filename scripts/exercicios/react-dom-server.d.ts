/**
 * Declares only the one function that the sheets call.
 */
declare module 'react-dom/server' {
  export function renderToStaticMarkup(elemento: import('react').ReactNode): string;
}
