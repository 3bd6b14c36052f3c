/** On the phone animations run beside the app's own code; the browser has no such engine. */
export const MOTOR = { useNativeDriver: process.env.EXPO_OS !== 'web' };
