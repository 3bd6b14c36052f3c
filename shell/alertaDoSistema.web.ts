import type { Alerta } from './alerta';

export const alertaDoSistema = ({ title, message }: Alerta): void =>
  window.alert([title, message].filter(Boolean).join('\n\n'));
