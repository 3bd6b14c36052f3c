/*
 * Makes a photo pressable and puts a camera badge on its corner. `foto` links it to the avatar
 * both ways: `existe` decides whether the address is used, and `saber` is handed down as
 * `aoSaber`. While `aFazer` holds, presses are disabled and the avatar is told so too.
 */
import { StyleSheet, View } from 'react-native';
import { Avatar } from './Avatar';
import { useAspeto } from './aspeto';
import { Icon } from './Icon';
import { Inicial } from './Inicial';
import { Toque } from './Toque';
import type { useVersaoDaFoto } from './useVersaoDaFoto';

interface Props {
  /** What a press does, for the screen reader. */
  label: string;
  nome: string;
  uri: string | null;
  foto: ReturnType<typeof useVersaoDaFoto>;
  size: number;
  dourado?: boolean;
  aFazer: boolean;
  onPress: () => void;
}

/** The own photo with a small camera on it: a press changes it. */
export function FotoEditavel({ label, nome, uri, foto, size, dourado, aFazer, onPress }: Props) {
  const { tokens } = useAspeto();
  // Only an explicit false drops the address; while `existe` has any other value, such as
  // undefined, `uri` is still passed on.
  return (
    <Toque aria-label={label} disabled={aFazer} onPress={onPress}>
      <Avatar uri={foto.existe === false ? null : uri} size={size} aFazer={aFazer} aoSaber={foto.saber}>
        <Inicial nome={nome} size={size} dourado={dourado} />
      </Avatar>
      <View style={[estilos.camara, { backgroundColor: tokens.accent, borderColor: tokens.bg }]}>
        <Icon name="camera" size={13} cor="onAccent" />
      </View>
    </Toque>
  );
}

/**
 * The badge sticks out 4 beyond the corner, and its border in the background colour parts it from
 * the photo.
 */
const estilos = StyleSheet.create({
  camara: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    borderWidth: 2,
  },
});
