import { Alert } from 'react-native';
import type { Alerta } from './alerta';

/** The phone's own dialog, for what happens before the app can draw one. */
export const alertaDoSistema = ({ title = '', message, buttons }: Alerta): void => Alert.alert(title, message, buttons);
