/** A 32-bit hash that names a document's text on the disk: it must give the same number in every version. */
export function fastStringHash(text: string): number {
  let hash = 5381;
  for (let i = text.length - 1; i >= 0; i -= 1) hash = Math.imul(hash, 33) ^ text.charCodeAt(i);
  return hash >>> 0;
}
