import { makeService } from '#device/service.ts';

/** A document of the app's own that runs apart from it, unseen. */
export interface InlinePage {
  /** Runs a text as a script in the page. */
  run(script: string): void;
  close(): void;
}

export interface InlinePageOptions {
  /** The toolkit's view that holds the page. */
  readonly container: unknown;
  /** All of it: the page loads nothing else. */
  readonly document: string;
  readonly onLoaded: () => void;
  /** A text that the page handed to its global function `postToApp`. */
  readonly onMessage: (text: string) => void;
}

export interface InlinePages {
  open(options: InlinePageOptions): InlinePage;
}

/**
 * The frame may run scripts and nothing else. It has no origin, so it can read neither the app's records nor its
 * cookies, and the two sides reach each other through messages alone.
 */
const bridge = `<!doctype html><script>
addEventListener('message', (event) => { if (event.source === parent) (0, eval)(event.data); });
window.postToApp = (text) => parent.postMessage(text, '*');
</script>`;

function makeBrowserInlinePages(): InlinePages {
  return {
    open({ container, document: page, onLoaded, onMessage }) {
      // In a browser the toolkit's views are elements.
      if (!(container instanceof HTMLElement)) throw new Error('An inline page needs a view that holds it');
      const frame = document.createElement('iframe');
      frame.setAttribute('sandbox', 'allow-scripts');
      frame.tabIndex = -1;
      frame.ariaHidden = 'true';
      frame.style.cssText = 'width: 0; height: 0; border: 0';
      frame.srcdoc = bridge + page;
      const receive = ({ source, data }: MessageEvent<unknown>) => {
        if (source === frame.contentWindow && typeof data === 'string') onMessage(data);
      };
      window.addEventListener('message', receive);
      frame.addEventListener('load', onLoaded, { once: true });
      container.append(frame);
      return {
        // The frame's own origin has no name that could stand here.
        run: (script) => frame.contentWindow?.postMessage(script, '*'),
        close() {
          window.removeEventListener('message', receive);
          frame.remove();
        },
      };
    },
  };
}

export const inlinePages = makeService<InlinePages>(makeBrowserInlinePages);
