import { asReachableFromBrowser } from '#device/network/played_hosts.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { makeService } from '#device/service.ts';
import { deviceClipboard } from '#device/system/clipboard.ts';

/** The phone's sheet that hands a text to another app. */
export interface ShareSheet {
  /** Ends when the sheet has closed, whether the text was shared or not. Fails when it can't open. */
  share(content: { readonly message: string }): Promise<void>;
}

function makeBrowserShareSheet(): ShareSheet {
  return {
    async share({ message }) {
      const text = asReachableFromBrowser(message);
      if (!(await shareByBrowser(text))) await offerToCopy(text);
    },
  };
}

/** False where the browser has no sheet, or refuses it because the tap was too long ago. */
async function shareByBrowser(text: string): Promise<boolean> {
  if (!navigator.share) return false;
  return navigator.share({ text }).then(
    () => true,
    (error: unknown) => error instanceof DOMException && error.name === 'AbortError',
  );
}

async function offerToCopy(text: string): Promise<void> {
  if (!(await askWhetherToCopy(text))) return;
  try {
    await deviceClipboard.current.setText(text);
  } catch {
    await new Promise<void>((close) =>
      alertDialogs.current.show({ title: 'Select the text to copy it', message: text, buttons: [{ onPress: close }] }),
    );
  }
}

function askWhetherToCopy(text: string): Promise<boolean> {
  return new Promise((answer) =>
    alertDialogs.current.show({
      title: 'Share',
      message: text,
      buttons: [
        { text: 'Close', style: 'cancel', onPress: () => answer(false) },
        { text: 'Copy', onPress: () => answer(true) },
      ],
    }),
  );
}

export const shareSheet = makeService<ShareSheet>(makeBrowserShareSheet);
