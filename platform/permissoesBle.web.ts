import { lembrar, painel, telefone } from './telefone.web';

/** As on a phone, a grant is remembered, and after a refusal the person is asked again. */
export async function pedirPermissoesBle(): Promise<boolean> {
  if (telefone.permissaoDeBluetooth !== 'undetermined') return telefone.permissaoDeBluetooth === 'granted';
  const permite = await painel(
    'Dispositivos próximos',
    'A app pode encontrar telemóveis por perto e ligar-se a eles?',
    [
      { rotulo: 'Permitir', valor: true },
      { rotulo: 'Não permitir', valor: false },
    ],
  );
  if (permite) {
    telefone.permissaoDeBluetooth = 'granted';
    lembrar();
  }
  return permite;
}
