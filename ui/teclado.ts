/** What a control needs to be pressed by keyboard: nothing here, since the phone sees to that by itself. */
export const COM_TECLADO = {};
