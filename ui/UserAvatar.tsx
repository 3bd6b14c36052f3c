import { type ReactNode, useState } from 'react';
import { myPhotoUrl, photoUrl } from '@/data/api';
import { getMyAtleta } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { useCarregar } from '@/shell/carregar';
import { FotoComToken } from './FotoComToken';
import { type FotoProps, versaoFoto } from './foto';
import { Inicial } from './Inicial';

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
  const inicial = <Inicial nome={initial} size={size} dourado={dourado} />;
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
