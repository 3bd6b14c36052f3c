import type { RoomTransport } from '@/ble/deviceMessage';
import { type AparelhoBle, ESTE_APARELHO } from '@/ble/ligar';
import { REVERB_CONFIG, type TempoReal } from '@/data/api';
import { agora } from '@/platform/instantes';
import { pedirPermissoesBle } from '@/platform/permissoesBle';
import { aoMudarRede } from '@/platform/rede';
import { ReverbTransport } from '../ligacao/ReverbTransport';

/** What a room takes from the phone, beside its records and the API. A simulated phone brings its own. */
export interface AmbienteDaSala {
  /** The Bluetooth, the wall clock and chance. */
  aparelho: AparelhoBle;
  monotonic: () => number;
  pedirPermissoesBle: () => Promise<boolean>;
  tempoReal: TempoReal | null;
  criarCanal: (...com: ConstructorParameters<typeof ReverbTransport>) => RoomTransport;
  aoMudarRede: typeof aoMudarRede;
}

export const ESTE_TELEFONE: AmbienteDaSala = {
  aparelho: ESTE_APARELHO,
  monotonic: agora,
  pedirPermissoesBle,
  tempoReal: REVERB_CONFIG,
  criarCanal: (...com) => new ReverbTransport(...com),
  aoMudarRede,
};
