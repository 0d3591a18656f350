import './choice_picker.css';

interface ChoicePickerProps {
  readonly options: readonly string[];
  readonly selected: string | undefined;
  readonly onChange: (option: string) => void;
  readonly color: string;
  readonly accessibilityLabel: string;
  readonly testID: string;
}

/** The phone's own list to choose one text from, which opens on a press. */
export function ChoicePicker(props: ChoicePickerProps) {
  const { options, selected = '', onChange, color, accessibilityLabel, testID } = props;
  return (
    <select
      aria-label={accessibilityLabel}
      className="phone-choice-picker"
      data-testid={testID}
      onChange={(event) => onChange(event.target.value)}
      style={{ color }}
      value={selected}
    >
      {/* A browser would show the first option in place of a text that is none of them. */}
      {!options.includes(selected) && <option hidden>{selected}</option>}
      {options.map((option) => (
        <option key={option}>{option}</option>
      ))}
    </select>
  );
}
