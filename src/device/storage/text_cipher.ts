import { changeTable, readOne } from './app_database.ts';

export interface EncryptedText {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

const IV_BYTES = 12;
const SECRET_NAME = 'storage';

let secret: Promise<CryptoKey> | undefined;

/** The key that encrypts, made once for the installed app. No script can read it, so it works only in this browser. */
function getSecret(): Promise<CryptoKey> {
  secret ??= readOrMakeSecret().catch((error: unknown) => {
    secret = undefined;
    throw error;
  });
  return secret;
}

/** Called when the disk has lost the key: what is written with it could never be read by the next start. */
export function forgetSecret(): void {
  secret = undefined;
}

async function readOrMakeSecret(): Promise<CryptoKey> {
  const stored = await readOne<CryptoKey>('encryption_keys', SECRET_NAME);
  if (stored) return stored;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await changeTable('encryption_keys', (store) => store.put(made, SECRET_NAME));
  return made;
}

/** The row's key is part of what is proved, so that one row's text can't be put in the place of another's. */
function cipherFor(rowKey: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams {
  return { name: 'AES-GCM', iv, additionalData: new TextEncoder().encode(rowKey) };
}

export async function encryptText(rowKey: string, text: string): Promise<EncryptedText> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_BYTES));
  const bytes = new TextEncoder().encode(text);
  return { iv, data: await crypto.subtle.encrypt(cipherFor(rowKey, iv), await getSecret(), bytes) };
}

/** Null for a text that is damaged, or was written with a secret that is gone: nobody can read it any more. */
export async function decryptText(rowKey: string, { iv, data }: EncryptedText): Promise<string | null> {
  const key = await getSecret();
  try {
    return new TextDecoder().decode(await crypto.subtle.decrypt(cipherFor(rowKey, iv), key, data));
  } catch {
    return null;
  }
}
