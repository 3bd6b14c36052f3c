const COM_ESPACO = /^(switch|checkbox|radio|tab)$/;

/** Presses with the space bar what the platform's pressable leaves to Enter alone. */
function onKeyDown({ nativeEvent }: { nativeEvent: KeyboardEvent }): void {
  const { key, repeat, target } = nativeEvent;
  if (key !== ' ' || !(target instanceof HTMLElement) || !COM_ESPACO.test(target.getAttribute('role') ?? '')) return;
  // Otherwise the space bar scrolls the page.
  nativeEvent.preventDefault();
  if (!repeat) target.click();
}

export const COM_TECLADO = { onKeyDown };
