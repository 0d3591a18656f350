import type { ChangeEvent } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { backButton } from './back_button.ts';
import './date_time_picker.css';
import { useContext } from 'react';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/** What a clock on the wall and the calendar beside it show. */
export interface PickedTime {
  readonly year: number;
  /** 1 to 12. */
  readonly month: number;
  readonly day: number;
  /** 0 to 23. */
  readonly hour: number;
  readonly minute: number;
}

interface Props {
  readonly mode: 'date' | 'time' | 'datetime';
  readonly value: PickedTime;
  /** Days outside these can't be picked; the caller watches over the time of day. */
  readonly firstDay?: PickedTime | undefined;
  readonly lastDay?: PickedTime | undefined;
  /** As the phone is set when absent. */
  readonly is24Hour?: boolean | undefined;
  readonly isDarkModeEnabled: boolean;
  readonly title: string;
  /** iOS shows lines above the wheels; Android has no place for them. */
  readonly titleLinesIos: readonly string[];
  readonly confirmText: string;
  readonly cancelText: string;
  /** Read aloud, for a user who doesn't see the fields. */
  readonly fieldNames: Readonly<Record<'date' | 'hour' | 'minute' | 'half', string>>;
  readonly testID: string;
  readonly onChange: (value: PickedTime) => void;
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
}

/** The phone's own picker, which lies over everything that the app draws. */
export function ModalDateTimePicker(props: Props) {
  const { mode, isDarkModeEnabled, title, testID, onConfirm, onCancel } = props;
  const dialog = useRef<HTMLDialogElement>(null);
  const cancel = useEffectEvent(onCancel);
  const isSample = useContext(IsSampleContext);
  useEffect(() => {
    if (isSample) return undefined;
    const before = document.activeElement;
    dialog.current?.showModal();
    const stopListening = backButton.current.onPress(() => {
      cancel();
      return true;
    }, 'phone');
    return () => {
      stopListening();
      // A dialog that is closed gives the focus back by itself, one that is taken away doesn't.
      if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
    };
  }, [isSample]);

  const isIos = deviceIdentity.current.operatingSystem === 'ios';
  return (
    <dialog
      ref={dialog}
      aria-label={title}
      className="phone-date-picker"
      {...(isSample && { open: true, style: { position: 'static', maxWidth: '100%' } })}
      data-testid={testID}
      data-theme={isDarkModeEnabled ? 'dark' : 'light'}
      // The browser would close it by itself; Escape comes as the back button.
      onCancel={(event) => event.preventDefault()}
    >
      <h1>{title}</h1>
      {isIos && props.titleLinesIos.map((line) => <p key={line}>{line}</p>)}
      {mode !== 'time' && <DateField {...props} />}
      {mode !== 'date' && <TimeFields {...props} />}
      <div className="actions">
        <button type="button" data-testid={`${testID}-cancel`} onClick={onCancel}>
          {props.cancelText}
        </button>
        <button type="button" data-testid={`${testID}-confirm`} onClick={onConfirm}>
          {props.confirmText}
        </button>
      </div>
    </dialog>
  );
}

const twoDigits = (value: number) => String(value).padStart(2, '0');
const dateText = ({ year, month, day }: PickedTime) =>
  `${String(year).padStart(4, '0')}-${twoDigits(month)}-${twoDigits(day)}`;

/** While a year is being typed, the field holds years of the first century. */
const EARLIEST_YEAR = 1900;

function DateField({ value, firstDay, lastDay, fieldNames, onChange }: Props) {
  const [draft, setDraft] = useState<string>();
  const change = ({ target }: ChangeEvent<HTMLInputElement>) => {
    const [year = 0, month = 0, day = 0] = target.value.split('-').map(Number);
    if (year >= EARLIEST_YEAR) {
      setDraft(undefined);
      onChange({ ...value, year, month, day });
    } else {
      setDraft(target.value);
    }
  };
  return (
    <div className="fields">
      <input
        aria-label={fieldNames.date}
        max={lastDay && dateText(lastDay)}
        min={firstDay && dateText(firstDay)}
        onBlur={() => setDraft(undefined)}
        onChange={change}
        type="date"
        value={draft ?? dateText(value)}
      />
    </div>
  );
}

const numbersBelow = (count: number) => Array.from({ length: count }, (_, i) => i);

function usesTwelveHours(): boolean {
  return new Intl.DateTimeFormat(undefined, { hour: 'numeric' }).resolvedOptions().hour12 === true;
}

/** The browser's own field for times can't be told whether the clock has 12 hours or 24. */
function TimeFields({ value, is24Hour = !usesTwelveHours(), fieldNames, onChange }: Props) {
  const { hour, minute } = value;
  const half = hour < 12 ? 0 : 12;
  return (
    <div className="fields">
      {is24Hour ? (
        <select
          aria-label={fieldNames.hour}
          onChange={(e) => onChange({ ...value, hour: Number(e.target.value) })}
          value={hour}
        >
          {numbersBelow(24).map((option) => (
            <option key={option} value={option}>
              {twoDigits(option)}
            </option>
          ))}
        </select>
      ) : (
        <select
          aria-label={fieldNames.hour}
          onChange={(e) => onChange({ ...value, hour: half + Number(e.target.value) })}
          value={hour % 12}
        >
          {numbersBelow(12).map((option) => (
            <option key={option} value={option}>
              {option || 12}
            </option>
          ))}
        </select>
      )}
      <select
        aria-label={fieldNames.minute}
        onChange={(e) => onChange({ ...value, minute: Number(e.target.value) })}
        value={minute}
      >
        {numbersBelow(60).map((option) => (
          <option key={option} value={option}>
            {twoDigits(option)}
          </option>
        ))}
      </select>
      {!is24Hour && (
        <select
          aria-label={fieldNames.half}
          onChange={(e) => onChange({ ...value, hour: (hour % 12) + Number(e.target.value) })}
          value={half}
        >
          {['AM', 'PM'].map((name, i) => (
            <option key={name} value={12 * i}>
              {name}
            </option>
          ))}
        </select>
      )}
    </div>
  );
}
