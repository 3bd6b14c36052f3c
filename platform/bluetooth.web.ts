/*
 * Connects the simulated Bluetooth to the development server's radio by a WebSocket that carries
 * JSON both ways.
 */
import type { GestorBle, OrvelBlePeripheral } from './bluetooth.tipos';
import { bluetoothDoRadio } from './bluetoothDoRadio';
import { type AbrirFio, CAMINHO_DO_RADIO } from './radio.tipos';
import { telefone } from './telefone.web';

const abrirFio: AbrirFio = (receber, partiu) => {
  const socket = new WebSocket(`ws://${location.host}${CAMINHO_DO_RADIO}`);
  // Sending and closing both wait for this promise, so early requests go out in order and a close
  // comes after them.
  const aberto = new Promise((resolve) => socket.addEventListener('open', resolve));
  socket.onmessage = ({ data }) => receber(JSON.parse(data));
  socket.onclose = partiu;
  return {
    enviar: (pedido) => void aberto.then(() => socket.send(JSON.stringify(pedido))),
    fechar: () => void aberto.then(() => socket.close()),
  };
};

const bluetooth = bluetoothDoRadio(abrirFio);

/**
 * The flag is read at each call, so it can change while the page runs.
 */
export const getOrvelBleModule = (): OrvelBlePeripheral | null =>
  telefone.moduloDeAnfitriao ? bluetooth.getOrvelBleModule() : null;

export const criarGestorBle = (): GestorBle => bluetooth.criarGestorBle();
