/** The service of a room; also the key of the room's code in what the host advertises. */
export const OQ_SERVICE_UUID = '6b1d0001-4b4a-4b4a-8e2a-6b1d6b1d0001';
/** From the host to all guests, by notification. */
export const OQ_TX_CHAR_UUID = '6b1d0002-4b4a-4b4a-8e2a-6b1d6b1d0002';
/** From a guest to the host, written with response. */
export const OQ_RX_CHAR_UUID = '6b1d0003-4b4a-4b4a-8e2a-6b1d6b1d0003';

export const BLE_FALLBACK_MTU = 23;
export const BLE_PREFERRED_MTU = 247;
/** What the protocol's own header takes of each packet. */
export const BLE_ATT_OVERHEAD = 3;

/** A reaction room over Bluetooth: how far ahead the host schedules, and how a guest finds the room's clock. */
export const BLE_TUNING = { leadMs: 1200, clockSyncRounds: 11, interProbeDelayMs: 60 } as const;

/** The transports' own events; no handler gets them. */
export const TIME_REQ = '__time_req';
export const TIME_RES = '__time_res';
