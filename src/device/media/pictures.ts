import { useEffect, useState } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { webViewPath } from '#device/network/phone_host_protocol.ts';
import { makeService } from '#device/service.ts';
import { deviceFiles, pathOfOwnFile } from '#device/storage/files.ts';
import { deviceIdentity } from '#device/system/identity.ts';

export interface DevicePictures {
  /** Fails when the picture can't be loaded. */
  readSize(uri: string): Promise<{ readonly width: number; readonly height: number }>;
}

/**
 * The address under which the browser finds a picture of another host: through phone_host, which knows the hosts, and the
 * cookies with which the app is signed in there.
 */
function addressOfRemote(uri: string): string {
  const { bundleId } = deviceIdentity.current;
  const isRemote = /^https?:/i.test(uri) && URL.canParse(uri) && new URL(uri).origin !== window.location.origin;
  return isRemote && bundleId ? webViewPath({ bundleId, url: uri, sharesCookies: true }) : uri;
}

/** To be revoked after use. Empty for a file that is gone. */
async function addressOfOwnFile(path: string): Promise<string> {
  const content = await deviceFiles.current.read(path);
  return content ? URL.createObjectURL(content) : '';
}

function makeBrowserPictures(): DevicePictures {
  return {
    async readSize(uri) {
      const path = pathOfOwnFile(uri);
      const picture = new Image();
      picture.src = path === undefined ? addressOfRemote(uri) : await addressOfOwnFile(path);
      try {
        await picture.decode();
      } finally {
        if (path !== undefined) URL.revokeObjectURL(picture.src);
      }
      return { width: picture.naturalWidth, height: picture.naturalHeight };
    },
  };
}

export const devicePictures = makeService<DevicePictures>(makeBrowserPictures);

/**
 * The same picture, in the form in which the toolkit can load it; undefined until a file of the app's own has been
 * read.
 */
export function useLoadableSource(source: ImageSourcePropType): ImageSourcePropType | undefined {
  const uri = typeof source === 'object' && 'uri' in source ? source.uri : undefined;
  const path = uri === undefined ? undefined : pathOfOwnFile(uri);
  const [file, setFile] = useState<{ readonly path: string; readonly uri: string }>();

  useEffect(() => {
    if (path === undefined) return undefined;
    let address = '';
    let isMounted = true;
    addressOfOwnFile(path).then(
      (found) => {
        address = found;
        if (isMounted) setFile({ path, uri: found });
        else URL.revokeObjectURL(found);
      },
      // Storage that can't be read: the picture is as good as gone.
      () => isMounted && setFile({ path, uri: '' }),
    );
    return () => {
      isMounted = false;
      URL.revokeObjectURL(address);
    };
  }, [path]);

  if (path !== undefined) return file?.path === path ? { ...(source as object), uri: file.uri } : undefined;
  return uri === undefined ? source : { ...(source as object), uri: addressOfRemote(uri) };
}
