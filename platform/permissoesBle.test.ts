/*
 * Checks which permissions are asked for on each side of Android level 31, and that a single
 * refusal makes the whole answer false.
 */
import { expect, test, vi } from 'vitest';
import { pedirPermissoesBle } from './permissoesBle.ts';

/**
 * `vi.mock` is lifted above the imports, so the object that its factory returns must be hoisted
 * too.
 */
const android = vi.hoisted(() => ({
  Platform: { Version: 0 },
  PermissionsAndroid: {
    PERMISSIONS: {
      BLUETOOTH_SCAN: 'scan',
      BLUETOOTH_CONNECT: 'connect',
      BLUETOOTH_ADVERTISE: 'advertise',
      ACCESS_FINE_LOCATION: 'location',
    },
    RESULTS: { GRANTED: 'granted' },
    requestMultiple: vi.fn(),
  },
}));
vi.mock('react-native', () => android);

test.each([
  [30, { location: 'granted' }, true],
  [31, { scan: 'granted', connect: 'granted', advertise: 'granted' }, true],
  [35, { scan: 'granted', connect: 'granted', advertise: 'never_ask_again' }, false],
])('Android level %i is asked for %j', async (versao, respostas, dadas) => {
  android.Platform.Version = versao;
  android.PermissionsAndroid.requestMultiple.mockResolvedValue(respostas);
  expect(await pedirPermissoesBle()).toBe(dadas);
  // The keys of each row double as the expected request, so their order matters.
  expect(android.PermissionsAndroid.requestMultiple).toHaveBeenLastCalledWith(Object.keys(respostas));
});
