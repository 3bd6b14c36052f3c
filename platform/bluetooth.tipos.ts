export interface Subscricao {
  remove(): void;
}

/** The app's own native module, which makes the phone a host. Values are base64. */
export interface OrvelBlePeripheral {
  /** Offers the service, and advertises its UUID with the room's code as its service data, one byte a character. */
  startAdvertising(serviceUuid: string, roomCode: string, txUuid: string, rxUuid: string): Promise<void>;
  /** Sends to every guest that has subscribed. */
  notifyTx(base64: string): Promise<void>;
  /** The packet size that fits every guest; 0 when there is no guest. */
  negotiatedMtu(): number;
  stop(): Promise<void>;
  /** Without `deviceId`, guests that write at the same time can spoil each other's messages. */
  addListener(evento: 'onRxWrite', ouvinte: (escrito: { base64: string; deviceId?: string }) => void): Subscricao;
}

/** A device that a scan has found. */
export interface Anuncio {
  id: string;
  serviceUUIDs: string[] | null;
  serviceData: Record<string, string> | null;
}

type Relato<T> = (erro: Error | null, valor: T | null) => void;

/** As much of the guest library's manager as the app uses. */
export interface GestorBle {
  startDeviceScan(
    filtro: null,
    opcoes: { allowDuplicates: boolean; scanMode?: number },
    ouvinte: Relato<Anuncio>,
  ): Promise<void>;
  stopDeviceScan(): Promise<void>;
  connectToDevice(id: string): Promise<unknown>;
  requestMTUForDevice(id: string, mtu: number): Promise<{ mtu?: number | null }>;
  discoverAllServicesAndCharacteristicsForDevice(id: string): Promise<unknown>;
  monitorCharacteristicForDevice(
    id: string,
    servico: string,
    caracteristica: string,
    ouvinte: Relato<{ value: string | null }>,
  ): Subscricao;
  writeCharacteristicWithResponseForDevice(
    id: string,
    servico: string,
    caracteristica: string,
    base64: string,
  ): Promise<unknown>;
  onDeviceDisconnected(id: string, ouvinte: () => void): Subscricao;
  cancelDeviceConnection(id: string): Promise<unknown>;
  /** The state is `PoweredOn` while Bluetooth can be used. */
  onStateChange(ouvinte: (estado: string) => void, comOAtual: boolean): Subscricao;
  /** May be called more than once. */
  destroy(): Promise<void>;
}

export interface Bluetooth {
  /** Null in a build without it. */
  getOrvelBleModule(): OrvelBlePeripheral | null;
  criarGestorBle(): GestorBle;
}

/** The library's `errorCode` of failures that a person can mend. */
export const CODIGOS_DE_ERRO = { desligado: 102, ligacaoFalhou: 200, ligacaoCaiu: 201, semLocalizacao: 601 } as const;

/** The library's `ScanMode.LowLatency`. Its default listens only for a moment every few seconds. */
export const PROCURA_CONTINUA = 2;
