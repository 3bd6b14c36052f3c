import NetInfo from '@react-native-community/netinfo';

/**
 * Tells whether the phone has a network: soon after the call, and whenever that changes. A report may repeat the one
 * before. A connection that is not yet known to reach the internet counts as one that does.
 */
export const aoMudarRede = (ouvir: (comRede: boolean) => void): (() => void) =>
  NetInfo.addEventListener(({ isConnected, isInternetReachable }) =>
    ouvir(!!isConnected && isInternetReachable !== false),
  );
