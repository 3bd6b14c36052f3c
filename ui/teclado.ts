/** What a control needs for the keyboard; the phone presses by itself what was chosen there. */
export const COM_TECLADO = {};
