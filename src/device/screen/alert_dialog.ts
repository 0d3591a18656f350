import { backButton } from '#device/input/back_button.ts';
import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';

export interface AlertButton {
  /** "OK" when left out. */
  readonly text?: string;
  readonly style?: 'default' | 'cancel' | 'destructive';
  readonly onPress?: () => void;
}

export interface Alert {
  readonly title?: string;
  readonly message?: string;
  /** One button "OK" when left out. */
  readonly buttons?: readonly AlertButton[];
  /** Whether a tap outside and the back button close it. Otherwise only its buttons do. */
  readonly isCancelable?: boolean;
  /** Whether the field in use gets its caret back afterwards, since the user goes on typing there. */
  readonly returnsToField?: boolean;
}

/** The phone's own alert dialogs, which lie over everything that the app draws. */
export interface AlertDialogs {
  show(alert: Alert): void;
}

const styleSheet = `
.phone-alert {
  --surface: #fff; --text: #1c1b1f; --quiet: #49454f; --action: #0b57d0; --danger: #b3261e; --line: #c6c6c8;
  width: min(80vw, 320px); max-height: 80vh; padding: 24px 24px 16px; border: 0; border-radius: 20px;
  box-sizing: border-box; background: var(--surface); color: var(--text); box-shadow: 0 8px 32px rgb(0 0 0 / 30%);
  font: 400 15px/1.4 Roboto, sans-serif; overflow: auto; overscroll-behavior: contain;
}
.phone-alert::backdrop { background: rgb(0 0 0 / 45%); }
.phone-alert h1 { margin: 0 0 12px; font-size: 19px; font-weight: 600; line-height: 1.3; }
.phone-alert p { margin: 0 0 16px; color: var(--quiet); white-space: pre-wrap; overflow-wrap: anywhere; }
.phone-alert div { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px; margin-right: -12px; }
/* Three rarely fit side by side. */
.phone-alert[data-system=android] div:has(> :nth-child(3)) { flex-direction: column; align-items: flex-end; }
.phone-alert button {
  min-width: 56px; min-height: 44px; padding: 0 12px; border: 0; border-radius: 22px; background: none;
  color: var(--action); font: inherit; font-weight: 600; cursor: pointer;
}
.phone-alert button:focus-visible { outline: 2px solid var(--action); outline-offset: -4px; }
.phone-alert button[data-style=destructive] { color: var(--danger); }
.phone-alert[data-system=ios] { width: 270px; padding: 20px 0 0; border-radius: 14px; text-align: center; }
.phone-alert[data-system=ios] h1 { margin: 0 16px 4px; font-size: 17px; }
.phone-alert[data-system=ios] p { margin: 0 16px; color: inherit; font-size: 13px; }
.phone-alert[data-system=ios] div { gap: 0; margin: 18px 0 0; }
.phone-alert[data-system=ios] button {
  flex: 1 0 50%; border-top: 1px solid var(--line); border-radius: 0; font-size: 17px; font-weight: 400;
}
.phone-alert[data-system=ios] button + button:nth-child(2):last-child { border-left: 1px solid var(--line); }
.phone-alert[data-system=ios] button:nth-last-child(n + 3), .phone-alert[data-system=ios] button:nth-child(n + 3) {
  flex-basis: 100%;
}
.phone-alert[data-system=ios] button[data-style=cancel] { font-weight: 600; }
@media (prefers-color-scheme: dark) {
  .phone-alert {
    --surface: #2b2930; --text: #e6e1e5; --quiet: #cac4d0; --action: #a8c7fa; --danger: #f2b8b5; --line: #48484a;
  }
}
`;

function addElement<K extends keyof HTMLElementTagNameMap>(
  parent: Element,
  tag: K,
  text?: string,
): HTMLElementTagNameMap[K] {
  const element = document.createElement(tag);
  if (text !== undefined) element.textContent = text;
  parent.append(element);
  return element;
}

function makeBrowserAlertDialogs(): AlertDialogs {
  let shown = 0;
  addElement(document.head, 'style', styleSheet);

  return {
    show({ title, message, buttons = [{}], isCancelable = false, returnsToField = false }) {
      shown += 1;
      const id = `phone-alert-${shown}`;
      const dialog = addElement(document.body, 'dialog');
      dialog.className = 'phone-alert';
      dialog.dataset.system = deviceIdentity.current.operatingSystem;
      dialog.setAttribute('role', 'alertdialog');
      if (title) {
        addElement(dialog, 'h1', title).id = `${id}-title`;
        dialog.setAttribute('aria-labelledby', `${id}-title`);
      }
      if (message) {
        addElement(dialog, 'p', message).id = `${id}-message`;
        dialog.setAttribute(title ? 'aria-describedby' : 'aria-labelledby', `${id}-message`);
      }

      const field = document.querySelector<HTMLElement>('input:focus, textarea:focus');
      const close = () => {
        stopListening();
        dialog.close();
        dialog.remove();
        if (returnsToField) field?.focus();
      };
      // The back button comes here first, whichever way it was pressed, and never closes what must be answered.
      const stopListening = backButton.current.onPress(() => {
        if (isCancelable) close();
        return true;
      }, 'phone');
      dialog.oncancel = (event) => event.preventDefault();
      dialog.onclick = (event) => {
        if (isCancelable && event.target === dialog) close();
      };

      const row = addElement(dialog, 'div');
      for (const { text = 'OK', style = 'default', onPress } of buttons) {
        const button = addElement(row, 'button', text);
        button.type = 'button';
        button.dataset.style = style;
        button.onclick = () => {
          close();
          onPress?.();
        };
      }
      // As a phone puts its keyboard away. The browser would give the field its caret back, as if it were touched again.
      field?.blur();
      dialog.showModal();
    },
  };
}

export const alertDialogs = makeService<AlertDialogs>(makeBrowserAlertDialogs);
