import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useLogin } from '@/shell/login';
import { useAspeto } from './aspeto';
import { Espera } from './Carregado';
import { FotoComToken } from './FotoComToken';
import { iniciais } from './iniciais';
import { Text } from './Text';

interface Props {
  nome?: string;
  /** A picture of the server's, fetched with the login's token. */
  uri?: string | null;
  size?: number;
  /** With rounded corners instead of round, for an emblem. */
  quadrado?: boolean;
  /** While the picture is being changed: it pales, or a spinner stands in for it. */
  aFazer?: boolean;
  /** Tells whether there is a picture, once it has come or failed to. */
  aoSaber?: (existe: boolean) => void;
  style?: StyleProp<ViewStyle>;
  /** What stands in for the picture, in place of the name's initials. */
  children?: ReactNode;
}

/** Somebody's picture; their initials until it has come, and when there is none. */
export function Avatar({ nome = '', uri, size = 40, quadrado, aFazer, aoSaber, style, children }: Props) {
  const { tokens } = useAspeto();
  const token = useLogin()?.token;
  const [falhada, setFalhada] = useState<string>();
  const [chegada, setChegada] = useState<string>();
  const forma = { width: size, height: size, borderRadius: size / (quadrado ? 4 : 2) };
  const comFoto = !!uri && !!token && uri !== falhada;
  const substituto = aFazer ? <Espera pequena /> : children;
  const saber = (existe: boolean) => {
    (existe ? setChegada : setFalhada)(uri ?? undefined);
    aoSaber?.(existe);
  };
  return (
    <View
      aria-hidden
      style={[forma, { alignItems: 'center', justifyContent: 'center', backgroundColor: tokens.accentSoft }, style]}
    >
      {!(comFoto && uri === chegada) &&
        (substituto ?? (
          <Text cor="accent" peso={700} allowFontScaling={false} style={{ fontSize: size * 0.33 }}>
            {iniciais(nome)}
          </Text>
        ))}
      {comFoto && (
        <FotoComToken
          uri={uri}
          token={token}
          onLoad={() => saber(true)}
          onError={() => saber(false)}
          style={[forma, { position: 'absolute' }, aFazer && { opacity: 0.4 }]}
        />
      )}
    </View>
  );
}
