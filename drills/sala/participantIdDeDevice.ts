/** A phone's number in a room without a server: the FNV-1a hash of its id, which every phone works out alike. */
export function participantIdDeDevice(deviceId: string): number {
  let h = 0x811c9dc5;
  for (let i = 0; i < deviceId.length; i++) h = Math.imul(h ^ deviceId.charCodeAt(i), 0x01000193);
  return Math.abs(h | 0) || 1;
}
