import * as LocalAuthentication from 'expo-local-authentication';

export const temSensor = (): Promise<boolean> => LocalAuthentication.hasHardwareAsync();

export const temBiometriaRegistada = (): Promise<boolean> => LocalAuthentication.isEnrolledAsync();

/** Shows the phone's own prompt; true when the person passed it. */
export async function autenticar(mensagem: string, cancelar: string): Promise<boolean> {
  return (await LocalAuthentication.authenticateAsync({ promptMessage: mensagem, cancelLabel: cancelar })).success;
}
