/*
 * Finds the address of the signed-in user's photo and draws it, with the initial handed to
 * `Avatar` as its child. The address is loaded through `useCarregar`, so `uri` may still be
 * missing on the first draw.
 */
import { myPhotoUrl, photoUrl } from '@/data/api';
import { conhecidoNoServico, getMyAtleta } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { useCarregar } from '@/shell/carregar';
import { Avatar } from './Avatar';
import { versaoFoto } from './foto';
import { Inicial } from './Inicial';

async function enderecoDaFoto({ user }: Auth): Promise<string | null> {
  if (user.tipo !== 'atleta') return myPhotoUrl(user.id, versaoFoto());
  const atleta = await getMyAtleta(user.id);
  // No athlete, or one that `conhecidoNoServico` denies, gives null. A new version changes the
  // address, so a cached picture isn't taken for it.
  return atleta && (await conhecidoNoServico(atleta.id)) ? `${photoUrl(atleta.id)}?v=${versaoFoto()}` : null;
}

interface Props {
  initial: string;
  size?: number;
  dourado?: boolean;
}

/** The signed-in user's photo, else the initial. */
export function UserAvatar({ initial, size = 36, dourado = false }: Props) {
  const { dados: uri } = useCarregar(['foto'], enderecoDaFoto, { local: true });
  return (
    <Avatar nome={initial} uri={uri} size={size}>
      <Inicial nome={initial} size={size} dourado={dourado} />
    </Avatar>
  );
}
