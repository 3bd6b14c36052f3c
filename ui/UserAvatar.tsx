import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myPhotoUrl, photoUrl } from '@/data/api';
import { getMyAtleta } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { useCarregar } from '@/shell/carregar';
import { useAspeto } from './aspeto';
import { ON_GOLD } from './constantes';
import { Dourado } from './Dourado';
import { FotoComToken } from './FotoComToken';
import { type FotoProps, versaoFoto } from './foto';
import { Text } from './Text';

async function enderecoDaFoto({ user }: Auth): Promise<string | null> {
  if (user.tipo !== 'atleta') return myPhotoUrl(user.id, versaoFoto());
  const atleta = await getMyAtleta(user.id);
  return atleta ? `${photoUrl(atleta.id)}?v=${versaoFoto()}` : null;
}

interface Props {
  initial: string;
  size?: number;
  dourado?: boolean;
}

/** The signed-in user's photo, else the initial. */
export function UserAvatar({ initial, size = 36, dourado = false }: Props) {
  const { dados } = useCarregar(['foto'], async (auth) => ({ uri: await enderecoDaFoto(auth), token: auth.token }));
  const disco = { width: size, height: size, borderRadius: size / 2 };
  const inicial = <Inicial letra={initial.charAt(0).toUpperCase() || '?'} size={size} dourado={dourado} />;
  if (!dados?.uri) return inicial;
  return (
    <Foto key={dados.uri} uri={dados.uri} token={dados.token} style={disco}>
      {inicial}
    </Foto>
  );
}

/** Its children stand in for a photo that fails to load, until the address changes. */
function Foto({ children, ...foto }: FotoProps & { children: ReactNode }) {
  const [falhou, setFalhou] = useState(false);
  return falhou ? children : <FotoComToken {...foto} onError={() => setFalhou(true)} />;
}

function Inicial({ letra, size, dourado }: { letra: string; size: number; dourado: boolean }) {
  const { tokens, cores } = useAspeto();
  const disco = [estilos.centro, { width: size, height: size, borderRadius: size / 2 }];
  const fontSize = size * 0.38;
  if (dourado) {
    return (
      <Dourado style={disco}>
        <Text style={{ fontSize, fontWeight: 700, color: ON_GOLD }}>{letra}</Text>
      </Dourado>
    );
  }
  return (
    <View style={[disco, { borderWidth: 1, backgroundColor: cores.disco, borderColor: cores.borda }]}>
      <Text style={{ fontSize, fontWeight: 600, color: tokens.accent }}>{letra}</Text>
    </View>
  );
}

const estilos = StyleSheet.create({ centro: { alignItems: 'center', justifyContent: 'center' } });
