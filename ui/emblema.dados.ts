export const EMBLEMA_DARK =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path fill="#E6C57C" d="M12 2a10 10 0 1 0 .1 0z"/></svg>';
export const EMBLEMA_LIGHT = EMBLEMA_DARK.replace('#E6C57C', '#2B4B30');
